#include "engine/canvas/GridLayout.h"

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

std::vector<GridLayout*> all;

int Fitting(float room, float cell, float spacing) {
  return cell + spacing > 0 ? std::max(1, static_cast<int>((room + spacing + 0.001f) / (cell + spacing))) : 1 << 20;
}
int Lines(int cells, int each) { return (cells + each - 1) / each; }

void Put(RectTransform& cell, Vector2 upperLeft, Vector2 size) {
  constexpr Vector2 Corner = {0, 1};
  if (cell.AnchorMin() != Corner || cell.AnchorMax() != Corner) cell.SetAnchors(Corner, Corner);
  cell.SetSizeDelta(size);
  const Vector2 pivot = cell.Pivot();
  cell.SetAnchoredPosition({upperLeft.x + size.x * pivot.x, upperLeft.y - size.y * (1 - pivot.y)});
}

}  // namespace

void ApplyLayouts() {
  for (GridLayout* layout : std::vector(all))
    if (layout->IsActiveAndEnabled()) layout->Apply();
}

void Padding::Fields(Archive& fields) { fields("left", left)("right", right)("top", top)("bottom", bottom); }

std::vector<RectTransform*> GridLayout::Cells() const {
  std::vector<RectTransform*> cells;
  for (Transform* child : GetTransform().Children())
    if (child->Object().IsActiveSelf() && !child->Object().IsDestroyed())
      if (auto* cell = dynamic_cast<RectTransform*>(child)) cells.push_back(cell);
  return cells;
}

void GridLayout::Apply() {
  const std::vector<RectTransform*> cells = Cells();
  const int count = static_cast<int>(cells.size());
  auto& ground = dynamic_cast<RectTransform&>(GetTransform());
  const Vector2 edges = {static_cast<float>(padding.left + padding.right),
                         static_cast<float>(padding.top + padding.bottom)};
  const Vector2 room = ground.Size() - edges;

  const bool across = axis == Axis::Horizontal;
  const int fixed = std::max(1, constraintCount);
  int columns = Fitting(room.x, cellSize.x, spacing.x), rows = Fitting(room.y, cellSize.y, spacing.y);
  if (constraint == Constraint::Columns) columns = fixed, rows = Lines(count, fixed);
  if (constraint == Constraint::Rows) rows = fixed, columns = Lines(count, fixed);
  const int line = std::max(1, across ? columns : rows);  // cells in a row or column that is full
  columns = across ? std::clamp(columns, 1, std::max(1, count)) : std::max(1, Lines(count, line));
  rows = across ? std::max(1, Lines(count, line)) : std::clamp(rows, 1, std::max(1, count));

  const Vector2 shape = {static_cast<float>(columns), static_cast<float>(rows)};
  const Vector2 taken = shape * cellSize + (shape - Vector2{1, 1}) * spacing;
  if (fitsSize) ground.SetSize(taken + edges);
  const Vector2 free = ground.Size() - edges - taken;
  const Vector2 corner = {static_cast<float>(padding.left) + free.x * align.x,
                          -static_cast<float>(padding.top) - free.y * (1 - align.y)};
  for (int i = 0; i < count; ++i) {
    int column = across ? i % line : i / line, row = across ? i / line : i % line;
    if (start == Corner::UpperRight || start == Corner::LowerRight) column = columns - 1 - column;
    if (start == Corner::LowerLeft || start == Corner::LowerRight) row = rows - 1 - row;
    const Vector2 step = cellSize + spacing;
    Put(*cells[static_cast<std::size_t>(i)],
        {corner.x + step.x * static_cast<float>(column), corner.y - step.y * static_cast<float>(row)}, cellSize);
  }
}

void GridLayout::WhenCreated() { all.push_back(this); }
void GridLayout::WhenDestroyed() { std::erase(all, this); }

void GridLayout::Fields(Archive& fields) {
  fields("padding", padding)("cell", cellSize)("spacing", spacing)("constraint", constraint)("count", constraintCount);
  fields("start", start)("axis", axis)("align", align)("fitsSize", fitsSize);
}

}  // namespace Engine
