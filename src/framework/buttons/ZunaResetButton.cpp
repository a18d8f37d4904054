#include "framework/buttons/ZunaResetButton.h"

#include <filesystem>

#include "engine/canvas/EventSystem.h"
#include "engine/canvas/Text.h"
#include "engine/device/Console.h"
#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "engine/world/AssetBundle.h"
#include "framework/debug/ZunaDebugSettingsData.h"
#include "framework/language/GameLocalization.h"

namespace Brisel {
namespace {

void DeleteDatabase() {
  std::error_code error;
  std::filesystem::remove_all(Engine::TheDevice().dataFolder + "/DB/", error);
  if (error) Engine::LogError("The local database is still there: " + error.message());
}

}  // namespace

void ZunaResetButton::OnRegister() {
  ZunaUINormalButton::OnRegister();
  nameText = GetBelow<Engine::Text>();
  if (!ZunaDebugSettingsData::Instance().IsGodModeEnabled()) Object().SetActive(false);
}

void ZunaResetButton::OnClick() {
  ZunaUINormalButton::OnClick();
  if (!ZunaDebugSettingsData::Instance().IsGodModeEnabled()) return;
  Engine::Preferences::DeleteAll();
  Engine::Preferences::Save();
  Engine::BundleRequest::EmptyCache();
  DeleteDatabase();
  nameText->SetText(GameLocalization::Get("Restart"));
  Engine::TheEventSystem().SetEnabled(false);
}

}  // namespace Brisel
