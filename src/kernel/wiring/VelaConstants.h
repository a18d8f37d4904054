#pragma once

namespace Quillo {

struct VelaConstants {
  // Where remote images lie, in a folder for each bucket.
  static constexpr const char* StorageServer = "https://storage.velvet-line.example";
};

}  // namespace Quillo
