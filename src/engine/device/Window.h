#pragma once

// The one window, or a picture in memory when there is no screen. Places are pixels from the lower left.

#include <functional>
#include <string>

#include "engine/values/Vector.h"

namespace Engine {

struct WindowEvent {
  enum class Kind {
    PointerDown,
    PointerMove,
    PointerUp,
    Wheel,  // `at` is how far it turned
    KeyDown,
    KeyUp,
    Text,
    Resized,
    Focused,  // or `down` false: lost the focus
    Hidden,   // or `down` false: is seen again
    Closed,
  };
  Kind kind;
  int pointer = 0;  // 0 is the mouse or the first finger
  Vector2 at;
  std::string text;  // what was typed, or the key's name: "Escape", "A", "Backspace", "AC Back"
  bool down = true;
};

class Window {
 public:
  struct Options {
    int width = 0;  // none: most of the screen, or 1366 x 768 without one
    int height = 0;
    bool offscreen = false;
    std::string title = "Velvet Line";
    std::string icon = "content/resources/ui/window.png";
  };

  // Stays open until the process ends; a second call only changes the size. Throws when there is no way to draw at all.
  static void Open(const Options& options);
  static bool IsOpen();
  static bool IsHidden();  // minimised: nothing needs to be drawn

  static int Width();
  static int Height();
  static int Bottom();  // how many rows of the surface lie below the picture
  static Vector2 Size() { return {static_cast<float>(Width()), static_cast<float>(Height())}; }
  static void Resize(int width, int height);  // offscreen ones, by tests and the player's options

  // Hands on what happened since the last call. Nothing happens offscreen.
  static void PollEvents(const std::function<void(const WindowEvent&)>& handle);

  // What was drawn since is a finished frame. It is shown when the next one begins, or by `Show` before: until then the
  // driver has time to draw it.
  static void Present();
  static void Show();
  static unsigned FrameBuffer();  // what OpenGL calls the place to draw on

  // Lets the player type, where a device has a keyboard on its screen.
  static void ShowKeyboard(bool shown);
};

}  // namespace Engine
