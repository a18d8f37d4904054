#pragma once

#include "engine/world/Component.h"
#include "framework/values/ZunaDetectableValue.h"

namespace Brisel {

enum class AnchorPos : std::int32_t {
  TopLeft = 1,
  Top,
  TopRight,
  MiddleLeft,
  Middle,
  MiddleRight,
  BottomLeft,
  Bottom,
  BottomRight
};
inline std::span<const Engine::EnumName> NamesOf(AnchorPos) { return Engine::ReadNames<AnchorPos>(); }

// Keeps a rectangle at one of nine points of its parent, and names it by that.
class ZunaUIAnchor : public Engine::Component {
 public:
  AnchorPos anchorPos = AnchorPos::Middle;

  // From the first frame on. What is set here counts until `anchorPos` is read again in the next one.
  AnchorPos UIAnchorPos() const { return m_DetectableAnchorPos.Value(); }
  void SetUIAnchorPos(AnchorPos place) { m_DetectableAnchorPos.SetValue(place); }

  void WhenStarted() override;
  void EachFrame() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void UpdateAnchor(AnchorPos place);

  ZunaDetectableValue<AnchorPos> m_DetectableAnchorPos{AnchorPos::Middle};
};

}  // namespace Brisel
