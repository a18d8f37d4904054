/*
 * Changes the player's identity one field at a time and saves after each change. The mark for a
 * pending login goes to the preferences instead and needs no save of the record. Other code hears
 * of the profile image through a signal that carries the image's value.
 */
#include "data/models/SocialStateModel.h"

#include "kernel/signals/SocialSignals.h"
#include "kernel/util/QOPreferences.h"

namespace Quillo {

constexpr const char* WaitingForSocialLoginKey = "WaitingForSocialLogin";

void SocialStateModel::Wire(Engine::Injector& from) {
  StateModel::Wire(from);
  from.Into(socialImageReadySignal);
}

bool SocialStateModel::WaitingForSocialLogin() const {
  return QOPreferences::GetValue(WaitingForSocialLoginKey, false);
}
void SocialStateModel::SetWaitingForSocialLogin(bool waiting) {
  QOPreferences::SetValue(WaitingForSocialLoginKey, waiting);
}

// Any other asset type is refused before the record is touched, so the earlier image stays.
bool SocialStateModel::SetProfileImage(const AssetData& image) {
  if (image.assetType != AssetType::Image) {
    Engine::LogError("ProfileImage needs to be of type Image.");
    return false;
  }
  _data->profileImage = image;
  return Save();
}

bool SocialStateModel::SetNetworkUserId(SocialNetwork network, const std::string& userId) {
  switch (network) {
    case SocialNetwork::Facebook:
      return SetFacebookId(userId);
    case SocialNetwork::GameCenter:
      return SetGameCenterId(userId);
    case SocialNetwork::PlayServices:
      return SetGooglePlayId(userId);
    // A network without a case here gives false, and nothing is changed or saved.
    default:
      return false;
  }
}

void SocialStateModel::CheckIfSocialImageReady() {
  // Without an image nothing is sent, so listeners get no empty value.
  if (HasProfileImage()) socialImageReadySignal->Dispatch(_data->profileImage.value);
}

bool SocialStateModel::Change(std::string& field, const std::string& value) {
  field = value;
  return Save();
}

}  // namespace Quillo
