#include "game/dressup/ZunaDressupData.h"

#include <algorithm>

#include "engine/values/Format.h"
#include "game/shell/GameGlobalData.h"

namespace Game {

using Brisel::QbAnimationData;
using Brisel::ZunaSceneID;
using Engine::WrapMode;

namespace {

ZunaDressupData::Animation Silent(const char* clip, WrapMode wrapMode = WrapMode::Once) {
  return Engine::Make<QbAnimationData>(clip, "", wrapMode);
}

ZunaDressupData::Animation Spoken(int girl, const char* clip) {
  return Engine::Make<QbAnimationData>(clip, Engine::Format("voice/player0{0}@{1}", girl, clip), WrapMode::Once);
}

}  // namespace

ZunaDressupData::ZunaDressupData()
    : CA_Dressup_01_Standby(Silent("com_standby")),
      CA_Dressup_01_Pose1(Spoken(1, "clothes_pose01")),
      CA_Dressup_01_Pose2(Spoken(1, "clothes_pose02")),
      CA_Dressup_01_Top(Spoken(1, "du_jacket")),
      CA_Dressup_01_Bottom(Spoken(1, "du_sleeve")),
      CA_Dressup_Walk(Silent("com_walk", WrapMode::Loop)),
      CA_Dressup_02_Standby(Silent("com_standby")),
      CA_Dressup_02_Pose1(Spoken(2, "clothes_pose01")),
      CA_Dressup_02_Pose2(Spoken(2, "clothes_pose02")),
      CA_Dressup_02_Top(Spoken(2, "du_jacket")),
      CA_Dressup_02_Bottom(Spoken(2, "du_sleeve")),
      CA_Dressup_02_Walk(Silent("com_walk", WrapMode::Loop)),
      CA_Dressup_03_Standby(Silent("com_standby")),
      CA_Dressup_03_Pose1(Spoken(3, "clothes_pose01")),
      CA_Dressup_03_Pose2(Spoken(3, "clothes_pose02")),
      CA_Dressup_03_Top(Spoken(3, "du_jacket")),
      CA_Dressup_03_Bottom(Spoken(3, "du_sleeve")),
      CA_Dressup_03_Walk(Silent("com_walk", WrapMode::Loop)) {
  static constexpr struct {
    const char *category, *picture;
  } Rows[] = {
      {"dress", "dress"},
      {"bottom", "bots"},
      {"shoes", "shoes"},
      {"stockings", "socks"},
      {"top", "top"},
      {"accessories", "accessories"},
      {"accessories_bracelet", "bracelets"},
      {"accessories_earring", "earings"},
      {"accessories_glasses", "glasses"},
      {"accessories_gloves", "gloves"},
      {"accessories_necklace", "necklace"},
  };
  for (const auto& [category, picture] : Rows) {
    const std::string icon = Engine::Format("Sprite/Category/ico_{0}_", picture);
    m_Categories.push_back({{icon + "normal", icon + "focus", "Category/btn_normal", "Category/btn_focus"},
                            category,
                            "prefabs/Dressup_Item",
                            GetGridInfo(category)});
  }
}

std::string ZunaDressupData::GetSceneID(ZunaSceneID sceneId) { return GameGlobalData::GetSceneName(sceneId); }

const ZunaDressupCategoryData* ZunaDressupData::GetCategoryData(const std::string& categoryId) const {
  const auto found = std::ranges::find(m_Categories, categoryId, &ZunaDressupCategoryData::CategoryID);
  return found == m_Categories.end() ? nullptr : &*found;
}

ZunaDressupData::Animation ZunaDressupData::GetReaction(int girl, const std::string& categoryId) const {
  const Animation top[] = {CA_Dressup_01_Top, CA_Dressup_02_Top, CA_Dressup_03_Top};
  const Animation bottom[] = {CA_Dressup_01_Bottom, CA_Dressup_02_Bottom, CA_Dressup_03_Bottom};
  const bool isAbove = categoryId == "dress" || categoryId == "top" || categoryId.starts_with("accessories");
  const bool isBelow = categoryId == "bottom" || categoryId == "stockings" || categoryId == "shoes";
  if (isAbove) return top[girl];
  return isBelow ? bottom[girl] : nullptr;
}

ZunaDressupData::Animation ZunaDressupData::GetGreeting(int girl) const {
  return std::array{CA_Dressup_01_Pose1, CA_Dressup_02_Pose1, CA_Dressup_03_Pose1}[static_cast<std::size_t>(girl)];
}

Brisel::GridInfo ZunaDressupData::GetGridInfo(const std::string& categoryId) {
  const bool isTall = categoryId == "dress" || categoryId == "bottom" || categoryId == "stockings";
  if (isTall) return {{0, 0, 15, 25}, {150, 180}, {8, 40}};
  return {{0, 0, 15, 25}, {150, 170}, {8, 0}};
}

}  // namespace Game
