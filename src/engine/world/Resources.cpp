#include "engine/world/Resources.h"

#ifdef __GLIBC__
#include <malloc.h>
#endif

#include <filesystem>
#include <fstream>
#include <iterator>
#include <unordered_map>

#include "engine/device/LogFile.h"

namespace Engine {
namespace {

struct Kind {
  const std::type_info* type;
  std::vector<const char*> endings;
  Resources::Reader read;
};

std::vector<Kind>& Kinds() {
  static std::vector<Kind> kinds;
  return kinds;
}

std::vector<std::string> folders = {"content/resources"};
std::unordered_map<std::string, Ref<Shared>> cache;
bool sweepAsked = false;
bool sceneHasGone = false;

std::string KeyOf(const std::string& path, const std::type_info& type) { return path + '\n' + type.name(); }

struct Found {
  std::string file;
  Resources::Reader read = nullptr;
};

Found Find(const std::string& path, const std::type_info& type) {
  if (path.empty() || path.find("..") != std::string::npos) return {};  // nothing outside the content is served
  for (const std::string& folder : folders)
    for (const Kind& kind : Kinds()) {
      if (*kind.type != type && type != typeid(Shared)) continue;
      for (const char* ending : kind.endings) {
        std::string file = folder + '/' + path + ending;
        if (std::filesystem::is_regular_file(file)) return {std::move(file), kind.read};
      }
    }
  return {};
}

Ref<Shared> ReadGuarded(const Found& found, const std::string& path) {
  try {
    return found.read(found.file, path);
  } catch (const std::exception& error) {
    LogMistake(found.file + ": " + error.what());
    return nullptr;
  }
}

}  // namespace

void Resources::AddKind(const std::type_info& type, std::initializer_list<const char*> endings, Reader read) {
  for (const Kind& kind : Kinds())
    if (*kind.type == type && kind.read == read) return;
  Kinds().push_back({&type, endings, read});
}

void Resources::SetFolders(std::vector<std::string> next) {
  folders = std::move(next);
  cache.clear();
}
const std::vector<std::string>& Resources::Folders() { return folders; }

Ref<Shared> Resources::Load(const std::string& path, const std::type_info& type) {
  const std::string key = KeyOf(path, type);
  if (const auto known = cache.find(key); known != cache.end()) return known->second;
  const Found found = Find(path, type);
  if (!found.read) return nullptr;
  Ref<Shared> loaded = ReadGuarded(found, path);
  if (!loaded) return nullptr;
  if (const Ref<Asset> asset = loaded.As<Asset>()) {
    asset->path_ = path;
    if (asset->name_.empty()) asset->name_ = path.substr(path.rfind('/') + 1);
  }
  return cache[key] = loaded;
}

Ref<Shared> Resources::LoadFile(const std::string& file, const std::type_info& type) {
  for (const Kind& kind : Kinds())
    if (*kind.type == type || type == typeid(Shared))
      for (const char* ending : kind.endings)
        if (file.ends_with(ending)) return ReadGuarded({file, kind.read}, file);
  return nullptr;
}

std::string Resources::FindFile(const std::string& path, const std::type_info& type) { return Find(path, type).file; }

void Resources::UnloadUnused() { sweepAsked = true; }
void Resources::SceneHasGone() { sceneHasGone = true; }

void Resources::UnloadNow() {
  if (!std::exchange(sweepAsked, false)) return;
  // What the cache alone holds goes. That may free others, which go with the next request.
  std::erase_if(cache, [](const auto& line) { return line.second->GetLife().refs == 1; });
  if (!std::exchange(sceneHasGone, false)) return;
#ifdef __GLIBC__
  malloc_trim(0);
#endif
}

}  // namespace Engine
