#pragma once

#include "engine/values/Vector.h"
#include "engine/world/Ref.h"

namespace Game {

// The two halves of a double button.
struct DoubleButtonData {
  Engine::Vector2 pos_01, pos_02;
  bool operator==(const DoubleButtonData&) const = default;
};

// Where the buttons of the dance appear: never twice in a row in the same place.
class GameNoteMiniGameData : public Engine::Shared {
 public:
  Engine::Vector2 GetOneButtonData();
  DoubleButtonData GetDoubleButtonData();

 private:
  Engine::Vector2 m_CurVector;
  DoubleButtonData m_Double;
};

}  // namespace Game
