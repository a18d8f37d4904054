#pragma once

// Lets a girl act: one entry after the other, each with its sound, and then whatever the scene has for her to stand by.
//
//   girl->Animation()->Play("photo_camera01");

#include <deque>
#include <functional>
#include <vector>

#include "engine/world/Component.h"
#include "framework/animation/QbAnimationData.h"

namespace Engine {
class AnimationClip;
class Animator;
}  // namespace Engine

namespace Brisel {

class QbCharacterAnimation : public Engine::Component {
 public:
  using Entry = Engine::Ref<QbAnimationData>;  // may be none
  using Entries = std::vector<Entry>;

  std::function<void(const Entry&)> m_OnPlayAnimation;
  std::function<void(const Entry&)> m_OnFinishAnimation;

  const Engine::Ref<Engine::Animator>& animator();  // her own, or the first below
  const Entry& CurrAnimData() const { return m_CurrAnimData; }
  void SetCurrAnimData(const Entry& entry) { m_CurrAnimData = entry; }
  const Engine::Ref<ISceneAnimationData>& SceneAnimData() const { return m_AniData; }
  void SetAnimationData(const Engine::Ref<ISceneAnimationData>& data) { m_AniData = data; }

  void SetAutoSwithEnable(bool enable) { m_AutoSwitchEanble = enable; }  // stand by at the end of a play
  void SetCrossEnable(bool enable) { m_CrossEnable = enable; }           // fade from entry to entry
  void SetSoundEnable(bool enable) { m_SoundEnable = enable; }

  // By its resource path. Without one there the old controller stays, with a line in the log.
  void SetAnimatorController(const std::string& animator_name);

  // Takes the place of what plays and of what is queued. Nothing happens while she is hidden.
  void Play(const Entry& entry);
  void Play(const std::string& aniName);
  void PlayList(Entries list);

  // For routines that wait until it has played.
  Engine::Routine StartPlay(std::string aniName);
  Engine::Routine StartPlay(Entry entry);

  void Stop();  // she holds still only if her state does
  void SwitchAnimation();
  void StopSound();

  // None, with a line in the log, when her controller has no such clip.
  Engine::Ref<Engine::AnimationClip> GetAnimationClip(const std::string& clip_name);
  float GetAnimatinClipLength(const Entry& entry);  // 0 for one that is missing

 private:
  Engine::Ref<Engine::AnimationClip> FindClip(const std::string& name);
  void Begin(const Entry& entry);
  Engine::Routine PlayAnimation(Entry entry);
  Engine::Routine PlayLater(Entry entry, float wait);
  void PlayEntrySound(const Entry& entry);
  void PlayQueue();

  Engine::Ref<Engine::Animator> m_Animator;
  Engine::Ref<ISceneAnimationData> m_AniData;
  Entry m_CurrAnimData;
  Engine::Ref<Engine::StartedRoutine> m_Playing;
  bool m_AutoSwitchEanble = true;
  bool m_SoundEnable = true;
  bool m_CrossEnable = false;
  std::deque<Entry> m_PlayAnimationList;
};

}  // namespace Brisel
