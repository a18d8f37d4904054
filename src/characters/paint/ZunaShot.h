#pragma once

// Pictures of what one camera sees. With `fixAlpha` the background is cut out: the camera looks once before black and
// once before white, and what differs lets the background through.

#include "engine/values/Vector.h"
#include "framework/util/QbShot.h"

namespace Engine {
class RenderTexture;
}

namespace Brisel {

class ZunaShot {
 public:
  using Camera = Engine::Ref<Engine::Camera>;
  using Texture = Engine::Ref<Engine::Texture>;
  using Target = Engine::Ref<Engine::RenderTexture>;

  // A rectangle of the view, in its pixels; the factor scales both, and each pixel has so many samples. Without a
  // camera it is the main one. None, with a line in the log, when there is none at all or the format is not drawn in.
  static Texture CaptureScreen(const Engine::Rect& captureRect, const Camera& camera, float scaleFactor,
                               TextureFormat format, int antiAliasing, bool fixAlpha);

  // Where it is drawn, and the rectangle as it lies there.
  static Target RetainRenderTexture(Engine::Rect& captureRect, const Camera& camera, float scaleFactor,
                                    TextureFormat textureFormat, int antiAliasing);

  static Texture CaptureRectTexture(const Engine::Rect& captureRect, const Camera& camera, const Target& target);
  static Texture CaptureRectFixAlphaTexture(const Engine::Rect& captureRect, const Camera& camera,
                                            const Target& target);
  static void CorrectWhiteBgTextureColors(const Texture& whiteBgTexture, const Texture& blackBgTexture);
  static void CorrectWhiteBgColor(Engine::Color& whiteBgColor, const Engine::Color& blackBgColor);
};

}  // namespace Brisel
