#pragma once

// A connection that sends bytes and waits for nothing back. Each call may block, but no longer than the time-out.

#include <stdexcept>
#include <string>
#include <string_view>

namespace Engine {

struct SocketError : std::runtime_error {
  using std::runtime_error::runtime_error;
};

class TcpClient {
 public:
  explicit TcpClient(int timeoutMs);
  TcpClient(const TcpClient&) = delete;
  TcpClient& operator=(const TcpClient&) = delete;
  ~TcpClient() { Close(); }

  void Connect(const std::string& address, int port);  // "127.0.0.1"; names are not looked up
  std::size_t Send(std::string_view bytes);            // how many went out
  bool IsConnected() const { return connected_; }
  void Close();

 private:
  [[noreturn]] void Fail(const char* attempt);

  int socket_ = -1;
  bool connected_ = false;
};

}  // namespace Engine
