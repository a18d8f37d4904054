#pragma once

// The sound of a tool that moves over something. Between two moves of a slow finger it goes on, and it ends soon after
// the finger rests.

#include "engine/world/Component.h"

namespace Game {
enum class ZunaAudioID : std::int32_t;
}

namespace Brisel {

class RubbingSound final : public Engine::Component {
 public:
  void Rub(Game::ZunaAudioID sound);  // with each move
  void Stop();

  void EachFrame() override;

 private:
  Game::ZunaAudioID m_Sound{};  // what is heard; none when nothing moves
  float m_LastRub = 0;
};

}  // namespace Brisel
