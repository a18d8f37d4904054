#pragma once

#include <vector>

#include "engine/world/Component.h"

namespace Quillo {

// Shows one of several screens.
class ViewToggle : public Engine::Component {
 public:
  using Object = Engine::Ref<Engine::GameObject>;

  void OpenView(int viewIndex);
  void OpenView(const Object& view) { ToggleView(view); }
  void ToggleView(const Object& screen);

  void WhenCreated() override;
  void Fields(Engine::Archive& fields) override;

 private:
  std::vector<Object> views;
  Object _activeView;
};

}  // namespace Quillo
