#include "framework/audio/ZunaAudioMuteCommand.h"

#include "framework/audio/ZunaAudio.h"

namespace Brisel {

void ZunaAudioMuteCommand::Execute(bool mute) { ZunaAudio::MuteAll(mute); }

}  // namespace Brisel
