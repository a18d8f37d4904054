#pragma once

// One of the daily gift boxes. What it holds is drawn when it is opened, or all of them, and owned at once; the lid,
// the picture and the coins only show it. Boxes that stay closed can tell at the end what they would have held.

#include <functional>
#include <optional>

#include "engine/canvas/PointerEvent.h"
#include "game/map/DailyRewardItemData.h"
#include "game/purse/InFlight.h"
#include "ui/views/GameView.h"

namespace Brisel {
class ZunaDressStateModel;
}
namespace Engine {
class Sprite;
class Text;
}  // namespace Engine

namespace Game {

struct ControlRewardItem;
struct GenerCoinGroundSignal;

class DailyRewardItemView : public Quillo::GameView,
                            public Engine::PointerDownHandler,
                            public Engine::PointerUpHandler,
                            public Engine::PointerClickHandler {
 public:
  std::function<void()> OnButtonClick;  // called once, when it is opened
  bool ButtonEnable = false;

  bool IsClosed() const { return !HaveOpenGift && !AutoOpenOnFinish; }

  // Both answer how long to wait for them.
  float ShowGiftAnim();  // hops, if it can be picked
  float OpenAuto();

  void Grant();     // before it opens
  void ShowGift();  // only shows what it holds

  void OnPointerDown(Engine::PointerData event) override;
  void OnPointerUp(Engine::PointerData event) override;
  void OnPointerClick(Engine::PointerData event) override;

  void Wire(Engine::Injector& from) override;
  void OnRegister() override;
  void AddListeners() override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 private:
  using GameObject = Engine::Ref<Engine::GameObject>;

  void initUI();
  void UpdateAllImageColor(bool light);
  void OpenGift();
  Engine::Routine Open();
  Engine::Routine Hop();
  void SetGiftIcon();
  void ShowReward();
  void ShowShop();

  Engine::Ref<ControlRewardItem> controlRewardItem;
  Engine::Ref<GenerCoinGroundSignal> generCoinGroundSignal;
  Engine::Ref<Brisel::ZunaDressStateModel> dressStateModel;

  std::vector<Engine::Ref<Engine::Sprite>> GiftBoxAnim;  // its lid goes up
  Engine::Ref<DailyRewardItemData> mItemData;
  std::optional<InFlight> m_Coins;  // until they come out
  bool HaveOpenGift = false;
  bool AutoOpenOnFinish = false;
  Engine::Vector3 DefaultSacle = {1, 1, 1};
  float Pos_Y = 0;
  GameObject giftBoxPanel;
  GameObject awardEffect;
  GameObject awardItemIcon;
  Engine::Ref<Engine::Text> coinNumText;
  GameObject shopSign;
  std::vector<Engine::Ref<Engine::Image>> allImage;
};

}  // namespace Game
