#pragma once

// Pulls one token after the other out of a JSON text. Besides standard JSON it takes comments, strings in single quotes
// and raw line ends in strings, since people write some of these texts.

#include "kernel/tree/DataPrimitve.h"

namespace Quillo {

enum class JsonToken {
  None,
  Null,
  ObjectStart,
  PropertyName,
  ObjectEnd,
  ArrayStart,
  ArrayEnd,
  Real,
  Natural,
  String,
  Boolean
};

class JsonTokenReader {
 public:
  explicit JsonTokenReader(std::string_view json) : text_(json) {}

  void Read();  // the next token; throws a FormatError with its line
  JsonToken Token() const { return token_; }
  const HeldValue& Value() const { return value_; }

 private:
  struct Level {
    char close;
    bool hasItems = false;
    bool hasName = false;  // a name was read, so its value comes next
  };

  JsonToken Next();
  JsonToken ReadValue();
  JsonToken ReadNumber();
  JsonToken Open(JsonToken token, char close);
  std::string ReadString();
  void ReadEscape(std::string& to);
  char32_t ReadCodeUnit();

  char Peek() const { return at_ < text_.size() ? text_[at_] : '\0'; }
  char Take();
  void Take(char wanted);
  bool TakeWord(std::string_view word);
  void SkipBlanks();
  void SkipUntil(std::string_view end);
  [[noreturn]] void Fail(const std::string& reason) const;

  std::string_view text_;
  std::size_t at_ = 0;
  std::vector<Level> open_;
  JsonToken token_ = JsonToken::None;
  HeldValue value_;
};

}  // namespace Quillo
