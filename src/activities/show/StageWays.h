#pragma once

// Where girls and rivals stand on the contest's stage, and how they come there from behind the curtains and go again.
// show/Paths has the numbers.

#include <vector>

#include "engine/values/Vector.h"
#include "engine/world/Component.h"

namespace Game {

class StageWays : public Engine::Component {
 public:
  using Path = std::vector<Engine::Vector3>;    // a Bézier curve
  using Places = std::vector<Engine::Vector3>;  // of a trio; rivals have theirs on the left

  // One for each place, on the side where it lies.
  std::vector<Path> In(const Places& places) const;
  std::vector<Path> Out(const Places& places) const;

  static Engine::Vector3 Mirrored(const Engine::Vector3& place) { return {-place.x, place.y, place.z}; }
  static Places Mirrored(Places places);

  void Fields(Engine::Archive& fields) override;

  Engine::Vector3 m_Curtain;  // behind it the rivals on the left wait
  Places m_Begin, m_Vote, m_Result, m_GirlsResult;

 private:
  Engine::Vector3 m_Corner;  // round which everybody walks
};

}  // namespace Game
