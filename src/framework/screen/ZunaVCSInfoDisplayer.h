#pragma once

// For testers: taps at four places of the screen, one after the other, show which build this is, or hide it again.

#include <optional>
#include <vector>

#include "engine/values/Vector.h"
#include "engine/world/Component.h"
#include "framework/screen/ZunaVCSInfo.h"

namespace Brisel {

class ZunaVCSInfoDisplayer : public Engine::Component {
 public:
  // A place of the screen: one of these parts across and one up, joined as bits.
  enum class ZunaVCSAlignX : std::int32_t { None = 0, Left = 1, Center = 2, Right = 4 };
  enum class ZunaVCSAlignY : std::int32_t { None = 0, Upper = 16, Middle = 32, Lower = 64 };
  enum class ZunaVCSAnchor : std::int32_t {
    None = 0,
    UpperLeft = 17,
    UpperCenter = 18,
    UpperRight = 20,
    MiddleLeft = 33,
    MiddleCenter = 34,
    MiddleRight = 36,
    LowerLeft = 65,
    LowerCenter = 66,
    LowerRight = 68,
  };
  enum class LoadStatus : std::int32_t { None, Loading, Loaded, LoadFailed };

  static std::string InfoFilePath();
  static std::string LocalPathProtocolHeader();
  static ZunaVCSAlignX GetAlignX(ZunaVCSAnchor anchor);
  static ZunaVCSAlignY GetAlignY(ZunaVCSAnchor anchor);
  static ZunaVCSAnchor GetAnchor(ZunaVCSAlignX alignX, ZunaVCSAlignY alignY);

  void DisplayVCSInfo(bool display);
  bool IsShown() const { return _shouldDisplay && _loadStatus == LoadStatus::Loaded; }
  void TouchPosition(Engine::Vector2 position);  // pixels from the lower left

  void WhenStarted() override;
  void EachFrame() override;
  void LateEachFrame() override;
  void Fields(Engine::Archive& fields) override;

 private:
  ZunaVCSAnchor AnchorAt(Engine::Vector2 position) const;
  void ResetMatch() { _matchQueueStartIndex = _matchedCount = 0; }
  void MatchLatestTaps(std::size_t last);
  Engine::Routine LoadVCSInfoAsync();
  void InitDisplayContent();

  bool _showOnStart = false;
  LoadStatus _loadStatus = LoadStatus::None;
  ZunaVCSInfo _vcsInfo;
  bool _displayContentInited = false;
  std::string _displayContent;
  float _displayFontSize = 16;
  bool _shouldDisplay = false;
  Engine::Color _displayColor = {0, 1, 0, 1};
  ZunaVCSAnchor _displayAnchor = ZunaVCSAnchor::LowerRight;
  Engine::Rect _displayRect = {0, 0, 160, 20};  // pixels from the upper left

  std::vector<ZunaVCSAnchor> _detectSequence = {ZunaVCSAnchor::UpperCenter, ZunaVCSAnchor::LowerCenter,
                                                ZunaVCSAnchor::MiddleLeft, ZunaVCSAnchor::MiddleRight};
  Engine::Vector2 _detectBounds = {0.15f, 0.15f};  // how large the places are: parts of the screen
  float _detectTimeout = 2;
  std::vector<ZunaVCSAnchor> _matchQueue;  // a ring of the latest taps
  std::size_t _matchQueueStartIndex = 0;
  std::size_t _matchedCount = 0;
  float _lastMatchTime = 0;
};
inline std::span<const Engine::EnumName> NamesOf(ZunaVCSInfoDisplayer::ZunaVCSAnchor) {
  return Engine::ReadNames<ZunaVCSInfoDisplayer::ZunaVCSAnchor>();
}

}  // namespace Brisel
