#pragma once

#include "framework/values/ZunaOptionalProperty.h"

namespace Brisel {

// Switches for whoever works on the game. The file "ZunaDebugSettingsData" among the resources may set them; without it
// all are off. Each counts only while the global one is on, too.
class ZunaDebugSettingsData {
 public:
  static ZunaDebugSettingsData& Instance();

  bool IsGlobalEnabled() const { return m_IsGlobalEnabled; }
  void SetIsGlobalEnabled(bool on) { m_IsGlobalEnabled = on; }
  bool IsResourceLogEnabled() const { return On(_isResourceLogEnabled); }
  void SetIsResourceLogEnabled(bool on) { _isResourceLogEnabled = on; }
  bool IsGodModeEnabled() const { return On(m_IsGodModeEnabled); }
  void SetIsGodModeEnabled(bool on) { m_IsGodModeEnabled = on; }
  bool IsSkipRVPopupEnabled() const { return On(m_IsSkipRVPopupEnabled); }
  void SetIsSkipRVPopupEnabled(bool on) { m_IsSkipRVPopupEnabled = on; }
  bool IsNotificationTestModeEnabled() const { return On(m_IsNotificationTestModeEnabled); }
  void SetIsNotificationTestModeEnabled(bool on) { m_IsNotificationTestModeEnabled = on; }
  bool IsSkipInterstitialEnabled() const { return On(m_IsSkipInterstitialEnabled); }
  void SetIsSkipInterstitialEnabled(bool on) { m_IsSkipInterstitialEnabled = on; }
  bool IsFlurryLogEnabled() const { return On(m_IsFlurryLogEnabled); }
  void SetIsFlurryLogEnabled(bool on) { m_IsFlurryLogEnabled = on; }
  bool IsDebugLogEnabled() const { return On(m_IsDebugLogEnabled); }
  void SetIsDebugLogEnabled(bool on) { m_IsDebugLogEnabled = on; }

  // The frame-rate display, and where it stands: parts of the screen.
  bool IsFPSHudEnabled() const { return On(m_IsFPSHudEnabled.Used()); }
  void SetIsFPSHudEnabled(bool on) { m_IsFPSHudEnabled.SetUsed(on); }
  Engine::Vector2 FPSHudStartPos() const { return m_IsFPSHudEnabled.Value(); }
  void SetFPSHudStartPos(const Engine::Vector2& place) { m_IsFPSHudEnabled.SetValue(place); }

  float VirtualODRDownloadTime() const { return _virtualODRDownloadTime; }
  void SetVirtualODRDownloadTime(float seconds) { _virtualODRDownloadTime = seconds; }

  void Save() {}  // they belong to the file
  void Fields(Engine::Archive& fields);

 private:
  bool On(bool flag) const { return m_IsGlobalEnabled && flag; }

  bool m_IsGlobalEnabled = true;
  bool _isResourceLogEnabled = false;
  float _virtualODRDownloadTime = 1;
  bool m_IsGodModeEnabled = false;
  bool m_IsSkipRVPopupEnabled = false;
  ZunaOptionalVector2Property m_IsFPSHudEnabled;
  bool m_IsNotificationTestModeEnabled = false;
  bool m_IsSkipInterstitialEnabled = false;
  bool m_IsFlurryLogEnabled = false;
  bool m_IsDebugLogEnabled = false;
};

}  // namespace Brisel
