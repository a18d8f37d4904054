#pragma once

#include "framework/popups/ZunaGenericPopupBase.h"

namespace Engine {
class Image;
class Text;
}  // namespace Engine

namespace Game {

class GameContestData;

// The last word of a contest.
class GameContestResultPopup : public Brisel::ZunaGenericPopupBase {
 public:
  void Init() override;

  // In time with the card's clips.
  void OnCrown();
  void OnMedal();

  void Wire(Engine::Injector& from) override;
  void Fields(Engine::Archive& fields) override;

 private:
  void ShowGirls();

  Engine::Ref<Engine::Text> m_TitleText, m_ContentText;
  Engine::Ref<Engine::Image> m_Medal;
  std::vector<Engine::Ref<Engine::Image>> m_Girls;              // where each of them stood
  std::vector<Engine::Ref<Engine::GameObject>> m_Won, m_Again;  // what is there only then
  Engine::Ref<GameContestData> ContestData;
};

}  // namespace Game
