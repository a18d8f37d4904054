#pragma once

// What the three girls do in a shop while they wait.

#include "characters/life/IdlePoses.h"

namespace Game {

class Dressup01AnimationData : public Brisel::IdlePoses {
 public:
  Dressup01AnimationData();
};
class Dressup02AnimationData : public Brisel::IdlePoses {
 public:
  Dressup02AnimationData();
};
class Dressup03AnimationData : public Brisel::IdlePoses {
 public:
  Dressup03AnimationData();
};

}  // namespace Game
