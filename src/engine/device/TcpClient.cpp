#include "engine/device/TcpClient.h"

#include <arpa/inet.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <sys/time.h>
#include <unistd.h>

#include <cerrno>
#include <cstdint>
#include <cstring>

namespace Engine {

TcpClient::TcpClient(int timeoutMs) : socket_(socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0)) {
  if (socket_ < 0) Fail("make a socket");
  const timeval limit{timeoutMs / 1000, timeoutMs % 1000 * 1000};
  setsockopt(socket_, SOL_SOCKET, SO_SNDTIMEO, &limit, sizeof limit);
}

void TcpClient::Connect(const std::string& address, int port) {
  sockaddr_in place{};
  place.sin_family = AF_INET;
  place.sin_port = htons(static_cast<std::uint16_t>(port));
  if (port < 0 || port > 0xFFFF || inet_pton(AF_INET, address.c_str(), &place.sin_addr) != 1)
    throw SocketError("\"" + address + ":" + std::to_string(port) + "\" is no address");
  if (connect(socket_, reinterpret_cast<sockaddr*>(&place), sizeof place) != 0) Fail("connect");
  connected_ = true;
}

std::size_t TcpClient::Send(std::string_view bytes) {
  std::size_t sent = 0;
  while (sent < bytes.size()) {
    const ssize_t size = send(socket_, bytes.data() + sent, bytes.size() - sent, MSG_NOSIGNAL);
    if (size < 0 && errno == EINTR) continue;
    if (size < 0) Fail("send");
    sent += static_cast<std::size_t>(size);
  }
  return sent;
}

void TcpClient::Close() {
  if (socket_ >= 0) close(socket_);
  socket_ = -1;
  connected_ = false;
}

void TcpClient::Fail(const char* attempt) {
  const int reason = errno == EAGAIN || errno == EINPROGRESS ? ETIMEDOUT : errno;
  connected_ = false;
  throw SocketError(std::string("cannot ") + attempt + ": " + std::strerror(reason));
}

}  // namespace Engine
