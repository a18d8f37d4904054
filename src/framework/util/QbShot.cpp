/*
 * Renders cameras into an off-screen texture, reads a rectangle of it back and makes it solid
 * where the format asks for that; it also scales, stores and deletes textures. Each capture goes
 * through Draw and then Take: the size given to Draw sets how finely the view is drawn, the
 * rectangle given to Take sets what is kept.
 */
#include "framework/util/QbShot.h"

#include <filesystem>

#include "engine/canvas/Canvas.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/render/Camera.h"
#include "engine/render/RenderTexture.h"

namespace Brisel {

using Engine::Rect;
using Engine::Vector2;

namespace {

using Target = Engine::Ref<Engine::RenderTexture>;

Target TargetOf(Vector2 size) {
  return Engine::RenderTexture::Create(static_cast<int>(size.x), static_cast<int>(size.y));
}

Target Draw(const std::vector<QbShot::Camera>& cameras, Vector2 size) {
  const Target target = TargetOf(size);
  for (const QbShot::Camera& camera : cameras) {
    if (!camera) continue;
    // All cameras share one target, so their order in the list is the order of drawing. The target
    // is taken off again after each render, or the camera would go on drawing into the picture.
    camera->SetTargetTexture(target);
    camera->Render();
    camera->SetTargetTexture(nullptr);
  }
  return target;
}

QbShot::Texture Take(const Target& picture, const Rect& part, TextureFormat format) {
  return QbShot::InFormat(picture->Read(part), format);
}

QbShot::Camera OrMain(const QbShot::Camera& camera) { return camera ? camera : Engine::Camera::Main(); }

Vector2 Whole(Vector2 size) { return {std::floor(size.x), std::floor(size.y)}; }

}  // namespace

// Works in place: for RGB24 the caller's own texture gets an alpha of 255 everywhere, and the same
// Ref comes back. Any other format leaves the pixels as they are.
QbShot::Texture QbShot::InFormat(const Texture& picture, TextureFormat format) {
  if (format != TextureFormat::RGB24) return picture;
  for (Engine::Color32& pixel : picture->EditPixels()) pixel.a = 255;
  picture->Touch(0, 0, picture->Width(), picture->Height());
  picture->Apply();
  return picture;
}

QbShot::Texture QbShot::GetScreenShot(float ratio) {
  // Rounded down before use, so that the target and the rectangle read from it agree: half of 1281
  // by 720 is 640 by 360.
  const Vector2 size = Whole(Engine::ScreenSize() * ratio);
  return Take(Draw({Engine::Camera::Main()}, size), {0, 0, size.x, size.y}, TextureFormat::RGB24);
}

QbShot::Texture QbShot::GetScreenShotWithWidth(int shotWidth, const Camera& pCamera, TextureFormat pTextureFormat) {
  const Vector2 screen = Engine::ScreenSize();
  // Scales from a canvas 768 high to real pixels. On a 2048 by 1536 screen a shotWidth of 500
  // becomes 1000 pixels, read from x = (2048 - 1000) / 2 = 524 over the full height.
  const float width = std::floor(screen.y / Engine::Canvas::Height * static_cast<float>(shotWidth));
  return Take(Draw({OrMain(pCamera)}, screen), {(screen.x - width) / 2, 0, width, screen.y}, pTextureFormat);
}

QbShot::Texture QbShot::GetScreenShotWithRatio(float ratio, const Camera& camera, TextureFormat format) {
  Vector2 size = Engine::ScreenSize();
  // ratio is width by height, and just the side that is too long shrinks. A 2000 by 1000 screen
  // gives 1500 by 1000 for 1.5, and 2000 by 800 for 2.5.
  if (size.x / size.y > ratio)
    size.x = std::floor(size.y * ratio);
  else
    size.y = std::floor(size.x / ratio);
  return GetScreenShotWithRect({0, 0, size.x, size.y}, camera, format);
}

QbShot::Texture QbShot::GetScreenShotWithRect(const Rect& pRect, const Camera& pCamera, TextureFormat pTextureFormat) {
  return Take(Draw({OrMain(pCamera)}, Whole(pRect.Size())), pRect, pTextureFormat);
}

QbShot::Texture QbShot::GetScreenShotWithRectaa(const Rect& pRect, const Camera& pCamera) {
  const Vector2 screen = Engine::ScreenSize();
  const Target smooth = TargetOf(screen);
  // The view is drawn at twice the screen's width and height and shrunk before reading, so pRect
  // stays in plain screen pixels.
  Engine::Blit(Draw({OrMain(pCamera)}, screen * 2), smooth);  // each pixel is the mean of four
  return Take(smooth, pRect, TextureFormat::RGB24);
}

QbShot::Texture QbShot::CaptureCameras(const Rect& rect, const std::vector<Camera>& cameras) {
  return Take(Draw(cameras, Engine::ScreenSize()), rect, TextureFormat::RGB24);
}

QbShot::Texture QbShot::ScaleTexture(const Texture& source, int targetWidth, int targetHeight) {
  const Texture scaled = Engine::Texture::Create(targetWidth, targetHeight);
  const auto width = static_cast<float>(targetWidth), height = static_cast<float>(targetHeight);
  // Each pixel samples the source at its share of the size: 4 wide means 0, 0.25, 0.5 and 0.75.
  // The sizes are floats because whole-number division would give 0 throughout.
  for (int y = 0; y < targetHeight; ++y)
    for (int x = 0; x < targetWidth; ++x)
      scaled->SetPixel(
          x, y,
          Engine::Color32::From(source->GetColor({static_cast<float>(x) / width, static_cast<float>(y) / height})));
  scaled->Apply();
  return scaled;
}

std::string QbShot::SaveTexture(const std::string& fileName, const Texture& texture) {
  if (!texture) return "";
  const std::string path = Engine::TheDevice().cacheFolder + "/" + fileName;
  Engine::WriteFile(path, texture->ToPng());
  return path;
}

// Saving and deleting both build their path here and so meet at the same file. The name comes
// without its ending, while SaveTexture expects a complete file name.
std::string QbShot::GetTexturePersistentDataPath(const std::string& pTextureName) {
  return Engine::TheDevice().dataFolder + "/" + pTextureName + ".png";
}

void QbShot::SaveTextureToPersistentDataPath(const Texture& pTargetTexture, const std::string& pTextureName) {
  Engine::WriteFile(GetTexturePersistentDataPath(pTextureName), pTargetTexture->ToPng());
}

// Deleting a file that does not exist is no error; other failures throw, as no error code is
// passed to remove.
void QbShot::DeleteTextureInPersistentDataPath(const std::string& pTextureName) {
  std::filesystem::remove(GetTexturePersistentDataPath(pTextureName));
}

}  // namespace Brisel
