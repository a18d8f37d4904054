#include "engine/canvas/PointerInput.h"

#include <algorithm>
#include <utility>

#include "engine/device/Window.h"
#include "engine/world/RunState.h"

namespace Engine {
namespace {

PointerInput pointers;
const ResetsWithRun resets([] { pointers = {}; });

}  // namespace

PointerInput& ThePointers() { return pointers; }

void PointerInput::Take(const WindowEvent& event) {
  using Kind = WindowEvent::Kind;
  const int finger = event.pointer + 1;
  const bool back = event.text == "Escape" || event.text == "AC Back";
  switch (event.kind) {
    case Kind::PointerDown:
      return Press(finger, event.at);
    case Kind::PointerMove:
      return Move(finger, event.at);
    case Kind::PointerUp:
      return Release(finger, event.at);
    case Kind::Wheel:
      return Wheel(event.at.y);
    case Kind::Text:
      return Type(event.text);
    case Kind::KeyDown:
      if (back) BackDown();
      if (event.text == "Backspace") Erase();
      if (event.text == "Return" || event.text == "Keypad Enter") Return();
      return;
    case Kind::KeyUp:
      if (back) BackUp();
      return;
    case Kind::Hidden:
      if (event.down) CancelAll();
      return;
    case Kind::Focused:  // a finger that is lifted elsewhere, as on a locked screen, would stay here
      if (!event.down) CancelAll();
      return;
    default:
      return;
  }
}

void PointerInput::Press(int finger, Vector2 position) { changes_.push_back({Change::Kind::Press, finger, position}); }
void PointerInput::Move(int finger, Vector2 position) { changes_.push_back({Change::Kind::Move, finger, position}); }
void PointerInput::Release(int finger, Vector2 position) {
  changes_.push_back({Change::Kind::Release, finger, position});
}
void PointerInput::Cancel(int finger) { changes_.push_back({Change::Kind::Cancel, finger, {}}); }
void PointerInput::CancelAll() { changes_.push_back({Change::Kind::Cancel, 0, {}}); }

void PointerInput::Wheel(float steps) { nextWheel_ += steps; }
void PointerInput::Type(const std::string& text) { nextTyped_ += text; }
void PointerInput::Erase() { nextTyped_ += '\b'; }
void PointerInput::Return() { nextTyped_ += '\n'; }

void PointerInput::BackDown() { backHeld_ = true; }
void PointerInput::BackUp() { nextBack_ |= std::exchange(backHeld_, false); }

void PointerInput::SetMultiTouch(bool on) { multiTouch_ = on; }

Finger* PointerInput::Find(int number) {
  const auto found = std::ranges::find(fingers_, number, &Finger::number);
  return found == fingers_.end() ? nullptr : &*found;
}

void PointerInput::Step() {
  std::erase_if(fingers_, [](const Finger& finger) { return finger.up; });
  for (Finger& finger : fingers_) finger.down = false, finger.delta = {};

  // A finger that left cannot come back within the same frame: two quick taps are two taps.
  std::size_t taken = 0;
  for (; taken < changes_.size(); ++taken) {
    const Finger* known = Find(changes_[taken].finger);
    if (changes_[taken].kind == Change::Kind::Press && known && known->up) break;
    Apply(changes_[taken]);
  }
  changes_.erase(changes_.begin(), changes_.begin() + static_cast<std::ptrdiff_t>(taken));

  wheel_ = std::exchange(nextWheel_, 0);
  typed_ = std::exchange(nextTyped_, {});
  backPressed_ = std::exchange(nextBack_, false);
}

void PointerInput::Apply(const Change& change) {
  if (change.kind == Change::Kind::Cancel) {
    for (Finger& finger : fingers_)
      if ((change.finger == 0 || finger.number == change.finger) && !finger.up) finger.up = finger.cancelled = true;
    return;
  }

  Finger* finger = Find(change.finger);
  if (change.kind == Change::Kind::Press) {
    if (finger || (!multiTouch_ && IsDown())) return;
    fingers_.push_back({change.finger, change.position, change.position, {}, true, false, false});
    position_ = change.position;
    return;
  }
  if (!finger && change.finger == 1 && !IsDown()) position_ = change.position;
  if (!finger || finger->up) return;
  finger->delta += change.position - finger->position;
  finger->position = position_ = change.position;
  if (change.kind == Change::Kind::Release) finger->up = true;
}

bool PointerInput::IsDown() const {
  return std::ranges::any_of(fingers_, [](const Finger& finger) { return !finger.up; });
}

}  // namespace Engine
