#pragma once

#include "characters/dress/ZunaHolderBase.h"

namespace Brisel {

// How a girl's body is found on her skeleton: names by the members of `ZunaRoleBoneID` and `ZunaRoleRendererID`.
class ZunaRoleBodyHolder : public ZunaHolderBase {
 public:
  Engine::OrderedMap<std::string, std::string> bodyBones;
  Engine::OrderedMap<std::string, std::string> bodyRenderers;

  void Fields(Engine::Archive& fields) override;
  std::string PrintContent(const std::string& indentations) const override;
};

}  // namespace Brisel
