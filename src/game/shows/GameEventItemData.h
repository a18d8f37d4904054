#pragma once

#include <string>
#include <vector>

#include "game/shows/ContestTypes.h"

namespace Brisel {
enum class ZunaSceneID : std::int32_t;
}
namespace Engine {
class Archive;
}

namespace Game {

// One show of the contest, as its card offers it.
struct GameEventItemData {
  EventType m_EventType = EventType::FreeStyle;
  std::string m_EventItemPath;  // the card's picture
  EventStatusType m_EventStatusType = EventStatusType::Free;
  std::string m_EventName;  // the key of its text: the same in every language, so it also names what a video opens
  std::string m_ScenePath;
  std::string m_FlurryName;
  std::vector<Brisel::ZunaSceneID> m_Shops;  // that suit it

  std::string DisplayName() const;
  void Fields(Engine::Archive& fields);
};

}  // namespace Game
