#include "activities/salon/spa/SpaCategory.h"

#include "engine/world/Table.h"

namespace Game {
namespace {

// A row of content/resources/tables/spa_steps.yaml, where the columns are told.
struct SpaStep {
  std::string tools;
  std::string icon = "null";
  std::string face;

  void Fields(Engine::Archive& fields) {
    fields("tools", tools)("icon", icon)("face", face);
    for (const std::string& path : {tools, icon, face}) Engine::CheckPath(fields, path);
  }
};

const Engine::Table<SpaCategory, SpaStep>& Steps() {
  static const Engine::Table<SpaCategory, SpaStep> steps("tables/spa_steps");
  return steps;
}

}  // namespace

std::span<const Engine::EnumName> NamesOf(SpaCategory) { return Steps().Names(); }

std::string SpaCategoryExtensions::GetPlantName(SpaCategory category) { return Steps()[category].tools; }
std::string SpaCategoryExtensions::GetSpriteName_Normal(SpaCategory category) { return Steps()[category].icon; }
std::string SpaCategoryExtensions::GetMaskName(SpaCategory category) { return Steps()[category].face; }

std::vector<SpaCategory> SpaCategoryExtensions::GetCategory() {
  std::vector<SpaCategory> steps;
  for (const auto& [category, step] : Steps().Rows()) steps.push_back(category);
  return steps;
}

SpaCategory SpaCategoryExtensions::GetNext(SpaCategory category) {
  const std::vector<SpaCategory> steps = GetCategory();
  const auto step = std::ranges::find(steps, category);
  if (step == steps.end()) return SpaCategory::None;
  return category == steps.back() ? category : *std::next(step);
}

}  // namespace Game
