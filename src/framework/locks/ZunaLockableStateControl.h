#pragma once

// Shows on an item whether the player may use it, and what would open it: a video, gold or a higher level. Whoever
// shows the item hands over its lock with `InitState`, and calls `TryUnlock` when it is pressed.

#include <functional>

#include "framework/ads/IZunaLockableStateControl.h"
#include "framework/locks/ZunaLockableItemData.h"
#include "ui/views/GameView.h"

namespace Brisel {

class IZunaLockStateModel;
struct UpdateRvStatusSignal;
struct ZunaStoreUpdateStateSignal;

class ZunaLockableStateControl : public Quillo::GameView, public IZunaLockableStateControl {
 public:
  enum class LabelState : std::int32_t {
    None = 0,     // the item is the player's
    GetFree = 1,  // a video is ready, and would open it
    Lock = 2,     // nothing opens it now
    Price = 3,
    Level = 4,
  };

  LabelState m_LabelState = LabelState::None;
  std::function<void()> onTempUnlocked;  // a video has opened it; may be none

  const Engine::Ref<Engine::GameObject>& GetFreeLabel() const { return m_GetFreeLabel; }
  const Engine::Ref<Engine::GameObject>& LockLabel() const { return m_LockLabel; }
  const Engine::Ref<Engine::GameObject>& PriceLabel() const { return m_PriceLabel; }
  const Engine::Ref<Engine::GameObject>& LevelLabel() const { return m_LevelLabel; }
  const std::string& FlurryKey() const;
  bool IsLocked() const;  // not those that can be bought
  bool IsPurchased() const { return m_LabelState == LabelState::None; }

  std::string GetRVKey() const override { return m_StateData.itemId; }
  void OnRvReleased() override;
  virtual void InitState(const ZunaLockableItemData& data, const Engine::Ref<IZunaLockStateModel>& model);
  virtual void InitPriceLabel();
  virtual void InitLevelLabel();
  virtual LabelState GetLabelState();
  virtual void UpdateState();
  virtual void SetState(LabelState /*state*/) {}
  virtual std::int32_t GetGameLevel() const { return 1; }
  virtual void SetLevelState();
  virtual bool Purchase();  // the gold is already paid

  void TryUnlock();

  void Wire(Engine::Injector& from) override;
  void AddListeners() override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 protected:
  void ShowOnly(const Engine::Ref<Engine::GameObject>& label);  // none hides all

  Engine::Ref<UpdateRvStatusSignal> refreshRvSignal;
  Engine::Ref<ZunaStoreUpdateStateSignal> updateStateSignal;
  ZunaLockableItemData m_StateData;
  Engine::Ref<IZunaLockStateModel> m_StateModel;  // may be none
  bool m_IsInited = false;

  // Each may be missing.
  Engine::Ref<Engine::GameObject> m_GetFreeLabel;
  Engine::Ref<Engine::GameObject> m_LockLabel;
  Engine::Ref<Engine::GameObject> m_PriceLabel;
  Engine::Ref<Engine::GameObject> m_LevelLabel;
};
inline std::span<const Engine::EnumName> NamesOf(ZunaLockableStateControl::LabelState) {
  return Engine::ReadNames<ZunaLockableStateControl::LabelState>();
}

}  // namespace Brisel
