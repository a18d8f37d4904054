/*
 * Turns the safe part of the screen into anchors of a panel, and lets elements inside that panel
 * reach out to the whole screen again. Creation, start, the end of the starting frame and each
 * later frame all ask through Refresh, which answers only the moments chosen in _refreshMode and,
 * unless that is continuous, stops after the first success. The element's component reads the
 * anchors the panel has by then, so it acts only once the fitter has been refreshed.
 */
#include "framework/screen/SafeAreaFitter.h"

#include "engine/canvas/Canvas.h"
#include "engine/device/Console.h"
#include "engine/values/Format.h"
#include "framework/debug/ZunaDebugSettingsData.h"
#include "framework/screen/SafeAreaBinding.h"

namespace Brisel {

using Engine::Rect;
using Engine::Vector2;

namespace {

// All bits of the part must be there, not just one. A part of 0 is therefore contained in every
// set.
template <class Set, class Part>
bool HasAll(Set set, Part part) {
  return (static_cast<std::int32_t>(set) & static_cast<std::int32_t>(part)) == static_cast<std::int32_t>(part);
}

// A list of edges in texts: [Left, Top].
void ModeField(Engine::Archive& fields, const char* name, SafeAreaFitter::FitMode& mode) {
  using Mode = SafeAreaFitter::FitMode;
  // The list begins with the edges of the present mode, so one call serves for writing and for
  // reading: whatever the archive leaves in it becomes the mode again.
  std::vector<Mode> edges;
  for (const Mode edge : {Mode::Left, Mode::Right, Mode::Top, Mode::Bottom})
    if (HasAll(mode, edge)) edges.push_back(edge);
  fields(name, edges);
  // Left and Top give 1 | 4 = 5; an empty list gives None.
  std::int32_t joined = 0;
  for (const Mode edge : edges) joined |= static_cast<std::int32_t>(edge);
  mode = Mode(joined);
}

std::string Words(const Rect& rect) {
  return Engine::Format("(x:{0:F2}, y:{1:F2}, width:{2:F2}, height:{3:F2})", rect.x, rect.y, rect.width, rect.height);
}

}  // namespace

bool SafeAreaFitter::MatchFitMode(FitMode fitMode) const { return HasAll(_fitMode, fitMode); }
bool SafeAreaFitter::MatchRefreshFlag(RefreshFlag refreshFlag) const { return HasAll(_refreshMode, refreshFlag); }
// OnUpdateContinuously is 2049, that is 2048 | 1, and so holds the Continuous bit and keeps
// refreshing. OnUpdateOnce, 2048, lacks it and is done when _alreadyRefreshed is set.
bool SafeAreaFitter::ShouldRefresh(RefreshFlag refreshPoint) const {
  return MatchRefreshFlag(refreshPoint) && (RefreshIsContinuous() || !_alreadyRefreshed);
}

void SafeAreaFitter::Refresh(RefreshFlag refreshPoint) {
  if (ShouldRefresh(refreshPoint) && RefreshSafeArea()) _alreadyRefreshed = true;
}

void SafeAreaFitter::WhenCreated() {
  Component::WhenCreated();
  Refresh(RefreshFlag::OnAwake);
}

void SafeAreaFitter::WhenStarted() {
  Component::WhenStarted();
  Refresh(RefreshFlag::OnStart);
  if (MatchRefreshFlag(RefreshFlag::AfterStart)) StartRoutine(RefreshAfterStart());
}

Engine::Routine SafeAreaFitter::RefreshAfterStart() {
  co_await Engine::EndOfFrame();
  Refresh(RefreshFlag::AfterStart);
}

// False only when there is no panel to be found; _alreadyRefreshed then stays as it is and a later
// moment can try again. An unchanged area with unchanged edges counts as success without touching
// the anchors, which keeps the continuous mode cheap.
bool SafeAreaFitter::RefreshSafeArea() {
  if (!_panel) _panel = Get<Engine::RectTransform>();
  if (!_panel) return false;
  const Rect safe = SafeAreaBinding::SafeArea();
  if (safe == _lastSafeArea && _fitMode == _lastFitMode) return true;
  if (ZunaDebugSettingsData::Instance().IsDebugLogEnabled())
    Engine::LogError(Engine::Format("ScreenSafeAreaFitter->RefreshSafeArea: obj: [{0}] {1} -> {2}", ObjectName(),
                                    Words(_lastSafeArea), Words(safe)));
  Fit(safe);
  _lastSafeArea = safe;
  _lastFitMode = _fitMode;
  return true;
}

void SafeAreaFitter::Fit(const Rect& safe) {
  // The panel's own anchors can be read only before the first success. Later they hold fitted
  // values, and an edge taken out of _fitMode could not return to its old place.
  if (!_alreadyRefreshed) {
    _originalAnchorMin = _panel->AnchorMin();
    _originalAnchorMax = _panel->AnchorMax();
  }
  const Vector2 screen = Engine::ScreenSize();
  // Anchors are parts of the parent, so pixels are divided by the screen, which fits a parent that
  // fills it. With a height of 2400 and a safe part from 120 to 2280, the bottom anchor is 0.05
  // and the top one 0.95. Edges outside _fitMode keep their original anchors.
  _panel->SetAnchors({MatchFitMode(FitMode::Left) ? safe.x / screen.x : _originalAnchorMin.x,
                      MatchFitMode(FitMode::Bottom) ? safe.y / screen.y : _originalAnchorMin.y},
                     {MatchFitMode(FitMode::Right) ? safe.Max().x / screen.x : _originalAnchorMax.x,
                      MatchFitMode(FitMode::Top) ? safe.Max().y / screen.y : _originalAnchorMax.y});
}

void SafeAreaFitter::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("_refreshMode", _refreshMode)("_panel", _panel);
  ModeField(fields, "_fitMode", _fitMode);
}

bool SafeAreaChildAntiFitter::MatchAntiFitMode(FitMode fitMode) const { return HasAll(_antiFitMode, fitMode); }
bool SafeAreaChildAntiFitter::ShouldAntiFit(FitMode fitMode) const {
  return MatchAntiFitMode(fitMode) && _parentFitter->MatchFitMode(fitMode);
}

void SafeAreaChildAntiFitter::WhenStarted() {
  Component::WhenStarted();
  if (Init()) StartRoutine(FollowParent());
}

// Without its own rectangle or a fitter above, no routine is started, so the methods after this
// use both without asking again.
bool SafeAreaChildAntiFitter::Init() {
  _trans = Get<Engine::RectTransform>();
  _parentFitter = GetAbove<SafeAreaFitter>();
  if (!_trans || !_parentFitter) return false;
  _originalAnchorMin = _trans->AnchorMin();
  _originalAnchorMax = _trans->AnchorMax();
  return true;
}

Engine::Routine SafeAreaChildAntiFitter::FollowParent() {
  // Goes round again only for a continuous fitter, whose panel may still change.
  do {
    if (_parentFitter->AlreadyRefreshed()) AntiFit();
    co_await Engine::EndOfFrame();
  } while (_parentFitter->RefreshIsContinuous());
}

// Anchors here are parts of the panel, not of the screen, so the margin outside the panel is
// divided by the panel's size. For a panel from 0.05 to 0.95 the size is 0.9: the low anchor
// becomes -0.05 / 0.9, about -0.056, and the high one 0.05 / 0.9 + 1, about 1.056. Back in the
// parent's measure these are 0 and 1.
void SafeAreaChildAntiFitter::AntiFit() {
  const Vector2 low = _parentFitter->Panel()->AnchorMin(), high = _parentFitter->Panel()->AnchorMax();
  const Vector2 size = high - low;
  _trans->SetAnchors({ShouldAntiFit(FitMode::Left) ? -low.x / size.x : _originalAnchorMin.x,
                      ShouldAntiFit(FitMode::Bottom) ? -low.y / size.y : _originalAnchorMin.y},
                     {ShouldAntiFit(FitMode::Right) ? (1 - high.x) / size.x + 1 : _originalAnchorMax.x,
                      ShouldAntiFit(FitMode::Top) ? (1 - high.y) / size.y + 1 : _originalAnchorMax.y});
}

void SafeAreaChildAntiFitter::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  ModeField(fields, "_antiFitMode", _antiFitMode);
}

}  // namespace Brisel
