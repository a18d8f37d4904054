#pragma once

#include "kernel/tree/DataElement.h"

namespace Quillo {

// The single element that stands for a missing value.
class NullElement : public DataElement {
 public:
  static const DataRef& Instance();

  std::string ToString() const override { return {}; }
  DataType GetDataType() const override { return DataType::Null; }

 protected:
  void Write(std::string& to, Form form) const override;
};

}  // namespace Quillo
