#pragma once

#include <vector>

#include "framework/animation/QbAnimationData.h"

namespace Brisel {

// What a girl does when nobody asks anything of her: she stands, and after every second time she strikes a pose, never
// the same one twice in a row.
class IdlePoses : public Engine::Shared, public ISceneAnimationData {
 public:
  using Entry = Engine::Ref<QbAnimationData>;
  using Entries = std::vector<Entry>;

  Entry GetNextAnimData() override;

 protected:
  IdlePoses(Entries standing, Entries poses, int standsFirst)
      : m_basicData(std::move(standing)), m_PoseData(std::move(poses)), random_count(standsFirst) {}

  const Entries m_basicData, m_PoseData;

 private:
  int random_count;   // so many times she stands before the next pose
  int oldIndex = -1;  // of the last pose
};

}  // namespace Brisel
