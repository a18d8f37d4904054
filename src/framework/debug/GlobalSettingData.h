#pragma once

// How the game is built for each store. The build reads it, the running game never does. Whoever signs a build gives
// the passwords in its environment; they are never stored.

#include <optional>
#include <string>
#include <vector>

#include "engine/values/Archive.h"

namespace Brisel {

enum class MultiPlatformType : std::int32_t { iOS, GooglePlay, Amazon };
constexpr Engine::EnumName MultiPlatformTypeNames[] = {{"iOS", 0}, {"GooglePlay", 1}, {"Amazon", 2}};
inline std::span<const Engine::EnumName> NamesOf(MultiPlatformType) { return MultiPlatformTypeNames; }

struct MultiPlatformItem {
  enum Orientation : std::int32_t { Portrait = 1, PortraitUpsideDown = 2, LandscapeRight = 4, LandscapeLeft = 8 };

  MultiPlatformItem() = default;
  explicit MultiPlatformItem(MultiPlatformType platform);

  bool foldout = true;
  MultiPlatformType curPlatform = MultiPlatformType::iOS;
  bool isSelected = false;
  std::string bundleId;
  std::string bundleVersion = "0.0.1";
  std::string iconFolder;
  std::string scriptingDefs;  // build symbols, with ";" between them
  bool splitBinary = false;
  std::int32_t allowOrientations = 0;  // `Orientation` flags
  std::int32_t bundleVersionCode = 1;
  std::string keystoreName = "AndroidKeyStore/quillo.keystore";
  std::string keyaliasName = "quillo";

  static std::string keystorePass();
  static std::string keyaliasPass();

  void Fields(Engine::Archive& fields);
};

struct GlobalSettingData {
  bool isDebugMode = false;
  std::vector<MultiPlatformItem> allPlatformItems = {MultiPlatformItem(MultiPlatformType::iOS),
                                                     MultiPlatformItem(MultiPlatformType::GooglePlay),
                                                     MultiPlatformItem(MultiPlatformType::Amazon)};

  // None when the resource "GlobalSettingData" is missing.
  static const std::optional<GlobalSettingData>& Instance();

  void Fields(Engine::Archive& fields) { fields("isDebugMode", isDebugMode)("allPlatformItems", allPlatformItems); }
};

}  // namespace Brisel
