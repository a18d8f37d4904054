#pragma once

#include <string>
#include <vector>

#include "engine/world/Component.h"

namespace Engine {
class RectTransform;
}

namespace Game {

// The town's street: a house for each place that has one, from left to right, with trees, lamps and benches between
// them. It is as long as its houses need.
class Street : public Engine::Component {
 public:
  // Whoever drives or walks turns there, out of sight. By the x of their lane.
  struct Ends {
    float left, right;
  };
  Ends EndsOf(const Engine::Transform& lane) const;

  void WhenCreated() override;

 private:
  using Thing = Engine::Ref<Engine::RectTransform>;

  std::vector<float> BuildHouses();  // answers the corners between them
  void Furnish(const std::vector<float>& corners);
  void Pave();
  Thing Put(const char* kind, const std::string& picture, float x, float foot);

  float m_Length = 0;
};

}  // namespace Game
