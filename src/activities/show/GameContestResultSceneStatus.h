#pragma once

#include "framework/scenes/SceneStatusType.h"
#include "ui/views/GameView.h"

namespace Engine {
class Image;
class RectTransform;
class Sprite;
}  // namespace Engine

namespace Game {

class GameGlobalData;

// A row of the review: whether the girls have been to one kind of place, and whether they finished there.
class GameContestResultSceneStatus : public Quillo::GameView {
 public:
  Engine::Routine ShowSceneStatus();

  void Wire(Engine::Injector& from) override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Ref<GameGlobalData> GlobalData;
  Engine::Ref<Engine::RectTransform> m_SceneTrans;  // the bar
  Engine::Ref<Engine::GameObject> m_SceneIcon;
  Engine::Ref<Engine::Image> m_SceneEnter;
  Engine::Ref<Engine::GameObject> m_SceneComplete;
  Engine::Ref<Engine::Sprite> m_EnterSpr, m_NoEnterSpr;
  SceneStatusType m_SceneStatusType = SceneStatusType::None;
};

}  // namespace Game
