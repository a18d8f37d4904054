#pragma once

#include <vector>

#include "ui/views/GameView.h"

namespace Engine {
class Image;
class Sprite;
}  // namespace Engine

namespace Game {

struct CSCoverShowSingal;
struct CSStartSelectedSingal;

// Dresses the studio for the chosen theme, and puts the cover behind the girls while a photo is taken.
class CSCoverControl : public Quillo::GameView {
 public:
  void SetCoverEnable(bool enable);
  void SetPhotoCover(int index, bool lockState);

  void Wire(Engine::Injector& from) override;
  void WhenStarted() override;
  void AddListeners() override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 private:
  using Object = Engine::Ref<Engine::GameObject>;

  Engine::Ref<CSCoverShowSingal> m_CoverShowSingal;
  Engine::Ref<CSStartSelectedSingal> m_SelectedSingal;
  Object curtainGameobject, normalCurtain;  // with the cover's picture, and without any
  std::vector<Engine::Ref<Engine::Sprite>> m_PhotoCoverArray;
  std::vector<Object> m_Things;  // that stand round the girls, by theme
  Object m_Nomal_Bg;             // the studio
  Engine::Ref<Engine::Image> m_SelectedCover;
};

}  // namespace Game
