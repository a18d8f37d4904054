#pragma once

#include "engine/world/Ref.h"
#include "framework/animation/QbAnimationData.h"

namespace Game {

// What the girls do in the contest, and how it ended. Each visit begins with a new one.
class GameContestData : public Engine::Shared {
 public:
  using Entry = Engine::Ref<Brisel::QbAnimationData>;

  // Templates and pictures.
  static constexpr const char* ChooseScenePopPrefabsPath = "Panel_ChooseScene";
  static constexpr const char* EventItemPrefabsPath = "Panel_ContestItem";
  static constexpr const char* RVSpritePath = "ico_getfree";
  static constexpr const char* LockSpritePath = "ico_item_lock";

  // The scores of each place, and how high the best one's column stands.
  static constexpr int FirstScoreHeight = 20000, FirstScoreLow = 18001;
  static constexpr int SecondScoreHeight = 18000, SecondScoreLow = 16001;
  static constexpr int ThirdScoreHeight = 16000, ThirdScoreLow = 15000;
  static constexpr float HightScore = 20000;
  static constexpr float RankScoreHeight = 610;

  void SetUp() override;

  Entry CA_Contest_Standby, CA_Contest_Walk;
  Entry CA_Contest_Player01_Pos01, CA_Contest_Player01_Pos02;
  Entry CA_Contest_Player02_Pos01, CA_Contest_Player02_Pos02;
  Entry CA_Contest_Player03_Pos01, CA_Contest_Player03_Pos02;
  Entry CA_Contest_Glad, CA_Contest_Crown, CA_Contest_Crown2;
  Entry CA_Contest_Fall01, CA_Contest_Fall02;  // from the left foot
  Entry CA_Contest_Fall01_Right, CA_Contest_Fall02_Right;

  float LeftCharacterScore = ThirdScoreHeight;
  float RightCharacterScore = SecondScoreHeight;
  float CharacterScore = FirstScoreHeight;
  int CharacterResultRank = 1;
  int LeftCharacterResultRank = 1;
  int RightCharacterResultRank = 1;
};

}  // namespace Game
