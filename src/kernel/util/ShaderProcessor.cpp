/*
 * While enabled, keeps a callback on its camera that draws pictures through the material;
 * disabling clears it if the camera is still there.
 */
#include "kernel/util/ShaderProcessor.h"

#include "engine/render/Camera.h"
#include "engine/render/RenderTexture.h"

namespace Quillo {

void ShaderProcessor::WhenEnabled() {
  Get<Engine::Camera>()->onPicture = [this](const auto& picture, const auto& target) {
    if (material) Engine::Blit(picture, target, material);
  };
}

void ShaderProcessor::WhenDisabled() {
  if (const auto camera = Get<Engine::Camera>()) camera->onPicture = nullptr;
}

}  // namespace Quillo
