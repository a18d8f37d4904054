#pragma once

#include "kernel/commands/GameCommand.h"

namespace Brisel {

// Silence while the publisher shows something that has a sound of its own.
class ZunaAudioMuteCommand : public Quillo::GameCommand {
 public:
  void Execute(bool mute);
};

}  // namespace Brisel
