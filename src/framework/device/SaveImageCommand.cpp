#include "framework/device/SaveImageCommand.h"

#include <filesystem>

#include "engine/device/Console.h"
#include "framework/ZunaMainController.h"
#include "framework/language/GameLocalization.h"
#include "services/NativeDevice.h"

namespace Brisel {

using Engine::Routine;
using Quillo::NativeDevice;
using Quillo::PermissionState;

namespace {

constexpr const char* WritePermission = "android.permission.WRITE_EXTERNAL_STORAGE";

}  // namespace

void SaveImageCommand::Execute(const std::string& ImagePath, const EndAction& endAction) {
  Retain();
  ZunaMainController::Instance->StartRoutine(Save(ImagePath, endAction));
}

Routine SaveImageCommand::AskPermission() { co_return; }

Routine SaveImageCommandCustom::AskPermission() {
  NativeDevice::RequestPermission(WritePermission);
  PermissionState answer = PermissionState::unanswered;
  while (answer == PermissionState::unanswered) {
    answer = NativeDevice::GetPermissionState(WritePermission);
    co_await Engine::Seconds(0.5f);
  }
  mMayWrite = answer == PermissionState::granted;
}

Routine SaveImageCommand::Save(std::string ImagePath, EndAction endAction) {
  co_await AskPermission();
  const std::string title = std::filesystem::path(ImagePath).stem();
  const std::string error = mMayWrite ? NativeDevice::SaveToAlbum(ImagePath, title) : "";
  const bool saved = mMayWrite && error.empty();
  const char* outcome =
      saved ? "txt_prompt_info_share_photo_album_succeed" : "txt_prompt_info_share_photo_album_failed";
  if (!error.empty()) Engine::LogError("The album: " + error);
  NativeDevice::ShowToast(GameLocalization::Get(outcome));
  std::error_code ignored;
  if (saved) std::filesystem::remove(ImagePath, ignored);
  Release();
  if (endAction) endAction(saved);
}

}  // namespace Brisel
