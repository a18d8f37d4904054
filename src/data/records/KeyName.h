#pragma once

#include <string>

#include "engine/values/Names.h"

namespace Quillo {

// A key given as text, or as an enumerator whose name it is: Currencies::soft and "soft" are the same.
class KeyName {
 public:
  KeyName(const std::string& text) : text_(text) {}
  KeyName(const char* text) : text_(text) {}
  template <Engine::Enumeration T>
  KeyName(T value) : text_(Engine::NameOf(value)) {}

  operator const std::string&() const { return text_; }

 private:
  std::string text_;
};

}  // namespace Quillo
