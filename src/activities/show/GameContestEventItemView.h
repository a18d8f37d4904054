#pragma once

#include "framework/ads/IZunaLockableStateControl.h"
#include "framework/buttons/ZunaUINormalButton.h"
#include "game/shows/GameEventItemData.h"

namespace Brisel {
struct UpdateRvStatusSignal;
struct ZunaStoreUpdateStateSignal;
}  // namespace Brisel
namespace Engine {
class ParticleSystem;
class Text;
}  // namespace Engine

namespace Game {

class GameContestChooseEventControl;
class GameGlobalData;
class GameRecordStateModel;

enum class EventItemStatus : std::int32_t { UnLock, RV, Lock, TimeLock };  // RV: a video would open it now

// A show's card: its picture, its prize, and what keeps it closed.
class GameContestEventItemView : public Brisel::ZunaUINormalButton, public Brisel::IZunaLockableStateControl {
 public:
  EventItemStatus ItemStatus() const { return m_ItemStatus; }
  const Engine::Ref<GameEventItemData>& EventItemData() const { return m_EventItemData; }
  bool IsMasked() const { return m_LockMask->IsActiveSelf(); }  // a new player takes another one

  void init(const Engine::Ref<GameEventItemData>& itemData,
            const Engine::Ref<GameContestChooseEventControl>& eventItemControl);
  void UpdateState();

  std::string GetRVKey() const override { return m_EventItemData->m_EventName; }
  void OnRvReleased() override;
  void OnButtonPress(bool press) override;

  void Wire(Engine::Injector& from) override;
  void AddListeners() override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void ChangeStatus();
  EventItemStatus StatusNow() const;
  void ShowGuide();
  Engine::Routine TimeCount();

  Engine::Ref<Engine::Image> m_ItemImage;
  Engine::Ref<Engine::GameObject> m_TimeObj;
  Engine::Ref<Engine::Text> m_TimeText;
  Engine::Ref<Engine::GameObject> m_TodayEventObj;
  Engine::Ref<Engine::Text> m_NameText;
  Engine::Ref<Engine::Image> m_StatusImage;
  Engine::Ref<Engine::Text> m_GlodText;
  Engine::Ref<Engine::GameObject> m_LockMask;
  Engine::Ref<Engine::ParticleSystem> m_GetFreeParticle;
  Engine::Ref<GameGlobalData> GlobalData;
  Engine::Ref<Brisel::UpdateRvStatusSignal> refreshRvSignal;
  Engine::Ref<Brisel::ZunaStoreUpdateStateSignal> updateStateSignal;
  Engine::Ref<GameRecordStateModel> recordStateModel;
  EventItemStatus m_ItemStatus = EventItemStatus::UnLock;
  Engine::Ref<GameEventItemData> m_EventItemData;
  Engine::Ref<GameContestChooseEventControl> m_EventItemControl;
};

}  // namespace Game
