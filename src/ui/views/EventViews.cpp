#include "ui/views/EventViews.h"

#include "data/models/SocialStateModel.h"
#include "engine/canvas/InputField.h"
#include "engine/canvas/RawImage.h"
#include "engine/device/Console.h"
#include "engine/values/Letters.h"
#include "services/RemoteImageService.h"
#include "services/live/EventSystemService.h"
#include "services/live/TickerService.h"
#include "sync/NetworkCheck.h"

namespace Quillo {
namespace {

constexpr std::size_t NameLimit = 100;  // letters, which a name must stay below

Engine::Routine ShowWhenLoaded(Engine::Ref<RemoteImage> picture, Engine::Ref<Engine::RawImage> image) {
  if (!picture->Done()) co_await picture;
  if (const auto texture = picture->GetTexture()) image->SetTexture(texture);
}

}  // namespace

void EventPictureView::Wire(Engine::Injector& from) {
  MainView::Wire(from);
  from.Into(eventSystemService, remoteImageService);
}

void EventPictureView::Fields(Engine::Archive& fields) {
  MainView::Fields(fields);
  fields("bannerImage", bannerImage);
}

void EventPictureView::SetBanner(const std::vector<AssetData>& assets, std::size_t place,
                                 const Engine::Ref<Engine::RawImage>& image) {
  if (place < assets.size()) StartRoutine(ShowWhenLoaded(remoteImageService->LoadRemoteImage(assets[place]), image));
}

void EventAvailableView::Wire(Engine::Injector& from) {
  EventPictureView::Wire(from);
  from.Into(tickerService);
}

void EventAvailableView::WhenStarted() {
  EventPictureView::WhenStarted();
  for (const auto& event : eventSystemService->GetAvailableEvents()) {
    SetBanner(event->assets, 0, bannerImage);
    SetBanner(event->assets, 1, prizeImage);
  }
}

void EventAvailableView::Fields(Engine::Archive& fields) {
  EventPictureView::Fields(fields);
  fields("prizeImage", prizeImage);
}

void EventCurentView::WhenStarted() {
  EventPictureView::WhenStarted();
  if (!eventSystemService->HaveCurrentEvents()) return;
  for (const auto& event : eventSystemService->GetAvailableEvents()) SetBanner(event->assets, 0, bannerImage);
}

void EventPlayerNameView::Wire(Engine::Injector& from) {
  MainView::Wire(from);
  from.Into(eventSystemService, networkCheck, socialStateModel);
}

void EventPlayerNameView::Fields(Engine::Archive& fields) {
  MainView::Fields(fields);
  fields("nameTextInput", nameTextInput);
}

void EventPlayerNameView::WhenStarted() {
  MainView::WhenStarted();
  const auto events = eventSystemService->GetAvailableEvents();
  if (!events.empty()) _availableEventData = events[0];
}

void EventPlayerNameView::OnClick() {
  if (!_availableEventData) return;
  const std::string& name = nameTextInput->GetText();
  const bool fits = !name.empty() && name != " " && Engine::ToLetters(name).size() < NameLimit;
  if (!fits || !networkCheck->HasInternetConnection()) return;
  socialStateModel->SetPlayerName(name);
  eventSystemService->RegisterToEvent(_availableEventData->id);
}

void EventExtendedView::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(eventSystemService);
}

void EventExtendedView::CheckEvents() {
  constexpr const char* lines[] = {"No Internet Available", "Show Current Available", "Show Available events",
                                   "No Events Available", "Request to server failed"};
  const auto state = static_cast<std::size_t>(eventSystemService->CheckEventState());
  Engine::LogWarning(std::string("EventExtendedView ") + lines[state]);
}

}  // namespace Quillo
