/*
 * Connects the player to the account of the platform's game service, provided that the service
 * reports a signed-in player. The state and the id are read from the service at the moment of
 * execution, so the command belongs after the sign-in has been answered.
 */
#include "services/social/SocialServiceAuthenticateCommand.h"

#include "engine/device/Device.h"
#include "kernel/logging/CoreLogger.h"
#include "kernel/logging/PrivateText.h"
#include "services/ISocialService.h"
#include "sync/SocialSync.h"

namespace Quillo {

void SocialServiceAuthenticateCommand::Wire(Engine::Injector& from) { from.Into(socialService, socialSync); }

void SocialServiceAuthenticateCommand::Execute() {
  const bool isAuthenticated = socialService->IsAuthenticated();
  const std::string socialId = socialService->SocialId();
  // The id is wrapped in PrivateText before it goes to the log.
  CoreLogger::LogDebug("SocialServiceAuthenticateCommand", "Execute IsAuthenticated:{0} SocialId:{1}", isAuthenticated,
                       PrivateText(socialId));
  if (!isAuthenticated) return;
  // Any platform other than Android is connected as GameCenter.
  const bool isAndroid = Engine::TheDevice().platform == Engine::Platform::Android;
  socialSync->ConnectToNetwork(
      {.network = isAndroid ? SocialNetwork::PlayServices : SocialNetwork::GameCenter, .userId = socialId});
}

}  // namespace Quillo
