#pragma once

#include "ui/views/GameView.h"

namespace Quillo {

class AchievementsConfigModel;
class CategoryConfigModel;
class GeneralParameterConfigModel;
class ItemConfigModel;
class LeaderboardConfigModel;
class ModelSyncService;
class RankConfigModel;
class TextConfigModel;

// Sends the settings of the shipped database to the game server, for those who keep them. It works in the editor only,
// when the game was started from a scene whose name contains "Upload".
class UploadConfig : public GameView {
 public:
  void UploadAll();

  void Wire(Engine::Injector& from) override;

 private:
  // Every row goes its own way, all at once.
  template <class Model>
  void UploadConfigModel(const Engine::Ref<Model>& model);

  Engine::Ref<ItemConfigModel> itemConfigModel;
  Engine::Ref<AchievementsConfigModel> achievementsConfigModel;
  Engine::Ref<LeaderboardConfigModel> leaderboardConfigModel;
  Engine::Ref<GeneralParameterConfigModel> generalParametersConfigModel;
  Engine::Ref<CategoryConfigModel> categoryConfigModel;
  Engine::Ref<TextConfigModel> textConfigModel;
  Engine::Ref<ModelSyncService> modelSyncService;
  Engine::Ref<RankConfigModel> rankConfigModel;
};

}  // namespace Quillo
