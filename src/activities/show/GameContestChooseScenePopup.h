#pragma once

#include "engine/wiring/Event.h"
#include "framework/popups/ZunaGenericPopupBase.h"
#include "framework/scenes/ZunaSceneID.h"

namespace Engine {
class Image;
class RectTransform;
class Text;
}  // namespace Engine

namespace Game {

class GameGlobalData;

// The last stop before a show or a cover shoot: the girls may visit a shop or a salon once more and come back here, or
// the player says that they are ready.
class GameContestChooseScenePopup : public Brisel::ZunaGenericPopupBase {
 public:
  static Engine::Event<> ClickReadyButton;  // for the scene below, when the popup has gone

  void Init() override;
  void OnUIButtonClick(Engine::Ref<Brisel::ZunaUINormalButton> button) override;
  void ClosePopup() override;

  void Wire(Engine::Injector& from) override;
  void WhenCreated() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void InitTitle();
  void BuildDoors();
  void EnterActivity(Brisel::ZunaSceneID scene);
  void BeReady();
  void LogEvent(const std::string& what, const std::string& scene = "") const;

  float m_OpenedAt = 0;
  Engine::Ref<Brisel::ZunaUINormalButton> m_ClickButton;  // that closed it; none for the back key
  Engine::Ref<GameGlobalData> globaData;
  Engine::Ref<Engine::Text> curTitle, tipsTitle;
  Engine::Ref<Engine::RectTransform> m_Doors;
  Engine::Ref<Engine::Image> m_Picture;  // of the show, or of the cover
};

}  // namespace Game
