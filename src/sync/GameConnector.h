#pragma once

#include "kernel/app/Module.h"
#include "sync/RequestResult.h"

namespace Quillo {

class ConnectionHandler;
class IGeneralDialogService;
class IModalHandle;

// Asks the game server during start-up whether it still takes this version of the game. While it does not, or cannot be
// asked, a message box holds the start until the player goes on.
class GameConnector : public Module {
 public:
  enum class HandshakeLoopState { TryHandshake, DisconnectedOnHold, CanContinue };

 protected:
  Engine::Routine ModuleInitializer() override;

 private:
  void HandleHandshakeResponse(RequestResult result, const std::string& response);
  void HandleErrorResponse(RequestResult result, const std::string& response);
  void ShowDialog(const std::string& title, const std::string& message);

  Engine::Ref<IGeneralDialogService> _dialogService;
  Engine::Ref<IModalHandle> _dialog;
  HandshakeLoopState _handshakeState = HandshakeLoopState::TryHandshake;
  Engine::Ref<ConnectionHandler> _connectionHandler;
};

}  // namespace Quillo
