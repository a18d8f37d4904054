#pragma once

#include "activities/salon/makeup/MakeupClearTool.h"
#include "activities/salon/makeup/MakeupSignals.h"
#include "framework/lists/ZunaScrollDragButton.h"

namespace Game {

class GameMakeupFaceAndEyeSceneManage;

// The sponge at the end of each list. Over the right part of her face it takes off what the list has put there.
class MakeupClearButton : public Brisel::ZunaScrollDragButton {
 public:
  static Engine::Ref<MakeupClearButton> CreateClearButton(const Engine::Ref<Engine::Transform>& parent);

  void SetData(Brisel::ZunaMakeupCategory category);

  void OnStartDarg() override;
  void OnQbDragMove(Engine::PointerData eventData) override;
  void OnQbDragEnd(Engine::PointerData eventData) override;

  void Wire(Engine::Injector& from) override;

 private:
  void InitTag(Brisel::ZunaMakeupCategory category);

  Engine::Ref<Brisel::MakeupClearSignal> makeupClearSignal;
  MakeupClearTag m_ClearTag = MakeupClearTag::Mouth;
  Brisel::ZunaMakeupCategory CurCategory = Brisel::ZunaMakeupCategory::None;
  Engine::Ref<GameMakeupFaceAndEyeSceneManage> manager;  // none in other scenes
};

}  // namespace Game
