#pragma once

// Keeps the player's fingers off for as long as it lives. Whoever moves something holds a lock of its own, in a routine
// also when that is stopped or fails; touch is open again when none is left.
//
//   const TouchLock lock;
//   co_await Seconds(0.5f);

#include "engine/world/Ref.h"

namespace Brisel {

class ZunaMainController;

class TouchLock {
 public:
  TouchLock();
  TouchLock(TouchLock&& other) noexcept = default;
  TouchLock& operator=(TouchLock&& other) noexcept;
  ~TouchLock();

  void Open();  // before its end; a second time does nothing

 private:
  Engine::Ref<ZunaMainController> m_Controller;  // of the run that it belongs to
};

}  // namespace Brisel
