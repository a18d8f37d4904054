/*
 * Declares typed reading and writing of values by key, where the overload is picked by the type of
 * the default or of the value. All members are static, so there is no object to hold.
 */
#pragma once

#include <cstdint>
#include <string>

namespace Quillo {

// The small lasting values of the publisher's framework.
class QOPreferences {
 public:
  static void DeleteAll();
  static void DeleteKey(const std::string& key);
  static bool HasKey(const std::string& key);
  static void Save();

  static std::int32_t GetValue(const std::string& key, std::int32_t defaultValue);
  static bool GetValue(const std::string& key, bool defaultValue);  // true only for a stored 1
  static float GetValue(const std::string& key, float defaultValue);
  static std::string GetValue(const std::string& key, const std::string& defaultValue);
  // Without this overload a string literal would pick the bool one, because pointer to bool is
  // preferred over a conversion to std::string.
  static std::string GetValue(const std::string& key, const char* defaultValue);

  static void SetValue(const std::string& key, std::int32_t value);
  static void SetValue(const std::string& key, bool value);
  static void SetValue(const std::string& key, float value);
  static void SetValue(const std::string& key, const std::string& value);
  static void SetValue(const std::string& key, const char* value);
};

}  // namespace Quillo
