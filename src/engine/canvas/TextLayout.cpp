#include "engine/canvas/TextLayout.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Fonts.h"
#include "engine/canvas/Shape.h"
#include "engine/values/Letters.h"

namespace Engine {
namespace {

struct NamedColor {
  std::string_view name;
  std::uint32_t rgb;
};
constexpr NamedColor Colors[] = {
    {"aqua", 0x00ffff},     {"black", 0x000000},   {"blue", 0x0000ff},   {"brown", 0xa52a2a},  {"cyan", 0x00ffff},
    {"darkblue", 0x0000a0}, {"fuchsia", 0xff00ff}, {"green", 0x008000},  {"grey", 0x808080},   {"lightblue", 0xadd8e6},
    {"lime", 0x00ff00},     {"magenta", 0xff00ff}, {"maroon", 0x800000}, {"navy", 0x000080},   {"olive", 0x808000},
    {"orange", 0xffa500},   {"purple", 0x800080},  {"red", 0xff0000},    {"silver", 0xc0c0c0}, {"teal", 0x008080},
    {"white", 0xffffff},    {"yellow", 0xffff00}};

Color32 FromNumber(std::uint32_t rgb, std::uint8_t alpha) {
  return {static_cast<std::uint8_t>(rgb >> 16), static_cast<std::uint8_t>(rgb >> 8), static_cast<std::uint8_t>(rgb),
          alpha};
}

std::optional<Color32> ReadColor(std::string_view text) {
  if (text.size() > 1 && text.front() == '"' && text.back() == '"') text = text.substr(1, text.size() - 2);
  if (text.starts_with('#')) {
    std::uint32_t number = 0;
    for (const char digit : text.substr(1)) {
      if (!std::isxdigit(static_cast<unsigned char>(digit))) return std::nullopt;
      number = number << 4 | static_cast<std::uint32_t>(digit <= '9' ? digit - '0' : (digit | 32) - 'a' + 10);
    }
    if (text.size() == 7) return FromNumber(number, 255);
    if (text.size() == 9) return FromNumber(number >> 8, static_cast<std::uint8_t>(number));
    return std::nullopt;
  }
  const auto found = std::ranges::find(Colors, text, &NamedColor::name);
  return found == std::end(Colors) ? std::nullopt : std::optional(FromNumber(found->rgb, 255));
}

// Takes the tags out. All letters are bold, so <b> changes nothing; what is no tag stays in the text.
std::vector<TextLetter> ReadTags(const std::string& text, bool rich) {
  std::vector<TextLetter> letters;
  std::vector<Color32> colors;
  int bold = 0;
  const auto takeTag = [&](std::string_view tag) {
    if (tag == "b") return ++bold, true;
    if (tag == "/b" && bold > 0) return --bold, true;
    if (tag == "/color" && !colors.empty()) return colors.pop_back(), true;
    if (!tag.starts_with("color=")) return false;
    const auto color = ReadColor(tag.substr(6));
    if (color) colors.push_back(*color);
    return color.has_value();
  };
  for (std::size_t at = 0; at < text.size();) {
    if (rich && text[at] == '<') {
      const std::size_t end = text.find('>', at);
      if (end != std::string::npos && takeTag(std::string_view(text).substr(at + 1, end - at - 1))) {
        at = end + 1;
        continue;
      }
    }
    const char32_t letter = NextLetter(text, at);
    if (letter != '\r') letters.push_back({letter, colors.empty() ? std::nullopt : std::optional(colors.back()), 0});
  }
  return letters;
}

bool IsBlank(char32_t letter) { return letter == ' ' || letter == '\t' || letter == 0x3000; }

// Signs of which each is a word of its own, as far as lines are concerned. Korean has blanks.
bool IsSign(char32_t letter) {
  return (letter >= 0x2E80 && letter < 0xA000) || (letter >= 0xF900 && letter < 0xFB00) ||
         (letter >= 0xFF00 && letter < 0xFF65) || letter >= 0x20000;
}

bool MayBegin(char32_t letter) {
  static constexpr std::u32string_view Never =
      U"、。，．！？：；）」』】〉》”’…ー々っゃゅょぁぃぅぇぉッャュョァィゥェォ!?.,:;)%~～";
  return Never.find(letter) == Never.npos;
}
bool MayEnd(char32_t letter) {
  static constexpr std::u32string_view Never = U"（「『【〈《“‘(¿¡";
  return Never.find(letter) == Never.npos;
}

// Texts for children have blanks between Japanese words, and lines break only there and behind sentences.
bool IsJapanese(const std::vector<TextLetter>& letters) {
  const auto isKana = [](const TextLetter& letter) { return letter.code > 0x3040 && letter.code < 0x30FB; };
  const auto isBlank = [](const TextLetter& letter) { return IsBlank(letter.code); };
  return std::ranges::any_of(letters, isKana) && std::ranges::any_of(letters, isBlank);
}

bool EndsSentence(char32_t letter) { return letter == U'。' || letter == U'！' || letter == U'？'; }

bool MayBreak(char32_t before, char32_t after, bool withinWords) {
  if (IsBlank(before)) return !IsBlank(after);
  if (before == '-') return !IsBlank(after);
  return (withinWords || EndsSentence(before)) && (IsSign(before) || IsSign(after)) && MayEnd(before) &&
         MayBegin(after) && !IsBlank(after);
}

std::vector<float> Advances(const std::vector<TextLetter>& letters, float size) {
  std::vector<float> advances;
  for (const TextLetter& letter : letters)
    advances.push_back(letter.code == '\n' ? 0 : Fonts::Advance(letter.code) * size);
  return advances;
}

// Where a line that begins there ends. A word that is too long for any line is cut.
std::size_t EndOfLine(TextBlock& block, const std::vector<float>& advances, std::size_t begin, float width) {
  const std::vector<TextLetter>& letters = block.letters;
  const bool withinWords = !IsJapanese(letters);
  std::size_t lastBreak = begin;
  float pen = 0;
  for (std::size_t i = begin; i < letters.size(); ++i) {
    if (letters[i].code == '\n') return i;
    if (i > begin && MayBreak(letters[i - 1].code, letters[i].code, withinWords)) lastBreak = i;
    pen += advances[i];
    if (width <= 0 || pen <= width + 0.5f || i == begin || IsBlank(letters[i].code)) continue;
    if (lastBreak > begin) return lastBreak;
    block.cutsWords = true;
    return i;
  }
  return letters.size();
}

void AddLine(TextBlock& block, const std::vector<float>& advances, std::size_t begin, std::size_t end) {
  float pen = 0, width = 0;
  for (std::size_t i = begin; i < end; ++i) {
    block.letters[i].x = pen;
    pen += advances[i];
    if (!IsBlank(block.letters[i].code)) width = pen;
  }
  block.lines.push_back({begin, end, width});
  block.width = std::max(block.width, width);
}

}  // namespace

TextBlock LayOut(const std::string& text, const TextStyle& style) {
  TextBlock block;
  block.letters = ReadTags(text, style.rich);
  block.size = style.size;
  block.lineHeight = style.size * TextBlock::Height * style.spacing;
  const std::vector<float> advances = Advances(block.letters, style.size);
  const std::size_t count = block.letters.size();
  for (std::size_t begin = 0;;) {
    const std::size_t end = EndOfLine(block, advances, begin, style.width);
    AddLine(block, advances, begin, end);
    if (end == count) return block;
    begin = block.letters[end].code == '\n' ? end + 1 : end;
  }
}

void AddText(Shape& shape, const TextBlock& block, const TextPaint& paint) {
  // Letters are drawn as large as they are shown and stand on whole pixels, so they are sharp on any screen.
  const float scale = PixelsPerUnit();
  const int pixels = std::max(1, static_cast<int>(std::lround(block.size * scale)));
  const float factor = block.size / static_cast<float>(pixels);
  const auto snap = [=](float place) { return std::round(place * scale) / scale; };
  const auto share = [](auto side, float free) { return free * static_cast<float>(side) / 2; };

  const float middle = block.size * (TextBlock::Height / 2 - TextBlock::Baseline);  // above the baseline
  float top = paint.room.Max().y - share(paint.vertical, paint.room.height - block.TextHeight());
  for (const TextLine& line : block.lines) {
    const float left = paint.room.x + share(paint.align, paint.room.width - line.width);
    const float baseline = snap(top - block.lineHeight / 2 - middle);
    top -= block.lineHeight;
    for (std::size_t i = line.begin; i < line.end; ++i) {
      const TextLetter& letter = block.letters[i];
      const Glyph& glyph = Fonts::Find(letter.code, pixels, paint.rim * scale);
      if (glyph.texels.width <= 0) continue;
      const bool own = letter.color && paint.rim == 0;
      const Color color =
          own ? letter.color->ToColor().WithAlpha(letter.color->ToColor().a * paint.color.a) : paint.color;
      const Rect& place = glyph.place;
      shape.AddQuad({snap(left + letter.x) + place.x * factor, baseline + place.y * factor, place.width * factor,
                     place.height * factor},
                    glyph.texels, PackColor(color));
    }
  }
}

}  // namespace Engine
