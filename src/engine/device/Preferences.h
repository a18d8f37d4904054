#pragma once

// Small values that outlive a run: the chosen language, a muted sound. All kinds share their keys; a key that holds
// another kind than the one asked for answers the default. The world saves them when the game pauses or quits. A file
// that cannot be read or written is reported once; the run goes on with what is in memory.

#include <cstdint>
#include <string>

namespace Engine {

class Preferences {
 public:
  static std::int32_t GetInt(const std::string& key, std::int32_t otherwise = 0);
  static float GetFloat(const std::string& key, float otherwise = 0);
  static std::string GetText(const std::string& key, const std::string& otherwise = "");

  static void SetInt(const std::string& key, std::int32_t value);
  static void SetFloat(const std::string& key, float value);
  static void SetText(const std::string& key, const std::string& value);

  static bool Has(const std::string& key);
  static void Delete(const std::string& key);
  static void DeleteAll();

  static void Save();
};

}  // namespace Engine
