#pragma once

#include <vector>

#include "engine/values/Vector.h"
#include "engine/world/Ref.h"

namespace Game {

// The two halves of a double button.
struct DoubleButtonData {
  Engine::Vector2 pos_01, pos_02;
  bool operator==(const DoubleButtonData&) const = default;
};

// Where the buttons of the dance appear: never twice in a row in the same place, nor over the one that came before and
// may still be there.
class GameNoteMiniGameData : public Engine::Shared {
 public:
  Engine::Vector2 GetOneButtonData();
  DoubleButtonData GetDoubleButtonData();

 private:
  template <class T>
  T AnyBut(std::vector<T> places, const T& last);

  Engine::Vector2 m_CurVector;
  DoubleButtonData m_Double;
  std::vector<Engine::Vector2> m_Newest;  // where the last button is, of either kind
};

}  // namespace Game
