#include "engine/wiring/View.h"

namespace Engine {

void View::WhenCreated() {
  Component::WhenCreated();
  JoinNearest();
}

void View::WhenStarted() {
  Component::WhenStarted();
  JoinNearest();
}

void View::WhenDestroyed() {
  Leave();
  Component::WhenDestroyed();
}

void View::Join(const Ref<Context>& context) {
  if (registeredWithContext || !context) return;
  context->Fill(*this);
  registeredWithContext = true;
}

void View::JoinNearest() {
  if (!autoRegisterWithContext || registeredWithContext) return;
  const Ref<IContextView> above = GetAbove<IContextView>();
  Join(above ? above->GetContext() : Context::First());
}

}  // namespace Engine
