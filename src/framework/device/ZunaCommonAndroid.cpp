/*
 * Passes two questions on to a native plug-in object, which is fetched on first use and then
 * shared by both. Where there is no plug-in, no app counts as installed and the language is
 * "en-US".
 */
#include "framework/device/ZunaCommonAndroid.h"

#include "engine/device/Device.h"
#include "engine/device/Native.h"
#include "engine/world/RunState.h"

namespace Brisel {
namespace {

Engine::Ref<Engine::NativeObject> plugin;
// The kept object is cleared by this reset, after which the next question fetches it again.
const Engine::ResetsWithRun resets([] { plugin = nullptr; });

// None on other platforms, and on a device without the plug-in.
Engine::Ref<Engine::NativeObject> Plugin() {
  if (Engine::TheDevice().platform != Engine::Platform::Android) return nullptr;
  // Only a found object is remembered; after a miss the next call looks for the class again.
  if (!plugin)
    if (const auto type = Engine::NativeClass("com.brisel.zunacommonplugin.ZunaCommonPlugin"))
      plugin = type->Call("instance").Object();
  return plugin;
}

}  // namespace

bool ZunaCommonAndroid::IsAppInstalled(const std::string& pAppPackageName) {
  const auto device = Plugin();
  return device && device->Call("isAppInstalled", {pAppPackageName}).Truth();
}

std::string ZunaCommonAndroid::GetCurrentLanguage() {
  const auto device = Plugin();
  return device ? device->Call("getCurrentLanguage").Text() : "en-US";
}

}  // namespace Brisel
