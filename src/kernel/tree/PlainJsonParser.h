#pragma once

#include "kernel/tree/DataElement.h"

namespace Quillo {

class JsonTokenReader;

class IJsonParser {
 public:
  virtual ~IJsonParser() = default;
  virtual DataRef Parse(std::string_view json) = 0;
};

// Builds a data tree from JSON text. A null is dropped from an array and leaves an empty entry in an object.
class PlainJsonParser : public IJsonParser {
 public:
  DataRef Parse(std::string_view json) override;

 private:
  static DataRef ReadValue(JsonTokenReader& reader);
  static DataRef ReadObject(JsonTokenReader& reader);
  static DataRef ReadArray(JsonTokenReader& reader);
};

}  // namespace Quillo
