/*
 * Lets testers show or hide a label with the build's commit and time by tapping a set series of
 * places. EachFrame hands a finger's position to TouchPosition, which compares it with the next
 * place of the series and keeps the latest taps in a ring, so that a wrong tap can still count
 * towards a new try. A finished series flips DisplayVCSInfo, whose first showing loads a JSON file
 * in a routine. LateEachFrame draws once that load has succeeded, and lays the text out the first
 * time.
 */
#include "framework/screen/ZunaVCSInfoDisplayer.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas/Overlay.h"
#include "engine/canvas/PointerInput.h"
#include "engine/canvas/TextLayout.h"
#include "engine/device/Console.h"
#include "engine/device/Device.h"
#include "engine/device/WebRequest.h"
#include "engine/values/DateTime.h"
#include "engine/values/Format.h"
#include "engine/values/Json.h"
#include "engine/world/World.h"
#include "framework/util/ZunaPlatform.h"

namespace Brisel {
namespace {

constexpr const char* Name = "ZunaVCSInfoDisplayer";
constexpr const char* TimePattern = "dd-MM-yyyy HH:mm";

}  // namespace

using Anchor = ZunaVCSInfoDisplayer::ZunaVCSAnchor;
using AlignX = ZunaVCSInfoDisplayer::ZunaVCSAlignX;
using AlignY = ZunaVCSInfoDisplayer::ZunaVCSAlignY;

std::string ZunaVCSInfoDisplayer::InfoFilePath() { return Engine::TheDevice().streamingFolder + "/zuna_vcsinfo.json"; }
std::string ZunaVCSInfoDisplayer::LocalPathProtocolHeader() { return ZunaPlatform::LocalPathProtocalHeader(); }
// The low four bits hold the part across, the next four the part up: LowerRight is 68, so 68 & 15
// gives 4, Right, and 68 & 240 gives 64, Lower.
AlignX ZunaVCSInfoDisplayer::GetAlignX(Anchor anchor) { return AlignX(static_cast<std::int32_t>(anchor) & 15); }
AlignY ZunaVCSInfoDisplayer::GetAlignY(Anchor anchor) { return AlignY(static_cast<std::int32_t>(anchor) & 240); }
Anchor ZunaVCSInfoDisplayer::GetAnchor(AlignX alignX, AlignY alignY) {
  return Anchor(static_cast<std::int32_t>(alignX) | static_cast<std::int32_t>(alignY));
}

void ZunaVCSInfoDisplayer::WhenStarted() {
  Component::WhenStarted();
  // TouchPosition indexes the ring modulo the length of the sequence, so both must have the same
  // length.
  _matchQueue.assign(_detectSequence.size(), Anchor::None);
  ResetMatch();
  if (_showOnStart) DisplayVCSInfo(true);
}

void ZunaVCSInfoDisplayer::EachFrame() {
  for (const Engine::Finger& finger : Engine::ThePointers().Fingers())
    if (finger.down) return TouchPosition(finger.start);
}

// With bounds of 0.15, x counts as Left up to 0.15, as Right from 0.85 and as Center from 0.425 to
// 0.575. A tap that fits in one direction alone, such as x 0.05 and y 0.3, gives 1, which is not
// Anchor::None and equals no named place.
Anchor ZunaVCSInfoDisplayer::AnchorAt(Engine::Vector2 position) const {
  const Engine::Vector2 screen = Engine::Overlay::Screen().Size(), bounds = _detectBounds;
  const float x = position.x / screen.x, y = position.y / screen.y;
  const AlignX across = x <= bounds.x                        ? AlignX::Left
                        : x >= 1 - bounds.x                  ? AlignX::Right
                        : std::abs(x - 0.5f) <= bounds.x / 2 ? AlignX::Center
                                                             : AlignX::None;
  const AlignY up = y >= 1 - bounds.y                   ? AlignY::Upper
                    : y <= bounds.y                     ? AlignY::Lower
                    : std::abs(y - 0.5f) < bounds.y / 2 ? AlignY::Middle
                                                        : AlignY::None;
  return GetAnchor(across, up);
}

void ZunaVCSInfoDisplayer::TouchPosition(Engine::Vector2 position) {
  const std::size_t total = _detectSequence.size();
  if (total == 0) return;
  const float now = Engine::TheWorld().Time();
  // The timeout runs from the last tap that fitted, not from the first one of the series.
  if (_matchedCount > 0 && now - _lastMatchTime > _detectTimeout) ResetMatch();
  const Anchor anchor = AnchorAt(position);
  if (anchor == Anchor::None) return ResetMatch();

  const std::size_t last = (_matchQueueStartIndex + _matchedCount) % total;
  _matchQueue[last] = anchor;
  if (anchor != _detectSequence[_matchedCount]) return MatchLatestTaps(last);
  _lastMatchTime = now;
  if (++_matchedCount < total) return;
  ResetMatch();
  DisplayVCSInfo(!_shouldDisplay);
}

// The last tap was a wrong one, but it may go on with a later beginning: the longest one counts.
void ZunaVCSInfoDisplayer::MatchLatestTaps(std::size_t last) {
  const std::size_t total = _detectSequence.size();
  // With the default sequence, taps at UpperCenter, LowerCenter, UpperCenter fail at the third.
  // Count 2 would begin with LowerCenter and does not fit; count 1 begins at slot 2 and does, so
  // the next tap is compared with LowerCenter.
  for (std::size_t count = _matchedCount; count > 0; --count) {
    // Adding the total first keeps the unsigned sum from falling below zero: last 0 and count 2
    // give (0 + 4 + 1 - 2) % 4, slot 3.
    const std::size_t start = (last + total + 1 - count) % total;
    std::size_t same = 0;
    while (same < count && _matchQueue[(start + same) % total] == _detectSequence[same]) ++same;
    if (same < count) continue;
    _matchQueueStartIndex = start;
    _matchedCount = count;
    _lastMatchTime = Engine::TheWorld().Time();
    return;
  }
  ResetMatch();
}

void ZunaVCSInfoDisplayer::DisplayVCSInfo(bool display) {
  if (display == _shouldDisplay) return;
  _shouldDisplay = display;
  // Once a load has begun the status is no longer None, so later toggles start no other one.
  if (display && _loadStatus == LoadStatus::None) StartRoutine(LoadVCSInfoAsync());
}

Engine::Routine ZunaVCSInfoDisplayer::LoadVCSInfoAsync() {
  _loadStatus = LoadStatus::Loading;
  const auto request = Engine::WebRequest::ReadFile(LocalPathProtocolHeader() + InfoFilePath());
  co_await Engine::Ref<Engine::Operation>(request);
  if (!request->Error().empty()) {
    Engine::LogWarning(Engine::Format("{0}->LoadVCSInfoAsync: load vcs info FAILED! [{1}]", Name, request->Error()));
    co_return;
  }
  _loadStatus = LoadStatus::LoadFailed;  // also when it is no JSON
  Engine::FromJson(request->Body(), _vcsInfo);
  if (!_vcsInfo.CommitId.empty()) _loadStatus = LoadStatus::Loaded;
}

void ZunaVCSInfoDisplayer::InitDisplayContent() {
  _displayContentInited = true;
  std::string time;
  // A time that cannot be parsed leaves the text empty there, and the commit is still shown.
  if (const auto built = Engine::DateTime::TryParse(_vcsInfo.LoadTime, TimePattern))
    time = built->WithKind(Engine::TimeKind::Utc).ToLocal().Text(TimePattern);
  else
    Engine::LogError(Engine::Format("{0}->InitDisplayContent: load time parse failed [{1}]", Name,
                                    "\"" + _vcsInfo.LoadTime + "\" is no time"));
  _displayContent = Engine::Format("{0} [{1}]", time, _vcsInfo.CommitId);

  const Engine::Vector2 screen = Engine::Overlay::Screen().Size();
  // Two hundredths of the height, rounded up, but at least 16: a height of 1080 gives 22, one of
  // 720 gives 16.
  _displayFontSize = std::max(std::ceil(screen.y * 0.02f), 16.f);
  const Engine::TextBlock block = Engine::LayOut(_displayContent, {.size = _displayFontSize, .rich = false});
  const Engine::Vector2 size = {block.width + 4, block.TextHeight()}, free = screen - size;
  const AlignX across = GetAlignX(_displayAnchor);
  const AlignY up = GetAlignY(_displayAnchor);
  // Here y runs downwards, so Lower takes all the free height, while AnchorAt counts y upwards.
  _displayRect = {across == AlignX::Right    ? free.x
                  : across == AlignX::Center ? free.x / 2
                                             : 0,
                  up == AlignY::Lower    ? free.y
                  : up == AlignY::Middle ? free.y / 2
                                         : 0,
                  size.x, size.y};
}

void ZunaVCSInfoDisplayer::LateEachFrame() {
  if (!IsShown()) return;
  if (!_displayContentInited) InitDisplayContent();
  Engine::Overlay::Box(_displayRect);
  Engine::Overlay::Words(_displayRect, _displayContent, _displayColor, _displayFontSize, Engine::Align::Center,
                         Engine::VerticalAlign::Middle);
}

void ZunaVCSInfoDisplayer::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("_showOnStart", _showOnStart)("_displayColor", _displayColor)("_displayAnchor", _displayAnchor);
  fields("_detectSequence", _detectSequence)("_detectBounds", _detectBounds)("_detectTimeout", _detectTimeout);
}

}  // namespace Brisel
