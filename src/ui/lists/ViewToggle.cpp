#include "ui/lists/ViewToggle.h"

namespace Quillo {

void ViewToggle::WhenCreated() {
  Component::WhenCreated();
  for (const Object& view : views) view->SetActive(false);
}

void ViewToggle::OpenView(int viewIndex) { ToggleView(views.at(static_cast<std::size_t>(viewIndex))); }

void ViewToggle::ToggleView(const Object& screen) {
  if (_activeView) _activeView->SetActive(false);
  _activeView = screen;
  screen->SetActive(true);
}

void ViewToggle::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("views", views);
}

}  // namespace Quillo
