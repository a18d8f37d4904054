#pragma once

#include "characters/dress/ZunaDressItemModelSet.h"
#include "characters/dress/ZunaRoleDressItemHolder.h"
#include "framework/lists/ZunaScrollDragButton.h"

namespace Brisel {
class ZunaDressStateModel;
class ZunaRoleControl;
}  // namespace Brisel

namespace Engine {
class RectTransform;
}

namespace Game {

class GameButtonStateControl;
struct ZunaDressupItemBtnClickSignal;

// Sparkles and their sound, on each part of something that a girl has just put on.
void SparkleOn(const Brisel::ZunaDressItemModelSet& worn);

// A thing on a shop's shelf. A tap puts it on the girl or takes it off her; one that is locked is opened first.
class ZunaDressupItemButton : public Brisel::ZunaScrollDragButton {
 public:
  using Entry = Engine::Ref<Brisel::ZunaRoleDressItemHolder>;

  static Engine::Ref<ZunaDressupItemButton> Create(const std::string& templatePath, const Entry& entry,
                                                   const Engine::Ref<Engine::Transform>& parent);

  void InitInfo(const Entry& entry);
  std::string CategoryId() const { return m_Entry->LinkedDressItemHolder()->CategoryId(); }
  bool IsWorn() const;
  void ChangeStatus();
  void FillGap(float below);  // its card reaches down to the next row

  void OnClick() override;

  void Wire(Engine::Injector& from) override;
  void AddListeners() override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 private:
  using Item = Engine::Ref<ZunaDressupItemButton>;

  void Init();
  void InitStateControl();
  void PlayEffect(const std::string& itemId);
  void OnItemBtnClick(Item /*clicked*/) { ChangeStatus(); }

  Engine::Ref<Brisel::ZunaRoleControl> roleControl;
  Engine::Ref<ZunaDressupItemBtnClickSignal> itemBtnClickSignal;
  Engine::Ref<Brisel::ZunaDressStateModel> dressStateModel;

  Engine::Ref<Engine::RectTransform> m_Card;
  Engine::Ref<Engine::Image> m_Icon;
  Engine::Ref<Engine::GameObject> m_SelectGo;  // marks what she wears
  Entry m_Entry;
  Engine::Ref<GameButtonStateControl> m_StateControl;  // none: it is free for all
};

}  // namespace Game
