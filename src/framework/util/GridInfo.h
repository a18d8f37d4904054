/*
 * Holds the padding, cell size and spacing of a grid as one archived value; SetInfo copies all
 * three onto a GridLayout and touches nothing else of it.
 */
#pragma once

#include "engine/canvas/GridLayout.h"

namespace Brisel {

// How a scroll list lays out its items.
struct GridInfo {
  Engine::Padding padding;
  Engine::Vector2 cellSize;
  Engine::Vector2 spacing;

  void Fields(Engine::Archive& fields) { fields("padding", padding)("cellSize", cellSize)("spacing", spacing); }
};

class QbGridExtensions {
 public:
  static void SetInfo(Engine::GridLayout& grid, const GridInfo& gridInfo) {
    grid.padding = gridInfo.padding;
    grid.cellSize = gridInfo.cellSize;
    grid.spacing = gridInfo.spacing;
  }
};

}  // namespace Brisel
