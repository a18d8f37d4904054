#include "framework/audio/ZunaAudio.h"

#include <algorithm>
#include <map>
#include <vector>

#include "engine/audio/AudioSource.h"
#include "engine/world/RunState.h"
#include "engine/world/World.h"
#include "framework/assets/ResourceManager.h"
#include "framework/audio/IZunaAudioData.h"
#include "framework/load/ZunaLoad.h"
#include "framework/modules/ZunaRoot.h"
#include "ui/sound/SoundManager.h"
#include "ui/sound/SoundMapping.h"

namespace Brisel {

using Engine::AudioSource;
using Engine::Ref;
using Quillo::SoundLayer;
using Quillo::SoundManager;

namespace {

struct Climb {
  int step = 0;
  float last = 0;  // when it was heard
};

struct State {
  Ref<SoundManager> m_Manager;
  Ref<IZunaAudioData> m_Data;
  bool m_IsOn = false;
  int m_Count = 0;
  std::map<ZunaAudio::ID, Climb> m_Climbs;
  std::vector<ZunaAudio::Target> m_TargetSet;  // those on which a sound was started and not yet stopped
};
State state;
const Engine::ResetsWithRun resets([] { state = {}; });

SoundManager& Manager() {
  if (!state.m_Manager) state.m_Manager = ZunaRoot::GetInstance<SoundManager>();
  return *state.m_Manager;
}

std::string NameOf(ZunaAudio::ID audioId) {
  if (!state.m_Data) state.m_Data = ZunaRoot::GetInstance<IZunaAudioData>();
  return state.m_Data->GetAudioName(audioId);
}

void Remember(const ZunaAudio::Target& target) {
  ++state.m_Count;
  std::erase_if(state.m_TargetSet, [](const ZunaAudio::Target& old) { return !old; });
  if (std::ranges::find(state.m_TargetSet, target) == state.m_TargetSet.end()) state.m_TargetSet.push_back(target);
}

Ref<AudioSource> SourceOf(const ZunaAudio::Target& target) { return target ? target->Get<AudioSource>() : nullptr; }

void Stop(const ZunaAudio::Target& target, AudioSource& source) {
  source.Stop();
  source.SetMute(false);  // the end of an advertisement reaches only those that still play
  std::erase(state.m_TargetSet, target);
}

}  // namespace

bool ZunaAudio::IsOn() { return state.m_IsOn; }

void ZunaAudio::SetIsOn(bool isOn) {
  if (state.m_IsOn == isOn) return;
  state.m_IsOn = isOn;
  Manager().SetMasterSwitch(isOn);
}

void ZunaAudio::SetLayerEnable(SoundLayer layer, bool isOn) {
  if (std::ranges::find(Quillo::AllSoundLayers, layer) == std::end(Quillo::AllSoundLayers)) return;
  if (isOn)
    Manager().UnMuteSoundLayer(layer);
  else
    Manager().MuteSoundLayer(layer);
}
bool ZunaAudio::GetLayerEnable(SoundLayer layer) { return !Manager().IsLayerMuted(layer); }

void ZunaAudio::PlaySound(ID audioId, bool loop) { PlaySound(NameOf(audioId), loop); }
void ZunaAudio::PlaySound(const std::string& soundName, bool loop) {
  ++state.m_Count;
  Manager().PlaySound({soundName}, SoundLayer::Main, loop);
}
void ZunaAudio::PlayCoin(ID audioId) {
  constexpr int Steps = 10;
  constexpr float Pause = 1;  // after which it begins anew
  const float now = Engine::TheWorld().Time();
  auto& [step, last] = state.m_Climbs[audioId];
  step = now - last > Pause ? 1 : step % Steps + 1;
  last = now;
  PlaySound(NameOf(audioId) + (step > 1 ? "_" + std::to_string(step) : ""), false);
}
int ZunaAudio::CountOfSounds() { return state.m_Count; }
void ZunaAudio::StopSound() { Manager().StopSoundLayer(SoundLayer::Main); }
void ZunaAudio::StopSound(const std::string& soundName) { Manager().StopSound({soundName}, SoundLayer::Main); }
void ZunaAudio::StopSound(ID audioId) { StopSound(NameOf(audioId)); }
void ZunaAudio::PauseSound(bool pause) {
  pause ? Manager().PauseSoundLayer(SoundLayer::Main) : Manager().UnPauseSoundLayer(SoundLayer::Main);
}

void ZunaAudio::PlayBgMusic(const std::string& musicName) {
  StopBgMusic();
  Manager().PlaySound({musicName}, SoundLayer::Music, true);
}
void ZunaAudio::PlayBgMusic(ID audioId) { PlayBgMusic(NameOf(audioId)); }
bool ZunaAudio::IsBgMusic(ID audioId) {
  return Manager().IsClipPlaying(Quillo::SoundMapping::GetSoundClipPathForEventType(NameOf(audioId)),
                                 SoundLayer::Music);
}
void ZunaAudio::StopBgMusic() { Manager().StopSoundLayer(SoundLayer::Music); }
void ZunaAudio::PauseBgMusic(bool pause) {
  pause ? Manager().PauseSoundLayer(SoundLayer::Music) : Manager().UnPauseSoundLayer(SoundLayer::Music);
}

void ZunaAudio::PlayOnTarget(const Target& targetGo, ID audioID, bool loop) {
  PlayOnTarget(targetGo, NameOf(audioID), loop);
}

void ZunaAudio::PlayOnTarget(const Target& targetGo, const std::string& soundName, bool loop) {
  if (!Manager().IsLayerHeard(SoundLayer::Main) || !targetGo || soundName.empty()) return;
  const auto clip = ResourceManager::Load<Engine::AudioClip>("Sounds/" + soundName);
  if (!clip) return;
  const Ref<AudioSource> source = ZunaLoad::GetOrAddComponent<AudioSource>(targetGo);
  source->SetPlaysByItself(false);
  if (source->Clip() != clip) source->SetClip(clip);
  source->Stop();  // the same sound begins anew
  source->SetLoop(loop);
  source->Play();
  Remember(targetGo);
}

void ZunaAudio::StopOnTarget(const Target& targetGo) {
  const Ref<AudioSource> source = SourceOf(targetGo);
  if (!source) return;
  Stop(targetGo, *source);
  source->SetClip(nullptr);
}

void ZunaAudio::PauseOnTarget(const Target& targetGo, bool pause) {
  if (const Ref<AudioSource> source = SourceOf(targetGo)) pause ? source->Pause() : source->Resume();
}

void ZunaAudio::MuteOnTarget(const Target& targetGo, bool mute) {
  if (const Ref<AudioSource> source = SourceOf(targetGo)) source->SetMute(mute);
}

void ZunaAudio::PlayTargetSound(const Target& targetGo, bool pIsLoop) {
  const Ref<AudioSource> source = SourceOf(targetGo);
  if (!source || !Manager().IsLayerHeard(SoundLayer::Main)) return;
  source->SetLoop(pIsLoop);
  source->Play();
  Remember(targetGo);
}

void ZunaAudio::StopTargetSound(const Target& targetGo) {
  if (const Ref<AudioSource> source = SourceOf(targetGo)) Stop(targetGo, *source);
}

void ZunaAudio::StopOnAllTargets() {
  const std::vector<Target> targets = state.m_TargetSet;  // each stop takes one out
  for (const Target& target : targets) StopOnTarget(target);
}
void ZunaAudio::PauseOnAllTargets(bool pause) {
  for (const Target& target : state.m_TargetSet) PauseOnTarget(target, pause);
}
void ZunaAudio::MuteOnAllTargets(bool mute) {
  for (const Target& target : state.m_TargetSet) MuteOnTarget(target, mute);
}

void ZunaAudio::StopAll() {
  StopBgMusic();
  StopSound();
  StopOnAllTargets();
}

void ZunaAudio::PauseAll(bool pause) {
  PauseBgMusic(pause);
  PauseSound(pause);
  PauseOnAllTargets(pause);
}

void ZunaAudio::MuteAll(bool mute) {
  mute ? Manager().MuteAllLayers() : Manager().UnMuteAllLayers();
  MuteOnAllTargets(mute);
}

}  // namespace Brisel
