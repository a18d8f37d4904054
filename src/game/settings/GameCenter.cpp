/*
 * Shows the buttons that fit the platform and opens the matching page when one is clicked. Wire
 * must run before AddListeners, which uses the injected signal. Permission and platform are read
 * once, in WhenStarted, and the buttons are not updated here afterwards.
 */
#include "game/settings/GameCenter.h"

#include "engine/device/Device.h"
#include "engine/wiring/Injector.h"
#include "framework/buttons/ButtonSignals.h"
#include "framework/buttons/ZunaUINormalButton.h"
#include "game/profile/ZunaGcGpgsService.h"

namespace Game {

using Engine::Platform;

void GameCenter::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(uiButtonClickSignal);
}

void GameCenter::AddListeners() {
  GameView::AddListeners();
  uiButtonClickSignal->Add(this, &GameCenter::OnUIButtonClick);
}

void GameCenter::RemoveListeners() {
  uiButtonClickSignal->Remove(this, &GameCenter::OnUIButtonClick);
  GameView::RemoveListeners();
}

void GameCenter::WhenStarted() {
  GameView::WhenStarted();
  const bool allowed = ZunaGcGpgsService::Instance()->IsGcGpgsAllowed();
  const Platform platform = Engine::TheDevice().platform;
  // On a platform that is neither of the two, all three stay hidden, even when the service is
  // allowed.
  GameCenterIOS->SetActive(allowed && platform == Platform::Ios);
  GameCenterGP->SetActive(allowed && platform == Platform::Android);
  LeaderBoardGP->SetActive(allowed && platform == Platform::Android);
}

void GameCenter::OnUIButtonClick(Engine::Ref<Brisel::ZunaUINormalButton> button) {
  // The signal brings the button along, so clicks are sorted out here by key; buttons that go by
  // an ID are passed over.
  if (!Object().IsActive() || button->UseButtonID()) return;
  if (button->ButtonKey() == "Profile_GameCenter") ZunaGcGpgsService::Instance()->ShowLeaderboard();
  if (button->ButtonKey() == "Profile_Achievement") ZunaGcGpgsService::Instance()->ShowAchievements();
}

void GameCenter::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("GameCenterIOS", GameCenterIOS)("GameCenterGP", GameCenterGP)("LeaderBoardGP", LeaderBoardGP);
}

}  // namespace Game
