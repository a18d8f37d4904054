#include "activities/show/GameNoteMiniGameData.h"

#include "framework/util/QbRandom.h"

namespace Game {
namespace {

const std::vector<Engine::Vector2> m_OneButtonData = {{177, 116}, {-235, 104}, {171, -211}, {-246, -186}, {187, -232}};

const std::vector<DoubleButtonData> m_DoubleButtonData = {
    {{-246, -203}, {180, -123}}, {{-243, 83}, {223, 135}},    {{-245, -209}, {181, -125}},
    {{-206, 94}, {180, 135}},    {{-270, -226}, {190, -166}},
};

template <class T>
T AnyBut(std::vector<T> places, const T& last) {
  std::erase(places, last);
  return places[static_cast<std::size_t>(Brisel::QbRandom::Range(0, static_cast<int>(places.size())))];
}

}  // namespace

Engine::Vector2 GameNoteMiniGameData::GetOneButtonData() { return m_CurVector = AnyBut(m_OneButtonData, m_CurVector); }
DoubleButtonData GameNoteMiniGameData::GetDoubleButtonData() { return m_Double = AnyBut(m_DoubleButtonData, m_Double); }

}  // namespace Game
