// What a phone itself offers: permissions, the photo album, alerts and short notes; and the maker's own plug-in.

#include "engine/device/Console.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/values/Localization.h"
#include "services/standin/StandIn.h"
#include "services/standin/StandInKit.h"
#include "services/standin/StandInScreen.h"

namespace Quillo {

using Engine::NativeObject;
using Engine::NativeValue;
using Arguments = NativeObject::Arguments;

namespace {

constexpr const char* AskSomebody = "Please ask a grown-up for help.";

// Never over an older picture of that title. Answers what the player can do when it did not work, or nothing.
std::string SaveToAlbum(const std::string& picture, const std::string& title) {
  const std::optional<std::string> bytes = Engine::ReadFile(picture);
  if (!bytes) Engine::LogError(picture + " cannot be read");
  if (!TheStandIn().album || !bytes) return Engine::Localization::Text(AskSomebody);
  constexpr const char* Ending = ".png";  // whatever the photo was called until now
  const std::string start = Engine::TheDevice().albumFolder + "/" + title;
  std::string file = start + Ending;
  for (int copy = 2; Engine::Exists(file); ++copy) file = start + " " + std::to_string(copy) + Ending;
  try {
    Engine::WriteFile(file, *bytes);
  } catch (const std::exception& error) {
    Engine::LogError(error.what());
    return Engine::Localization::Text(AskSomebody);
  }
  return "";
}

}  // namespace

Engine::Ref<NativeObject> MakeStandInDevice() {
  const auto device = Engine::Make<NativeObject>("velvet.line.Device");
  device->On("permissionState", [](const Arguments&) { return TheStandIn().permission.ToText(); });
  device->On("requestPermission", [](const Arguments&) { return NativeValue(); });  // answered by the settings
  device->On("saveToAlbum", [](const Arguments& what) { return SaveToAlbum(what.at(0).Text(), what.at(1).Text()); });
  device->On("showToast", [](const Arguments& what) {
    StandInScreen::Get().ShowNote(what.at(0).Text());
    return NativeValue();
  });
  device->On("openAppSettings", [](const Arguments&) { return NativeValue(); });  // there is no such page here
  const auto answer = Engine::Make<std::string>();
  device->On("showAlert", [answer](const Arguments& what) {
    *answer = "";
    std::vector<std::string> buttons = {what.at(2).Text()};
    if (const std::string other = what.at(3).Text(); !other.empty()) buttons.push_back(other);
    StandInScreen::Get().Open(
        {.text = what.at(0).Text() + "\n" + what.at(1).Text(),
         .buttons = buttons,
         .onClosed = [answer, buttons](int button, bool) { *answer = buttons[static_cast<std::size_t>(button)]; }});
    return NativeValue();
  });
  device->On("alertAnswer", [answer](const Arguments&) { return *answer; });
  return device;
}

Engine::Ref<NativeObject> MakeStandInMakerPlugin() {
  if (!TheStandIn().classes) return nullptr;
  const auto plugin = Engine::Make<NativeObject>("ZunaCommonPlugin");
  plugin->On("isAppInstalled", [](const Arguments&) { return false; });
  plugin->On("getCurrentLanguage", [](const Arguments&) { return Engine::TheDevice().language; });
  const auto entry = Engine::Make<NativeObject>("com.brisel.zunacommonplugin.ZunaCommonPlugin");
  entry->On("instance", [plugin](const Arguments&) { return plugin; });
  return entry;
}

}  // namespace Quillo
