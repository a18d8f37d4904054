#pragma once

// The rank list of the town: a hundred rows, with a ride to the player's own. It lies in the scene and
// is hidden until it is opened.

#include <optional>

#include "engine/values/Vector.h"
#include "framework/TouchLock.h"
#include "framework/buttons/ZunaUIButtonID.h"
#include "kernel/services/IBackButtonListener.h"
#include "ui/views/GameView.h"

namespace Brisel {
class ZunaUINormalButton;
struct ZunaPopupClosedSignal;
struct ZunaUIButtonClickSignal;
}  // namespace Brisel
namespace Engine {
class ParticleSystem;
class RectTransform;
class ScrollView;
}  // namespace Engine
namespace Quillo {
class IBackButtonService;
}

namespace Game {

class RankPopupControl : public Quillo::GameView, public Quillo::IBackButtonListener {
 public:
  void OpenRank();
  void CloseBtnClick();

  void SubscribeToBackButtonEvent() override;
  void UnSubscribeFromBackButtonEvent() override;
  bool HandleBackButtonPress() override { return OnBackButtonPress(); }
  bool OnBackButtonPress();

  void Wire(Engine::Injector& from) override;
  void WhenStarted() override;
  void WhenEnabled() override;
  void WhenDisabled() override;
  void AddListeners() override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void Init();
  void InitRankItemList();
  void ShowPopup();
  void OnShow();
  void OnUIButtonClick(Engine::Ref<Brisel::ZunaUINormalButton> button);
  void OnButtonClickWithButtonId(Brisel::ZunaUIButtonID buttonID);

  Engine::Ref<Engine::GameObject> startPos;  // where it flies in from
  Engine::Vector3 startPostion;              // where it rests
  Engine::Ref<Engine::RectTransform> grid;   // the rows and what scrolls
  Engine::Ref<Engine::GameObject> m_Row;     // the template of one
  Engine::Ref<Engine::ScrollView> mRankScroll;
  Engine::Ref<Engine::ParticleSystem> fireworkEffect;
  Engine::Ref<Engine::GameObject> m_ScaleParent;
  float mNormalAniTime = 0.5f;
  std::string m_PopupKey;
  Engine::Ref<Brisel::ZunaPopupClosedSignal> popupClosedSignal;
  Engine::Ref<Brisel::ZunaUIButtonClickSignal> uiButtonClickSignal;
  Engine::Ref<Quillo::IBackButtonService> backButtonService;
  bool haveInit = false;
  bool RankUp = false;
  std::optional<Brisel::TouchLock> m_Closing;
};

}  // namespace Game
