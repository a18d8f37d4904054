#include "activities/show/CoverShootPhotoView.h"

#include <cmath>

#include "engine/canvas/Canvas.h"

namespace Game {

Brisel::QbShot::Texture CoverShootPhotoView::GetScreenShotWithRatio(float ratio, const Brisel::QbShot::Camera& camera,
                                                                    Brisel::TextureFormat format) {
  Engine::Vector2 size = Engine::ScreenSize();
  if (size.x / size.y > ratio)
    size.x = std::floor(size.y * ratio);
  else
    size.y = std::floor(size.x / ratio);
  return Brisel::QbShot::GetScreenShotWithRect({0, 0, size.x, size.y}, camera, format);
}

}  // namespace Game
