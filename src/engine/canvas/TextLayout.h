#pragma once

// Breaks a text into lines and places its letters, for the text element and the overlay.

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/values/Color32.h"
#include "engine/values/Names.h"

namespace Engine {

struct Shape;

enum class Align { Left, Center, Right };
constexpr EnumName AlignNames[] = {{"left", 0}, {"center", 1}, {"right", 2}};
inline std::span<const EnumName> NamesOf(Align) { return AlignNames; }

enum class VerticalAlign { Top, Middle, Bottom };
constexpr EnumName VerticalAlignNames[] = {{"top", 0}, {"middle", 1}, {"bottom", 2}};
inline std::span<const EnumName> NamesOf(VerticalAlign) { return VerticalAlignNames; }

struct TextStyle {
  float size = 34;
  float width = 0;  // where lines break; 0 is nowhere
  float spacing = 1;
  bool rich = true;
};

struct TextLetter {
  char32_t code = 0;
  std::optional<Color32> color;  // when a tag gives it one
  float x = 0;                   // of the pen, from the line's start
};

struct TextLine {
  std::size_t begin = 0, end = 0;
  float width = 0;  // without the blanks at its end
};

struct TextBlock {
  // The line's height and its baseline above its lower edge, for a size of 1: capitals stand in the middle.
  static constexpr float Height = 1.25f;
  static constexpr float Baseline = 0.275f;

  std::vector<TextLetter> letters;
  std::vector<TextLine> lines;
  float size = 0;  // of the letters
  float width = 0;
  float lineHeight = 0;
  bool cutsWords = false;  // a single one was longer than a line

  float TextHeight() const { return lineHeight * static_cast<float>(lines.size()); }
};

TextBlock LayOut(const std::string& text, const TextStyle& style);

// How a laid out text is drawn into a rectangle.
struct TextPaint {
  Rect room;
  Align align = Align::Center;
  VerticalAlign vertical = VerticalAlign::Middle;
  Color color;    // where no tag gives another one
  float rim = 0;  // wider letters, all in this colour, to lie behind the others
};
void AddText(Shape& shape, const TextBlock& block, const TextPaint& paint);

}  // namespace Engine
