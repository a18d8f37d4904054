#pragma once

// Drives all tween components of its object together: it appears, or disappears, as one.

#include "framework/tweens/ZunaTweenBase.h"

namespace Brisel {

class ZunaTweenShowOrHide : public Engine::Component {
 public:
  using Action = ZunaTweenBase::Action;
  enum class Status : std::int32_t { Hided, Appear, Showed, Disappear };

  bool showedOnStart = false;
  bool showAutomatically = false;
  float showTime = 0.3f;

  // A new request ends the one under way, whose end action never runs.
  void Show(Action endAction = {}) { Request(true, std::move(endAction)); }
  void Hide(Action endAction = {}) { Request(false, std::move(endAction)); }
  bool IsShowed() const { return m_Status == Status::Showed; }
  bool IsHided() const { return m_Status == Status::Hided; }

  const std::vector<Engine::Ref<ZunaTweenBase>>& Tweens();  // those that a template names, else all of the object
  void RefreshTweens() { m_Tweens = Object().GetAll<ZunaTweenBase>(); }

  void WhenCreated() override;
  void WhenEnabled() override;
  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 private:
  static constexpr std::size_t MostTweens = 32;

  void Init();
  void Request(bool show, Action endAction);
  void Finish(Status status, const Action& endAction);

  Status m_Status = Status::Hided;
  Action m_EndAction;  // of the last request
  bool m_IsInited = false;
  std::vector<Engine::Ref<ZunaTweenBase>> m_Tweens;
};

}  // namespace Brisel
