#pragma once

// Pictures of what cameras see, and texture files.

#include <string>
#include <vector>

#include "engine/values/Names.h"
#include "engine/values/Vector.h"
#include "engine/world/Ref.h"

namespace Engine {
class Camera;
class Texture;
}  // namespace Engine

namespace Brisel {

// RGB24 lets no background through. Every texture keeps its pixels in four bytes, whatever it was asked for.
enum class TextureFormat : std::int32_t {
  Alpha8 = 1,
  RGB24 = 3,
  RGBA32 = 4,
  ARGB32 = 5,
  RGBAHalf = 17,
  RGBAFloat = 20
};
inline std::span<const Engine::EnumName> NamesOf(TextureFormat) { return Engine::ReadNames<TextureFormat>(); }

class QbShot {
 public:
  using Camera = Engine::Ref<Engine::Camera>;  // none: the main one
  using Texture = Engine::Ref<Engine::Texture>;

  // The same picture, solid everywhere when the format has no alpha.
  static Texture InFormat(const Texture& picture, TextureFormat format);

  // The whole view, at a part of the screen's size.
  static Texture GetScreenShot(float ratio);

  // The middle of the view, so wide on a screen 768 pixels high.
  static Texture GetScreenShotWithWidth(int shotWidth, const Camera& pCamera, TextureFormat pTextureFormat);

  // The middle of the view, as large as the screen allows at that width by height.
  static Texture GetScreenShotWithRatio(float ratio, const Camera& camera, TextureFormat format);

  // The whole view on a picture of the rectangle's size, or a rectangle of the whole screen.
  static Texture GetScreenShotWithRect(const Engine::Rect& pRect, const Camera& pCamera, TextureFormat pTextureFormat);
  static Texture GetScreenShotWithRectaa(const Engine::Rect& pRect, const Camera& pCamera);

  // Of several cameras, later ones over earlier ones. Missing ones are left out.
  static Texture CaptureCameras(const Engine::Rect& rect, const std::vector<Camera>& cameras);

  static Texture ScaleTexture(const Texture& source, int targetWidth, int targetHeight);

  // Into the folder for files that may go at any time. Answers the path, or nothing without a texture.
  static std::string SaveTexture(const std::string& fileName, const Texture& texture);

  static std::string GetTexturePersistentDataPath(const std::string& pTextureName);
  static void SaveTextureToPersistentDataPath(const Texture& pTargetTexture, const std::string& pTextureName);
  static void DeleteTextureInPersistentDataPath(const std::string& pTextureName);
};

}  // namespace Brisel
