#pragma once

// The base of the game's scenes. It brings the three girls, hidden at the middle of the scene until the scene places
// and shows them, plays the scene's music and tells analytics how the player came here.

#include "characters/dress/ZunaRoleEntity.h"
#include "framework/scenes/ZunaGenericSceneBase.h"
#include "services/IAnalyticsService.h"

namespace Brisel {
class ZunaGlobalRecordModel;
struct ZunaPopupClosedSignal;
}  // namespace Brisel

namespace Game {

class GameGlobalData;

enum class GenericSceneStatus : std::int32_t { SelectCharacter, Normal };

class GameGenericSceneBase : public Brisel::ZunaGenericSceneBase {
 public:
  using Role = Engine::Ref<Brisel::ZunaRoleEntity>;

  const std::vector<Role>& Roles() const { return m_Roles; }

  void initCharacter() override;
  void cleanCharacter() override;
  void PlayStart() override;
  void PlayEnd() override;
  void OnLoadingFinished() override;

  void Wire(Engine::Injector& from) override;
  void WhenPaused(bool paused) override;
  void WhenQuitting() override;

 protected:
  // For rooms where the girls act together: not all in the same moment.
  void KeepOutOfStep();

  static std::string GetSceneDurationEventName(Brisel::ZunaSceneID sceneId);
  static std::string GetSceneEntryEventName(Brisel::ZunaSceneID sceneId);

  Engine::Ref<GameGlobalData> gameGlobalData;
  Engine::Ref<Brisel::ZunaRoleControl> roleControl;
  Engine::Ref<Brisel::ZunaPopupClosedSignal> PopupCloseSignal;
  Engine::Ref<Brisel::ZunaGlobalRecordModel> GlobalRecordModel;

  std::vector<Role> m_Roles;  // Zov, Zuna, Vovez
  Role m_CurRole;
  GenericSceneStatus m_CurSceneStatus = GenericSceneStatus::SelectCharacter;
  bool m_SceneLock = false;  // while it is set, the scene waits with its activity

 private:
  static void PutAway(const Role& role);
  void StartSceneDuration();
  void EndSceneDuration();
  void SceneEntryEvent();
  void SendSceneEntry();
  void FirstTimeFlowEnterScene();
  void SendAppClosed();
  Quillo::EventParams EntryParams() const;
};

}  // namespace Game
