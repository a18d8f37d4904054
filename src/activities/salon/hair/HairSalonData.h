#pragma once

#include <vector>

#include "activities/salon/hair/HairsalonCategory.h"
#include "engine/values/Vector.h"
#include "framework/animation/QbAnimationData.h"

namespace Game {

// What the salon keeps of a visit, and its dyes.
class HairSalonData {
 public:
  static HairSalonData& Instance();

  std::vector<HairsalonCategory> completeStepList;  // each once
  bool canDrag = false;                             // the style panel is open

  void Init() { completeStepList.clear(); }
  void AddFinishedCategory(HairsalonCategory category);
  static Engine::Color GetChangeColorByIndex(int index);  // from 1 on
};

// What a girl does in the chair: now and then she looks, smiles or blinks, never the same twice in a row.
class HairSalonAnimationData : public Engine::Shared, public Brisel::ISceneAnimationData {
 public:
  HairSalonAnimationData();

  void SetPoseEnable(bool enable) { m_PoseEnable = enable; }  // off: she only stands by
  Engine::Ref<Brisel::QbAnimationData> GetNextAnimData() override;

 private:
  using Entry = Engine::Ref<Brisel::QbAnimationData>;

  std::vector<Entry> m_basicData, m_PoseData;
  int random_count = 0;
  int oldIndex = -1;
  bool m_PoseEnable = true;
};

}  // namespace Game
