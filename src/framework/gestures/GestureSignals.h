#pragma once

// What the player's fingers do on the scene, for whoever plays with it. They are silent while a popup is open or touch
// is blocked; any code may switch them off with the last one.

#include "engine/canvas/Gestures.h"
#include "engine/wiring/Event.h"

namespace Brisel {

struct TapGestureSignal : Engine::Signal<Engine::TapGesture> {};
struct DragGestureSignal : Engine::Signal<Engine::DragGesture> {};  // with one finger
struct PinchGestureSignal : Engine::Signal<Engine::PinchGesture> {};
struct SwipeGestureSignal : Engine::Signal<Engine::SwipeGesture> {};
struct TwoFingerDragGestureSignal : Engine::Signal<Engine::DragGesture> {};
struct TwistGestureSignal : Engine::Signal<Engine::TwistGesture> {};
struct DownEventSignal : Engine::Signal<Engine::FingerEvent> {};
struct UpEventSignal : Engine::Signal<Engine::FingerEvent> {};
struct EnableFingerGestureSignal : Engine::Signal<bool> {};

}  // namespace Brisel
