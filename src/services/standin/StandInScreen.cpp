#include "services/standin/StandInScreen.h"

#include <algorithm>

#include "engine/canvas/EventSystem.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/PointerInput.h"
#include "engine/canvas/Text.h"
#include "engine/values/Localization.h"
#include "engine/world/Resources.h"
#include "engine/world/RunState.h"
#include "engine/world/World.h"
#include "services/standin/StandIn.h"

namespace Quillo {
namespace {

Engine::Ref<StandInScreen> screen;
const Engine::ResetsWithRun resets([] { screen = nullptr; });

constexpr float NoteSeconds = 2;

// As far as a part of the bar.
Engine::Vector2 Filled(float part) { return {Engine::Lerp(28.f, 468.f, std::min(part, 1.f)), 24}; }

float Now() { return Engine::TheWorld().UnscaledTime(); }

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
  ShowPage();
}

// The first line is the title. A page with nothing more to say shows its own picture, or a film and how far its
// count-down is.
void StandInScreen::ShowPage() {
  const auto page = Engine::LoadResource<Engine::GameObject>("native/StandInPage");
  if (!page) return;
  view_ = Engine::Instantiate(page);
  const std::string text = Engine::Localization::Text(page_.text);
  const std::size_t end = std::min(text.find('\n'), text.size());
  const std::string words = text.substr(std::min(end + 1, text.size()));
  view_->Child("Card/Ribbon/Title")->Get<Engine::Text>()->SetText(text.substr(0, end));
  view_->Child("Card/Words")->Get<Engine::Text>()->SetText(words);
  view_->Child("Card/Film")->SetActive(words.empty() && page_.picture.empty());
  view_->Child("Card/Film/Bar")->SetActive(page_.seconds > 0);
  if (!page_.picture.empty()) {
    const auto picture = Engine::LoadResource<Engine::GameObject>(page_.picture);
    page_.paint(*Engine::Instantiate(picture, &view_->Child("Card")->GetTransform(), Engine::Keep::LocalValues));
  }
  UpdatePage();
}

// Until a count-down is over there is only the small way out in the corner: the large button means a reward to a child.
void StandInScreen::UpdatePage() {
  if (!view_) return;
  const bool isCounting = Left() > 0;
  view_->Child("Card/Close")->SetActive(isCounting);
  if (page_.seconds > 0)
    view_->Child("Card/Film/Bar/Fill")->Get<Engine::Image>()->Rectangle().SetSize(Filled(1 - Left() / page_.seconds));
  const Engine::Transform& places = view_->Child("Card/Buttons")->GetTransform();
  for (int i = 0; i < places.ChildCount(); ++i) {
    const bool isThere = !isCounting && i < static_cast<int>(page_.buttons.size());
    places.Child(i)->Object().SetActive(isThere);
    if (isThere)
      places.Child(i)->GetBelow<Engine::Text>()->SetText(
          Engine::Localization::Text(page_.buttons[static_cast<std::size_t>(i)]));
  }
}

void StandInScreen::Close(int button) {
  if (!std::exchange(open_, false)) return;
  if (view_) view_->Destroy();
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
    return key == button || Engine::Localization::Text(key) == button;
  });
  if (!open_ || pressed == page_.buttons.end()) return false;
  Close(static_cast<int>(pressed - page_.buttons.begin()));
  return true;
}

void StandInScreen::Leave() { Close(LastButton()); }

void StandInScreen::ShowNote(const std::string& text) {
  if (note_) note_->Destroy();
  note_ = Engine::Instantiate(Engine::LoadResource<Engine::GameObject>("native/StandInNote"));
  note_->Child("Ground/Words")->Get<Engine::Text>()->SetText(Engine::Localization::Text(text));
  noteEnd_ = Now() + NoteSeconds;
}

void StandInScreen::Later(float seconds, std::function<void()> action) {
  due_.push_back({Now() + seconds, std::move(action)});
}

float StandInScreen::Left() const { return openedAt_ + page_.seconds - Now(); }

void StandInScreen::EachFrame() {
  RunDue();
  if (note_ && Now() >= noteEnd_) std::exchange(note_, nullptr)->Destroy();
  if (!open_) return;
  UpdatePage();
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
    if (const int button = ButtonAt(finger.position); button >= 0) return Close(button);
  }
}

int StandInScreen::ButtonAt(Engine::Vector2 pixel) const {
  const Engine::Ref<Engine::GameObject> element = Engine::EventSystem::ElementAt(pixel);
  if (!element || !view_) return -1;
  const Engine::Transform& places = view_->Child("Card/Buttons")->GetTransform();
  for (int i = 0; i < places.ChildCount(); ++i)
    if (element->GetTransform().IsBelow(*places.Child(i))) return i;
  const bool isWayOut = element->GetTransform().IsBelow(view_->Child("Card/Close")->GetTransform());
  return isWayOut ? LastButton() : -1;
}

}  // namespace Quillo
