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

QbShot::Texture Capture(const std::vector<QbShot::Camera>& cameras, Vector2 size, const Rect& part,
                        TextureFormat format) {
  const auto target = Engine::RenderTexture::Create(static_cast<int>(size.x), static_cast<int>(size.y));
  for (const QbShot::Camera& camera : cameras) {
    if (!camera) continue;
    camera->SetTargetTexture(target);
    camera->Render();
    camera->SetTargetTexture(nullptr);
  }
  const QbShot::Texture shot = target->Read(part);
  if (format == TextureFormat::ARGB32) return shot;
  for (Engine::Color32& pixel : shot->EditPixels()) pixel.a = 255;
  shot->Touch(0, 0, shot->Width(), shot->Height());
  shot->Apply();
  return shot;
}

QbShot::Camera OrMain(const QbShot::Camera& camera) { return camera ? camera : Engine::Camera::Main(); }

Vector2 Whole(Vector2 size) { return {std::floor(size.x), std::floor(size.y)}; }

}  // namespace

QbShot::Texture QbShot::GetScreenShot(float ratio) {
  const Vector2 size = Whole(Engine::ScreenSize() * ratio);
  return Capture({Engine::Camera::Main()}, size, {0, 0, size.x, size.y}, TextureFormat::RGB24);
}

QbShot::Texture QbShot::GetScreenShotWithWidth(int _ShotWidth, const Camera& pCamera, TextureFormat pTextureFormat) {
  const Vector2 screen = Engine::ScreenSize();
  const float width = std::floor(screen.y / Engine::Canvas::Height * static_cast<float>(_ShotWidth));
  return Capture({OrMain(pCamera)}, screen, {(screen.x - width) / 2, 0, width, screen.y}, pTextureFormat);
}

QbShot::Texture QbShot::GetScreenShotWithRect(const Rect& pRect, const Camera& pCamera, TextureFormat pTextureFormat) {
  return Capture({OrMain(pCamera)}, Whole(pRect.Size()), pRect, pTextureFormat);
}

QbShot::Texture QbShot::GetScreenShotWithRectaa(const Rect& pRect, const Camera& pCamera) {
  return CaptureCameras(pRect, {OrMain(pCamera)});
}

QbShot::Texture QbShot::CaptureCameras(const Rect& rect, const std::vector<Camera>& cameras) {
  return Capture(cameras, Engine::ScreenSize(), rect, TextureFormat::RGB24);
}

QbShot::Texture QbShot::ScaleTexture(const Texture& source, int targetWidth, int targetHeight) {
  const Texture scaled = Engine::Texture::Create(targetWidth, targetHeight);
  const auto width = static_cast<float>(targetWidth), height = static_cast<float>(targetHeight);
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

std::string QbShot::GetTexturePersistentDataPath(const std::string& pTextureName) {
  return Engine::TheDevice().dataFolder + "/" + pTextureName + ".png";
}

void QbShot::SaveTextureToPersistentDataPath(const Texture& pTargetTexture, const std::string& pTextureName) {
  Engine::WriteFile(GetTexturePersistentDataPath(pTextureName), pTargetTexture->ToPng());
}

void QbShot::DeleteTextureInPersistentDataPath(const std::string& pTextureName) {
  std::filesystem::remove(GetTexturePersistentDataPath(pTextureName));
}

}  // namespace Brisel
