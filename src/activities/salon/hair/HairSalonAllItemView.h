#pragma once

// The shelf at the lower edge: it shows the tool of each step of a wash, one after the other, and then leads to the
// style panel.

#include <map>

#include "activities/salon/hair/HairsalonCategory.h"
#include "game/guide/Patience.h"
#include "ui/views/GameView.h"

namespace Game {

class HairSalonBaseItem;
class HairSalonRoleControl;
class HairSalonUIControl;
class QbGuideManager;
struct HairSalonPlayCompletePSSignal;
struct HairSalonToNextStepSignal;

// Says which step the tools below its object belong to.
class HairsalonCategoryTag : public Engine::Component {
 public:
  HairsalonCategory category = HairsalonCategory::None;
  void Fields(Engine::Archive& fields) override { fields("category", category); }
};

class HairSalonAllItemView : public Quillo::GameView {
 public:
  void Play();        // from the first step on
  void UpdateRole();  // the tools work on the girl in the chair
  void PlayCategory(HairsalonCategory category);
  static HairsalonCategory GetNextStep(HairsalonCategory category);
  void Hide();
  void Clear();  // all tools are as new

  // A finger carries the tool to where it is needed, once.
  void ShowWay(const HairSalonBaseItem& tool);
  void HideWay();

  void Wire(Engine::Injector& from) override;
  void OnRegister() override;
  void WhenStarted() override;
  void EachFrame() override;
  void AddListeners() override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void toNextStepHandler(HairsalonCategory category);
  void playCompletePSHandler(HairsalonCategory category);
  void OnCategoryFinished(HairsalonCategory category);
  void SetCategoryActive(HairsalonCategory category, bool active);
  void ShowTools(HairsalonCategory category);
  void ShowMidRect();

  Engine::Ref<HairSalonToNextStepSignal> toNextStepSignal;
  Engine::Ref<HairSalonPlayCompletePSSignal> completePsSignal;
  Engine::Ref<HairSalonUIControl> m_RightUIControl;
  Engine::Ref<Engine::GameObject> m_Mask;  // no finger reaches the tools while the shelf moves
  Engine::Ref<HairSalonRoleControl> m_RoleControl;
  Engine::Ref<QbGuideManager> m_Hints;  // in the middle of the screen, where her hair is
  Patience m_Patience;
  float exitTime = 0.5f;
  HairsalonCategory m_CurStep = HairsalonCategory::Shampoo;
  std::map<HairsalonCategory, Engine::Ref<Engine::GameObject>> m_CategoryDict;
};

}  // namespace Game
