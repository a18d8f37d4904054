#pragma once

#include <optional>

#include "activities/salon/spa/SpaCategory.h"
#include "engine/values/Vector.h"
#include "game/guide/Patience.h"
#include "ui/views/GameView.h"

namespace Game {

class GameSpaNozzleItemView;
class QbGuideManager;
struct SpaCategorySignal;

// The shelf with the tools of the step. It goes down with the old ones and comes up with the new.
class SpaPlantControl : public Quillo::GameView {
 public:
  void OnCategoryClick(SpaCategory category);
  void Hide();                                          // with the tools on it
  void Forget() { m_CurCategory = SpaCategory::None; }  // the next step brings new tools, also when it is the same
  void Empty();

  void BringShower();                         // and shows what it is for
  void ShowWay(const Engine::Vector3& tool);  // a finger slides from there to her face, and again for who waits
  void RememberWay(const Engine::Vector3& from, const Engine::Vector3& to);  // only who waits is shown it
  void ShowWayOut();                                                         // she is done
  void HideWay();

  const Engine::Ref<GameSpaNozzleItemView>& Nozzle() const { return nozzle; }
  Engine::Ref<Engine::Transform> Parent() const;  // where things stay that leave the shelf

  void Wire(Engine::Injector& from) override;
  void WhenCreated() override;
  void EachFrame() override;
  void AddListeners() override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Routine SwitchPlant(std::string plantName);
  Engine::Routine MoveTo(Engine::Vector3 pos);
  void Begin(Engine::Routine routine);
  Engine::Vector3 Face() const;

  Engine::Ref<SpaCategorySignal> m_CategorySignal;
  SpaCategory m_CurCategory = SpaCategory::None;
  Engine::Ref<Engine::GameObject> m_Plant;
  Engine::Vector3 m_ShowOffset;
  Engine::Vector3 m_HidePos;
  Engine::Vector3 m_ShowPos;
  Engine::Ref<GameSpaNozzleItemView> nozzle;
  Engine::Ref<QbGuideManager> m_Hints;
  struct Way {
    Engine::Vector3 from, to;
  };
  std::optional<Way> m_Way;  // until the shelf moves
  Patience m_Patience;
  Engine::Ref<Engine::Transform> m_WayOut;
  Engine::Ref<Engine::StartedRoutine> m_Moving;
  Engine::Ref<Engine::GameObject> m_mask;  // keeps fingers off while it moves
};

}  // namespace Game
