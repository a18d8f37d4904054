#pragma once

#include "ui/views/GameView.h"

namespace Engine {
class Image;
class Text;
}  // namespace Engine

namespace Game {

struct DailyProgressSignal;
struct DailyProgressStateUpdateSignal;

// One of the five days above the gifts: done, today or still to come.
class DailyBounsProgressView : public Quillo::GameView {
 public:
  void Wire(Engine::Injector& from) override;
  void OnRegister() override;
  void AddListeners() override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void initUI(int day, bool available);
  void ShowCompleteAnim(int day);

  Engine::Ref<DailyProgressSignal> progressSignal;
  Engine::Ref<DailyProgressStateUpdateSignal> stateUpdateSignal;
  Engine::Ref<Engine::Image> haveCompletePanel;
  Engine::Ref<Engine::Image> ActivePanel;
  Engine::Ref<Engine::Image> willshowPanel;
  Engine::Ref<Engine::Text> textTitle;
  int DayIndex = 1;
  Engine::Ref<Engine::Image> completeSymbol;
  Engine::Ref<Engine::GameObject> todayTip;
};

}  // namespace Game
