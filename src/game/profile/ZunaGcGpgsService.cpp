/*
 * Lets the player into the platform's game services only after the question of age.
 * ShowAgeGatePopup is the way in: with an age stored it goes straight to AuthenticateGcGpgs,
 * otherwise it opens the popup and goes there when that has closed. SetAgeGateAge writes the age
 * to the saved record, and IsGcGpgsAllowed reads it from there, so the two share no field. Scores
 * and progress are passed on to the social service, with names first turned into the platform's
 * ids.
 */
#include "game/profile/ZunaGcGpgsService.h"

#include "data/models/AchievementsConfigModel.h"
#include "data/models/LeaderboardConfigModel.h"
#include "engine/device/Console.h"
#include "engine/world/RunState.h"
#include "framework/analytics/QbFlurry.h"
#include "framework/data/ZunaGlobalRecordModel.h"
#include "framework/modules/ZunaRoot.h"
#include "game/record/GameRecordStateModel.h"
#include "kernel/services/IModalityManager.h"
#include "services/ISocialService.h"
#include "ui/modals/AppModalHandle.h"

namespace Game {

using Brisel::QbFlurry;
using Engine::LogError;
using Engine::Ref;

namespace {

constexpr const char* AgeKey = "GameAgeGateAgeKey";
// The last age that is refused: the test is for more than this, so 12 stays out and 13 may sign
// in.
constexpr int OldestUnallowedAge = 12;

Ref<ZunaGcGpgsService> instance;
const Engine::ResetsWithRun resets([] { instance = nullptr; });

bool FirstTimeFlowOver() { return Brisel::ZunaRoot::GetInstance<Brisel::ZunaGlobalRecordModel>()->FirstTimeFlowOver(); }

}  // namespace

Ref<ZunaGcGpgsService> ZunaGcGpgsService::Instance() {
  if (!instance) {
    const auto object = Engine::GameObject::Create("ZunaGcGpgsService");
    // The static reference and the listeners point at this object, so it must not go with the
    // scene in which it was first needed.
    object->KeepAcrossScenes();
    instance = object->Add<ZunaGcGpgsService>();
  }
  return instance;
}

void ZunaGcGpgsService::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(m_RecordModel, modalityManager, socialService, leaderboardConfigModel, achievementsConfigModel);
}

bool ZunaGcGpgsService::IsGcGpgsAllowed() const { return m_RecordModel->GetInt(AgeKey) > OldestUnallowedAge; }
// Asks the service alone. The age counts too, because AuthenticateGcGpgs starts no sign-in without
// it.
bool ZunaGcGpgsService::IsGcGpgsReady() const { return socialService->IsAuthenticated(); }

void ZunaGcGpgsService::AuthenticateGcGpgs() {
  if (!IsGcGpgsAllowed()) return;
  // A mark of progress and no failure, though it goes to the error log; so do the others in this
  // class.
  LogError("Initialize social service");
  // Added before Init, so that an answer given during that call is heard too.
  socialService->onAuthenticateEvent.Add(this, &ZunaGcGpgsService::onAuthenticateEvent);
  LogError("SocialService.Init");
  socialService->Init();
}

// The result is only logged. Whoever needs it asks IsGcGpgsReady, which has it from the service.
void ZunaGcGpgsService::onAuthenticateEvent(bool success) {
  LogError(std::string("onAuthenticateEvent ") + (success ? "True" : "False"));
}

void ZunaGcGpgsService::ShowLeaderboard() {
  LogError("LeaderBoardButton.IsAuthenticated");
  QbFlurry::LogEvent("Game_Center");
  socialService->ShowLeaderboard();
}

void ZunaGcGpgsService::ShowAchievements() {
  LogError("AchievementButton.IsAuthenticated");
  QbFlurry::LogEvent("Game_Center");
  socialService->ShowAchievements();
}

void ZunaGcGpgsService::SetLeaderboardScoreByName(const std::string& pLeaderboardName, std::int64_t pScore) {
  // The config turns the game's name into the id, and from there both ways are the same.
  SetLeaderboardScoreById(leaderboardConfigModel->GetLeaderboardId(pLeaderboardName), pScore);
}
void ZunaGcGpgsService::SetLeaderboardScoreById(const std::string& pLeaderboardId, std::int64_t pScore) {
  socialService->SetPlayerScore(pLeaderboardId, pScore);
}
void ZunaGcGpgsService::SetAchievementProgressByName(const std::string& pAchievemenName, double pProgress) {
  SetAchievementProgressById(achievementsConfigModel->GetAchievementId(pAchievemenName), pProgress);
}
void ZunaGcGpgsService::SetAchievementProgressById(const std::string& pAchievemenId, double pProgress) {
  socialService->ReportProgress(pAchievemenId, pProgress);
}

// Looks for the key and not at the value, so an age that is too low also counts as an answer and
// the question does not come again.
bool ZunaGcGpgsService::AgeGateAgeSelected() const { return m_RecordModel->HasKey(AgeKey); }

void ZunaGcGpgsService::SetAgeGateAge(int pAge) {
  QbFlurry::LogEvent("Age", {{"Age", pAge}});
  // The line here is not that of the sign-in: an age of 13 is logged in the lower group and may
  // still sign in.
  QbFlurry::LogEvent(pAge < 14 ? "Age_less_than_or_equal_13" : "Age_more_than_13");
  if (!FirstTimeFlowOver()) QbFlurry::LogEvent("FirstTimeFlow_2_Age_Selected");
  m_RecordModel->SetData(AgeKey, pAge);
}

void ZunaGcGpgsService::ShowAgeGatePopup() {
  if (AgeGateAgeSelected()) return AuthenticateGcGpgs();
  // The popup is still open from an earlier call; a second one would ask twice.
  if (m_IsAgeGateProcessing) return;
  QbFlurry::LogEvent("Age_Gate_Impression");
  if (!FirstTimeFlowOver()) QbFlurry::LogEvent("FirstTimeFlow_1_Age_Gate_Impression");
  m_IsAgeGateProcessing = true;
  const auto popup = Engine::Make<Quillo::AppModalHandle<>>("GameAgeGatePopup", Quillo::IModalMaskType::NonMasked);
  popup->CloseCompleteEvent.Add(this, &ZunaGcGpgsService::OnAgeGateClosed);
  modalityManager->Add(popup, true, false);
}

void ZunaGcGpgsService::OnAgeGateClosed(Ref<Quillo::IModalHandle> popup) {
  // The age is checked in there, so after an answer of 12 nothing more happens.
  AuthenticateGcGpgs();
  m_IsAgeGateProcessing = false;
  // The listener belongs to this one popup; the next opening makes a new handle and adds it again.
  popup->CloseCompleteEvent.Remove(this, &ZunaGcGpgsService::OnAgeGateClosed);
}

}  // namespace Game
