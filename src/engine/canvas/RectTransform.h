#pragma once

// The place and size of an interface element: anchored to its parent's rectangle, in canvas units. It is worked out
// when somebody reads it, so it is right at any time.

#include "engine/world/Transform.h"

namespace Engine {

class RectTransform : public Transform {
 public:
  Vector2 AnchorMin() const { return anchorMin_; }
  Vector2 AnchorMax() const { return anchorMax_; }
  void SetAnchors(Vector2 min, Vector2 max);  // keeps anchored position and size delta
  Vector2 Pivot() const { return pivot_; }
  void SetPivot(Vector2 pivot);

  // From the anchors (between them, by the pivot) to the pivot.
  Vector2 AnchoredPosition() const { return anchored_; }
  void SetAnchoredPosition(Vector2 position);

  // What the rectangle is larger than the space between its anchors: its size, when they are one point.
  Vector2 SizeDelta() const { return sizeDelta_; }
  void SetSizeDelta(Vector2 size);

  // From the lower left and the upper right anchor to the corners.
  Vector2 OffsetMin() const;
  Vector2 OffsetMax() const;
  void SetOffsetMin(Vector2 offset);
  void SetOffsetMax(Vector2 offset);

  Vector2 Size() const;
  void SetSize(Vector2 size);                      // whatever the anchors are
  Rect GetRect() const;                            // against the pivot
  void WorldCorners(Vector3 (&corners)[4]) const;  // lower left, upper left, upper right, lower right

  // Canvases set the size of their own rectangle; nothing else needs this.
  void SetFixedSize(Vector2 size);

  void Fields(Archive& fields) override;

 protected:
  void Place() const override;
  void MovedByHand() override;

 private:
  Vector2 ParentSize() const;
  Vector2 AnchorPoint() const;  // against the parent's pivot

  Vector2 anchorMin_ = {0.5f, 0.5f};
  Vector2 anchorMax_ = {0.5f, 0.5f};
  Vector2 pivot_ = {0.5f, 0.5f};
  Vector2 anchored_;
  Vector2 sizeDelta_ = {100, 100};
  bool fixed_ = false;
};

}  // namespace Engine
