#pragma once

#include "engine/values/Vector.h"
#include "framework/buttons/ZunaUINormalButton.h"
#include "framework/scenes/ZunaSceneID.h"

namespace Brisel {
struct ZunaStoreUpdateStateSignal;
}

namespace Game {

class GameGlobalData;

// The door to one shop or salon in the choose-scene popup.
class GameContestSelectSceneItemView : public Brisel::ZunaUINormalButton {
 public:
  Brisel::ZunaSceneID m_SceneID = Brisel::ZunaSceneID::None;

  static Engine::Ref<GameContestSelectSceneItemView> Create(Brisel::ZunaSceneID scene,
                                                            const Engine::Ref<Engine::Transform>& parent);
  void UpdateState();

  void Wire(Engine::Injector& from) override;
  void AddListeners() override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Ref<GameGlobalData> GlobalData;
  Engine::Ref<Brisel::ZunaStoreUpdateStateSignal> storeUpdateStateSignal;
  Engine::Color normalColor = {1, 1, 1, 1};
  Engine::Ref<Engine::Image> m_House;
  Engine::Ref<Engine::GameObject> m_Visited;  // a tick: the girls have been there
};

}  // namespace Game
