#pragma once

#include <vector>

#include "framework/animation/QbAnimationData.h"

namespace Game {

// What a girl does who waits in a salon: she stands by, and from time to time she makes a face, sings or nods.
class MakeupAnimationData : public Engine::Shared, public Brisel::ISceneAnimationData {
 public:
  MakeupAnimationData();

  void SetEnableSwitch(bool OnOff) { back = !OnOff; }  // off: she only stands by
  Engine::Ref<Brisel::QbAnimationData> GetNextAnimData() override;

 private:
  std::vector<Engine::Ref<Brisel::QbAnimationData>> m_PoseData;
  int PlaysNum = 1;  // how often she stands by before the next pose
  bool back = false;
};

}  // namespace Game
