/*
 * Gathers a rate from each frame, turns the average into text and colour at intervals, and draws
 * it late in every frame. EachFrame fills accum and frames, and the routine FPS reads and empties
 * them. Place is the one way to move the window, for the start as well as for a finger.
 */
#include "framework/screen/ZunaHudFPS.h"

#include <algorithm>

#include "engine/canvas/Overlay.h"
#include "engine/canvas/PointerInput.h"
#include "engine/values/Numbers.h"
#include "engine/world/World.h"
#include "framework/debug/ZunaDebugSettingsData.h"

namespace Brisel {
namespace {

constexpr Engine::Color Green = {0, 1, 0, 1}, Yellow = {1, 0.92156863f, 0.015686275f, 1}, Red = {1, 0, 0, 1};

// 30 is still green and 15 is already red.
Engine::Color Judge(float fps) { return fps >= 30 ? Green : fps > 15 ? Yellow : Red; }

}  // namespace

void ZunaHudFPS::WhenStarted() {
  Component::WhenStarted();
  // Leaves before the routine is started, so a HUD that is switched off measures nothing more.
  if (!ZunaDebugSettingsData::Instance().IsFPSHudEnabled()) return Destroy();
  Place(startPos * Engine::Overlay::Screen().Size());
  StartRoutine(FPS());
}

// Keeps the window on the screen. The inner max gives a window larger than the screen the corner
// 0, as clamp needs an upper bound not below the lower. startPos is renewed from the result and so
// stays a part of the screen.
void ZunaHudFPS::Place(Engine::Vector2 corner) {
  const Engine::Vector2 screen = Engine::Overlay::Screen().Size();
  displayRect.x = std::clamp(corner.x, 0.f, std::max(0.f, screen.x - displayRect.width));
  displayRect.y = std::clamp(corner.y, 0.f, std::max(0.f, screen.y - displayRect.height));
  startPos = {displayRect.x / screen.x, displayRect.y / screen.y};
}

void ZunaHudFPS::EachFrame() {
  const float frame = Engine::TheWorld().FrameTime();
  if (frame <= 0) return;  // the game is paused
  // Takes the time scale out again: at half speed a real sixtieth of a second counts as 1/120, and
  // 0.5 / (1/120) is 60.
  accum += static_cast<float>(Engine::TheWorld().TimeScale()) / frame;
  ++frames;
}

Engine::Routine ZunaHudFPS::FPS() {
  while (true) {
    // The mean of the rates since the last number, or 0 when no frame was counted, as on the first
    // round or in a pause.
    const float fps = frames > 0 ? accum / static_cast<float>(frames) : 0;
    sFPS = Engine::NumberText(fps, "F" + std::to_string(std::clamp(nbDecimal, 0, 10)));
    color = Judge(fps);
    accum = 0;
    frames = 0;
    co_await Engine::Seconds(frequency);
  }
}

void ZunaHudFPS::FollowFinger() {
  const auto& fingers = Engine::ThePointers().Fingers();
  if (fingers.empty()) return void(m_Dragged = false);
  const Engine::Finger& finger = fingers.front();
  // Fingers are measured from the bottom and the window from the top, so y is turned over here and
  // in the movement below.
  const Engine::Vector2 fromTop = {finger.position.x, Engine::Overlay::Screen().height - finger.position.y};
  // Decided only when the finger comes down: one that slides in from outside does not catch the
  // window, and a quick one that runs ahead does not lose it.
  if (finger.down) m_Dragged = displayRect.Contains(fromTop);
  if (m_Dragged) Place(displayRect.Min() + finger.delta * Engine::Vector2{1, -1});
}

void ZunaHudFPS::LateEachFrame() {
  if (allowDrag) FollowFinger();
  Engine::Overlay::Box(displayRect);
  Engine::Overlay::Words(displayRect, sFPS + " FPS", updateColor ? color : Engine::Color(), 16, Engine::Align::Center,
                         Engine::VerticalAlign::Middle);
}

void ZunaHudFPS::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("startPos", startPos)("displayRect", displayRect)("updateColor", updateColor)("allowDrag", allowDrag);
  fields("frequency", frequency)("nbDecimal", nbDecimal);
}

}  // namespace Brisel
