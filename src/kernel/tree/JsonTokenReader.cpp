/*
 * Cuts a JSON text into tokens, one for each call of Read, and keeps the open brackets on a stack
 * instead of calling itself for nested values. Next looks at the innermost level to see whether a
 * value, a name or a closing bracket is due, and passes values on to ReadValue. Names and scalars
 * land in value_, which other tokens leave as it was, so a caller must look at the token before it
 * uses the value. Syntax errors end in Fail, which takes the line and the quoted text from at_.
 */
#include "kernel/tree/JsonTokenReader.h"

#include <algorithm>

#include "engine/values/Letters.h"
#include "kernel/tree/DataErrors.h"
#include "kernel/tree/ScalarText.h"

namespace Quillo {
namespace {

constexpr std::size_t DeepestLevel = 100;  // the text may come from outside, and each level costs stack

}  // namespace

void JsonTokenReader::Read() {
  SkipBlanks();
  token_ = Next();
}

JsonToken JsonTokenReader::Next() {
  // Outside all brackets any text that remains is read as a further value, and None comes only at
  // the end of the text.
  if (open_.empty()) return at_ < text_.size() ? ReadValue() : JsonToken::None;
  Level& level = open_.back();
  // This goes before the check for a closing bracket, so {"a":} fails for want of a value instead
  // of ending the object.
  if (level.hasName) {
    level.hasName = false;
    return ReadValue();
  }
  if (Peek() == level.close) {
    ++at_;
    open_.pop_back();
    // The pop has destroyed what level refers to, so the bracket just passed tells which kind was
    // closed.
    return text_[at_ - 1] == '}' ? JsonToken::ObjectEnd : JsonToken::ArrayEnd;
  }
  // The closing bracket was ruled out before the comma, so in [1,] the bracket behind the comma is
  // read as a value and fails.
  if (level.hasItems) Take(',');
  SkipBlanks();
  level.hasItems = true;
  if (level.close == ']') return ReadValue();

  value_ = ReadString();
  SkipBlanks();
  Take(':');
  level.hasName = true;
  return JsonToken::PropertyName;
}

JsonToken JsonTokenReader::ReadValue() {
  SkipBlanks();
  const char first = Peek();
  if (first == '{') return Open(JsonToken::ObjectStart, '}');
  if (first == '[') return Open(JsonToken::ArrayStart, ']');
  if (first == '"' || first == '\'') {
    value_ = ReadString();
    return JsonToken::String;
  }
  if (first == '-' || (first >= '0' && first <= '9')) return ReadNumber();
  if (TakeWord("null")) return JsonToken::Null;
  value_ = first == 't';
  if (TakeWord("true") || TakeWord("false")) return JsonToken::Boolean;
  Fail("expected a value");
}

JsonToken JsonTokenReader::ReadNumber() {
  // Takes the whole run of number characters; whether they form a number, as 1-2 does not, is left
  // to the conversion below.
  const std::size_t end = std::min(text_.find_first_not_of("+-.0123456789eE", at_), text_.size());
  const std::string_view number = text_.substr(at_, end - at_);
  at_ = end;
  try {
    if (number.find_first_of(".eE") != std::string_view::npos) {
      value_ = ReadReal(number);
      return JsonToken::Real;
    }
    // Up to 18 digits fit a signed 64-bit number in any case. Longer ones go through a Decimal to
    // find their size: 9223372036854775808 is held unsigned, and 18446744073709551616 stays a
    // Decimal and is reported as Real.
    if (number.size() < 19)
      value_ = ReadWhole<std::int64_t>(number);
    else if (const Decimal large = ReadDecimal(number); large.high > 0 || (large.negative && large.low > 1ull << 63))
      value_ = large;
    else if (large.low > INT64_MAX && !large.negative)
      value_ = large.low;
    else
      value_ = ReadWhole<std::int64_t>(number);
  } catch (const DataError& error) {
    Fail(error.what());
  }
  return std::holds_alternative<Decimal>(value_) ? JsonToken::Real : JsonToken::Natural;
}

JsonToken JsonTokenReader::Open(JsonToken token, char close) {
  ++at_;
  open_.push_back({close});
  if (open_.size() > DeepestLevel) Fail("too many levels");
  return token;
}

std::string JsonTokenReader::ReadString() {
  const char quote = Take();
  if (quote != '"' && quote != '\'') Fail("expected a text in quotation marks");
  std::string value;
  while (true) {
    // Only the quote that opened the string ends it; the other kind is plain text.
    const std::size_t special = std::min(text_.find_first_of(quote == '"' ? "\"\\" : "'\\", at_), text_.size());
    value += text_.substr(at_, special - at_);
    at_ = special;
    if (Take() == quote) return value;
    ReadEscape(value);
  }
}

void JsonTokenReader::ReadEscape(std::string& to) {
  // The two lists run side by side: n stands at index 6 in the first, and the line feed at index 6
  // in the second.
  constexpr std::string_view Names = "\"'\\/bfnrt", Meanings = "\"'\\/\b\f\n\r\t";
  const char name = Take();
  if (const std::size_t index = Names.find(name); index != std::string_view::npos) {
    to += Meanings[index];
    return;
  }
  if (name != 'u') Fail("unknown escape");
  char32_t point = ReadCodeUnit();
  if (point >= 0xD800 && point < 0xDC00 && TakeWord("\\u")) {
    const char32_t low = ReadCodeUnit();
    // Joins two halves: D83D and DE00 give 10000 + F400 + 200 = 1F600, all hexadecimal. If the
    // second is no low half, both are used up and one replacement character stands for them.
    point = low >= 0xDC00 && low < 0xE000 ? 0x10000 + ((point - 0xD800) << 10) + (low - 0xDC00) : 0xFFFD;
  }
  if (point >= 0xD800 && point < 0xE000) point = 0xFFFD;  // half a pair is no character
  to += Engine::FromLetters(std::u32string(1, point));
}

char32_t JsonTokenReader::ReadCodeUnit() {
  char32_t unit = 0;
  for (int i = 0; i < 4; ++i) {
    const std::size_t digit = std::string_view("0123456789abcdefABCDEF").find(Take());
    if (digit == std::string_view::npos) Fail("expected four hexadecimal digits");
    // Capitals start at index 16, so taking off 6 makes A a 10, the same as a.
    unit = unit * 16 + static_cast<char32_t>(digit < 16 ? digit : digit - 6);
  }
  return unit;
}

char JsonTokenReader::Take() {
  if (at_ >= text_.size()) Fail("the text ends too early");
  return text_[at_++];
}

void JsonTokenReader::Take(char wanted) {
  if (Take() == wanted) return;
  // Steps back so that the message quotes the character that did not fit.
  --at_;
  Fail(std::string("expected '") + wanted + "'");
}

bool JsonTokenReader::TakeWord(std::string_view word) {
  const bool found = text_.substr(at_).starts_with(word);
  if (found) at_ += word.size();
  return found;
}

void JsonTokenReader::SkipBlanks() {
  while (true) {
    // at_ must not pass the end of the text, because substr throws beyond it; hence npos is cut to
    // the length here and below.
    at_ = std::min(text_.find_first_not_of(" \t\r\n", at_), text_.size());
    if (TakeWord("//"))
      at_ = std::min(text_.find('\n', at_), text_.size());
    else if (TakeWord("/*"))
      SkipUntil("*/");
    else
      return;
  }
}

void JsonTokenReader::SkipUntil(std::string_view end) {
  at_ = text_.find(end, at_);
  if (at_ == std::string_view::npos) {
    at_ = text_.size();
    Fail("a comment has no end");
  }
  at_ += end.size();
}

void JsonTokenReader::Fail(const std::string& reason) const {
  const auto line = 1 + std::ranges::count(text_.substr(0, at_), '\n');
  const std::string found = at_ < text_.size() ? ", found \"" + std::string(text_.substr(at_, 12)) + "\"" : "";
  throw FormatError("JSON, line " + std::to_string(line) + ": " + reason + found);
}

}  // namespace Quillo
