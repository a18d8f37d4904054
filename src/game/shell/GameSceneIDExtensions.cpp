/*
 * Turns scene IDs into names and names back into IDs.
 */
#include "game/shell/GameSceneIDExtensions.h"

#include <strings.h>

namespace Game {

using Brisel::ZunaSceneID;

std::string GameSceneIDExtensions::GetSceneName(ZunaSceneID id) {
  if (id == ZunaSceneID::CoverPage) return "CoverPage";
  return id == ZunaSceneID::Map ? "Map" : "null";
}

// Not meant for the way back: GetSceneID knows no "Cover" and answers None.
std::string GameSceneIDExtensions::GetFlurrySceneName(ZunaSceneID id) {
  return id == ZunaSceneID::CoverPage ? "Cover" : GetSceneName(id);
}

// Only the two named scenes are tried, so "null" gives None as well.
ZunaSceneID GameSceneIDExtensions::GetSceneID(const std::string& sceneName) {
  for (const ZunaSceneID id : {ZunaSceneID::CoverPage, ZunaSceneID::Map})
    if (strcasecmp(GetSceneName(id).c_str(), sceneName.c_str()) == 0) return id;
  return ZunaSceneID::None;
}

}  // namespace Game
