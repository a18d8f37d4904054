#pragma once

#include "engine/world/Component.h"

namespace Engine {
class AudioClip;
}

namespace Quillo {

// Lets a button click with a sound of its own.
class ButtonClickBasicSound : public Engine::Component {
 public:
  void WhenCreated() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void DoOnClick();

  Engine::Ref<Engine::AudioClip> sound;
};

}  // namespace Quillo
