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
};

std::optional<Store> store;
const ResetsWithRun resets([] { store.reset(); });

Json Read(const std::string& path) {
  if (!Exists(path)) return Json::object();
  const std::optional<std::string> text = ReadFile(path);
  if (!text) throw PreferencesError(path + " cannot be read");
  Json values = Json::parse(*text, nullptr, false);
  if (values.is_object()) return values;
  LogError(path + " holds no preferences; the game begins with none");
  return Json::object();
}

Store& Loaded() {
  const std::string path = TheDevice().dataFolder + "/preferences.json";
  if (!store || store->path != path) store = Store{path, Read(path)};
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
  if (!store || !store->changed) return;
  try {
    WriteFile(store->path, store->values.dump(2, ' ', false, Json::error_handler_t::replace) + "\n");
  } catch (const std::exception& error) {
    throw PreferencesError(error.what());
  }
  store->changed = false;
}

}  // namespace Engine
