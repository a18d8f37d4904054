#pragma once

// What screens show of the timed events. They look once, when they appear; with no event they stay as their template
// has them.

#include "ui/views/GameView.h"

namespace Engine {
class InputField;
class RawImage;
}  // namespace Engine

namespace Quillo {

class EventSystemService;
class NetworkCheck;
class RemoteImageService;
class SocialStateModel;
class TickerService;
struct AssetData;
struct EventConfigData;

// A part in common: pictures that lie on the web.
class EventPictureView : public MainView {
 public:
  void Wire(Engine::Injector& from) override;
  void Fields(Engine::Archive& fields) override;

 protected:
  // The event's picture of that place, when there is one.
  void SetBanner(const std::vector<AssetData>& assets, std::size_t place, const Engine::Ref<Engine::RawImage>& image);

  Engine::Ref<EventSystemService> eventSystemService;
  Engine::Ref<Engine::RawImage> bannerImage;

 private:
  Engine::Ref<RemoteImageService> remoteImageService;
};

// Invites to the open event: its banner, and the prize.
class EventAvailableView : public EventPictureView {
 public:
  virtual void RegisterToEvent() {}  // for a game's own view

  void Wire(Engine::Injector& from) override;
  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Ref<TickerService> tickerService;  // its timers begin with who needs them
  Engine::Ref<Engine::RawImage> prizeImage;
};

// The event that the player takes part in.
class EventCurentView : public EventPictureView {
 public:
  void WhenStarted() override;
};

// Asks for the name under which the player takes part, and signs up.
class EventPlayerNameView : public MainView {
 public:
  void OnClick();

  void Wire(Engine::Injector& from) override;
  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Ref<EventConfigData> _availableEventData;
  Engine::Ref<EventSystemService> eventSystemService;
  Engine::Ref<NetworkCheck> networkCheck;
  Engine::Ref<SocialStateModel> socialStateModel;
  Engine::Ref<Engine::InputField> nameTextInput;
};

// Tells the log how the events stand.
class EventExtendedView : public GameView {
 public:
  void CheckEvents();

  void Wire(Engine::Injector& from) override;

 private:
  Engine::Ref<EventSystemService> eventSystemService;
};

}  // namespace Quillo
