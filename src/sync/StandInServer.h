#pragma once

// The stand-in game server beside the running game, for ./play --server. It is a program of its own, in the folder
// server/, and ends with this object or with the game, however that ends.

#include <string>

namespace Quillo {

class StandInServer {
 public:
  // `standingTime` gives the same answers in each run: the server's clock stands there. Throws when it cannot start.
  StandInServer(const std::string& players, const std::string& standingTime);
  ~StandInServer();
  StandInServer(const StandInServer&) = delete;
  StandInServer& operator=(const StandInServer&) = delete;

 private:
  int input_ = -1;  // the server reads it, and ends with it
  int process_ = 0;
};

}  // namespace Quillo
