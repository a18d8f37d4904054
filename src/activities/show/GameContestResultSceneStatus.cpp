#include "activities/show/GameContestResultSceneStatus.h"

#include "engine/canvas/Image.h"
#include "engine/render/Sprite.h"
#include "engine/wiring/Injector.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/util/QbAction.h"
#include "game/shell/GameGlobalData.h"
#include "kernel/util/InterfaceExtensions.h"

namespace Game {

using Engine::Seconds;
using Quillo::RectTransformExtensions;

namespace {

void PopUp(Engine::GameObject& object, float seconds) {
  object.GetTransform().SetLocalScale({});
  object.SetActive(true);
  Brisel::QbAction::ScaleTo(&object, {1, 1, 1}, seconds, Engine::Ease::OutBack);
}

}  // namespace

void GameContestResultSceneStatus::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(GlobalData);
}

Engine::Routine GameContestResultSceneStatus::ShowSceneStatus() {
  constexpr float Narrow = 40, Wide = 200, BarTime = 0.15f, MarkTime = 0.1f;
  m_SceneIcon->SetActive(false);
  m_SceneEnter->Object().SetActive(false);
  m_SceneComplete->SetActive(false);
  RectTransformExtensions::SetWidth(*m_SceneTrans, Narrow);
  Engine::Tween::Value(this->Object(), Narrow, Wide, BarTime,
                       [this](float width) { RectTransformExtensions::SetWidth(*m_SceneTrans, width); });
  Brisel::ZunaAudio::PlaySound(ZunaAudioID::Contest_Result, false);
  co_await Seconds(BarTime);
  PopUp(*m_SceneIcon, BarTime);
  co_await Seconds(BarTime);
  m_SceneEnter->SetSprite(GlobalData->GetEnterScene(m_SceneStatusType) ? m_EnterSpr : m_NoEnterSpr);
  PopUp(m_SceneEnter->Object(), MarkTime);
  co_await Seconds(MarkTime);
  if (!GlobalData->GetCompleteScene(m_SceneStatusType)) co_return;
  PopUp(*m_SceneComplete, MarkTime);
  co_await Seconds(MarkTime);
}

void GameContestResultSceneStatus::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("m_SceneTrans", m_SceneTrans)("m_SceneIcon", m_SceneIcon)("m_SceneEnter", m_SceneEnter);
  fields("m_SceneComplete", m_SceneComplete)("m_EnterSpr", m_EnterSpr)("m_NoEnterSpr", m_NoEnterSpr);
  fields("m_SceneStatusType", m_SceneStatusType);
}

}  // namespace Game
