/*
 * Places pictures on a level map, one routine for each person, so a slow download doesn't hold up
 * the others. Registration finds the map on the same object and then starts the player's picture
 * and the friends'. Later updates of the relationships start the friends' pictures again and leave
 * the player's alone.
 */
#include "ui/views/SocialMapView.h"

#include "data/models/RelationshipStateModel.h"
#include "data/models/SocialStateModel.h"
#include "data/server/ISyncService.h"
#include "kernel/signals/SocialSignals.h"
#include "services/RemoteImageService.h"

namespace Quillo {

void SocialMapView::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(remoteImageService, socialStateModel, relationshipStateModel, relationshipsUpdateSignal, syncService);
}

void SocialMapView::OnRegister() {
  GameView::OnRegister();
  _mapUI = Get<IMapImagesDisplayer>();
  // Only logged: the routines still run, and ShowImage skips the drawing without a map.
  if (!_mapUI) Engine::LogError("Cannot find a behaviour implementing the map images displayer interface");
  ShowImagesOnMap();
}

void SocialMapView::AddListeners() {
  GameView::AddListeners();
  relationshipsUpdateSignal->Add(this, &SocialMapView::OnRelationshipsUpdated);
}

void SocialMapView::RemoveListeners() {
  relationshipsUpdateSignal->Remove(this, &SocialMapView::OnRelationshipsUpdated);
  GameView::RemoveListeners();
}

void SocialMapView::OnRelationshipsUpdated() {
  Engine::Log("MapView.OnRelationshipsUpdated triggered - Attempt to display friends images");
  ShowFriendsImages();
}

void SocialMapView::ShowImagesOnMap() {
  ShowPlayerImage();
  ShowFriendsImages();
}

void SocialMapView::ShowPlayerImage() {
  StartRoutine(ShowImage(socialStateModel->GetProfileImage().value, syncService->GetMaxProgress()));
}

void SocialMapView::ShowFriendsImages() {
  Engine::LogWarning("MapPlayerView: Getting list of friends. Friend count " +
                     std::to_string(relationshipStateModel->GetFriendCount()));
  Engine::LogWarning("MapPlayerView: Showing image thumbnails of friends per level");
  for (const auto& row : relationshipStateModel->GetAllSharedState())
    StartRoutine(ShowImage(row->image.value, row->progress.maxLevel));
}

// The address is taken by value because the routine can outlive the row it came from; a reference
// could dangle across the wait.
Engine::Routine SocialMapView::ShowImage(std::string address, int level) {
  if (address.empty()) co_return;
  const Engine::Ref<RemoteImage> picture = remoteImageService->getCachedDownload(address);
  // A picture that is already there is used without waiting.
  if (!picture->Done()) co_await picture;
  const auto texture = picture->GetTexture();
  // Level 0 or below has no place on the map, so a friend with maxLevel 0 gets no picture, while
  // one with 12 appears at level 12. A download that yields no texture is passed over too.
  if (texture && level > 0 && _mapUI) _mapUI->DisplayImageForLevel(level, texture);
}

}  // namespace Quillo
