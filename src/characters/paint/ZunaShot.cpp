/*
 * Renders a camera into a texture of its own and reads a rectangle back. CaptureScreen picks the
 * camera, gets the scaled target and lends it to the camera for the shot, then converts the result
 * to the wanted format. With fixAlpha two renders are compared to recover the transparency of each
 * texel.
 */
#include "characters/paint/ZunaShot.h"

#include <algorithm>
#include <cmath>

#include "engine/device/Console.h"
#include "engine/render/Camera.h"
#include "engine/render/RenderTexture.h"
#include "framework/util/ZunaMath.h"

namespace Brisel {

using Engine::Color;
using Engine::Rect;

ZunaShot::Target ZunaShot::RetainRenderTexture(Rect& captureRect, const Camera& camera, float scaleFactor,
                                               TextureFormat textureFormat, int antiAliasing) {
  if (textureFormat == TextureFormat::Alpha8) {
    Engine::LogError("ZunaShot->CaptureScreenshot: texture format [" + Engine::NameOf(textureFormat) +
                     "] NOT supported!");
    return nullptr;
  }
  const auto scaled = [&](int pixels) {
    // At least 1 pixel, so a tiny factor cannot ask for an empty target. Halves go to the even
    // number in the default rounding mode: 5 pixels at 0.5 give 2.
    return std::max(1, static_cast<int>(std::nearbyint(static_cast<float>(pixels) * scaleFactor)));
  };
  // The caller's rectangle is changed in place, because the later read needs it in the target's
  // scaled pixels.
  captureRect = ZunaMath::Round(Rect{captureRect.x * scaleFactor, captureRect.y * scaleFactor,
                                     captureRect.width * scaleFactor, captureRect.height * scaleFactor});
  return Engine::RenderTexture::Create(scaled(camera->PixelWidth()), scaled(camera->PixelHeight()), antiAliasing);
}

ZunaShot::Texture ZunaShot::CaptureScreen(const Rect& captureRect, const Camera& camera, float scaleFactor,
                                          TextureFormat format, int antiAliasing, bool fixAlpha) {
  const Camera eye = camera ? camera : Engine::Camera::Main();
  if (!eye) {
    Engine::LogError("ZunaShot->CaptureScreenshot: NO available camera!");
    return nullptr;
  }
  Rect part = captureRect;
  const Target target = RetainRenderTexture(part, eye, scaleFactor, format, antiAliasing);
  if (!target) return nullptr;
  // Remembered so that the camera draws where it did before once the shot is taken.
  const auto before = eye->TargetTexture();
  eye->SetTargetTexture(target);
  const Texture shot = fixAlpha ? CaptureRectFixAlphaTexture(part, eye, target) : CaptureRectTexture(part, eye, target);
  eye->SetTargetTexture(before);
  return QbShot::InFormat(shot, format);
}

ZunaShot::Texture ZunaShot::CaptureRectTexture(const Rect& captureRect, const Camera& camera, const Target& target) {
  camera->Render();
  return target->Read(captureRect);
}

ZunaShot::Texture ZunaShot::CaptureRectFixAlphaTexture(const Rect& captureRect, const Camera& camera,
                                                       const Target& target) {
  // Both settings are borrowed for the two renders and put back below. A return added in between
  // would leave the camera with a changed background.
  const auto flags = std::exchange(camera->clearFlags, Engine::ClearFlags::SolidColor);
  const Color background = std::exchange(camera->backgroundColor, Color{0, 0, 0, 1});
  const Texture black = CaptureRectTexture(captureRect, camera, target);
  camera->backgroundColor = {1, 1, 1, 1};
  const Texture white = CaptureRectTexture(captureRect, camera, target);
  CorrectWhiteBgTextureColors(white, black);
  camera->backgroundColor = background;
  camera->clearFlags = flags;
  return white;
}

// Writes the result into the white shot; the black one is only read. The loop stops at the shorter
// of the two.
void ZunaShot::CorrectWhiteBgTextureColors(const Texture& whiteBgTexture, const Texture& blackBgTexture) {
  const auto white = whiteBgTexture->EditPixels();
  const auto black = blackBgTexture->Pixels();
  for (std::size_t i = 0; i < white.size() && i < black.size(); ++i) {
    if (black[i] == Engine::Color32()) continue;
    Color color = white[i].ToColor();
    CorrectWhiteBgColor(color, black[i].ToColor());
    white[i] = Engine::Color32::From(color);
  }
  whiteBgTexture->Touch(0, 0, whiteBgTexture->Width(), whiteBgTexture->Height());
  whiteBgTexture->Apply();
}

// Before black only the thing itself gives light.
void ZunaShot::CorrectWhiteBgColor(Color& whiteBgColor, const Color& blackBgColor) {
  // Over white a texel gains 1 - alpha compared with black, so alpha is 1 - (white - black), taken
  // from red alone. Half transparent red reads 0.5 over black and 1 over white: alpha is 0.5, and
  // 0.5 / 0.5 gives back full red. Bare background reads 0 and 1, so alpha is 0 and the division
  // must be avoided.
  const float alpha = std::min(blackBgColor.r + (1 - whiteBgColor.r), 1.f);
  if (alpha <= 0)
    whiteBgColor = {0, 0, 0, 0};
  else
    whiteBgColor = {blackBgColor.r / alpha, blackBgColor.g / alpha, blackBgColor.b / alpha, alpha};
}

}  // namespace Brisel
