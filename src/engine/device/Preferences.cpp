#include "engine/device/Preferences.h"

#include <map>
#include <nlohmann/json.hpp>
#include <optional>

#include "engine/device/Console.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/world/RunState.h"

namespace Engine {
namespace {

using Json = nlohmann::json;

struct Store {
  std::string path;
  Json values = Json::object();
  bool changed = false;
  bool onlyInMemory = false;
};

std::optional<Store> store;
bool reported = false;  // that the file cannot be written
const ResetsWithRun resets([] {
  store.reset();
  reported = false;
});

// What cannot be read is not written over either: it may be sound, and another time's.
Store Read(const std::string& path) {
  if (!Exists(path)) return {path};
  const std::optional<std::string> text = ReadFile(path);
  if (!text) {
    LogError(path + " cannot be read; this run keeps its preferences in memory");
    return {path, Json::object(), false, true};
  }
  Json values = Json::parse(*text, nullptr, false);
  if (values.is_object()) return {path, std::move(values)};
  LogError(path + " holds no preferences; the game begins with none");
  return {path};
}

Store& Loaded() {
  const std::string path = TheDevice().dataFolder + "/preferences.json";
  if (!store || store->path != path) store = Read(path);
  return *store;
}

const Json& Find(const std::string& key) {
  static const Json none;
  const Json& values = Loaded().values;
  const auto value = values.find(key);
  return value == values.end() ? none : *value;
}

void Set(const std::string& key, Json value) {
  Json& old = Loaded().values[key];
  if (old == value && old.type() == value.type()) return;
  old = std::move(value);
  store->changed = true;
}

}  // namespace

std::int32_t Preferences::GetInt(const std::string& key, std::int32_t otherwise) {
  const Json& value = Find(key);
  return value.is_number_integer() ? value.get<std::int32_t>() : otherwise;
}
float Preferences::GetFloat(const std::string& key, float otherwise) {
  const Json& value = Find(key);
  return value.is_number_float() ? value.get<float>() : otherwise;
}
std::string Preferences::GetText(const std::string& key, const std::string& otherwise) {
  const Json& value = Find(key);
  return value.is_string() ? value.get<std::string>() : otherwise;
}

void Preferences::SetInt(const std::string& key, std::int32_t value) { Set(key, value); }
void Preferences::SetFloat(const std::string& key, float value) { Set(key, value); }
void Preferences::SetText(const std::string& key, const std::string& value) { Set(key, value); }

bool Preferences::Has(const std::string& key) { return Loaded().values.contains(key); }

void Preferences::Delete(const std::string& key) {
  if (Loaded().values.erase(key) > 0) store->changed = true;
}

void Preferences::DeleteAll() {
  Loaded().values = Json::object();
  store->changed = true;
}

void Preferences::Save() {
  if (!store || !store->changed || store->onlyInMemory) return;
  try {
    WriteFile(store->path, store->values.dump(2, ' ', false, Json::error_handler_t::replace) + "\n");
  } catch (const std::exception& error) {
    if (!std::exchange(reported, true)) LogError(std::string(error.what()) + "; preferences stay in memory");
    return;
  }
  store->changed = false;
  reported = false;
}

}  // namespace Engine
