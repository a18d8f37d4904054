/*
 * Keeps a button in step with whether the more-apps location is ready, and asks for the shelf on a
 * click. Readiness is read at registration, then a few more times on a timer, and again from the
 * handler for closed locations. When the app regains focus or resumes with a connection, the
 * button is shown and enabled.
 */
#include "ui/views/MoreAppsButtonView.h"

#include "engine/canvas/Button.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/device/Console.h"
#include "engine/values/Format.h"
#include "kernel/publishing/LocationResult.h"
#include "services/ILocationManager.h"
#include "sync/NetworkCheck.h"
#include "ui/sound/SoundManager.h"

namespace Quillo {
namespace {

constexpr int Checks = 4;  // the shelf may still load when the screen opens

}  // namespace

void MoreAppsButtonView::Wire(Engine::Injector& from) {
  MainView::Wire(from);
  from.Into(requestAppShelfSignal, soundManager, networkCheck, locationManager, locationClosedSignal);
}

void MoreAppsButtonView::OnRegister() {
  MainView::OnRegister();
  RefreshButtonVisibility();
  // A length of zero or less leaves it at the single check above.
  if (checkShowAvailabilityLoopLength > 0) StartRoutine(CheckForAWhile());
}

void MoreAppsButtonView::AddListeners() {
  MainView::AddListeners();
  locationClosedSignal->Add(this, &MoreAppsButtonView::OnLocationClosed);
}

void MoreAppsButtonView::RemoveListeners() {
  locationClosedSignal->Remove(this, &MoreAppsButtonView::OnLocationClosed);
  MainView::RemoveListeners();
}

Engine::Routine MoreAppsButtonView::CheckForAWhile() {
  for (int check = 0; check < Checks; ++check) {
    // Waits first, because OnRegister has just checked. At the default of 2 seconds the four
    // checks fall about 2, 4, 6 and 8 seconds after registration.
    co_await Engine::Seconds(checkShowAvailabilityLoopLength);
    RefreshButtonVisibility();
  }
}

void MoreAppsButtonView::RefreshButtonVisibility() {
  const bool ready = locationManager->IsReady(ApplicationLocation::MoreApps);
  // Ready makes the button both visible and interactable, whichever look was used before. Not
  // ready touches one of the two only: hideIfNotReady hides it, otherwise it stays in sight and is
  // disabled.
  if (ready || hideIfNotReady) SetVisible(ready);
  if (ready || !hideIfNotReady) Get<Engine::Button>()->SetInteractable(ready);
  if (ready) return;
  Engine::Log(hideIfNotReady ? "MoreAppsButtonView - Hiding more apps since it is not ready"
                             : "MoreAppsButtonView - More apps set to non-interactable since it is not ready");
}

void MoreAppsButtonView::SetVisible(bool visible) {
  Engine::Ref<Engine::CanvasGroup> group = Get<Engine::CanvasGroup>();
  // Adds the group on first use, so the object needn't come with one.
  if (!group) group = Object().Add<Engine::CanvasGroup>();
  group->alpha = visible ? 1 : 0;
  // The object itself stays active, so transparency alone isn't enough: a hidden button must also
  // stop taking hits.
  group->takesHits = visible;
}

void MoreAppsButtonView::OnLocationClosed(const LocationResult& result) {
  Engine::Log(Engine::Format("MoreAppsButtonView.OnLocationClosed {0} - Refreshing more apps button visibility",
                             result.location.Name()));
  if (result.location != ApplicationLocation::MoreApps) RefreshButtonVisibility();
}

void MoreAppsButtonView::OnClick() {
  soundManager->PlayClick();
  requestAppShelfSignal->Dispatch();
}

void MoreAppsButtonView::WhenFocused(bool focused) {
  MainView::WhenFocused(focused);
  if (focused) ShowAfterReturn();
}

// A return may bring both this and the focus callback. Running ShowAfterReturn twice does no harm,
// as it sets the same values again.
void MoreAppsButtonView::WhenPaused(bool paused) {
  MainView::WhenPaused(paused);
  if (!paused) ShowAfterReturn();
}

void MoreAppsButtonView::ShowAfterReturn() {
  // The null test covers a callback that comes before Wire has filled networkCheck.
  if (!networkCheck || !networkCheck->HasInternetConnection()) return;
  SetVisible(true);
  Get<Engine::Button>()->SetInteractable(true);
}

void MoreAppsButtonView::Fields(Engine::Archive& fields) {
  MainView::Fields(fields);
  fields("hideIfNotReady", hideIfNotReady)("checkShowAvailabilityLoopLength", checkShowAvailabilityLoopLength);
}

}  // namespace Quillo
