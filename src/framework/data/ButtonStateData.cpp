#include "framework/data/ButtonStateData.h"

#include "engine/world/RunState.h"

namespace Brisel {

ButtonStateData& ButtonStateData::Instance() {
  static ButtonStateData instance;
  static const Engine::ResetsWithRun resets([] { instance.Clear(); });
  return instance;
}

}  // namespace Brisel
