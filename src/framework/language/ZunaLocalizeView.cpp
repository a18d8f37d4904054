#include "framework/language/ZunaLocalizeView.h"

#include "engine/wiring/Injector.h"
#include "framework/language/LocalizedElement.h"
#include "framework/language/ZunaLanguageSetting.h"

namespace Brisel {

void ZunaLocalizeView::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(updateSignal);
}

void ZunaLocalizeView::AddListeners() {
  GameView::AddListeners();
  updateSignal->Add(this, &ZunaLocalizeView::OnLocalize);
}

void ZunaLocalizeView::RemoveListeners() {
  GameView::RemoveListeners();
  updateSignal->Remove(this, &ZunaLocalizeView::OnLocalize);
}

void ZunaLocalizeView::WhenStarted() {
  GameView::WhenStarted();
  mStarted = true;
  OnLocalize();
}

void ZunaLocalizeView::WhenEnabled() {
  GameView::WhenEnabled();
  if (mStarted) OnLocalize();
}

void ZunaLocalizeView::OnLocalize() { Localize(Object(), key, resetImageSize); }

void ZunaLocalizeView::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("key", key)("resetImageSize", resetImageSize);
}

}  // namespace Brisel
