/*
 * Ends the wait for a social login and, if the login succeeded, passes the account's details to
 * SocialSync as a Facebook connection. The details are read from the network service, which must
 * hold them by then; the second argument of Execute is ignored.
 */
#include "services/social/SocialNetworkAuthenticateCommand.h"

#include "data/models/SocialStateModel.h"
#include "kernel/logging/CoreLogger.h"
#include "kernel/logging/LoggerModules.h"
#include "services/ISocialNetworkService.h"
#include "sync/SocialSync.h"

namespace Quillo {

void SocialNetworkAuthenticateCommand::Wire(Engine::Injector& from) {
  from.Into(socialNetworkService, socialSync, socialStateModel);
}

void SocialNetworkAuthenticateCommand::Execute(bool isLoggedIn, const std::string&) {
  CoreLogger::LogDebug(LoggerModules::SocialServices, "Execute IsLoggedIn {0}", isLoggedIn);
  // Stands before the check, so that a failed login ends the waiting too.
  socialStateModel->SetWaitingForSocialLogin(false);
  if (!isLoggedIn) return;
  const ISocialNetworkService& account = *socialNetworkService;
  socialSync->ConnectToNetwork({.network = SocialNetwork::Facebook,
                                .email = account.Email,
                                .photoUrl = account.PhotoUrl,
                                .userName = account.UserName,
                                .userId = account.UserId,
                                .userToken = account.UserToken,
                                .initiatedByUser = true});
}

}  // namespace Quillo
