#pragma once

#include "framework/util/QbShot.h"

namespace Game {

// Takes the photos of the cover shoot.
class CoverShootPhotoView {
 public:
  // The middle of what a camera sees (none: the main one), as large as the screen allows at that width by height.
  static Brisel::QbShot::Texture GetScreenShotWithRatio(float ratio, const Brisel::QbShot::Camera& camera,
                                                        Brisel::TextureFormat format);
};

}  // namespace Game
