#pragma once

// Components that are wired. A view joins a context when it is created, or at its start when there was none before;
// from then on its injected members are filled. Leaving changes nothing in them.

#include "engine/wiring/Context.h"
#include "engine/world/Component.h"

namespace Engine {

// Stands on the object whose views below join its context.
class IContextView {
 public:
  virtual ~IContextView() = default;
  virtual Ref<Context> GetContext() const = 0;
};

class View : public Component {
 public:
  void WhenCreated() override;
  void WhenStarted() override;
  void WhenDestroyed() override;

  // Does nothing when it has joined one, or when there is none.
  void Join(const Ref<Context>& context);
  void Leave() { registeredWithContext = false; }

  bool registeredWithContext = false;
  bool autoRegisterWithContext = true;  // joins the nearest context above it by itself, or else the run's first

 private:
  void JoinNearest();
};

}  // namespace Engine
