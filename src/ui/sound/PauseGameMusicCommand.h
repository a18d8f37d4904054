#pragma once

#include "kernel/commands/GameCommand.h"

namespace Quillo {

class SoundManager;

// Hushes all sounds while something of the publisher's is heard. For games without a command of their own for that.
class PauseGameMusicCommand : public GameCommand {
 public:
  void Wire(Engine::Injector& from) override;
  void Execute(bool mute);

 private:
  Engine::Ref<SoundManager> soundManager;
};

}  // namespace Quillo
