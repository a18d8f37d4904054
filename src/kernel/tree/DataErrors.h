#pragma once

// How the data tree reports misuse. Every error reaches the caller: the tree neither catches nor logs.

#include <stdexcept>

namespace Quillo {

struct DataError : std::runtime_error {
  using std::runtime_error::runtime_error;
};
struct InvalidCastError : DataError {
  using DataError::DataError;
};
struct FormatError : DataError {
  using DataError::DataError;
};
struct OverflowError : DataError {
  using DataError::DataError;
};
struct MissingValueError : DataError {
  using DataError::DataError;
};
struct DuplicateKeyError : DataError {
  using DataError::DataError;
};
struct OutOfRangeError : DataError {
  using DataError::DataError;
};
struct InvalidOperationError : DataError {
  using DataError::DataError;
};
struct NotImplementedError : DataError {
  using DataError::DataError;
};

}  // namespace Quillo
