#pragma once

#include "kernel/commands/GameCommand.h"

namespace Quillo {

class RelationshipStateModel;
class RemoteImageService;

// Fetches the friends' pictures before they are shown.
class HandleRelationshipsUpdateCommand : public GameCommand {
 public:
  void Wire(Engine::Injector& from) override;
  void Execute();

 private:
  Engine::Ref<RemoteImageService> remoteImageService;
  Engine::Ref<RelationshipStateModel> relationshipStateModel;
};

}  // namespace Quillo
