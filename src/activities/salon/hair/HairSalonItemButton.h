#pragma once

#include "activities/salon/hair/HairsalonCategory.h"
#include "engine/values/Vector.h"
#include "framework/lists/ZunaScrollDragButton.h"

namespace Game {

class GameButtonStateControl;
class NailStateModel;

// A hair shape or a dye. Each costs gold, once, but for what is the girl's own.
class HairSalonItemButton : public Brisel::ZunaScrollDragButton {
 public:
  using Self = Engine::Ref<HairSalonItemButton>;

  static Self Create(const Engine::Ref<Engine::Transform>& parent, HairsalonCategory category, int pIconIndex,
                     bool isHers);

  std::function<void(Self)> onHairItemClick = [](const auto&) {};
  std::function<void(Self)> onDressDragStart = [](const auto&) {};
  std::function<void(Self)> onDressDragMove = [](const auto&) {};
  std::function<void(Self, Brisel::DragMoveType)> onDressDragEnd = [](const auto&, auto) {};
  std::function<void(Self)> onMoveBackFinish = [](const auto&) {};

  int IconIndex() const { return iconIndex; }  // from 1 on
  const Engine::Color& HairColor() const { return hairColor; }
  bool IsInReach() const;  // hers, or she can pay it

  void InitInfo(HairsalonCategory category, int pIconIndex, bool isHers);
  void SetSelected() { ShowSelected(true); }
  void SetUnSelected() { ShowSelected(false); }
  void OnDressSelected(bool selected);

  void OnClick() override;
  void OnQbDragEnd(Engine::PointerData eventData) override;

  void Wire(Engine::Injector& from) override;
  void Fields(Engine::Archive& fields) override;

 private:
  std::string HeadDressPath() const;
  std::string ColorPath() const;
  void ShowSelected(bool selected);

  HairsalonCategory category = HairsalonCategory::None;
  Engine::Color hairColor;
  int iconIndex = 0;
  Engine::Ref<Engine::GameObject> m_Selected, Duicon;
  Engine::Ref<Engine::Image> iconImage;
  Engine::Ref<Engine::Sprite> m_MoveSelectSprite;
  bool InSelected = false;
  Engine::Ref<GameButtonStateControl> m_ButtonState;
  Engine::Ref<NailStateModel> buttonStateModel;  // it keeps what is bought in both salons
  bool isMoveOut = false;
};

}  // namespace Game
