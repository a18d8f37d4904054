#include "kernel/util/QOPreferences.h"

#include "engine/device/Console.h"
#include "engine/device/Preferences.h"

namespace Quillo {

using Engine::Preferences;

namespace {

template <class Action>
void Guard(Action action) {
  try {
    action();
  } catch (const Engine::PreferencesError& error) {
    Engine::Log(error.what());
  }
}

template <class T, class Read>
T GuardedRead(T value, Read read) {
  Guard([&] { value = read(); });
  return value;
}

}  // namespace

void QOPreferences::DeleteAll() { Preferences::DeleteAll(); }
void QOPreferences::DeleteKey(const std::string& key) { Preferences::Delete(key); }
bool QOPreferences::HasKey(const std::string& key) { return Preferences::Has(key); }
void QOPreferences::Save() { Guard(Preferences::Save); }

std::int32_t QOPreferences::GetValue(const std::string& key, std::int32_t defaultValue) {
  return GuardedRead(defaultValue, [&] { return Preferences::GetInt(key, defaultValue); });
}
bool QOPreferences::GetValue(const std::string& key, bool defaultValue) {
  return GetValue(key, defaultValue ? 1 : 0) == 1;
}
float QOPreferences::GetValue(const std::string& key, float defaultValue) {
  return GuardedRead(defaultValue, [&] { return Preferences::GetFloat(key, defaultValue); });
}
std::string QOPreferences::GetValue(const std::string& key, const std::string& defaultValue) {
  return GuardedRead(defaultValue, [&] { return Preferences::GetText(key, defaultValue); });
}
std::string QOPreferences::GetValue(const std::string& key, const char* defaultValue) {
  return GetValue(key, std::string(defaultValue));
}

void QOPreferences::SetValue(const std::string& key, std::int32_t value) {
  Guard([&] { Preferences::SetInt(key, value); });
}
void QOPreferences::SetValue(const std::string& key, bool value) { SetValue(key, value ? 1 : 0); }
void QOPreferences::SetValue(const std::string& key, float value) {
  Guard([&] { Preferences::SetFloat(key, value); });
}
void QOPreferences::SetValue(const std::string& key, const std::string& value) {
  Guard([&] { Preferences::SetText(key, value); });
}
void QOPreferences::SetValue(const std::string& key, const char* value) { SetValue(key, std::string(value)); }

}  // namespace Quillo
