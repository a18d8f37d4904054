#include "framework/language/LocalizedElement.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/render/Sprite.h"
#include "framework/assets/ResourceManager.h"
#include "framework/language/GameLocalization.h"

namespace Brisel {

void Localize(const Engine::GameObject& element, std::string& key, bool resetImageSize) {
  const auto text = element.Get<Engine::Text>();
  if (key.empty() && text) key = text->GetText();
  const std::string value = key.empty() ? "" : GameLocalization::Get(key);
  if (value.empty()) return;
  if (text) text->SetText(value);
  const auto image = element.Get<Engine::Image>();
  const auto picture = image ? ResourceManager::Load<Engine::Sprite>(value) : nullptr;
  if (!picture) return;
  image->SetSprite(picture);
  if (resetImageSize) image->SetNativeSize();
}

}  // namespace Brisel
