/*
 * Passes the name of each request to one logging helper and leaves the inherited account fields as
 * they are.
 */
#pragma once

#include "engine/world/Ref.h"
#include "services/ISocialNetworkService.h"

namespace Quillo {

// Logs what it is asked for.
class NullSocialNetworkProvider : public Engine::Shared, public ISocialNetworkService {
 public:
  void Init() override { Say("Init"); }
  // IsLoggedIn stays false, so code must not wait for it to change after this call.
  void Login() override { Say("Login"); }
  void Logout() override { Say("Logout"); }
  void GetFriendList() override { Say("GetFriendList"); }
  void Publish() override { Say("Publish"); }
  void RequestPhoto(const std::string&, int, int) override { Say("RequestPhoto"); }
  void FacebookNotificationRequest(const std::string&, const std::string&, const std::string&,
                                   const std::vector<std::string>&) override {
    // This text is not the method's name; look for it in the log to find these calls.
    Say("RecommendToFriends");
  }
  void GetPermissions() override { Say("GetPermissions"); }
  void InviteFriends() override { Say("InviteFriends"); }

 private:
  static void Say(const char* request);
};

}  // namespace Quillo
