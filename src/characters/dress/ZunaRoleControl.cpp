/*
 * Creates girls and keeps the main ones by record key, so that the same id and name bring back the
 * same girl. Temporary ones are made the same way but not kept here.
 */
#include "characters/dress/ZunaRoleControl.h"

#include "engine/values/Format.h"
#include "framework/load/ZunaLoad.h"

namespace Brisel {

using Engine::Ref;

std::string ZunaRoleControl::GetRoleKey(const std::string& roleId, const std::string& roleName) {
  return Engine::Format("{0}|{1}", roleId, roleName);
}

Ref<ZunaRoleEntity> ZunaRoleControl::GetOrCreateMainRole(const std::string& roleId, const std::string& roleName) {
  // A new key gets an empty reference, which the next line fills in place.
  Ref<ZunaRoleEntity>& role = m_RoleDic[GetRoleKey(roleId, roleName)];
  if (!role) role = CreateTempRole(roleId, roleName, &GetTransform(), true);
  return role;
}

Ref<ZunaRoleEntity> ZunaRoleControl::CreateTempRole(const std::string& roleId, const std::string& roleName,
                                                    const Ref<Engine::Transform>& parent, bool recordDress) {
  const auto role = ZunaLoad::InstantiateOrCreate<ZunaRoleEntity>("", parent, ZunaLoad::TransStayOption::Non);
  role->Object().SetName(roleName);
  // Key and flag go in before Init, since ZunaRoleDress reads the saved outfit by its own key and
  // flag while it starts.
  role->SetDressRecrodKey(GetRoleKey(roleId, roleName));
  role->SetIsDressRecordActive(recordDress);
  role->Init(roleId);
  return role;
}

}  // namespace Brisel
