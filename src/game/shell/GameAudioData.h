#pragma once

#include "framework/audio/ZunaAudioBaseData.h"

namespace Game {

// Which sound each audio id stands for.
class GameAudioData : public Brisel::ZunaAudioBaseData {
 public:
  void InitAudioDatas() override;
};

}  // namespace Game
