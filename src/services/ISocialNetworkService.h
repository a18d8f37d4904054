/*
 * An interface to a social network that keeps the account's state in public fields beside the
 * requests. The requests return nothing, so a caller learns about the account from the fields.
 */
#pragma once

#include <string>
#include <vector>

namespace Quillo {

class ISocialNetworkService {
 public:
  // The account, as far as the network has told.
  bool IsInitialized = false;
  // False, with the texts below empty, until an implementation fills them in.
  bool IsLoggedIn = false;
  std::string UserId;
  std::string AppId;
  std::string UserToken;
  std::string UserName;
  std::string Email;
  std::string PhotoUrl;

  virtual ~ISocialNetworkService() = default;
  virtual void Init() = 0;
  virtual void Login() = 0;
  virtual void Logout() = 0;
  virtual void GetFriendList() = 0;
  virtual void Publish() = 0;
  virtual void RequestPhoto(const std::string& id, int width, int height) = 0;
  // Takes a list, so one call can name several recipients.
  virtual void FacebookNotificationRequest(const std::string& message, const std::string& title,
                                           const std::string& data, const std::vector<std::string>& recepient) = 0;
  virtual void GetPermissions() = 0;
  virtual void InviteFriends() = 0;
};

}  // namespace Quillo
