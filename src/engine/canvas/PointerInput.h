#pragma once

// What the player's hands do: fingers, the mouse, typed text and the back key. The window feeds it, and so does a
// script that plays without hands. What happens between two frames counts in the next one.

#include <string>
#include <vector>

#include "engine/values/Vector.h"

namespace Engine {

struct WindowEvent;

// A finger on the screen, or one that left it in this frame. The mouse with its left button down is finger 1.
struct Finger {
  int number = 1;
  Vector2 position;  // pixels from the lower left
  Vector2 start;
  Vector2 delta;           // since the last frame
  bool down = false;       // came down in this frame
  bool up = false;         // left in this frame
  bool cancelled = false;  // taken away by the system, not lifted
};

class PointerInput {
 public:
  // For whoever feeds it.
  void Take(const WindowEvent& event);
  void Press(int finger, Vector2 position);
  void Move(int finger, Vector2 position);  // finger 1 that is not down is the mouse
  void Release(int finger, Vector2 position);
  void Cancel(int finger);
  void CancelAll();  // the game lost the screen
  void Wheel(float steps);
  void Type(const std::string& text);
  void Erase();  // the letter before
  void Return();
  void BackDown();
  void BackUp();

  // For the game. All of it stands still within a frame.
  const std::vector<Finger>& Fingers() const { return fingers_; }
  Vector2 Position() const { return position_; }     // of the mouse, or of the finger that moved last
  bool IsDown() const;                               // any finger, or the mouse's button
  bool BackPressed() const { return backPressed_; }  // was released in this frame
  float WheelSteps() const { return wheel_; }

  // Off: further fingers are ignored while one is down.
  void SetMultiTouch(bool on);

  // Letters of this frame; \b erases one, \n ends the line.
  const std::string& Typed() const { return typed_; }

  // Takes over what has come since the last frame; the canvas room calls it.
  void Step();

 private:
  struct Change {
    enum class Kind { Press, Move, Release, Cancel } kind;
    int finger;
    Vector2 position;
  };
  void Apply(const Change& change);
  Finger* Find(int number);

  std::vector<Change> changes_;
  std::vector<Finger> fingers_;
  Vector2 position_;
  float wheel_ = 0, nextWheel_ = 0;
  std::string typed_, nextTyped_;
  bool backPressed_ = false, backHeld_ = false, nextBack_ = false;
  bool multiTouch_ = true;
};

PointerInput& ThePointers();

}  // namespace Engine
