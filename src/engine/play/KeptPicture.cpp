#include "engine/play/KeptPicture.h"

#include <algorithm>
#include <cstdlib>

#include "engine/device/Files.h"
#include "engine/device/Window.h"
#include "engine/motion/Animator.h"
#include "engine/play/Hands.h"
#include "engine/play/Script.h"
#include "engine/render/PictureFile.h"
#include "engine/render/Room.h"
#include "engine/world/World.h"

namespace Engine {
namespace {

constexpr int Columns = 64, Rows = 36;
constexpr int Noticeable = 30;  // of a colour, over its three parts
constexpr int MostOdd = 80;     // cells: more than a girl who stands differently, less than her glasses from near by

using Pixels = std::vector<Color32>;  // rows from the bottom

// Whoever moves holds still for it, at the end of what she does: the moment of the picture does not matter.
Pixels ScreenAtRest() {
  const std::vector<Ref<Animator>> animators = FindComponents<Animator>();
  for (const Ref<Animator>& each : animators) each->ApplyEnd();
  Pixels screen = DrawnScreen();
  for (const Ref<Animator>& each : animators) each->Apply();
  return screen;
}

// What `expect picture` looks at, in pixels.
struct Part {
  float left, bottom, width, height;

  Vector2 Place(float column, float row) const {
    return {left + width * column / Columns, bottom + height * row / Rows};
  }
};

Part PartOf(const ScriptCall& call) {
  const Vector2 middle = PlaceOnScreen({call.NumberOr(1, 683), call.NumberOr(2, 384)});
  const float width = call.NumberOr(3, 1366) * Window::Size().y / 768, height = width * Rows / Columns;
  return {middle.x - width / 2, middle.y - height / 2, width, height};
}

Color32 Mean(const Pixels& screen, Vector2 from, Vector2 to) {
  const auto within = [](float value, int size) { return std::clamp(static_cast<int>(value), 0, size); };
  int r = 0, g = 0, b = 0, count = 0;
  for (int y = within(from.y, Window::Height()); y < within(to.y, Window::Height()); ++y)
    for (int x = within(from.x, Window::Width()); x < within(to.x, Window::Width()); ++x, ++count) {
      const Color32& pixel = screen[static_cast<std::size_t>(y * Window::Width() + x)];
      r += pixel.r, g += pixel.g, b += pixel.b;
    }
  const auto mean = [count](int sum) { return static_cast<std::uint8_t>(sum / std::max(1, count)); };
  return {mean(r), mean(g), mean(b), 255};
}

Pixels Shrink(const Pixels& screen, const Part& part) {
  Pixels cells;
  for (int row = 0; row < Rows; ++row)
    for (int column = 0; column < Columns; ++column) {
      const auto x = static_cast<float>(column), y = static_cast<float>(row);
      cells.push_back(Mean(screen, part.Place(x, y), part.Place(x + 1, y + 1)));
    }
  return cells;
}

// How far a cell's colour is from the nearest one around its place in the other picture: a little movement is no
// difference.
int Strangeness(const Pixels& cells, const Pixels& other, int column, int row) {
  const Color32 here = cells[static_cast<std::size_t>(row * Columns + column)];
  int nearest = 3 * 255;
  for (int y = std::max(row - 1, 0); y <= std::min(row + 1, Rows - 1); ++y)
    for (int x = std::max(column - 1, 0); x <= std::min(column + 1, Columns - 1); ++x) {
      const Color32 there = other[static_cast<std::size_t>(y * Columns + x)];
      nearest = std::min(nearest, std::abs(here.r - there.r) + std::abs(here.g - there.g) + std::abs(here.b - there.b));
    }
  return nearest;
}

// The cells of one picture that the other one does not have.
std::vector<Vector2> OddCells(const Pixels& cells, const Pixels& other) {
  std::vector<Vector2> odd;
  for (int row = 0; row < Rows; ++row)
    for (int column = 0; column < Columns; ++column)
      if (Strangeness(cells, other, column, row) > Noticeable)
        odd.push_back({static_cast<float>(column) + 0.5f, static_cast<float>(row) + 0.5f});
  return odd;
}

Vector2 Middle(const std::vector<Vector2>& cells) {
  Vector2 sum;
  for (const Vector2 cell : cells) sum = sum + cell;
  return sum / static_cast<float>(cells.size());
}

ScriptTurn ExpectPicture(const ScriptCall& call) {
  const std::string name = call.Word(0) + ".png", file = "tests/play/pictures/" + name, now = "build/" + name;
  const Part part = PartOf(call);
  const Pixels screen = ScreenAtRest(), seen = Shrink(screen, part);
  if (std::getenv("VELVET_NEW_PICTURES")) {
    WriteFile(file, PackPng(Columns, Rows, seen));
    return ScriptTurn::Done;
  }
  const auto kept = ReadFile(file);
  if (!kept) throw ScriptFailure("there is no " + file);
  const Pixels wanted = PictureFile::Open(*kept)->Unpack();
  const std::vector<Vector2> added = OddCells(seen, wanted), missing = OddCells(wanted, seen);
  const std::vector<Vector2>& odd = added.size() > missing.size() ? added : missing;
  if (odd.size() <= MostOdd) return ScriptTurn::Done;
  WriteFile(now, PackPng(Window::Width(), Window::Height(), screen));
  const Vector2 cell = Middle(odd), place = part.Place(cell.x, cell.y);
  throw ScriptFailure(std::to_string(odd.size() * 100 / seen.size()) + " % of it look different, around " +
                      std::to_string(static_cast<int>(place.x)) + " " + std::to_string(static_cast<int>(place.y)) +
                      ": compare " + now + " with " + file);
}

}  // namespace

void RegisterKeptPictures() { AddScriptLine("expect picture", ExpectPicture); }

}  // namespace Engine
