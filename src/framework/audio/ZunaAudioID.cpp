#include "framework/audio/ZunaAudioID.h"

namespace Game {

std::span<const Engine::EnumName> NamesOf(ZunaAudioID) { return Engine::ReadNames<ZunaAudioID, 0, 8200>(); }

}  // namespace Game
