#include "game/map/Street.h"

#include <cmath>

#include "engine/canvas/Image.h"
#include "framework/load/ZunaLoad.h"
#include "framework/scenes/Places.h"
#include "framework/util/ZunaSprite.h"
#include "game/map/MapHouseButton.h"

namespace Game {

void Street::WhenCreated() {
  Component::WhenCreated();
  std::vector<Engine::Ref<Engine::Transform>> traffic;  // goes on before all that is built
  for (int i = 0; i < GetTransform().ChildCount(); ++i) traffic.push_back(GetTransform().Child(i));
  Furnish(BuildHouses());
  Pave();
  for (const auto& lane : traffic) lane->SetAsLast();
}

std::vector<float> Street::BuildHouses() {
  constexpr float Gap = 29, Foot = -231.4f;
  std::vector<float> corners;
  for (const auto& [id, place] : Brisel::Places().Rows()) {
    if (place.house.empty()) continue;
    if (m_Length > 0) corners.push_back(m_Length);
    const Thing house = Put("map/House", place.house, 0, Foot - place.stairs);
    const float room = house->Size().x + Gap;
    house->SetAnchoredPosition({std::nearbyint(m_Length + room / 2), house->AnchoredPosition().y});
    house->Object().SetName(place.scene);
    house->Get<MapHouseButton>()->SetSceneId(id);
    m_Length += room;
  }
  Get<Engine::RectTransform>()->SetSizeDelta({m_Length, 768});
  return corners;
}

void Street::Furnish(const std::vector<float>& corners) {
  for (std::size_t i = 0; i < corners.size(); ++i) {
    const float x = corners[i];
    if (i % 2 == 0) {
      Put("map/Thing", i % 4 == 0 ? "map/tree" : "map/tree_white", x, -234);
      Put("map/Thing", "map/planter", x - 34, -252);
    } else {
      Put("map/Thing", "map/lamp", x, -252);
    }
    if (i % 3 == 2) Put("map/Thing", "map/bench", x + 83, -259);
  }
}

// A wild drag shows more than the street.
void Street::Pave() {
  constexpr float Piece = 1024;
  for (float x = -Piece / 2; x < m_Length + Piece * 1.5f; x += Piece)
    Put("map/Thing", "map/ground", x, -384)->SetAsFirst();
}

Street::Thing Street::Put(const char* kind, const std::string& picture, float x, float foot) {
  const auto image =
      Brisel::ZunaLoad::Instantiate<Engine::Image>(kind, &GetTransform(), Brisel::ZunaLoad::TransStayOption::Local);
  Brisel::ZunaSprite::SetSprite(image, picture, true);
  const Thing thing = image->Get<Engine::RectTransform>();
  thing->SetAnchoredPosition({x, std::nearbyint(foot + thing->Size().y / 2)});
  return thing;
}

Street::Ends Street::EndsOf(const Engine::Transform& lane) const {
  constexpr float Beyond = 150;
  const float begin = lane.LocalPosition().x;
  return {-Beyond - begin, m_Length + Beyond - begin};
}

}  // namespace Game
