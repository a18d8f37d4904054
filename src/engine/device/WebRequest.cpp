#include "engine/device/WebRequest.h"

#include <curl/curl.h>

#include <algorithm>
#include <chrono>
#include <memory>

#include "engine/device/Files.h"
#include "engine/values/Numbers.h"
#include "engine/world/RunState.h"

namespace Engine {
namespace {

using Time = std::chrono::steady_clock;

const char* Reason(int status) {
  static constexpr std::pair<int, const char*> reasons[] = {
      {100, "Continue"},
      {101, "Switching Protocols"},
      {200, "OK"},
      {201, "Created"},
      {202, "Accepted"},
      {203, "Non-Authoritative Information"},
      {204, "No Content"},
      {205, "Reset Content"},
      {206, "Partial Content"},
      {300, "Multiple Choices"},
      {301, "Moved Permanently"},
      {302, "Found"},
      {303, "See Other"},
      {304, "Not Modified"},
      {307, "Temporary Redirect"},
      {308, "Permanent Redirect"},
      {400, "Bad Request"},
      {401, "Unauthorized"},
      {402, "Payment Required"},
      {403, "Forbidden"},
      {404, "Not Found"},
      {405, "Method Not Allowed"},
      {406, "Not Acceptable"},
      {408, "Request Timeout"},
      {409, "Conflict"},
      {410, "Gone"},
      {411, "Length Required"},
      {412, "Precondition Failed"},
      {413, "Payload Too Large"},
      {414, "URI Too Long"},
      {415, "Unsupported Media Type"},
      {422, "Unprocessable Entity"},
      {429, "Too Many Requests"},
      {500, "Internal Server Error"},
      {501, "Not Implemented"},
      {502, "Bad Gateway"},
      {503, "Service Unavailable"},
      {504, "Gateway Timeout"},
      {505, "HTTP Version Not Supported"},
  };
  const auto reason = std::ranges::find(reasons, status, &std::pair<int, const char*>::first);
  return reason == std::end(reasons) ? "Unknown" : reason->second;
}

std::string StatusText(int status) { return std::to_string(status) + " " + Reason(status); }

std::string Capitals(std::string_view text) {
  std::string capitals(text);
  std::ranges::transform(capitals, capitals.begin(), [](char c) { return c >= 'a' && c <= 'z' ? c - 'a' + 'A' : c; });
  return capitals;
}

// A line end in a value would begin a header of its own.
std::string OneLine(std::string text) {
  std::erase_if(text, [](char c) { return c == '\r' || c == '\n' || c == '\0'; });
  return text;
}

}  // namespace

struct WebRequest::Transfer {
  WebRequest::Letter letter;
  CURL* handle = curl_easy_init();
  curl_slist* headers = nullptr;
  curl_slist* detour = nullptr;
  Time::time_point lastByte = Time::now();
  curl_off_t moved = 0;
  double part = 0;

  ~Transfer() {
    curl_easy_cleanup(handle);
    curl_slist_free_all(headers);
    curl_slist_free_all(detour);
  }
};

// Holds all requests under way.
class WebClient {
 public:
  ~WebClient() {
    while (!requests_.empty()) Remove(*requests_.back());
#if CURL_AT_LEAST_VERSION(8, 20, 0)  // before that, CURLOPT_QUICK_EXIT was enough
    curl_multi_setopt(multi_, CURLMOPT_QUICK_EXIT, 1L);
#endif
    curl_multi_cleanup(multi_);
  }

  static WebClient& Get() {
    static const CURLcode ready = curl_global_init(CURL_GLOBAL_DEFAULT);
    if (!client) client = std::make_unique<WebClient>();
    return static_cast<void>(ready), *client;
  }

  void Begin(const Ref<WebRequest>& request, WebRequest::Letter letter) {
    request->transfer_ = new WebRequest::Transfer{std::move(letter)};
    Describe(*request);
    Listen(*request);
    requests_.push_back(request);
    curl_multi_add_handle(multi_, request->transfer_->handle);
  }

  void Remove(WebRequest& request) {
    const std::unique_ptr<WebRequest::Transfer> ended(std::exchange(request.transfer_, nullptr));
    curl_multi_remove_handle(multi_, ended->handle);
    std::erase_if(requests_, [&](const Ref<WebRequest>& each) { return each == &request; });
  }

  void Step() {
    int running = 0;
    curl_multi_perform(multi_, &running);
    int left = 0;
    while (const CURLMsg* message = curl_multi_info_read(multi_, &left))
      if (message->msg == CURLMSG_DONE) End(message->easy_handle, message->data.result);
    for (const Ref<WebRequest>& request : std::vector(requests_))
      if (Time::now() - request->transfer_->lastByte > std::chrono::milliseconds(limits.silenceMs))
        End(request->transfer_->handle, CURLE_OPERATION_TIMEDOUT);
  }

  void Wait(int milliseconds) { curl_multi_poll(multi_, nullptr, 0, milliseconds, nullptr); }
  int Count() const { return static_cast<int>(requests_.size()); }

  static std::unique_ptr<WebClient> client;
  static RequestLimits limits;
  static std::string detour;

 private:
  static void Describe(WebRequest& request) {
    WebRequest::Transfer& transfer = *request.transfer_;
    CURL* handle = transfer.handle;
    const auto set = [handle](CURLoption option, auto value) { curl_easy_setopt(handle, option, value); };
    set(CURLOPT_URL, transfer.letter.address.c_str());
    set(CURLOPT_PROTOCOLS_STR, "http,https");
    set(CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    set(CURLOPT_HTTP_VERSION, long{CURL_HTTP_VERSION_1_1});
    set(CURLOPT_FOLLOWLOCATION, long{transfer.letter.followRedirects});
    set(CURLOPT_MAXREDIRS, 10L);
    set(CURLOPT_CONNECTTIMEOUT_MS, long{limits.connectMs});
    set(CURLOPT_QUICK_EXIT, 1L);  // else its end waits for a name server that may never answer
    if (!detour.empty()) set(CURLOPT_CONNECT_TO, transfer.detour = curl_slist_append(nullptr, detour.c_str()));
    if (const std::optional<std::string>& body = transfer.letter.body) {
      set(CURLOPT_POST, 1L);
      set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(body->size()));
      set(CURLOPT_POSTFIELDS, body->data());
    }
    for (const auto& [name, value] : transfer.letter.headers)
      transfer.headers = curl_slist_append(
          transfer.headers, OneLine(value.empty() ? name + ";" : name + ": " + value).c_str());  // ";" sends it empty
    transfer.headers = curl_slist_append(transfer.headers, "Expect:");                           // leaves it out
    set(CURLOPT_HTTPHEADER, transfer.headers);
    set(CURLOPT_PRIVATE, &request);
  }

  // Who hears of the answer while it comes in.
  static void Listen(WebRequest& request) {
    const auto set = [&request](CURLoption option, auto value) {
      curl_easy_setopt(request.transfer_->handle, option, value);
    };
    set(CURLOPT_WRITEDATA, &request);
    set(
        CURLOPT_WRITEFUNCTION, +[](char* bytes, std::size_t, std::size_t size, void* request) {
          std::string& body = static_cast<WebRequest*>(request)->body_;
          if (size > limits.answer - body.size()) return std::size_t{0};
          body.append(bytes, size);
          return size;
        });
    set(CURLOPT_HEADERDATA, &request);
    set(
        CURLOPT_HEADERFUNCTION, +[](char* line, std::size_t, std::size_t size, void* request) {
          static_cast<WebRequest*>(request)->ReadHeader({line, size});
          return size;
        });
    set(CURLOPT_NOPROGRESS, 0L);
    set(CURLOPT_XFERINFODATA, request.transfer_);
    set(
        CURLOPT_XFERINFOFUNCTION,
        +[](void* data, curl_off_t expected, curl_off_t received, curl_off_t, curl_off_t sent) {
          auto& transfer = *static_cast<WebRequest::Transfer*>(data);
          if (expected > 0) transfer.part = static_cast<double>(received) / static_cast<double>(expected);
          if (std::exchange(transfer.moved, received + sent) != received + sent) transfer.lastByte = Time::now();
          return 0;
        });
  }

  void End(CURL* handle, CURLcode result) {
    void* ended = nullptr;
    curl_easy_getinfo(handle, CURLINFO_PRIVATE, &ended);
    const Ref<WebRequest> request = static_cast<WebRequest*>(ended);
    Remove(*request);
    if (result == CURLE_WRITE_ERROR) result = CURLE_FILESIZE_EXCEEDED;
    request->End(result == CURLE_OK ? "" : curl_easy_strerror(result));
  }

  CURLM* multi_ = curl_multi_init();
  std::vector<Ref<WebRequest>> requests_;
};

std::unique_ptr<WebClient> WebClient::client;
RequestLimits WebClient::limits;
std::string WebClient::detour;

namespace {
const ResetsWithRun resets([] {
  WebClient::client.reset();
  WebClient::limits = {};
  WebClient::detour.clear();
});
}  // namespace

WebRequest::~WebRequest() = default;

Ref<WebRequest> WebRequest::Send(Letter letter) {
  const Ref<WebRequest> request = Make<WebRequest>();
  WebClient::Get().Begin(request, std::move(letter));
  return request;
}

Ref<WebRequest> WebRequest::ReadFile(const std::string& address) {
  constexpr std::string_view scheme = "file://";
  const Ref<WebRequest> request = Make<WebRequest>();
  std::optional<std::string> bytes =
      Engine::ReadFile(address.starts_with(scheme) ? address.substr(scheme.size()) : address);
  if (bytes) request->body_ = std::move(*bytes);
  request->End(bytes ? "" : "there is no file " + address);
  return request;
}

float WebRequest::Progress() const { return done_ ? 1 : transfer_ ? static_cast<float>(transfer_->part) : 0; }

void WebRequest::Abort() {
  if (done_) return;
  WebClient::Get().Remove(*this);
  End("aborted");
}

std::string WebRequest::ResponseHeader(std::string_view name) const {
  const auto header = std::ranges::find(responseHeaders_, Capitals(name), &Headers::value_type::first);
  return header == responseHeaders_.end() ? "" : header->second;
}

// An interim answer and each redirect bring a block of headers too. Only the last one counts.
void WebRequest::ReadHeader(std::string_view line) {
  if (line.starts_with("HTTP/")) {
    status_ = ParseInt(line.substr(std::min(line.find(' '), line.size())).substr(0, 4)).value_or(0);
    responseHeaders_ = {{"STATUS", "HTTP/1.1 " + StatusText(status_)}};
    return;
  }
  const std::size_t colon = line.find(':');
  if (colon == line.npos) return;
  const std::string name = Capitals(line.substr(0, colon));
  const std::string value(Trimmed(line.substr(colon + 1)));
  const auto known = std::ranges::find(responseHeaders_, name, &Headers::value_type::first);
  if (name == "STATUS") return;  // that place is taken
  if (known == responseHeaders_.end())
    responseHeaders_.emplace_back(name, value);
  else
    known->second += "," + value;
}

void WebRequest::End(std::string error) {
  done_ = true;
  error_ = std::move(error);
  if (error_.empty() && status_ >= 400) error_ = StatusText(status_);
}

void StepRequests() {
  if (RequestsUnderWay()) WebClient::Get().Step();
}
int RequestsUnderWay() { return WebClient::client ? WebClient::client->Count() : 0; }
void WaitForRequests(int milliseconds) {
  if (RequestsUnderWay()) WebClient::client->Wait(milliseconds);
}
void FinishRequests() {
  for (; RequestsUnderWay(); StepRequests()) WaitForRequests(100);
}
void SetRequestLimits(const RequestLimits& limits) { WebClient::limits = limits; }
void SendRequestsHere(const std::string& host, int port) {
  WebClient::detour = host + ":80:127.0.0.1:" + std::to_string(port);
}

}  // namespace Engine
