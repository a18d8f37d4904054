#include "framework/util/ZunaSprite.h"

#include "engine/canvas/Image.h"
#include "engine/device/Console.h"
#include "engine/render/Renderer.h"
#include "engine/render/Sprite.h"
#include "framework/assets/ResourceManager.h"

namespace Brisel {

void ZunaSprite::SetSprite(const Engine::Ref<Engine::Image>& image, const std::string& name, bool pNativeSize) {
  const auto sprite = ResourceManager::Load<Engine::Sprite>(name);
  if (!sprite) return Engine::LogError(name + " : not sprite");
  image->SetSprite(sprite);
  if (pNativeSize) image->SetNativeSize();
}

void QbDark::SetImage(const Engine::Ref<Engine::Image>& image, int value) {
  if (!image) return;
  const float light = static_cast<float>(value) / 255;
  image->SetColor({light, light, light, image->Alpha()});
}
void QbDark::SetImage(const Engine::Ref<Engine::GameObject>& obj, int value) {
  if (obj) SetImage(obj->Get<Engine::Image>(), value);
}

void QbShader::Set(const Engine::Ref<Engine::Renderer>& pRender, QbShaderType type) {
  static constexpr const char* Shaders[] = {"CUSTOM/Toon/Transparent", "CUSTOM/Toon/Transparent (Queue Deferred)",
                                            "CUSTOM/Toon/Transparent_Cutout"};
  const auto index = static_cast<std::size_t>(type);
  if (pRender && index < std::size(Shaders)) pRender->SharedMaterial()->SetShader(Shaders[index]);
}

}  // namespace Brisel
