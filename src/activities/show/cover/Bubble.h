#pragma once

// The speech bubbles in the photo studio.

#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/util/QbAction.h"

namespace Game {

constexpr float BubbleTime = 0.2f;

inline void ShowBubble(const Engine::Ref<Engine::GameObject>& bubble) {
  Brisel::ZunaAudio::PlaySound(ZunaAudioID::Button_Click_01, false);
  Brisel::QbAction::ScaleTo(bubble, {1, 1, 1}, BubbleTime, Engine::Ease::OutBack);
}
inline Engine::Tween HideBubble(const Engine::Ref<Engine::GameObject>& bubble) {
  return Brisel::QbAction::ScaleTo(bubble, {}, BubbleTime, Engine::Ease::InBack);
}

}  // namespace Game
