/*
 * Pins a rectangle to one of nine points of its parent, at the start and whenever the watched
 * value reports a change.
 */
#include "framework/screen/ZunaUIAnchor.h"

#include "engine/canvas/RectTransform.h"

namespace Brisel {

void ZunaUIAnchor::WhenStarted() {
  Component::WhenStarted();
  UpdateAnchor(anchorPos);
  // The handler is set after this, as the assignment replaces the whole watcher.
  m_DetectableAnchorPos = ZunaDetectableValue<AnchorPos>(anchorPos);
  m_DetectableAnchorPos.onValueChanged = [this](AnchorPos place) { UpdateAnchor(place); };
}

void ZunaUIAnchor::EachFrame() { SetUIAnchorPos(anchorPos); }

void ZunaUIAnchor::UpdateAnchor(AnchorPos place) {
  const Engine::Ref<Engine::RectTransform> rectangle = Get<Engine::RectTransform>();
  if (!rectangle) return;
  // Places count from 1 in rows of three from the upper left. Place 6 gives 5: column 2, row 1, so
  // the point (1, 0.5). Others fall to the centre.
  const int number = static_cast<int>(place) - 1;
  const bool known = number >= 0 && number < 9;
  const Engine::Vector2 point =
      known ? Engine::Vector2{static_cast<float>(number % 3) / 2, 1 - static_cast<float>(number / 3) / 2}
            : Engine::Vector2{0.5f, 0.5f};
  rectangle->SetAnchors(point, point);
  rectangle->SetSizeDelta({});
  Object().SetName("Anchor_" + Engine::NameOf(place));
}

void ZunaUIAnchor::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("anchorPos", anchorPos);
}

}  // namespace Brisel
