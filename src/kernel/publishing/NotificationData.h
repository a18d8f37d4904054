/*
 * Holds one notification's texts, its number and string pairs by key.
 */
#pragma once

#include <cstdint>
#include <map>
#include <string>

namespace Quillo {

struct NotificationData {
  std::string title;
  std::string text;
  std::int32_t id = 0;
  std::map<std::string, std::string> userData;
};

}  // namespace Quillo
