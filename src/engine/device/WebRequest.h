#pragma once

// One request to a web server. It is sent at once, goes on while frames are drawn, and tells how it ended when it is
// done; a routine can wait for it. Its address, headers and body are its own from the start.
//
//   Ref<WebRequest> request = WebRequest::Send({.address = url, .headers = headers, .body = record});
//   co_await request;

#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/routine/Routine.h"

namespace Engine {

class WebRequest : public Operation {
 public:
  using Headers = std::vector<std::pair<std::string, std::string>>;
  struct Letter {
    std::string address;              // http or https
    Headers headers;                  // sent in this order
    std::optional<std::string> body;  // with one it is a POST, else a GET
    bool followRedirects = false;
  };

  static Ref<WebRequest> Send(Letter letter);

  // A file by its path or its "file://" address, with the same kind of answer. It is done at once.
  static Ref<WebRequest> ReadFile(const std::string& address);

  ~WebRequest() override;

  bool Done() const override { return done_; }
  float Progress() const;  // 0 to 1, as far as the server says how much will come
  void Abort();

  // The answer. There is an error when the connection failed, and for a status of 400 or more ("404 Not Found").
  const std::string& Error() const { return error_; }
  const std::string& Body() const { return body_; }
  std::size_t BytesReceived() const { return body_.size(); }
  int Status() const { return status_; }

  // Of the final answer, with its status line under "STATUS". Names are in capitals, since servers write them as they
  // like. A header that came twice has both values with a comma between.
  const Headers& ResponseHeaders() const { return responseHeaders_; }
  std::string ResponseHeader(std::string_view name) const;

 private:
  friend class WebClient;
  struct Transfer;

  void ReadHeader(std::string_view line);
  void End(std::string error);

  Transfer* transfer_ = nullptr;  // while it is under way
  bool done_ = false;
  int status_ = 0;
  std::string error_;
  std::string body_;
  Headers responseHeaders_;
};

// Takes what has arrived for all requests. The world calls it in every frame.
void StepRequests();

// For frames that do not last: how many requests are under way, and a rest until something arrives for one.
int RequestsUnderWay();
void WaitForRequests(int milliseconds);
void FinishRequests();  // rests until all have their answer

// When a request fails by itself.
struct RequestLimits {
  int connectMs = 10'000;
  int silenceMs = 30'000;         // without a byte in either direction
  std::size_t answer = 64 << 20;  // bytes: more than any of the game's servers sends
};
void SetRequestLimits(const RequestLimits& limits);

// Requests to that host, in plain HTTP, go to a port of this machine: for a server whose port is only known at run
// time.
void SendRequestsHere(const std::string& host, int port);

}  // namespace Engine
