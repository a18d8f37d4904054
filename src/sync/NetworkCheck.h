#pragma once

// Knows whether the internet can be reached: it asks one address every few seconds. Without an address it asks nobody
// and takes the device's word.

#include <functional>
#include <string>

#include "engine/routine/Routine.h"
#include "engine/values/Random.h"

namespace Quillo {

class GeneralParameterConfigModel;
class ICoroutineFactory;
class IGeneralDialogService;
class IRoutineRunner;
struct NetworkConnectionChangedSignal;

class NetworkCheck : public Engine::Shared {
 public:
  void Init(const Engine::Ref<ICoroutineFactory>& coroutineFactory);

  // What the last check has found. Never waits for one.
  bool HasInternetConnection();

  // A request has just found no network. When that is back everybody hears of it, even if no check fell into the gap.
  void NoticeLoss() { SetConnected(false); }

  // One check of its own.
  void CheckInternetConnectionAsync(std::function<void(bool)> callback);

  void ShowNoConnectionPopup();
  void ShowNoConnectionPopup(const std::string& title, const std::string& message);
  void ShowNoSocialServicePopup();

  // In debug builds.
  void SetFakeNoConnection(bool fakeNoConnection);
  bool IsFakingNoConnection() const { return _fakeNoNetworkConnection; }

  static const std::string& NetworkCheckUrl();  // may be empty

  void Wire(Engine::Injector& from) override;
  void SetUp() override;

 private:
  Engine::Routine CheckAgainAndAgain();
  Engine::Routine CheckOnce(std::function<void(bool)> callback);
  void SetConnected(bool connected);

  Engine::Ref<IGeneralDialogService> genericDialog;
  Engine::Ref<GeneralParameterConfigModel> generalParameterConfigModel;
  Engine::Ref<IRoutineRunner> routineRunner;
  Engine::Ref<NetworkConnectionChangedSignal> networkConnectionChangedSignal;

  bool _isConnected = false;
  bool _isRunningNetworkCheck = false;
  float _checkDelayTime = 5;  // from the end of a check to the next one
  bool _fakeNoNetworkConnection = false;
  Engine::Ref<ICoroutineFactory> _coroutineFactory;
  Engine::Random _random;  // its own, so that the network's pace changes nothing in the game
};

}  // namespace Quillo
