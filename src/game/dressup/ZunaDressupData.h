#pragma once

// What all shops have in common: their names in the catalogue, the tabs with their pictures, and how the girls move.

#include <vector>

#include "framework/animation/QbAnimationData.h"
#include "framework/lists/TabPictures.h"
#include "framework/scenes/ZunaSceneID.h"
#include "framework/util/GridInfo.h"

namespace Game {

struct ZunaDressupCategoryData : Brisel::TabPictures {
  std::string CategoryID;         // of the catalogue
  std::string m_ItemPrefabsPath;  // the template of its item buttons
  Brisel::GridInfo m_ItemGridInfo;
};

class ZunaDressupData : public Engine::Shared {
 public:
  using Animation = Engine::Ref<Brisel::QbAnimationData>;

  ZunaDressupData();

  static std::string GetSceneID(Brisel::ZunaSceneID sceneId);  // "designer"; none for what is no shop
  const ZunaDressupCategoryData* GetCategoryData(const std::string& categoryId) const;
  static Brisel::GridInfo GetGridInfo(const std::string& categoryId);

  // How a girl looks at what she puts on or takes off; none for what is no garment. Girls count from 0.
  Animation GetReaction(int girl, const std::string& categoryId) const;

  Animation GetGreeting(int girl) const;

  // The girls in their usual order.
  Animation CA_Dressup_01_Standby, CA_Dressup_01_Pose1, CA_Dressup_01_Pose2;
  Animation CA_Dressup_01_Top, CA_Dressup_01_Bottom, CA_Dressup_Walk;
  Animation CA_Dressup_02_Standby, CA_Dressup_02_Pose1, CA_Dressup_02_Pose2;
  Animation CA_Dressup_02_Top, CA_Dressup_02_Bottom, CA_Dressup_02_Walk;
  Animation CA_Dressup_03_Standby, CA_Dressup_03_Pose1, CA_Dressup_03_Pose2;
  Animation CA_Dressup_03_Top, CA_Dressup_03_Bottom, CA_Dressup_03_Walk;

 private:
  std::vector<ZunaDressupCategoryData> m_Categories;
};

}  // namespace Game
