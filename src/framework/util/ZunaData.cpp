/*
 * Does the file and resource access behind the JSON templates of the header. Text that can't be
 * had comes back as an empty optional.
 */
#include "framework/util/ZunaData.h"

#include <nlohmann/json.hpp>

#include "engine/device/Files.h"
#include "engine/values/Format.h"
#include "engine/world/Resources.h"

namespace Brisel {

bool ZunaData::Write(const std::string& json, const std::string& fullPath, const std::string& type, bool prettyPrint) {
  if (json.empty()) {
    Engine::LogError(
        Engine::Format("ZunaData->SaveToJsonFile: object [{0}<{1}>] convert to json failed!", fullPath, type));
    return false;
  }
  // Pretty printing parses the text again and indents by four; ordered_json keeps the keys in
  // their order, where plain json would sort them.
  Engine::WriteFile(fullPath, prettyPrint ? nlohmann::ordered_json::parse(json).dump(4) : json);
  return true;
}

std::optional<std::string> ZunaData::ReadFile(const std::string& fullPath) { return Engine::ReadFile(fullPath); }

std::optional<std::string> ZunaData::ReadResource(const std::string& path) {
  const auto asset = Engine::LoadResource<Engine::TextAsset>(path);
  return asset ? std::optional(asset->text) : std::nullopt;
}

}  // namespace Brisel
