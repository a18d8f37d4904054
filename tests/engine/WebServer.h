#pragma once

// A small web server on this machine, for tests: it answers each request with the raw text that the test gives for its
// path, and keeps what was asked.

#include <functional>
#include <map>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

// Listens on any free port of this machine, which it answers in `port`.
int ListenAnywhere(int& port);

class WebServer {
 public:
  using Answers = std::initializer_list<std::pair<const std::string, std::string>>;  // by their paths

  // An answer of one text goes out as it stands, then the connection closes. "silent" sends nothing and stays.
  WebServer(Answers answers = {});
  ~WebServer();

  std::string Address(const std::string& path) const { return "http://127.0.0.1:" + std::to_string(port_) + path; }
  int Port() const { return port_; }
  std::vector<std::string> Received();  // all that each client sent, the first one first

 private:
  void Serve();
  void Answer(int client);

  const std::map<std::string, std::string> answers_;
  int port_ = 0;
  int listener_;
  std::vector<int> silent_;
  std::mutex mutex_;
  std::vector<std::string> received_;
  std::thread thread_;
};
