/*
 * Walks through seven models of settings and sends each of their rows to the server as JSON, every
 * row in a routine of its own.
 */
#include "debug/UploadConfig.h"

#include "data/models/AchievementsConfigModel.h"
#include "data/models/CategoryConfigModel.h"
#include "data/models/GeneralParameterConfigModel.h"
#include "data/models/ItemConfigModel.h"
#include "data/models/LeaderboardConfigModel.h"
#include "data/models/RankConfigModel.h"
#include "data/models/TextConfigModel.h"
#include "sync/ModelSyncService.h"

namespace Quillo {

void UploadConfig::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(itemConfigModel, achievementsConfigModel, leaderboardConfigModel, generalParametersConfigModel,
            categoryConfigModel, textConfigModel, modelSyncService, rankConfigModel);
}

// The body can stay in this source file because the template is private and only UploadAll uses
// it.
template <class Model>
void UploadConfig::UploadConfigModel(const Engine::Ref<Model>& model) {
  for (const auto& row : model->GetAllConfigs())
    StartRoutine(modelSyncService->UploadConfig(row, Engine::ToJson(*row)));
}

// Returns once the routines are started; nothing here waits for them or gathers their results, and
// no model relies on another being sent first.
void UploadConfig::UploadAll() {
  UploadConfigModel(itemConfigModel);
  UploadConfigModel(achievementsConfigModel);
  UploadConfigModel(leaderboardConfigModel);
  UploadConfigModel(generalParametersConfigModel);
  UploadConfigModel(categoryConfigModel);
  UploadConfigModel(textConfigModel);
  UploadConfigModel(rankConfigModel);
}

}  // namespace Quillo
