#include "game/shows/GameEventItemData.h"

#include "engine/world/Table.h"
#include "framework/language/GameLocalization.h"
#include "framework/scenes/ZunaSceneID.h"

namespace Game {

std::string GameEventItemData::DisplayName() const { return Brisel::GameLocalization::Get(m_EventName); }

void GameEventItemData::Fields(Engine::Archive& fields) {
  fields("card", m_EventItemPath)("name", m_EventName)("stage", m_ScenePath);
  fields("report", m_FlurryName)("shops", m_Shops);
  Engine::CheckPath(fields, m_EventItemPath);
  Engine::CheckPath(fields, m_ScenePath);
}

}  // namespace Game
