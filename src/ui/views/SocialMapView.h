#pragma once

#include "ui/views/GameView.h"

namespace Engine {
class Texture;
}

namespace Quillo {

class ISyncService;
class RelationshipStateModel;
class RemoteImageService;
class SocialStateModel;
struct RelationshipsUpdateSignal;

// A map of levels, which knows where each of them lies. It sits on the same object as the view.
class IMapImagesDisplayer {
 public:
  virtual ~IMapImagesDisplayer() = default;
  virtual void DisplayImageForLevel(int level, const Engine::Ref<Engine::Texture>& image) = 0;
};

// Puts the pictures of the player and of friends beside the highest level that each has reached.
class SocialMapView : public GameView {
 public:
  void ShowImagesOnMap();
  void ShowPlayerImage();
  void ShowFriendsImages();

  void Wire(Engine::Injector& from) override;
  void OnRegister() override;
  void AddListeners() override;
  void RemoveListeners() override;

 private:
  void OnRelationshipsUpdated();
  Engine::Routine ShowImage(std::string address, int level);

  Engine::Ref<RemoteImageService> remoteImageService;
  Engine::Ref<SocialStateModel> socialStateModel;
  Engine::Ref<RelationshipStateModel> relationshipStateModel;
  Engine::Ref<RelationshipsUpdateSignal> relationshipsUpdateSignal;
  Engine::Ref<ISyncService> syncService;
  Engine::Ref<IMapImagesDisplayer> _mapUI;
};

}  // namespace Quillo
