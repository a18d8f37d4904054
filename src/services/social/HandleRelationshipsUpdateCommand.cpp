/*
 * Walks through the shared relationship states and requests each friend's picture from the image
 * service, so that it is cached early.
 */
#include "services/social/HandleRelationshipsUpdateCommand.h"

#include "data/models/RelationshipStateModel.h"
#include "services/RemoteImageService.h"

namespace Quillo {

void HandleRelationshipsUpdateCommand::Wire(Engine::Injector& from) {
  GameCommand::Wire(from);
  from.Into(remoteImageService, relationshipStateModel);
}

void HandleRelationshipsUpdateCommand::Execute() {
  logger->Log(Tag, "HandleRelationshipsUpdageCommand.Execute - Updating all images");
  for (const auto& row : relationshipStateModel->GetAllSharedState()) {
    const std::string address = relationshipStateModel->GetFriendImage(row->id);
    // A friend without a picture address is skipped, and the loop goes on with the others.
    if (address.empty()) continue;
    logger->Log(Tag, "HandleRelationshipsUpdateCommand - Adding image to cache...");
    // Called only to fill the cache; the result is not used here.
    remoteImageService->getCachedDownload(address);
  }
}

}  // namespace Quillo
