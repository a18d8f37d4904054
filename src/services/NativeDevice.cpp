/*
 * Sends each request by its method name to one class on the native side, through a shared helper.
 * Nothing is kept here between calls, so the answer to an alert has to be asked for separately
 * after ShowAlert.
 */
#include "services/NativeDevice.h"

#include "engine/device/Native.h"

namespace Quillo {
namespace {

Engine::NativeValue Call(const char* method, const Engine::NativeObject::Arguments& arguments = {}) {
  // The class is looked up again on each call. When the lookup gives nothing, the request is
  // dropped and an empty value is returned.
  const auto device = Engine::NativeClass("velvet.line.Device");
  return device ? device->Call(method, arguments) : Engine::NativeValue();
}

}  // namespace

void NativeDevice::RequestPermission(const std::string& permission) { Call("requestPermission", {permission}); }

PermissionState NativeDevice::GetPermissionState(const std::string& permission) {
  // Text that matches no name of the enum counts as unanswered, so callers get a valid state
  // either way.
  return Engine::ParseEnum<PermissionState>(Call("permissionState", {permission}).Text())
      .value_or(PermissionState::unanswered);
}

std::string NativeDevice::SaveToAlbum(const std::string& picture, const std::string& title) {
  return Call("saveToAlbum", {picture, title}).Text();
}

void NativeDevice::ShowToast(const std::string& message) { Call("showToast", {message}); }

void NativeDevice::ShowAlert(const std::string& title, const std::string& message, const std::string& button,
                             const std::string& otherButton) {
  Call("showAlert", {title, message, button, otherButton});
}

std::string NativeDevice::AlertAnswer() { return Call("alertAnswer").Text(); }

void NativeDevice::OpenAppSettings() { Call("openAppSettings"); }

}  // namespace Quillo
