#include "framework/language/GameUILocalizeView.h"

#include "framework/language/LocalizedElement.h"

namespace Brisel {

void GameUILocalizeView::WhenStarted() {
  mStarted = true;
  OnLocalize();
}

void GameUILocalizeView::WhenEnabled() {
  if (mStarted) OnLocalize();
}

void GameUILocalizeView::OnLocalize() { Localize(Object(), key, resetImageSize); }

void GameUILocalizeView::Fields(Engine::Archive& fields) { fields("key", key)("resetImageSize", resetImageSize); }

}  // namespace Brisel
