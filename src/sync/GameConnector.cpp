#include "sync/GameConnector.h"

#include "engine/device/Console.h"
#include "engine/values/Format.h"
#include "engine/values/Localization.h"
#include "engine/world/World.h"
#include "kernel/app/GameApplication.h"
#include "kernel/app/IServiceResolver.h"
#include "kernel/services/GeneralDialogData.h"
#include "kernel/services/IGeneralDialogService.h"
#include "kernel/services/IModalHandle.h"
#include "kernel/tree/DataElement.h"
#include "sync/ConnectionHandler.h"
#include "sync/ServerErrorData.h"
#include "sync/SyncLoopState.h"

namespace Quillo {
namespace {

constexpr int MostSeconds = 10;  // for one handshake; a server that stays silent must not hold up the start for longer

constexpr const char* MustUpdate = "You must update your game - update initiated (url={0}).";

bool PlaysWithoutServer() {
  const DataRef configuration = GameApplication::GetConfiguration("connection");
  if (!configuration->ContainsKey("server")) return true;
  return configuration->ContainsKey("syncType") &&
         Engine::ParseEnum<SyncType>(configuration["syncType"].To<std::string>(), Engine::Case::Any) == SyncType::Off;
}

}  // namespace

Engine::Routine GameConnector::ModuleInitializer() {
  if (PlaysWithoutServer()) co_return;
  Engine::Log("Handshake Start ------------");
  _dialogService = _serviceResolver->Get<IGeneralDialogService>();
  _connectionHandler = Engine::Make<ConnectionHandler>();
  _connectionHandler->Init(nullptr, Engine::Ref<GameConnector>(this));
  const Engine::Ref<GameConnector> self(this);
  while (_handshakeState != HandshakeLoopState::CanContinue) {
    if (_handshakeState == HandshakeLoopState::TryHandshake) {
      const auto request = StartRoutine(_connectionHandler->SendRequest(
          ConnectionHandler::RequestType::GetVersion,
          [self](RequestResult result, const std::string& text) { self->HandleHandshakeResponse(result, text); }));
      const double end = Engine::RealTime() + MostSeconds;
      do co_await Engine::NextFrame();
      while (!request->Over() && Engine::RealTime() < end);
      if (request->Over()) continue;
      StopRoutine(request);
      HandleErrorResponse(RequestResult::CantReachServer, "");
    } else {
      co_await Engine::Seconds(1);
    }
  }
  Engine::Log("Handshake end ------------");
}

void GameConnector::HandleHandshakeResponse(RequestResult result, const std::string& response) {
  Engine::Log(Engine::Format("HandleHandshakeResponse (result={0})\nresponse={1}", result, response));
  if (result != RequestResult::Ok) return HandleErrorResponse(result, response);
  _handshakeState = HandshakeLoopState::CanContinue;
  Engine::Log("HandleGetVersionResponse - no update required");
}

void GameConnector::HandleErrorResponse(RequestResult result, const std::string& response) {
  Engine::Log(Engine::Format("GameConnector.HandleErrorResponse (result={0})\nresponse: {1}", result, response));
  if (result == RequestResult::NoInternet)
    return ShowDialog("Connection Error", "Unable to connect with server. Check you internet connection and try again");
  if (result == RequestResult::OkWithErrorInside) {
    const ServerErrorData error = ServerErrorData::Read(response);
    Engine::Log("Handling server error message: " + error.ToString());
    if (error.code == static_cast<int>(RequestResult::ClientUpdateRequired))
      return ShowDialog(error.title, Engine::Format(Engine::Localization::Text(MustUpdate), error.message));
  }
  ShowDialog("Server under maintenance", "Server is under maintenance. Please try again in 1 hour.");
}

void GameConnector::ShowDialog(const std::string& title, const std::string& message) {
  _handshakeState = HandshakeLoopState::DisconnectedOnHold;
  const Engine::Ref<GameConnector> self(this);
  const auto leadsTo = [self](HandshakeLoopState state) { return [self, state] { self->_handshakeState = state; }; };
  GeneralDialogData data{.title = title, .message = message, .hasCloseButton = false};
  data.buttons = {
      Engine::Make<DialogButtonData>("Retry", leadsTo(HandshakeLoopState::TryHandshake)),
      Engine::Make<DialogButtonData>("Continue without handshake", leadsTo(HandshakeLoopState::CanContinue))};
  _dialog = _dialogService->Show(data, true, false, false);
  if (!_dialog) return leadsTo(HandshakeLoopState::CanContinue)();  // nobody can be asked
  _dialog->CloseCompleteEvent.Add(this, [this](const Engine::Ref<IModalHandle>&) {
    if (_handshakeState == HandshakeLoopState::DisconnectedOnHold) _handshakeState = HandshakeLoopState::TryHandshake;
  });
}

}  // namespace Quillo
