#pragma once

// All models on a real store, with listeners in the place of the server, the analytics and the social network.

#include "data/Room.h"
#include "data/db/GameDB.h"
#include "data/models/RestrictionVerifier.h"
#include "data/server/ISyncService.h"
#include "data/server/IVelaAnalyticsProvider.h"
#include "data/server/ServerTime.h"
#include "data/signals/GameSignals.h"
#include "data/signals/ItemSignals.h"
#include "data/signals/RestrictionsNotMetSignal.h"
#include "engine/device/Logger.h"
#include "engine/world/World.h"
#include "kernel/signals/LifecycleSignals.h"
#include "kernel/signals/SocialSignals.h"
#include "kernel/signals/SyncSignals.h"
#include "kernel/wiring/BaseContext.h"
#include "kernel/wiring/RoutineRunner.h"
#include "services/ISocialNetworkService.h"
#include "services/PlayerInfoService.h"
#include "services/social/RequestReceivedSignal.h"
#include "services/social/RequestStateModel.h"
#include "tests/data/TestStore.h"
#include "tests/engine/Lines.h"

struct Outside : Engine::Shared, Quillo::ISocialNetworkService, Quillo::IVelaAnalyticsProvider, Quillo::ISyncService {
  void Init() override {}
  void Login() override {}
  void Logout() override {}
  void GetFriendList() override {}
  void Publish() override {}
  void RequestPhoto(const std::string&, int, int) override {}
  void FacebookNotificationRequest(const std::string& message, const std::string& title, const std::string&,
                                   const std::vector<std::string>& recepient) override {
    told = title + ": " + message;
    for (const std::string& each : recepient) told += " " + each;
  }
  void GetPermissions() override {}
  void InviteFriends() override {}

  void ReviveReport(const std::string&, bool, bool, bool, bool, std::int32_t, std::int32_t) override {}
  void LevelReport(const std::string& level, bool won, bool firstTime, bool firstWin, std::int32_t score) override {
    told = level + (won ? " won" : "") + (firstTime ? " firstTime" : "") + (firstWin ? " firstWin " : " ") +
           std::to_string(score);
  }
  void CinemaReport(const std::string&, const std::string&, const std::string&, std::int32_t,
                    const std::string&) override {}
  void CustomReport(const std::string&, const std::string&) override {}

  int GetMaxProgress() override { return 0; }
  void ReportMaxProgress(int) override {}
  void SyncData() override { ++uploads; }
  void GetServerTime() override {}

  std::string told;
  int uploads = 0;
};

// One run of the game. The next one on the same files finds what this one has saved.
struct TestGame {
  TestGame() {
    using namespace Quillo;
    context.Bind<IGameDB>().ToValue(store);
    context.Bind<Engine::ILogger>().ToValue(Engine::ConsoleLogger());
    context.Bind<ISocialNetworkService, IVelaAnalyticsProvider, ISyncService>().ToValue(outside);
    context.BindShared<SyncStatesSignal, SyncConfigsSignal, SyncSharedStateSignal, SocialProgressUpdatedSignal,
                       RelationshipsUpdateSignal, SocialImageReadySignal, TeamStateUpdatedSignal, FirstWinInLevelSignal,
                       EventConcludedSignal, CollectGameElementsSignal, RewardItemBoughtSignal, ServerTime,
                       PlayerInfoService, RequestReceivedSignal, RequestStateModel, RestrictionVerifier,
                       RestrictionsNotMetSignal, GamePausedSignal, GameQuitSignal>();
    context.Bind<IRoutineRunner>().To<RoutineRunner>();
    BindData(context);
  }

  template <class T>
  Engine::Ref<T> Get() {
    return context.GetInstance<T>();
  }

  Engine::World world;
  Engine::Ref<Quillo::GameDB> store = TestStore::Start();
  Engine::Ref<Outside> outside = Engine::Make<Outside>();
  Quillo::BaseContext context{*Engine::GameObject::Create("view")};
};
