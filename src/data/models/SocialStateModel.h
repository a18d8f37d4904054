/*
 * Keeps who the player is: the game's own id and name, the ids at the social networks, the email
 * and the profile image. Getters read the record in memory, and setters pass the member to change
 * on to Change, which saves it. After a sync the image is announced again, as it may have come
 * from the server.
 */
#pragma once

#include "data/models/StateModel.h"
#include "data/records/SocialStateData.h"

namespace Quillo {

struct SocialImageReadySignal;

// Keeps the player's identity. Every change is saved; the answer tells whether that worked.
class SocialStateModel : public StateModel<SocialStateData> {
 public:
  void Wire(Engine::Injector& from) override;

  // Kept in the preferences, so that it survives a new database.
  bool WaitingForSocialLogin() const;
  void SetWaitingForSocialLogin(bool waiting);

  bool HasProfileImage() const { return !_data->profileImage.value.empty(); }
  // A copy, so changing it does not change the record; SetProfileImage does that.
  AssetData GetProfileImage() const { return _data->profileImage; }
  bool SetProfileImage(const AssetData& image);  // refuses all but images

  // The getters that return references point into the current record, so a load that replaces it
  // can leave them dangling.
  const std::string& GetPlayerId() const { return _data->playerId; }
  const std::string& GetPlayerName() const { return _data->playerName; }
  const std::string& GetFacebookId() const { return _data->facebookId; }
  const std::string& GetFacebookName() const { return _data->facebookName; }
  const std::string& GetGameCenterId() const { return _data->gameCenterId; }
  const std::string& GetGooglePlayId() const { return _data->googlePlayId; }
  const std::string& GetEmail() const { return _data->email; }
  // The setters do not compare with the old value, so setting the same one again saves again.
  bool SetPlayerId(const std::string& value) { return Change(_data->playerId, value); }
  bool SetPlayerName(const std::string& value) { return Change(_data->playerName, value); }
  bool SetFacebookId(const std::string& value) { return Change(_data->facebookId, value); }
  bool SetFacebookName(const std::string& value) { return Change(_data->facebookName, value); }
  bool SetGameCenterId(const std::string& value) { return Change(_data->gameCenterId, value); }
  bool SetGooglePlayId(const std::string& value) { return Change(_data->googlePlayId, value); }
  bool SetEmail(const std::string& value) { return Change(_data->email, value); }

  std::string GetNetworkUserId(SocialNetwork network) const { return _data->GetNetworkUserId(network); }
  bool SetNetworkUserId(SocialNetwork network, const std::string& userId);

  void CheckIfSocialImageReady();

 protected:
  // The load in Init does not run this, so an image that is already stored at the start is not
  // announced by that load.
  void PerformAfterSync() override { CheckIfSocialImageReady(); }

 private:
  // The field must belong to the current record, because that is what gets saved.
  bool Change(std::string& field, const std::string& value);

  Engine::Ref<SocialImageReadySignal> socialImageReadySignal;
};

}  // namespace Quillo
