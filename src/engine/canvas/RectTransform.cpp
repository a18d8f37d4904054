#include "engine/canvas/RectTransform.h"

namespace Engine {
namespace {

Vector2 Between(Vector2 from, Vector2 to, Vector2 part) { return from + (to - from) * part; }

}  // namespace

Vector2 RectTransform::ParentSize() const {
  const auto* parent = dynamic_cast<const RectTransform*>(Parent());
  return parent ? parent->Size() : Vector2();
}

Vector2 RectTransform::AnchorPoint() const {
  const auto* parent = dynamic_cast<const RectTransform*>(Parent());
  if (!parent) return {};
  return (Between(anchorMin_, anchorMax_, pivot_) - parent->Pivot()) * parent->Size();
}

void RectTransform::Place() const {
  const Vector2 place = fixed_ ? anchored_ : AnchorPoint() + anchored_;
  position_ = {place.x, place.y, position_.z};
}

void RectTransform::MovedByHand() { anchored_ = fixed_ ? Vector2(position_) : Vector2(position_) - AnchorPoint(); }

void RectTransform::SetAnchors(Vector2 min, Vector2 max) {
  anchorMin_ = min;
  anchorMax_ = max;
  Changed();
}

void RectTransform::SetPivot(Vector2 pivot) {
  pivot_ = pivot;
  Changed();
}

void RectTransform::SetAnchoredPosition(Vector2 position) {
  if (anchored_ == position) return;
  anchored_ = position;
  Changed();
}

void RectTransform::SetSizeDelta(Vector2 size) {
  if (sizeDelta_ == size) return;
  sizeDelta_ = size;
  Changed();
}

Vector2 RectTransform::OffsetMin() const { return anchored_ - sizeDelta_ * pivot_; }
Vector2 RectTransform::OffsetMax() const { return anchored_ + sizeDelta_ * (Vector2{1, 1} - pivot_); }

void RectTransform::SetOffsetMin(Vector2 offset) {
  const Vector2 max = OffsetMax();
  sizeDelta_ = max - offset;
  anchored_ = Between(offset, max, pivot_);
  Changed();
}

void RectTransform::SetOffsetMax(Vector2 offset) {
  const Vector2 min = OffsetMin();
  sizeDelta_ = offset - min;
  anchored_ = Between(min, offset, pivot_);
  Changed();
}

Vector2 RectTransform::Size() const {
  return fixed_ ? sizeDelta_ : sizeDelta_ + (anchorMax_ - anchorMin_) * ParentSize();
}

void RectTransform::SetSize(Vector2 size) {
  SetSizeDelta(fixed_ ? size : size - (anchorMax_ - anchorMin_) * ParentSize());
}

void RectTransform::SetFixedSize(Vector2 size) {
  if (fixed_ && sizeDelta_ == size) return;
  fixed_ = true;
  sizeDelta_ = size;
  Changed();
}

Rect RectTransform::GetRect() const {
  const Vector2 size = Size();
  return {-pivot_.x * size.x, -pivot_.y * size.y, size.x, size.y};
}

void RectTransform::WorldCorners(Vector3 (&corners)[4]) const {
  const Rect rect = GetRect();
  const Matrix4& matrix = Matrix();
  corners[0] = matrix.Point({rect.x, rect.y});
  corners[1] = matrix.Point({rect.x, rect.Max().y});
  corners[2] = matrix.Point(rect.Max());
  corners[3] = matrix.Point({rect.Max().x, rect.y});
}

void RectTransform::Fields(Archive& fields) {
  Transform::Fields(fields);
  fields("anchorMin", anchorMin_)("anchorMax", anchorMax_)("pivot", pivot_)("anchored", anchored_);
  fields("sizeDelta", sizeDelta_)("fixed", fixed_);
  if (fields.Reading()) Changed();
}

}  // namespace Engine
