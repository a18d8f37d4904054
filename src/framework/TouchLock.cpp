#include "framework/TouchLock.h"

#include "framework/ZunaMainController.h"

namespace Brisel {

TouchLock::TouchLock() : m_Controller(ZunaMainController::Instance) {
  if (m_Controller) m_Controller->CountTouchLock(1);
}

TouchLock::~TouchLock() { Open(); }

TouchLock& TouchLock::operator=(TouchLock&& other) noexcept {
  std::swap(m_Controller, other.m_Controller);
  return *this;
}

void TouchLock::Open() {
  if (m_Controller) std::exchange(m_Controller, nullptr)->CountTouchLock(-1);
}

}  // namespace Brisel
