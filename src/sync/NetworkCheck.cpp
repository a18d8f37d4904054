#include "sync/NetworkCheck.h"

#include "data/models/GeneralParameterConfigModel.h"
#include "engine/device/Device.h"
#include "engine/device/Logger.h"
#include "engine/device/WebRequest.h"
#include "engine/wiring/Injector.h"
#include "engine/world/RunState.h"
#include "kernel/app/GameApplication.h"
#include "kernel/services/GeneralDialogData.h"
#include "kernel/services/IGeneralDialogService.h"
#include "kernel/signals/SyncSignals.h"
#include "kernel/tree/DataElement.h"
#include "kernel/wiring/IRoutineRunner.h"

namespace Quillo {

using Engine::Ref;
using Engine::WebRequest;

namespace {

const char* const Tag = "NetworkCheck";

std::string _networkCheckUrl;
const Engine::ResetsWithRun resets([] { _networkCheckUrl.clear(); });

// That of the game's server, if it has one.
std::string BuiltInUrl() {
  const std::string url = GameApplication::GetConfiguration("connection")["networkCheckUrl"].To<std::string>();
  return url.empty() ? "" : url + "?bundleId=" + Engine::TheDevice().bundleIdentifier;
}

}  // namespace

const std::string& NetworkCheck::NetworkCheckUrl() { return _networkCheckUrl; }

void NetworkCheck::Wire(Engine::Injector& from) {
  Shared::Wire(from);
  from.Into(genericDialog, generalParameterConfigModel, routineRunner, networkConnectionChangedSignal);
}

void NetworkCheck::SetUp() {
  Shared::SetUp();
  _networkCheckUrl = generalParameterConfigModel->GetString("NetworkCheckUrl", "");
  if (_networkCheckUrl.empty())
    _networkCheckUrl = BuiltInUrl();
  else if (Engine::TheDevice().debugBuild)
    Engine::ConsoleLogger()->Log(Tag, "Overriding default network check url with url: " + _networkCheckUrl);
  Init(GameApplication::Instance()->GetCoroutineFactory());
}

void NetworkCheck::Init(const Ref<ICoroutineFactory>& coroutineFactory) {
  _coroutineFactory = coroutineFactory;
  _isRunningNetworkCheck = true;
  _coroutineFactory->StartCoroutine(CheckAgainAndAgain());
}

Engine::Routine NetworkCheck::CheckAgainAndAgain() {
  while (true) {
    bool connected = Engine::TheDevice().hasNetwork();
    if (!_networkCheckUrl.empty()) {
      const std::string unique = "?p=" + std::to_string(_random.Range(1, 100'000'000));
      const Ref<WebRequest> request = WebRequest::Send({.address = _networkCheckUrl + unique});
      co_await Ref<Engine::Operation>(request);
      connected = request->BytesReceived() > 0;  // an error page came through the network, too
    }
    SetConnected(connected);
    co_await Engine::Seconds(_checkDelayTime);
  }
}

void NetworkCheck::SetConnected(bool connected) {
  if (connected != _isConnected) networkConnectionChangedSignal->Dispatch(connected);
  _isConnected = connected;
}

bool NetworkCheck::HasInternetConnection() {
  if (!_isRunningNetworkCheck) Init(_coroutineFactory);
  if (Engine::TheDevice().debugBuild && _fakeNoNetworkConnection) return false;
  return _isConnected;
}

void NetworkCheck::CheckInternetConnectionAsync(std::function<void(bool)> callback) {
  routineRunner->StartCoroutine(CheckOnce(std::move(callback)));
}

Engine::Routine NetworkCheck::CheckOnce(std::function<void(bool)> callback) {
  if (_networkCheckUrl.empty()) co_return callback(Engine::TheDevice().hasNetwork());
  const Ref<WebRequest> request = WebRequest::Send({.address = _networkCheckUrl});
  co_await Ref<Engine::Operation>(request);
  callback(request->Error().empty());
}

void NetworkCheck::ShowNoConnectionPopup() { ShowNoConnectionPopup("", "No internet Connection"); }

void NetworkCheck::ShowNoConnectionPopup(const std::string& title, const std::string& message) {
  GeneralDialogData data;
  data.title = title;
  data.message = message;
  data.hasCloseButton = false;
  data.buttons = {Engine::Make<BasicDialogButtonData>("OK")};
  genericDialog->Show(data, true, false, false);
}

void NetworkCheck::ShowNoSocialServicePopup() {
  const bool android = Engine::TheDevice().platform == Engine::Platform::Android;
  if (android)
    ShowNoConnectionPopup("Not Connected to Google Play", "Login to Google Play through device settings");
  else
    ShowNoConnectionPopup("Not connected to Game Center", "Login to Game Center through device settings");
}

void NetworkCheck::SetFakeNoConnection(bool fakeNoConnection) {
  const auto console = Engine::ConsoleLogger();
  console->Log(Tag, std::string("SetFakeNoConnection : ") + (fakeNoConnection ? "True" : "False"));
  if (Engine::TheDevice().debugBuild)
    _fakeNoNetworkConnection = fakeNoConnection;
  else
    console->LogError(Tag, "Faking no connection is only allowed in development builds");
}

}  // namespace Quillo
