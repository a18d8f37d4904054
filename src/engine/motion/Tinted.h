#pragma once

// What has a colour that tweens and clips may change: images, texts, and renderers by their own material.

#include "engine/values/Vector.h"

namespace Engine {

class Tinted {
 public:
  virtual Color GetColor() const = 0;
  virtual void SetColor(const Color& color) = 0;

 protected:
  ~Tinted() = default;
};

}  // namespace Engine
