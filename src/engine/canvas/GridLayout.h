#pragma once

// Lays the children of its object out in rows and columns of equal cells. One row or one column is a case of it. While
// it is disabled it leaves them alone.

#include "engine/canvas/RectTransform.h"

namespace Engine {

struct Padding {
  int left = 0, right = 0, top = 0, bottom = 0;
  bool operator==(const Padding&) const = default;
  void Fields(Archive& fields);
};

enum class Constraint { Flexible, Columns, Rows };  // as many as fit, or a fixed count
constexpr EnumName ConstraintNames[] = {{"flexible", 0}, {"columns", 1}, {"rows", 2}};
inline std::span<const EnumName> NamesOf(Constraint) { return ConstraintNames; }

enum class Corner { UpperLeft, UpperRight, LowerLeft, LowerRight };
constexpr EnumName CornerNames[] = {{"upper left", 0}, {"upper right", 1}, {"lower left", 2}, {"lower right", 3}};
inline std::span<const EnumName> NamesOf(Corner) { return CornerNames; }

enum class Axis { Horizontal, Vertical };
constexpr EnumName AxisNames[] = {{"horizontal", 0}, {"vertical", 1}};
inline std::span<const EnumName> NamesOf(Axis) { return AxisNames; }

class GridLayout : public Component {
 public:
  Padding padding;
  Vector2 cellSize = {100, 100};
  Vector2 spacing;
  Constraint constraint = Constraint::Flexible;
  int constraintCount = 2;
  Corner start = Corner::UpperLeft;  // where the first child lies
  Axis axis = Axis::Horizontal;      // along which the cells are filled first
  Vector2 align = {0, 1};            // of the whole block in the rectangle: 0, 1 is its upper left
  bool fitsSize = false;             // the rectangle takes the size of its cells

  // Happens by itself once a frame, before drawing; call it to have it now.
  void Apply();

  void WhenCreated() override;
  void WhenDestroyed() override;
  void Fields(Archive& fields) override;

 private:
  std::vector<RectTransform*> Cells() const;
};

// All that are due: a capture asks for it before it draws.
void ApplyLayouts();

}  // namespace Engine
