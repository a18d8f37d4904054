#include "services/standin/StandInScreen.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas/EventSystem.h"
#include "engine/canvas/Overlay.h"
#include "engine/canvas/PointerInput.h"
#include "engine/values/Localization.h"
#include "engine/world/RunState.h"
#include "engine/world/World.h"
#include "services/standin/StandIn.h"

namespace Quillo {

using Engine::Rect;

namespace {

Engine::Ref<StandInScreen> screen;
const Engine::ResetsWithRun resets([] { screen = nullptr; });

constexpr Engine::Color Night = {0.13f, 0.1f, 0.2f, 1};
constexpr Engine::Color ButtonColor = {0.93f, 0.45f, 0.6f, 1};
constexpr float NoteSeconds = 2;
constexpr const char* EarlyExit = "txt_rate_later";  // stands on a button until the count-down is over

float Now() { return Engine::TheWorld().UnscaledTime(); }
float Unit() { return Engine::Overlay::Screen().height / 768; }

void Write(const Rect& place, const std::string& text, float size) {
  Engine::Overlay::Words(place, Engine::Localization::Text(text), {1, 1, 1, 1}, size * Unit(), Engine::Align::Center,
                         Engine::VerticalAlign::Middle);
}

}  // namespace

StandInScreen& StandInScreen::Get() {
  if (!screen) {
    screen = Engine::GameObject::Create("StandInScreen")->Add<StandInScreen>();
    screen->Object().KeepAcrossScenes();
  }
  return *screen;
}

void StandInScreen::Open(Page page) {
  if (open_) return waiting_.push_back(std::move(page));
  page_ = std::move(page);
  open_ = true;
  openedAt_ = Now();
  Engine::TheEventSystem().SetEnabled(false);
}

void StandInScreen::Close(int button) {
  if (!std::exchange(open_, false)) return;
  Engine::TheEventSystem().SetEnabled(true);
  const bool over = Left() <= 0;
  if (const auto closed = std::exchange(page_.onClosed, nullptr)) closed(button, over);
  if (open_ || waiting_.empty()) return;
  Page next = std::move(waiting_.front());
  waiting_.erase(waiting_.begin());
  Open(std::move(next));
}

bool StandInScreen::Press(const std::string& button) {
  const auto pressed = std::ranges::find_if(page_.buttons, [&](const std::string& key) {
    return key == button || Engine::Localization::Text(key) == button || Engine::Localization::Text(Label(key)) == button;
  });
  if (!open_ || pressed == page_.buttons.end()) return false;
  Close(static_cast<int>(pressed - page_.buttons.begin()));
  return true;
}

std::string StandInScreen::Label(const std::string& button) const { return Left() > 0 ? EarlyExit : button; }

void StandInScreen::Leave() { Close(static_cast<int>(page_.buttons.size()) - 1); }

void StandInScreen::ShowNote(const std::string& text) {
  note_ = text;
  noteEnd_ = Now() + NoteSeconds;
}

void StandInScreen::Later(float seconds, std::function<void()> action) {
  due_.push_back({Now() + seconds, std::move(action)});
}

float StandInScreen::Left() const { return openedAt_ + page_.seconds - Now(); }

void StandInScreen::EachFrame() {
  RunDue();
  if (!open_) return;
  ReadFingers();
  const Viewer viewer = TheStandIn().viewer;
  if (viewer == Viewer::leaves || (viewer == Viewer::watches && Left() <= 0)) Leave();
}

void StandInScreen::RunDue() {
  const auto isDue = [](const Due& due) { return due.time <= Now(); };
  const auto later = std::ranges::stable_partition(due_, isDue);
  std::vector<Due> now(std::make_move_iterator(due_.begin()), std::make_move_iterator(later.begin()));
  due_.erase(due_.begin(), later.begin());
  for (const Due& due : now) due.action();
}

// A finger that came down here means nothing to the game below.
void StandInScreen::ReadFingers() {
  for (const Engine::Finger& finger : Engine::ThePointers().Fingers()) {
    if (!finger.down) continue;
    Engine::ThePointers().Cancel(finger.number);
    const Engine::Vector2 place = {finger.position.x, Engine::Overlay::Screen().height - finger.position.y};
    for (int button = 0; button < static_cast<int>(page_.buttons.size()); ++button)
      if (ButtonPlace(button).Contains(place)) return Close(button);
  }
}

Rect StandInScreen::ButtonPlace(int button) const {
  const Rect all = Engine::Overlay::Screen();
  const float width = 280 * Unit(), height = 84 * Unit(), gap = 40 * Unit();
  const auto count = static_cast<float>(page_.buttons.size());
  const float left = (all.width - count * width - (count - 1) * gap) / 2;
  return {left + static_cast<float>(button) * (width + gap), all.height * 0.75f, width, height};
}

void StandInScreen::LateEachFrame() {
  if (open_) DrawPage();
  if (Now() < noteEnd_) DrawNote();
}

void StandInScreen::DrawPage() const {
  const Rect all = Engine::Overlay::Screen();
  Engine::Overlay::Box(all, Night);
  Write({all.width * 0.1f, all.height * 0.15f, all.width * 0.8f, all.height * 0.4f}, page_.text, 44);
  const int left = static_cast<int>(std::ceil(Left()));
  if (left > 0) Write({0, all.height * 0.57f, all.width, all.height * 0.12f}, std::to_string(left), 64);
  for (int button = 0; button < static_cast<int>(page_.buttons.size()); ++button) {
    const Rect place = ButtonPlace(button);
    Engine::Overlay::Box(place, ButtonColor);
    Write(place, Label(page_.buttons[static_cast<std::size_t>(button)]), 34);
  }
}

void StandInScreen::DrawNote() const {
  const Rect all = Engine::Overlay::Screen();
  const Rect place = {all.width * 0.2f, all.height * 0.88f, all.width * 0.6f, 72 * Unit()};
  Engine::Overlay::Box(place);
  Write(place, note_, 28);
}

}  // namespace Quillo
