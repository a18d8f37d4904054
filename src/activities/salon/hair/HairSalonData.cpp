#include "activities/salon/hair/HairSalonData.h"

#include <algorithm>

#include "engine/world/RunState.h"
#include "framework/util/QbRandom.h"
#include "framework/util/QbTool.h"

namespace Game {

using Brisel::QbAnimationData;
using Brisel::QbRandom;
using Engine::WrapMode;

namespace {
HairSalonData data;
const Engine::ResetsWithRun resets([] { data = {}; });
}  // namespace

int HairsalonCategoryExtensions::GetCount(HairsalonCategory category) {
  if (category == HairsalonCategory::HairDress) return 8;
  return category == HairsalonCategory::HairColor ? 21 : 0;
}

std::string HairsalonCategoryExtensions::GetPrefabsName(HairsalonCategory category) {
  if (category == HairsalonCategory::HairDress) return "hair_button_dress";
  return category == HairsalonCategory::HairColor ? "hair_button_color" : "";
}

Brisel::GridInfo HairsalonCategoryExtensions::GetGridInfo(HairsalonCategory category) {
  Brisel::GridInfo info{.padding = {.top = 10, .bottom = 10}, .cellSize = {}, .spacing = {0, 20}};
  if (category == HairsalonCategory::HairDress) info.cellSize = {146, 160};
  if (category == HairsalonCategory::HairColor) info.cellSize = {86, 126};
  return info;
}

HairSalonData& HairSalonData::Instance() { return data; }

void HairSalonData::AddFinishedCategory(HairsalonCategory category) {
  if (std::ranges::find(completeStepList, category) == completeStepList.end()) completeStepList.push_back(category);
}

Engine::Color HairSalonData::GetChangeColorByIndex(int index) {
  static constexpr const char* Dyes[] = {"FFFFFFFF", "222032FF", "FFC46CFF", "FDC718FF", "FF930BFF", "AE5600FF",
                                         "EE4F2BFF", "723224FF", "90583AFF", "C6474AFF", "C32715FF", "F03434FF",
                                         "F03486FF", "F74EF9FF", "9912E1FF", "672DE2FF", "2972EAFF", "26BEF0FF",
                                         "36EEC8FF", "45D746FF", "9FD745FF"};
  return Brisel::QbTool::StringToColor(Dyes[std::clamp(index, 1, 21) - 1]);
}

HairSalonAnimationData::HairSalonAnimationData() {
  const auto once = [](const char* name, const char* audio) {
    return Engine::Make<QbAnimationData>(name, audio, WrapMode::Once);
  };
  m_basicData = {once("salon_standby", "")};
  m_PoseData = {once("salon_look", "player@salon_look"), once("salon_smile", "player@salon_smile"),
                once("salon_Blink", ""), once("salon_mirror", "player@salon_mirror")};
}

Engine::Ref<QbAnimationData> HairSalonAnimationData::GetNextAnimData() {
  const auto any = [](const std::vector<Entry>& from) { return QbRandom::Range(0, static_cast<int>(from.size())); };
  if (m_PoseEnable && random_count <= 0) {
    random_count = 2;
    int index = any(m_PoseData);
    while (index == oldIndex) index = any(m_PoseData);
    oldIndex = index;
    return m_PoseData[static_cast<std::size_t>(index)];
  }
  if (m_PoseEnable) --random_count;
  return m_basicData[static_cast<std::size_t>(any(m_basicData))];
}

}  // namespace Game
