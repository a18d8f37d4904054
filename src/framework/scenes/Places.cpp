#include "framework/scenes/Places.h"

#include "engine/values/Types.h"
#include "engine/world/Scenes.h"

namespace Brisel {

void Place::Fields(Engine::Archive& fields) {
  fields("scene", scene)("module", module)("kind", kind)("shop", shop)("music", music)("report", report);
  fields("house", house)("stairs", stairs);
  Engine::CheckName(fields, scene, Engine::Scenes::Exists(scene));
  Engine::CheckName(fields, module, Engine::AllTypes().Find(module));
  Engine::CheckPath(fields, house);
}

const Engine::Table<ZunaSceneID, Place>& Places() {
  static const Engine::Table<ZunaSceneID, Place> places("tables/places");
  return places;
}

std::span<const Engine::EnumName> NamesOf(ZunaSceneID) { return Places().Names(); }

}  // namespace Brisel
