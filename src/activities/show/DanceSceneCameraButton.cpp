#include "activities/show/DanceSceneCameraButton.h"

#include "activities/show/ContestSignals.h"
#include "engine/wiring/Injector.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"

namespace Game {

void DanceSceneCameraButton::Wire(Engine::Injector& from) {
  DanceSceneButton::Wire(from);
  from.Into(mTShowCameraEffectSignal);
}

void DanceSceneCameraButton::AnswerTap() {
  Brisel::ZunaAudio::PlaySound(ZunaAudioID::Contest_Plosive, false);
  Brisel::ZunaAudio::PlaySound(ZunaAudioID::Contest_Picturing, false);
  mTShowCameraEffectSignal->Dispatch();
}

}  // namespace Game
