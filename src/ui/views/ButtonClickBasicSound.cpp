#include "ui/views/ButtonClickBasicSound.h"

#include "engine/audio/AudioClip.h"
#include "engine/wiring/Context.h"
#include "ui/sound/SoundManager.h"
#include "ui/views/Clicks.h"

namespace Quillo {

void ButtonClickBasicSound::WhenCreated() {
  Component::WhenCreated();
  ListenToClicks(*this, &ButtonClickBasicSound::DoOnClick);
}

// Through the sound manager, so that it is as quiet as the player wants.
void ButtonClickBasicSound::DoOnClick() {
  const Engine::Ref<Engine::Context> context = Engine::Context::First();
  if (!sound || !context) return;
  const std::string name = sound->Path().substr(std::string("Sounds/").size());
  context->GetInstance<SoundManager>()->PlaySound({name}, SoundLayer::Main, false);
}

void ButtonClickBasicSound::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("sound", sound);
}

}  // namespace Quillo
