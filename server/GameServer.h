#pragma once

// The stand-in game server: a web server on this machine that plays the part of the real one, for tests and for
// ./play --server. It can also be made to fail in all the ways in which a network does.
//
//   GameServer server(folder + "/players.db");
//   server.Switch("players/login", {.mishap = Mishap::Held});
//   ...
//   server.Release();

#include <condition_variable>
#include <cstdint>
#include <deque>
#include <map>
#include <memory>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

#include "server/Players.h"

namespace httplib {
class Server;
struct Request;
struct Response;
}  // namespace httplib

namespace Server {

// What becomes of an answer. With the first four the server has done what it was asked; only its answer fares badly.
enum class Mishap {
  None,
  Held,    // until Release
  Late,    // by so many milliseconds
  Cut,     // the connection closes without a byte
  Lost,    // the same, but the server has not done anything
  Silent,  // nothing comes, ever
  Status,  // the game's own status, such as 401 or 500
  Web,     // a status of HTTP, without the game\'s own
  Error,   // a body that names an error code
  Text,    // a text takes its place, such as a hotspot's page
};

struct Fault {
  Mishap mishap = Mishap::None;
  int number = 0;         // milliseconds, status or code
  std::string text = {};  // also the error's message
  int times = -1;         // how often it happens; -1 is always
};

class GameServer {
 public:
  struct Seen {
    std::string method;
    std::string target;  // path and query as they came
    std::map<std::string, std::string> headers;
    std::string body;  // its beginning
  };

  // `standing` gives the same answers in each run: the clock stands there, and no token is random.
  explicit GameServer(const std::string& file, std::int64_t standing = 0);
  ~GameServer();

  std::string Address() const { return "http://127.0.0.1:" + std::to_string(port_) + "/"; }

  // For all addresses whose path begins so. The newest one that fits counts.
  void Switch(const std::string& path, Fault fault);
  void SwitchAllOff();
  void Release();    // lets all held answers go
  int Held() const;  // answers that wait for that, or for ever

  std::vector<Seen> Received() const;  // the last thousand
  int Count(const std::string& path) const;
  void Forget();

 private:
  void Serve(const httplib::Request& request, httplib::Response& response);
  bool Control(const httplib::Request& request, httplib::Response& response);
  Fault NextFault(const std::string& path);
  void Wait(bool silent);
  void Delay(int milliseconds);

  Players players_;
  std::unique_ptr<httplib::Server> server_;
  int port_ = 0;
  std::thread thread_;

  mutable std::mutex mutex_;
  mutable std::mutex playersMutex_;
  std::condition_variable released_;
  std::deque<Seen> seen_;
  std::vector<std::pair<std::string, Fault>> faults_;
  int held_ = 0;
  int silent_ = 0;
  int releases_ = 0;
  bool ends_ = false;
};

}  // namespace Server
