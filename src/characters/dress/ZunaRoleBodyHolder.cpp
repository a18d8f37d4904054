/*
 * Archives and prints the two name maps of a body, after the fields of the base.
 */
#include "characters/dress/ZunaRoleBodyHolder.h"

namespace Brisel {

void ZunaRoleBodyHolder::Fields(Engine::Archive& fields) {
  ZunaHolderBase::Fields(fields);
  fields("bodyBones", bodyBones)("bodyRenderers", bodyRenderers);
}

std::string ZunaRoleBodyHolder::PrintContent(const std::string& indentations) const {
  const std::string deeper = indentations + '\t';
  // The indentation at the end lines up the bracket with which Print closes the entry.
  return ZunaHolderBase::PrintContent(indentations) + "\n" + PrintSubValues("bodyBones", bodyBones, deeper) +
         PrintSubValues("bodyRenderers", bodyRenderers, deeper) + indentations;
}

}  // namespace Brisel
