#include "ui/sound/SoundManagerPlayer.h"

#include <algorithm>

#include "engine/audio/AudioSource.h"
#include "engine/device/Console.h"
#include "engine/device/LogFile.h"
#include "engine/world/World.h"
#include "kernel/app/GameApplication.h"

namespace Quillo {

using Engine::Ref;

bool SoundManagerPlayer::SoundManagerClip::IsPlaying() const { return _audiSource->IsPlaying(); }
bool SoundManagerPlayer::SoundManagerClip::IsFree() const { return !_isPaused && !IsPlaying(); }

void SoundManagerPlayer::SoundManagerClip::LoadSoundClip() {
  const auto clip = Engine::LoadResource<Engine::AudioClip>(_audioClipPath);
  const bool isNone = _audioClipPath.ends_with('/');  // a popup may open without one
  if (!clip && !isNone) Engine::LogMistake("there is no sound \"" + _audioClipPath + "\"");
  _audiSource->SetClip(clip);
}

void SoundManagerPlayer::SoundManagerClip::MuteClip(bool mute) { _audiSource->SetMute(mute); }

void SoundManagerPlayer::SoundManagerClip::PauseClip() {
  _isPaused = true;
  _audiSource->Pause();
}

void SoundManagerPlayer::SoundManagerClip::UnPauseClip() {
  _isPaused = false;
  _audiSource->Play();
}

void SoundManagerPlayer::SoundManagerClip::Stop() {
  _isPaused = false;
  _audiSource->Stop();
}

void SoundManagerPlayer::WhenCreated() {
  masterMixer = GameApplication::LoadFrameworkResource<Engine::AudioMixer>("QOMasterMixer");
  if (!masterMixer) masterMixer = Engine::LoadResource<Engine::AudioMixer>("QOMasterMixer");
}

Ref<Engine::AudioGroup> SoundManagerPlayer::SetAudioGroup(SoundLayer layer) const {
  const auto groups =
      masterMixer ? masterMixer->FindGroups(Engine::NameOf(layer)) : std::vector<Ref<Engine::AudioGroup>>();
  if (groups.empty()) return nullptr;
  Engine::Log("SetAudioGroup to: " + groups.front()->Name());
  return groups.front();
}

SoundManagerPlayer::Clip SoundManagerPlayer::FindFreeAudioSource(SoundLayer layer, const std::string& clipName) {
  std::vector<Clip>& clips = _layers[layer];
  const auto same = [&](const Clip& clip) { return clip->_audioClipPath == clipName && !clip->IsFree(); };
  if (const auto busy = std::ranges::find_if(clips, same); busy != clips.end()) return *busy;
  const auto isFree = [](const Clip& clip) { return clip->IsFree(); };
  if (const auto free = std::ranges::find_if(clips, isFree); free != clips.end()) return *free;

  const Clip made = clips.emplace_back(Engine::Make<SoundManagerClip>());
  made->_audiSource = Object().Add<Engine::AudioSource>();
  made->_audiSource->SetGroup(SetAudioGroup(layer));
  made->_audiSource->SetPlaysByItself(false);
  if (layer == SoundLayer::Music) made->_audiSource->SetFade(0.5f);
  return made;
}

SoundManagerPlayer::Clip SoundManagerPlayer::Play(const std::string& clipName, SoundLayer layer, bool isLooping) {
  const Clip clip = FindFreeAudioSource(layer, clipName);
  std::erase(_continuosLooping, clip);
  clip->Stop();
  clip->_audioClipPath = clipName;
  clip->LoadSoundClip();
  clip->_audiSource->SetLoop(isLooping);
  clip->_audiSource->Play(_left[clipName]);
  return clip;
}

SoundManagerPlayer::Clip SoundManagerPlayer::PlaySound(const std::string& clipName, SoundLayer layer, bool isLooping) {
  return Play(clipName, layer, isLooping);
}

SoundManagerPlayer::Clip SoundManagerPlayer::PlayTimedSound(const std::string& clipName, SoundLayer layer,
                                                            float timeToPlay) {
  const auto goesOn = [&](const Clip& clip) { return clip->_audioClipPath == clipName && clip->IsPlaying(); };
  const auto known = std::ranges::find_if(_continuosLooping, goesOn);
  const Clip clip = known != _continuosLooping.end() ? *known : Play(clipName, layer, true);
  if (known == _continuosLooping.end()) _continuosLooping.push_back(clip);
  clip->_playUntil = Engine::TheWorld().Time() + timeToPlay;
  return clip;
}

void SoundManagerPlayer::EachFrame() {
  const float now = Engine::TheWorld().Time();
  std::erase_if(_continuosLooping, [now](const Clip& clip) {
    if (clip->_playUntil >= now && clip->IsPlaying()) return false;
    clip->Stop();
    return true;
  });
}

bool SoundManagerPlayer::IsPlaying(const std::string& clipName, SoundLayer layer) {
  return std::ranges::any_of(_layers[layer], [&](const Clip& clip) {
    return clip->_audioClipPath == clipName && clip->_audiSource->Clip() && clip->IsPlaying();
  });
}

void SoundManagerPlayer::StopSound(const std::string& clipName, SoundLayer layer) {
  for (const Clip& clip : _layers[layer])
    if (clip->_audioClipPath == clipName) clip->Stop();
}

void SoundManagerPlayer::StopAllSoundsOnLayer(SoundLayer layer) {
  for (const Clip& clip : _layers[layer]) {
    if (layer == SoundLayer::Music && !clip->IsFree()) _left[clip->_audioClipPath] = clip->_audiSource->Time();
    clip->Stop();
  }
}

void SoundManagerPlayer::StartAllSoundsOnLayer(SoundLayer layer) {
  for (const Clip& clip : _layers[layer]) {
    clip->Stop();
    clip->_audiSource->Play();
  }
}

void SoundManagerPlayer::MuteLayer(SoundLayer layer, bool mute) {
  for (const Clip& clip : _layers[layer]) clip->MuteClip(mute);
}

void SoundManagerPlayer::PauseSoundsOnLayer(SoundLayer layer) {
  for (const Clip& clip : _layers[layer])
    if (clip->IsPlaying()) clip->PauseClip();
}

void SoundManagerPlayer::UnPauseSoundsOnLayer(SoundLayer layer) {
  for (const Clip& clip : _layers[layer])
    if (clip->_isPaused) clip->UnPauseClip();
}

}  // namespace Quillo
