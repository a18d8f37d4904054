#include "activities/show/GameContestSelectSceneItemView.h"

#include "engine/canvas/Image.h"
#include "engine/wiring/Injector.h"
#include "framework/ads/AdSignals.h"
#include "framework/load/ZunaLoad.h"
#include "framework/scenes/Places.h"
#include "framework/util/ZunaSprite.h"
#include "game/shell/GameGlobalData.h"

namespace Game {

using Brisel::ZunaSceneID;

Engine::Ref<GameContestSelectSceneItemView> GameContestSelectSceneItemView::Create(
    ZunaSceneID scene, const Engine::Ref<Engine::Transform>& parent) {
  const auto door = Brisel::ZunaLoad::Instantiate<GameContestSelectSceneItemView>("show/Door", parent);
  const Brisel::Place& place = Brisel::Places()[scene];
  door->Object().SetName(place.scene);
  Brisel::ZunaSprite::SetSprite(door->m_House, place.house, false);
  door->m_SceneID = scene;
  door->UpdateState();
  return door;
}

void GameContestSelectSceneItemView::Wire(Engine::Injector& from) {
  ZunaUINormalButton::Wire(from);
  from.Into(GlobalData, storeUpdateStateSignal);
}

void GameContestSelectSceneItemView::AddListeners() {
  storeUpdateStateSignal->Add(this, &GameContestSelectSceneItemView::UpdateState);
  ZunaUINormalButton::AddListeners();
  UpdateState();
}

void GameContestSelectSceneItemView::RemoveListeners() {
  ZunaUINormalButton::RemoveListeners();
  storeUpdateStateSignal->Remove(this, &GameContestSelectSceneItemView::UpdateState);
}

void GameContestSelectSceneItemView::UpdateState() {
  for (const auto& image : GetAllBelow<Engine::Image>()) image->SetColor(normalColor);
  m_Visited->SetActive(GlobalData->HasEntered(m_SceneID));
}

void GameContestSelectSceneItemView::Fields(Engine::Archive& fields) {
  ZunaUINormalButton::Fields(fields);
  fields("m_SceneID", m_SceneID)("normalColor", normalColor)("m_House", m_House)("m_Visited", m_Visited);
}

}  // namespace Game
