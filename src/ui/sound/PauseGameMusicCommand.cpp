#include "ui/sound/PauseGameMusicCommand.h"

#include "ui/sound/SoundManager.h"

namespace Quillo {

void PauseGameMusicCommand::Wire(Engine::Injector& from) {
  GameCommand::Wire(from);
  from.Into(soundManager);
}

void PauseGameMusicCommand::Execute(bool mute) {
  logger->Log(Tag, "PauseGameMusicCommand executed!");
  if (mute) {
    logger->Log(Tag, "PauseGameMusicCommand - Attempting to mute game sounds");
    soundManager->MuteAllLayers();
  } else {
    logger->Log(Tag, "PauseGameMusicCommand - Attempting to unmute game sounds");
    soundManager->UnMuteAllLayers();
  }
}

}  // namespace Quillo
