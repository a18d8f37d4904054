#include "sync/SocialSync.h"

#include "data/models/SocialStateModel.h"
#include "data/tree/DataElement.h"
#include "engine/device/Logger.h"
#include "engine/values/Format.h"
#include "engine/wiring/Injector.h"
#include "kernel/app/GameApplication.h"
#include "kernel/logging/CoreLogger.h"
#include "kernel/logging/PrivateText.h"
#include "kernel/signals/SocialSignals.h"
#include "kernel/tasks/ICoroutineFactory.h"
#include "sync/ConnectionHandler.h"
#include "sync/SocialConnectData.h"
#include "sync/SocialSyncSignals.h"

namespace Quillo {
namespace {

constexpr const char* Tag = "SocialSync";

struct FakeIdKey {
  SocialNetwork network;
  const char* key;  // in the configuration "connection"
};
constexpr FakeIdKey FakeIdKeys[] = {{SocialNetwork::Facebook, "fakeSFacebookId"},
                                    {SocialNetwork::GameCenter, "fakeGameCenterId"},
                                    {SocialNetwork::PlayServices, "fakePlayServicesId"}};

}  // namespace

void SocialSync::Wire(Engine::Injector& from) {
  from.Into(socialStateModel, gameDB, handleSocialServerVerificationSignal, socialSyncCompletedSignal, logger,
            coroutineFactory_);
}

void SocialSync::SetUp() {
  logger->Log(Tag, "SocialSync.Init");
  _connectionHandler = Engine::Make<ConnectionHandler>();
  _connectionHandler->Init(gameDB, coroutineFactory_);
  CoreLogger::RegisterModule(Tag);

  const DataRef configuration = GameApplication::GetConfiguration("connection");
  for (const auto& [network, key] : FakeIdKeys) {
    _socialConnectionStatus[network] = !socialStateModel->GetNetworkUserId(network).empty();
    fakeIds_[network] = configuration->ContainsKey(key) ? configuration[key].To<std::string>() : "0";
  }
}

void SocialSync::ConnectToNetwork(SocialConnectData data) {
  const auto fake = fakeIds_.find(data.network);
  const bool isFake = fake != fakeIds_.end() && fake->second != "0";
  if (isFake) data.userId = fake->second;
  logger->Log(Tag, Engine::Format("SocialSync.ConnectToNetwork: network={0} userId={1} overridden={2}", data.network,
                                  PrivateText(data.userId), isFake));

  if (socialStateModel->GetNetworkUserId(data.network) != data.userId)
    return logger->LogWarning(Tag, "There is no server connected that could link the account");
  logger->Log(Tag, Engine::Format("ConnectToNetwork - connected to {0}", data.network));
  _socialConnectionStatus[data.network] = true;
  if (data.initiatedByUser) handleSocialServerVerificationSignal->Dispatch(data.network);
  socialSyncCompletedSignal->Dispatch();
}

}  // namespace Quillo
