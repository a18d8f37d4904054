#include "engine/play/Hands.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "engine/canvas/Aim.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Elements.h"
#include "engine/canvas/EventSystem.h"
#include "engine/canvas/PointerInput.h"
#include "engine/canvas/ScrollView.h"
#include "engine/device/Window.h"
#include "engine/play/Script.h"
#include "engine/routine/Routine.h"
#include "engine/values/Numbers.h"
#include "engine/world/RunState.h"
#include "engine/world/World.h"

namespace Engine {
namespace {

constexpr int FramesToWait = 60;  // for what is still on its way into place

std::map<std::string, Ref<GameObject> (*)(const std::string&)> targets;
bool (*touchOpen)() = nullptr;
Routine underWay;
const ResetsWithRun resets([] { underWay = {}; });

// One frame's part of a line that takes several.
template <Routine (*make)(ScriptCall)>
ScriptTurn Go(const ScriptCall& call) {
  if (call.turn == 0) underWay = make(call);
  underWay.Step();
  return underWay.Ended() ? ScriptTurn::Done : ScriptTurn::Again;
}

Ref<GameObject> Find(const std::string& name) {
  if (Ref<GameObject> object = FindObject(name)) return object;
  throw ScriptFailure("there is no \"" + name + "\"");
}

Vector2 ReadPlace(const ScriptCall& call) { return PlaceOnScreen({call.Number(0), call.Number(1)}); }

// Where `X Y` or the named object is. Words behind it start at `next`.
Vector2 Place(const ScriptCall& call, std::size_t& next) {
  if (ParseReal(call.Word(0))) {
    next = 2;
    return ReadPlace(call);
  }
  next = 1;
  return AimAt(*Find(call.Word(0))).pixel;
}

// A child's finger rests for about a quarter of a second, and never quite in one place.
Routine TapAt(Vector2 pixel) {
  constexpr Vector2 Wobble[] = {{0, 0}, {1, 1}, {2, 1}, {3, 0}, {3, -1}, {2, -2}, {1, -2}, {1, -1}};
  ThePointers().Press(1, pixel);
  for (const Vector2 off : Wobble) {
    ThePointers().Move(1, pixel + off);
    co_await NextFrame();
  }
  ThePointers().Release(1, pixel);
  co_await NextFrame();
}

// `tap NAME`, or `tap KIND WORD` where a room has said how to find that.
Ref<GameObject> Target(const ScriptCall& call) {
  if (call.words.size() < 2) return FindObject(call.Word(0));
  const auto kind = targets.find(call.Word(0));
  if (kind == targets.end()) throw ScriptFailure("names with blanks stand in quotes");
  return kind->second(call.Word(1));
}

Routine Tap(ScriptCall call) {
  for (int frame = 0;; ++frame) {
    const Ref<GameObject> target = Target(call);
    const Aim aim = target ? AimAt(*target) : Aim{{}, "is not there"};
    if (aim.obstacle.empty()) {
      co_await TapAt(aim.pixel);
      co_return;
    }
    if (frame == FramesToWait) throw ScriptFailure("\"" + call.words.back() + "\" " + aim.obstacle);
    co_await NextFrame();
  }
}

Routine TapAtPlace(ScriptCall call) { co_await TapAt(ReadPlace(call)); }

Routine Press(ScriptCall call) {
  std::size_t next = 0;
  ThePointers().Press(1, Place(call, next));
  co_await NextFrame();
}

Routine MoveTo(Vector2 to, int frames) {
  const Vector2 from = ThePointers().Position();
  for (int frame = 1; frame <= frames; ++frame) {
    ThePointers().Move(1, Lerp(from, to, static_cast<float>(frame) / static_cast<float>(frames)));
    co_await NextFrame();
  }
}

Routine Move(ScriptCall call) {
  std::size_t next = 0;
  const Vector2 to = Place(call, next);
  co_await MoveTo(to, std::max(1, static_cast<int>(std::lround(call.NumberOr(next, 0) * 30))));
}

Routine Release(ScriptCall) {
  ThePointers().Release(1, ThePointers().Position());
  co_await NextFrame();
}

Routine Back(ScriptCall) {
  ThePointers().BackDown();
  ThePointers().BackUp();
  co_await NextFrame();
}

Routine TypeText(ScriptCall call) {
  ThePointers().Type(call.Word(0));
  if (call.words.size() > 1 && call.words[1] == "return") ThePointers().Return();
  co_await NextFrame();
}

// How far the object's middle must move, in pixels, to stand in the middle of its list; nothing once it is in sight.
Vector2 WayIntoSight(const GameObject& object, const ScrollView& list, const Canvas& canvas) {
  const Rect frame = BoundsOn(canvas, list.Viewport());
  const Rect place = BoundsOn(canvas, dynamic_cast<const RectTransform&>(object.GetTransform()));
  const Vector2 way = (frame.Center() - place.Center()) * PixelsPerUnit();
  const bool across = place.x >= frame.x && place.Max().x <= frame.Max().x;
  const bool up = place.y >= frame.y && place.Max().y <= frame.Max().y;
  return {list.horizontal && !across ? way.x : 0, list.vertical && !up ? way.y : 0};
}

// A slow drag from the middle of the frame, which rests before the finger leaves, so that the list stays where it is.
Routine DragList(Ref<ScrollView> list, Vector2 way) {
  const Ref<Canvas> canvas = list->GetAbove<Canvas>();
  const Rect frame = BoundsOn(*canvas, list->Viewport());
  const Vector2 reach = frame.Size() * 0.4f * PixelsPerUnit();
  way = {std::clamp(way.x, -reach.x, reach.x), std::clamp(way.y, -reach.y, reach.y)};
  const Vector2 middle = canvas->ToPixel(canvas->GetTransform().ToWorld(frame.Center()));
  ThePointers().Press(1, middle - way / 2);
  co_await NextFrame();
  co_await MoveTo(middle + way / 2, 8);
  for (int rest = 0; rest < 10; ++rest) co_await NextFrame();
  ThePointers().Release(1, middle + way / 2);
  for (int rest = 0; rest < 3; ++rest) co_await NextFrame();
}

Routine Reveal(ScriptCall call) {
  const Ref<GameObject> object = Target(call);
  if (!object) throw ScriptFailure("\"" + call.words.back() + "\" is not there");
  const Ref<ScrollView> list = object->GetAbove<ScrollView>();
  const Ref<Canvas> canvas = object->GetAbove<Canvas>();
  if (!list || !canvas) throw ScriptFailure("\"" + call.words.back() + "\" is in no list that scrolls");
  while (true) {
    const Vector2 way = WayIntoSight(*object, *list, *canvas);
    if (way == Vector2()) co_return;
    const Vector2 before = list->Content()->AnchoredPosition();
    co_await DragList(list, way);
    if (Distance(before, list->Content()->AnchoredPosition()) > 1) continue;
    if (AimAt(*object).obstacle.empty()) co_return;  // at the list's end, as far in sight as it gets
    throw ScriptFailure("the list \"" + PathOf(list->Object()) + "\" does not move to \"" + call.words.back() + "\"");
  }
}

Routine ExpectTouch(ScriptCall) {
  for (int frame = 0; !TheEventSystem().IsEnabled() || (touchOpen && !touchOpen()); ++frame) {
    if (frame == FramesToWait) throw ScriptFailure("touch is off");
    co_await NextFrame();
  }
}

}  // namespace

Vector2 PlaceOnScreen(Vector2 place) {
  const float scale = Window::Size().y / 768;
  return {Window::Size().x / 2 + (place.x - 683) * scale, place.y * scale};
}

void SetTouchOpen(bool (*isOpen)()) { touchOpen = isOpen; }

void AddTapTarget(const std::string& kind, Ref<GameObject> (*find)(const std::string& word)) { targets[kind] = find; }

void RegisterHands() {
  AddScriptLine("tap", Go<Tap>);
  AddScriptLine("tap at", Go<TapAtPlace>);
  AddScriptLine("press", Go<Press>);
  AddScriptLine("move", Go<Move>);
  AddScriptLine("release", Go<Release>);
  AddScriptLine("back", Go<Back>);
  AddScriptLine("type", Go<TypeText>);
  AddScriptLine("reveal", Go<Reveal>);
  AddScriptLine("expect touch on", Go<ExpectTouch>);
}

}  // namespace Engine
