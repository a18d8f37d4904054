/*
 * Saves a picture in a routine that runs on the main controller: permission, copy to the album,
 * message to the player, removal of the file, and last the caller's callback. The command is
 * retained for as long as the routine needs it. The subclass replaces only the permission step,
 * which hands its result on through `mMayWrite`.
 */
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
  // The routine goes on using the command's members after this call has returned, so the command
  // is held until the Release in Save.
  Retain();
  ZunaMainController::Instance->StartRoutine(Save(ImagePath, endAction));
}

// Asks nothing and leaves `mMayWrite` at its default of true, so Save goes straight on to the
// album.
Routine SaveImageCommand::AskPermission() { co_return; }

Routine SaveImageCommandCustom::AskPermission() {
  NativeDevice::RequestPermission(WritePermission);
  PermissionState answer = PermissionState::unanswered;
  // Looks twice a second until there is an answer. The wait follows the look, so even an answer
  // that is there at once costs half a second.
  while (answer == PermissionState::unanswered) {
    answer = NativeDevice::GetPermissionState(WritePermission);
    co_await Engine::Seconds(0.5f);
  }
  mMayWrite = answer == PermissionState::granted;
}

void SaveImageCommand::ShowPromptMessage(const std::string& pMsg, float) { NativeDevice::ShowToast(pMsg); }

// Takes its arguments by value, because references given to Execute may be gone once the routine
// has been suspended.
Routine SaveImageCommand::Save(std::string ImagePath, EndAction endAction) {
  co_await AskPermission();
  if (mMayWrite) mProcessResultInfo = NativeDevice::SaveToAlbum(ImagePath, std::filesystem::path(ImagePath).stem());
  // An empty result text means success. It is also empty when the copy was never tried, so the
  // permission has to be checked as well.
  const bool saved = mMayWrite && mProcessResultInfo.empty();
  mProcessResult = saved ? 1 : 2;
  std::string outcome = GameLocalization::Get(saved ? "txt_prompt_info_share_photo_album_succeed"
                                                    : "txt_prompt_info_share_photo_album_failed");
  if (!mProcessResultInfo.empty()) {
    Engine::LogError("The album: " + mProcessResultInfo);
    outcome += "\n" + mProcessResultInfo;
  }
  ShowPromptMessage(outcome, 2);
  std::error_code ignored;
  // The error code keeps a failed removal from throwing; the picture still counts as saved.
  if (saved) std::filesystem::remove(ImagePath, ignored);
  Release();
  if (endAction) endAction(saved);
}

}  // namespace Brisel
