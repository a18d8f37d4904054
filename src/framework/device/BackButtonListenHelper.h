#pragma once

// Lets a dialog that can close itself answer the back key. It stands beside a component that is an IBackButtonOwner.

#include "kernel/services/IBackButtonListener.h"
#include "ui/views/GameView.h"

namespace Quillo {
class IBackButtonService;
}

namespace Brisel {

class IBackButtonOwner {
 public:
  virtual ~IBackButtonOwner() = default;
  virtual bool IsShowed() const = 0;
  virtual bool IsBackButtonHeld() const = 0;  // takes the key, also while it is not fully there
  virtual void TriggerCloseButton() = 0;
};

class BackButtonListenHelper : public Quillo::GameView, public Quillo::IBackButtonListener {
 public:
  enum class ListenStartPoint : std::int32_t { OnRegister, OnStart, AfterStart };

  void RegisterListener(ListenStartPoint startPoint);
  void UnRegisterListener();

  void SubscribeToBackButtonEvent() override;
  void UnSubscribeFromBackButtonEvent() override;
  bool HandleBackButtonPress() override;

  void Wire(Engine::Injector& from) override;
  void AddListeners() override;
  void RemoveListeners() override;
  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 private:
  ListenStartPoint _listenStartPoint = ListenStartPoint::OnRegister;
  bool _isListening = false;
  Engine::Ref<Quillo::IBackButtonService> BackButtonService;
};

inline std::span<const Engine::EnumName> NamesOf(BackButtonListenHelper::ListenStartPoint) {
  return Engine::ReadNames<BackButtonListenHelper::ListenStartPoint>();
}

}  // namespace Brisel
