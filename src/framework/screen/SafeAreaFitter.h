#pragma once

// Pulls the edges of its panel in to where the screen is neither round nor cut out.

#include "engine/canvas/RectTransform.h"

namespace Brisel {

class SafeAreaFitter : public Engine::Component {
 public:
  // Which edges; they may be joined.
  enum class FitMode : std::int32_t { None = 0, Left = 1, Right = 2, Top = 4, Bottom = 8, FIT_MODE_ALL = 15 };

  // When: made of the bits below.
  enum class RefreshMode : std::int32_t {
    OnAwake = 256,
    OnStart = 512,
    AfterStart = 1024,
    OnUpdateOnce = 2048,
    OnUpdateContinuously = 2049,
  };
  enum class RefreshFlag : std::int32_t {
    Once = 0,
    Continuous = 1,
    OnAwake = 256,
    OnStart = 512,
    AfterStart = 1024,
    OnUpdate = 2048,
  };

  const Engine::Ref<Engine::RectTransform>& Panel() const { return _panel; }
  bool AlreadyRefreshed() const { return _alreadyRefreshed; }
  bool RefreshIsContinuous() const { return MatchRefreshFlag(RefreshFlag::Continuous); }
  bool MatchFitMode(FitMode fitMode) const;  // all of its edges
  bool MatchRefreshFlag(RefreshFlag refreshFlag) const;
  bool ShouldRefresh(RefreshFlag refreshPoint) const;
  void Refresh(RefreshFlag refreshPoint);

  void WhenCreated() override;
  void WhenStarted() override;
  void EachFrame() override { Refresh(RefreshFlag::OnUpdate); }
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Routine RefreshAfterStart();
  bool RefreshSafeArea();
  void Fit(const Engine::Rect& safe);

  RefreshMode _refreshMode = RefreshMode::OnStart;
  bool _alreadyRefreshed = false;
  FitMode _fitMode = FitMode::FIT_MODE_ALL;
  FitMode _lastFitMode = FitMode::None;
  Engine::Vector2 _originalAnchorMin;
  Engine::Vector2 _originalAnchorMax;
  Engine::Ref<Engine::RectTransform> _panel;
  Engine::Rect _lastSafeArea;
};
inline std::span<const Engine::EnumName> NamesOf(SafeAreaFitter::FitMode) {
  return Engine::ReadNames<SafeAreaFitter::FitMode>();
}
inline std::span<const Engine::EnumName> NamesOf(SafeAreaFitter::RefreshMode) {
  using enum SafeAreaFitter::RefreshMode;
  return Engine::ReadNamesOf<OnAwake, OnStart, AfterStart, OnUpdateOnce, OnUpdateContinuously>();
}

// Pushes the edges of an element in such a panel back out to the whole screen: backgrounds.
class SafeAreaChildAntiFitter : public Engine::Component {
 public:
  using FitMode = SafeAreaFitter::FitMode;

  bool MatchAntiFitMode(FitMode fitMode) const;
  bool ShouldAntiFit(FitMode fitMode) const;  // the panel was pulled in there, too

  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 private:
  bool Init();
  Engine::Routine FollowParent();
  void AntiFit();

  FitMode _antiFitMode = FitMode::FIT_MODE_ALL;
  Engine::Ref<Engine::RectTransform> _trans;
  Engine::Ref<SafeAreaFitter> _parentFitter;
  Engine::Vector2 _originalAnchorMin;
  Engine::Vector2 _originalAnchorMax;
};

}  // namespace Brisel
