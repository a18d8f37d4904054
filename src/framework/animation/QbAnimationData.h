#pragma once

#include <string>

#include "engine/motion/WrapMode.h"
#include "engine/world/Ref.h"

namespace Game {
enum class ZunaAudioID : std::int32_t;
}

namespace Brisel {

// Something for a girl to do: a state of her animator, a sound that goes with it, and what follows its end.
struct QbAnimationData {
  QbAnimationData(std::string name, std::string audio, Engine::WrapMode wrapMode)
      : AnimName(std::move(name)), Audio(std::move(audio)), mWrapMode(wrapMode) {}
  // A sound of the game's audio table; by chance one of several.
  QbAnimationData(std::string name, Game::ZunaAudioID audioId, Engine::WrapMode wrapMode);

  std::string AnimName;
  std::string Audio;  // below "Sounds/"; empty for none
  Engine::WrapMode mWrapMode;
};

// What a girl does when nothing else is asked of her.
class ISceneAnimationData {
 public:
  virtual ~ISceneAnimationData() = default;
  virtual Engine::Ref<QbAnimationData> GetNextAnimData() = 0;  // none: she stays as she is
};

class QbSceneAnimationData : public Engine::Shared, public ISceneAnimationData {
 public:
  Engine::Ref<QbAnimationData> Basic_StandBy;

  void SetStanbyData(const Engine::Ref<QbAnimationData>& entry) { Basic_StandBy = entry; }
  Engine::Ref<QbAnimationData> GetNextAnimData() override { return Basic_StandBy; }
};

}  // namespace Brisel
