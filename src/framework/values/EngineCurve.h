#pragma once

#include "engine/motion/Ease.h"

namespace Brisel {

class ICurve {
 public:
  virtual ~ICurve() = default;
  virtual float Get(float ratio) const = 0;
};

// One of the engine's curves, for whoever wants just any.
class EngineCurve : public ICurve {
 public:
  explicit EngineCurve(Engine::Ease curve) : _curve(curve) {}
  float Get(float ratio) const override { return Engine::Curve(_curve, ratio); }

 private:
  Engine::Ease _curve;
};

}  // namespace Brisel
