#include "framework/debug/GlobalSettingData.h"

#include "engine/device/Device.h"
#include "framework/util/ZunaData.h"

namespace Brisel {

MultiPlatformItem::MultiPlatformItem(MultiPlatformType platform) : curPlatform(platform) {
  struct Defaults {
    const char* iconFolder;
    const char* scriptingDefs;
    std::int32_t orientations;
  };
  static constexpr Defaults Platforms[] = {
      {"_Game/Brisel/GameCommon/PublishIcons/iOS", "", LandscapeLeft | LandscapeRight},
      {"_Game/Brisel/GameCommon/PublishIcons/GP", "", LandscapeLeft | LandscapeRight},
      {"_Game/Brisel/GameCommon/PublishIcons/AM", "AMAZON", LandscapeLeft},
  };
  const auto index = static_cast<std::size_t>(platform);
  if (index >= std::size(Platforms)) return;
  iconFolder = Platforms[index].iconFolder;
  scriptingDefs = Platforms[index].scriptingDefs;
  allowOrientations = Platforms[index].orientations;
}

std::string MultiPlatformItem::keystorePass() { return Engine::FromEnvironment("VELVET_KEYSTORE_PASS"); }
std::string MultiPlatformItem::keyaliasPass() { return Engine::FromEnvironment("VELVET_KEYALIAS_PASS"); }

void MultiPlatformItem::Fields(Engine::Archive& fields) {
  fields("foldout", foldout)("curPlatform", curPlatform)("isSelected", isSelected)("bundleId", bundleId);
  fields("bundleVersion", bundleVersion)("iconFolder", iconFolder)("scriptingDefs", scriptingDefs);
  fields("splitBinary", splitBinary)("allowOrientations", allowOrientations)("bundleVersionCode", bundleVersionCode);
  fields("keystoreName", keystoreName)("keyaliasName", keyaliasName);
}

const std::optional<GlobalSettingData>& GlobalSettingData::Instance() {
  static const auto data = ZunaData::LoadFromJsonResource<GlobalSettingData>("GlobalSettingData");
  return data;
}

}  // namespace Brisel
