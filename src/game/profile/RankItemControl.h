#pragma once

#include "ui/views/GameView.h"

namespace Engine {
class Image;
class Text;
}  // namespace Engine

namespace Game {

struct CharacterData;

// One row of the rank list.
class RankItemControl : public Quillo::GameView {
 public:
  void SetData(const CharacterData& data, int rank);  // the first one is 1

  void WhenCreated() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void InitUI();
  void ShowMe();
  void ShowRival(const CharacterData& data);

  Engine::Ref<Engine::Image> itemBg;
  Engine::Ref<Engine::Image> rankIcon;
  Engine::Ref<Engine::Text> name;
  Engine::Ref<Engine::Text> funsNum;
  Engine::Ref<Engine::Text> RankText;
  std::vector<Engine::Ref<Engine::Image>> roleIcons;
};

}  // namespace Game
