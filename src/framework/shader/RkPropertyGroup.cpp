/*
 * Finds the properties that count for a material by testing keywords; the list returned belongs to
 * the group, and null means that no keyword is on.
 */
#include "framework/shader/RkPropertyGroup.h"

#include "engine/render/Material.h"

namespace Rk::Shader {

const RkPropertyGroup::Names* RkTogglePropertyGroup::GetEnabledSubNames(const Engine::Material& material) const {
  return material.IsKeywordOn(MainKeyword) ? &SubNames : nullptr;
}

const RkPropertyGroup::Names* RkKeywordPropertyGroup::GetEnabledSubNames(const Engine::Material& material) const {
  for (const auto& [keyword, names] : SubNames)
    if (material.IsKeywordOn(keyword)) return &names;
  return nullptr;
}

}  // namespace Rk::Shader
