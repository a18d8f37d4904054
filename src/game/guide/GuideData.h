#pragma once

namespace Quillo {
class MergeRules;
}

namespace Game {

// How far a new player has come on the first way through the game. From step 4 on it is over.
class GuideData {
 public:
  static GuideData& Instance();

  int CurGuide() const;
  void SetCurGuide(int step);
  bool GuideOver() const { return CurGuide() > 3; }

  static void Merging(Quillo::MergeRules& bag);
};

}  // namespace Game
