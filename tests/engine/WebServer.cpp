#include "tests/engine/WebServer.h"

#include <arpa/inet.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cstdlib>

int ListenAnywhere(int& port) {
  const int listener = socket(AF_INET, SOCK_STREAM, 0);
  sockaddr_in place{};
  place.sin_family = AF_INET;
  place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  socklen_t size = sizeof place;
  bind(listener, reinterpret_cast<sockaddr*>(&place), size);
  listen(listener, 64);
  getsockname(listener, reinterpret_cast<sockaddr*>(&place), &size);
  port = ntohs(place.sin_port);
  return listener;
}

WebServer::WebServer(Answers answers) : answers_(answers), listener_(ListenAnywhere(port_)) {
  thread_ = std::thread([this] { Serve(); });
}

WebServer::~WebServer() {
  shutdown(listener_, SHUT_RDWR);
  thread_.join();
  close(listener_);
  for (const int client : silent_) close(client);
}

std::vector<std::string> WebServer::Received() {
  const std::lock_guard lock(mutex_);
  return received_;
}

void WebServer::Serve() {
  for (int client = accept(listener_, nullptr, nullptr); client >= 0; client = accept(listener_, nullptr, nullptr))
    Answer(client);
}

void WebServer::Answer(int client) {
  std::string request;
  const auto whole = [&] {
    const std::size_t end = request.find("\r\n\r\n");
    const std::size_t length = request.find("Content-Length: ");
    if (end == request.npos) return false;
    return length > end || request.size() >= end + 4 + std::strtoul(request.c_str() + length + 16, nullptr, 10);
  };
  char bytes[4096];
  while (!whole()) {
    const ssize_t size = recv(client, bytes, sizeof bytes, 0);
    if (size <= 0) break;
    request.append(bytes, static_cast<std::size_t>(size));
  }
  {
    const std::lock_guard lock(mutex_);
    received_.push_back(request);
  }
  const std::size_t path = request.find(' ') + 1;
  const std::string asked = request.substr(path, request.find(' ', path) - path);
  auto answer = answers_.find(asked);
  if (answer == answers_.end()) answer = answers_.find(asked.substr(0, asked.find('?')));
  const std::string text = answer == answers_.end() ? "HTTP/1.1 404 Gone fishing\r\n\r\n" : answer->second;
  if (text == "silent") return silent_.push_back(client);
  send(client, text.data(), text.size(), MSG_NOSIGNAL);
  close(client);
}
