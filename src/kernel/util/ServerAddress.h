/*
 * Holds a host and port, archived as "ip" and "port" and joined by a colon as text.
 */
#pragma once

#include <string>

#include "engine/values/Archive.h"

namespace Quillo {

struct ServerAddress {
  std::string ip;
  std::int32_t port = 0;

  std::string ToString() const { return ip + ":" + std::to_string(port); }
  void Fields(Engine::Archive& fields) { fields("ip", ip)("port", port); }
};

}  // namespace Quillo
