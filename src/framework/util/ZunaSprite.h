#pragma once

#include <string>

#include "engine/world/Ref.h"

namespace Engine {
class GameObject;
class Image;
class Renderer;
}  // namespace Engine

namespace Brisel {

// Gives an image the sprite at a resource path. Without one there the image stays as it is, with a line in the log.
class ZunaSprite {
 public:
  static void SetSprite(const Engine::Ref<Engine::Image>& image, const std::string& name, bool pNativeSize);
  static void SetSpriteWithRealPath(const Engine::Ref<Engine::Image>& image, const std::string& path,
                                    bool pNativeSize) {
    SetSprite(image, path, pNativeSize);
  }
};

// Greys an image: 255 is its full light. Its alpha stays.
class QbDark {
 public:
  static void SetImage(const Engine::Ref<Engine::Image>& image, int value);
  static void SetImage(const Engine::Ref<Engine::GameObject>& obj, int value);
};

// How a drawn figure lets through what is behind it.
enum class QbShaderType : std::int32_t { Transparent_Non, Transparent_Half, Transparent_All };

class QbShader {
 public:
  // Changes the shared material, and so all that use it.
  static void Set(const Engine::Ref<Engine::Renderer>& pRender, QbShaderType type);
};

}  // namespace Brisel
