/*
 * Passes each call on to the engine's Preferences, choosing the storage call by the type of the
 * value. Truth values have no storage form of their own and go through the integer overloads as 1
 * or 0, and C strings go through the std::string ones.
 */
#include "kernel/util/QOPreferences.h"

#include "engine/device/Preferences.h"

namespace Quillo {

using Engine::Preferences;

void QOPreferences::DeleteAll() { Preferences::DeleteAll(); }
void QOPreferences::DeleteKey(const std::string& key) { Preferences::Delete(key); }
bool QOPreferences::HasKey(const std::string& key) { return Preferences::Has(key); }
void QOPreferences::Save() { Preferences::Save(); }

std::int32_t QOPreferences::GetValue(const std::string& key, std::int32_t defaultValue) {
  return Preferences::GetInt(key, defaultValue);
}
bool QOPreferences::GetValue(const std::string& key, bool defaultValue) {
  // The default is turned into 1 or 0 as well, so a missing key passes through the same
  // comparison.
  return GetValue(key, defaultValue ? 1 : 0) == 1;
}
float QOPreferences::GetValue(const std::string& key, float defaultValue) {
  return Preferences::GetFloat(key, defaultValue);
}
std::string QOPreferences::GetValue(const std::string& key, const std::string& defaultValue) {
  return Preferences::GetText(key, defaultValue);
}
std::string QOPreferences::GetValue(const std::string& key, const char* defaultValue) {
  // The pointer must not be null, since a std::string is built from it.
  return GetValue(key, std::string(defaultValue));
}

void QOPreferences::SetValue(const std::string& key, std::int32_t value) { Preferences::SetInt(key, value); }
void QOPreferences::SetValue(const std::string& key, bool value) { SetValue(key, value ? 1 : 0); }
void QOPreferences::SetValue(const std::string& key, float value) { Preferences::SetFloat(key, value); }
void QOPreferences::SetValue(const std::string& key, const std::string& value) { Preferences::SetText(key, value); }
void QOPreferences::SetValue(const std::string& key, const char* value) { SetValue(key, std::string(value)); }

}  // namespace Quillo
