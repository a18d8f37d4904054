#include "activities/show/GameNoteMiniGameData.h"

#include <cmath>

#include "framework/util/QbRandom.h"

namespace Game {
namespace {

using Engine::Vector2;

const std::vector<Vector2> m_OneButtonData = {{177, 116}, {-235, 104}, {171, -211}, {-246, -186}, {187, -232}};

const std::vector<DoubleButtonData> m_DoubleButtonData = {
    {{-246, -203}, {180, -123}}, {{-243, 83}, {223, 135}},    {{-245, -209}, {181, -125}},
    {{-206, 94}, {180, 135}},    {{-270, -226}, {190, -166}},
};

std::vector<Vector2> HalvesOf(const Vector2& place) { return {place}; }
std::vector<Vector2> HalvesOf(const DoubleButtonData& places) { return {places.pos_01, places.pos_02}; }

bool Covers(const std::vector<Vector2>& halves, const std::vector<Vector2>& others) {
  for (const Vector2& half : halves)
    for (const Vector2& other : others)
      if (std::abs(half.x - other.x) < 90 && std::abs(half.y - other.y) < 180) return true;
  return false;
}

}  // namespace

template <class T>
T GameNoteMiniGameData::AnyBut(std::vector<T> places, const T& last) {
  std::erase_if(places, [&](const T& place) { return place == last || Covers(HalvesOf(place), m_Newest); });
  const T any = places[static_cast<std::size_t>(Brisel::QbRandom::Range(0, static_cast<int>(places.size())))];
  m_Newest = HalvesOf(any);
  return any;
}

Vector2 GameNoteMiniGameData::GetOneButtonData() { return m_CurVector = AnyBut(m_OneButtonData, m_CurVector); }
DoubleButtonData GameNoteMiniGameData::GetDoubleButtonData() { return m_Double = AnyBut(m_DoubleButtonData, m_Double); }

}  // namespace Game
