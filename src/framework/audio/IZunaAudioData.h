#pragma once

#include <string>

#include "engine/world/Ref.h"

namespace Game {
enum class ZunaAudioID : std::int32_t;
}

namespace Brisel {

// The game's audio table: which sound an id stands for. Names lie below "Sounds/".
class IZunaAudioData {
 public:
  virtual ~IZunaAudioData() = default;
  virtual void InitAudioDatas() = 0;
  virtual std::string GetAudioName(Game::ZunaAudioID audioId) const = 0;  // one of them by chance, if there are several
};

}  // namespace Brisel
