#include "ui/views/ButtonClickSound.h"

#include "ui/sound/SoundManager.h"
#include "ui/views/Clicks.h"

namespace Quillo {

void ButtonClickSound::Wire(Engine::Injector& from) {
  View::Wire(from);
  from.Into(soundManager);
}

void ButtonClickSound::WhenCreated() {
  View::WhenCreated();
  ListenToClicks(*this, &ButtonClickSound::DoOnClick);
}

void ButtonClickSound::DoOnClick() { soundManager->PlayClick(); }

}  // namespace Quillo
