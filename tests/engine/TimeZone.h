#pragma once

#include <cstdlib>
#include <ctime>

// Where the player lives: "Asia/Tokyo"; none: where the machine says.
inline void LiveIn(const char* zone) {
  zone ? setenv("TZ", zone, 1) : unsetenv("TZ");
  tzset();
}
