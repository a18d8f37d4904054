#include "ui/sound/SoundManager.h"

#include <map>

#include "data/signals/GameSignals.h"
#include "engine/device/Preferences.h"
#include "engine/wiring/Injector.h"
#include "engine/world/RunState.h"
#include "engine/world/World.h"
#include "ui/sound/SoundManagerPlayer.h"
#include "ui/sound/SoundMapping.h"

namespace Quillo {
namespace {

// One for the run, whoever holds a manager.
struct State {
  struct Layer {
    bool channelMute = false;
    bool channelPaused = false;
  };
  std::map<SoundLayer, Layer> layers;
  bool masterSwitch = true;
  bool advertisement = false;
  Engine::Ref<SoundManagerPlayer> _player;
};
State state;
const Engine::ResetsWithRun resets([] { state = {}; });

std::string MuteKey(SoundLayer layer) { return "soundMute/" + Engine::NameOf(layer); }

}  // namespace

void SoundManager::Wire(Engine::Injector& from) {
  Shared::Wire(from);
  from.Into(soundManagerReadySignal);
}

void SoundManager::SetUp() {
  Shared::SetUp();
  state = {};
  for (const SoundLayer layer : AllSoundLayers)
    state.layers[layer].channelMute = Engine::Preferences::GetInt(MuteKey(layer)) == 1;

  Engine::Ref<Engine::GameObject> object = Engine::FindObject("SoundManagerPlayer");
  if (!object) {
    object = Engine::GameObject::Create("SoundManagerPlayer");
    object->Add<SoundManagerPlayer>();
    object->KeepAcrossScenes();
  }
  state._player = object->Get<SoundManagerPlayer>();
  soundManagerReadySignal->Dispatch();
}

void SoundManager::PlaySound(const Names& soundList, SoundLayer layer, bool isLooping) {
  const auto clip = state._player->PlaySound(SoundMapping::GetSoundClipPathForEventType(soundList), layer, isLooping);
  clip->MuteClip(!IsLayerHeard(layer));
  if (state.layers[layer].channelPaused) clip->PauseClip();
}

void SoundManager::PlayTimedSound(const Names& type, SoundLayer layer, float timeToPlay) {
  const auto clip = state._player->PlayTimedSound(SoundMapping::GetSoundClipPathForEventType(type), layer, timeToPlay);
  clip->MuteClip(!IsLayerHeard(layer));
  if (state.layers[layer].channelPaused) clip->PauseClip();
}

void SoundManager::PlayClick(SoundLayer layer) {
  if (const auto map = SoundMapping::Map()) PlaySound(map->GeneralButtonClick, layer, false);
}

void SoundManager::StopSound(const Names& soundList, SoundLayer layer) {
  for (const std::string& name : soundList)
    state._player->StopSound(SoundMapping::GetSoundClipPathForEventType(name), layer);
}

void SoundManager::StopSoundLayer(SoundLayer layer) { state._player->StopAllSoundsOnLayer(layer); }

void SoundManager::StartSoundLayer(SoundLayer layer) { state._player->StartAllSoundsOnLayer(layer); }

bool SoundManager::IsClipPlaying(const std::string& clipName, SoundLayer layer) const {
  return state._player->IsPlaying(clipName, layer);
}

void SoundManager::Choose(SoundLayer layer, bool mute) {
  state.layers[layer].channelMute = mute;
  Engine::Preferences::SetInt(MuteKey(layer), mute);
  Engine::Preferences::Save();
  ApplyMutes();
}

bool SoundManager::IsLayerMuted(SoundLayer layer) const { return state.layers[layer].channelMute; }

void SoundManager::MuteAllLayers() {
  state.advertisement = true;
  ApplyMutes();
}

void SoundManager::UnMuteAllLayers() {
  state.advertisement = false;
  ApplyMutes();
}

void SoundManager::SetMasterSwitch(bool on) {
  state.masterSwitch = on;
  ApplyMutes();
}

bool SoundManager::IsLayerHeard(SoundLayer layer) const {
  return state.masterSwitch && !state.advertisement && !state.layers[layer].channelMute;
}

void SoundManager::ApplyMutes() {
  for (const SoundLayer layer : AllSoundLayers) state._player->MuteLayer(layer, !IsLayerHeard(layer));
}

void SoundManager::PauseSoundLayer(SoundLayer layer) {
  state.layers[layer].channelPaused = true;
  state._player->PauseSoundsOnLayer(layer);
}

void SoundManager::UnPauseSoundLayer(SoundLayer layer) {
  state.layers[layer].channelPaused = false;
  state._player->UnPauseSoundsOnLayer(layer);
}

void SoundManager::PauseAllLayers() {
  for (const SoundLayer layer : AllSoundLayers) PauseSoundLayer(layer);
}

void SoundManager::UnPauseAllLayers() {
  for (const SoundLayer layer : AllSoundLayers) UnPauseSoundLayer(layer);
}

}  // namespace Quillo
