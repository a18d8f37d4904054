#pragma once

#include <functional>
#include <vector>

#include "engine/values/Vector.h"
#include "engine/world/Component.h"

namespace Game {

// A tray that comes in to take what was on her face, and goes with it.
class SpaTrayView : public Engine::Component {
 public:
  using Action = std::function<void()>;  // may be none

  void Show(Action endAction);
  void Hide(Action endAction);
  Engine::Ref<Engine::Transform> GetIconPosTrans(int index) const;  // none beyond the last place

  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Routine MoveTo(Engine::Vector3 pos, Action endAction);

  Engine::Vector3 m_StartPos;   // where it comes from
  Engine::Vector3 m_EndPos;     // and goes to
  Engine::Vector3 m_TartetPos;  // where it rests
  std::vector<Engine::Ref<Engine::Transform>> m_IconPosTranses;
};

}  // namespace Game
