#pragma once

// What the three girls do in a shop when nobody asks anything of them: they stand, and now and then strike a pose.

#include <vector>

#include "framework/animation/QbAnimationData.h"

namespace Game {

class DressupAnimationData : public Engine::Shared, public Brisel::ISceneAnimationData {
 public:
  using Entry = Engine::Ref<Brisel::QbAnimationData>;

  Entry GetNextAnimData() override;

 protected:
  DressupAnimationData(std::vector<Entry> basic, std::vector<Entry> poses)
      : m_basicData(std::move(basic)), m_PoseData(std::move(poses)) {}

 private:
  std::vector<Entry> m_basicData;
  std::vector<Entry> m_PoseData;
  int random_count = 1;  // so many times she stands before the next pose
  int oldIndex = -1;     // of the last pose
};

class Dressup01AnimationData : public DressupAnimationData {
 public:
  Dressup01AnimationData();
};
class Dressup02AnimationData : public DressupAnimationData {
 public:
  Dressup02AnimationData();
};
class Dressup03AnimationData : public DressupAnimationData {
 public:
  Dressup03AnimationData();
};

}  // namespace Game
