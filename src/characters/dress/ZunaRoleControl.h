#pragma once

#include <map>

#include "characters/dress/ZunaRoleEntity.h"

namespace Brisel {

// Makes the girls. The three main ones live here for the whole run, and their outfits are saved:
//
//   roles->GetOrCreateMainRole("zuna", "Zuna")->Object().SetActive(true);
class ZunaRoleControl : public Quillo::GameView {
 public:
  Engine::Ref<ZunaRoleEntity> CurRole;  // with whom the scene is busy

  static std::string GetRoleKey(const std::string& roleId, const std::string& roleName);
  Engine::Ref<ZunaRoleEntity> GetOrCreateMainRole(const std::string& roleId, const std::string& roleName);

  // A girl who goes with her parent: a rival, or a passer-by.
  Engine::Ref<ZunaRoleEntity> CreateTempRole(const std::string& roleId, const std::string& roleName,
                                             const Engine::Ref<Engine::Transform>& parent, bool recordDress);

 private:
  std::map<std::string, Engine::Ref<ZunaRoleEntity>> m_RoleDic;
};

}  // namespace Brisel
