#include "server/GameServer.h"

#include <httplib.h>

#include <atomic>
#include <random>
#include <stdexcept>

namespace Server {
namespace {

constexpr std::size_t MostSeen = 1000, MostOfBody = 10'000;
constexpr int MostWaiting = 1024;
constexpr int Threads = 32;  // each held answer keeps one busy

std::string RandomToken() {
  static std::random_device source;  // the system's own, which nobody can foresee
  std::string token;
  for (int i = 0; i < 8; ++i) {
    char part[9];
    std::snprintf(part, sizeof part, "%08x", source());
    token += part;
  }
  return token;
}

Clock ClockFor(std::int64_t standing) {
  if (standing) return [standing] { return standing; };
  return [] { return static_cast<std::int64_t>(std::time(nullptr)); };
}

Tokens TokensFor(std::int64_t standing) {
  if (!standing) return RandomToken;
  return [] { return std::string("token"); };
}

Question Read(const httplib::Request& request) {
  Question question{request.method, {}, {}, request.get_header_value("token"), request.body};
  std::size_t begin = 0;
  while (begin < request.path.size()) {
    const std::size_t end = std::min(request.path.find('/', begin), request.path.size());
    if (end > begin) question.path.push_back(request.path.substr(begin, end - begin));
    begin = end + 1;
  }
  for (const auto& [key, value] : request.params) question.values[key] = value;
  return question;
}

// The library has no way to close a connection without an answer, so it is found by the port of its other end.
void Cut(const httplib::Request& request) {
  for (int socket = 3; socket < 4096; ++socket) {
    sockaddr_in other{};
    socklen_t size = sizeof other;
    if (getpeername(socket, reinterpret_cast<sockaddr*>(&other), &size) != 0 || other.sin_family != AF_INET) continue;
    if (ntohs(other.sin_port) == request.remote_port) shutdown(socket, SHUT_RDWR);
  }
}

constexpr unsigned char Picture[] = {  // one pink point
    0x89, 0x50, 0x4E, 0x47, 0x0D, 0x0A, 0x1A, 0x0A, 0x00, 0x00, 0x00, 0x0D, 0x49, 0x48, 0x44, 0x52, 0x00, 0x00,
    0x00, 0x01, 0x00, 0x00, 0x00, 0x01, 0x08, 0x02, 0x00, 0x00, 0x00, 0x90, 0x77, 0x53, 0xDE, 0x00, 0x00, 0x00,
    0x0C, 0x49, 0x44, 0x41, 0x54, 0x78, 0xDA, 0x63, 0xF8, 0xDF, 0x70, 0x00, 0x00, 0x04, 0xC1, 0x02, 0x40, 0xFA,
    0x44, 0x83, 0x62, 0x00, 0x00, 0x00, 0x00, 0x49, 0x45, 0x4E, 0x44, 0xAE, 0x42, 0x60, 0x82};

}  // namespace

GameServer::GameServer(const std::string& file, std::int64_t standing)
    : players_(file, ClockFor(standing), TokensFor(standing)), server_(std::make_unique<httplib::Server>()) {
  server_->new_task_queue = [] { return new httplib::ThreadPool(Threads); };
  server_->set_keep_alive_max_count(1);  // else a quiet game would keep a thread busy
  server_->set_payload_max_length(16 << 20);
  server_->set_mount_point("/storage/pictures", "content/resources");  // any picture of the game may be an event's
  // The game's check of its connection has two question marks, which the library refuses; any text will do for it.
  server_->set_error_handler([](const httplib::Request&, httplib::Response& response) {
    if (response.body.empty()) response.set_content("{}", "application/json");
  });
  const auto serve = [this](const httplib::Request& request, httplib::Response& response) { Serve(request, response); };
  server_->Get(".*", serve).Post(".*", serve);
  int socket = -1;
  server_->set_socket_options([&](int made) { socket = made; });
  port_ = server_->bind_to_any_port("127.0.0.1");
  if (port_ <= 0) throw std::runtime_error("the server finds no free port");
  listen(socket, MostWaiting);  // the library lets five wait, and all others lose a second
  thread_ = std::thread([this] { server_->listen_after_bind(); });
  while (!server_->is_running()) std::this_thread::yield();  // before that it could not be stopped
}

GameServer::~GameServer() {
  {
    const std::lock_guard lock(mutex_);
    ends_ = true;
  }
  released_.notify_all();
  server_->stop();
  thread_.join();
}

void GameServer::Serve(const httplib::Request& request, httplib::Response& response) {
  if (Control(request, response)) return;
  {
    const std::lock_guard lock(mutex_);
    Seen& seen = seen_.emplace_back(Seen{request.method, request.target, {}, request.body.substr(0, MostOfBody)});
    for (const auto& [name, value] : request.headers) seen.headers[name] = value;
    if (seen_.size() > MostSeen) seen_.pop_front();
  }
  const Fault fault = NextFault(request.path.substr(1));
  Answer answer;
  if (fault.mishap <= Mishap::Cut || fault.mishap == Mishap::Silent) {
    const std::lock_guard lock(playersMutex_);
    answer = players_.Ask(Read(request));
  }
  switch (fault.mishap) {
    case Mishap::Held:
    case Mishap::Silent:
      Wait(fault.mishap == Mishap::Silent);
      break;
    case Mishap::Late:
      Delay(fault.number);
      break;
    case Mishap::Cut:
    case Mishap::Lost:
      Cut(request);
      break;
    case Mishap::Status:
      answer = {fault.number, fault.text.empty() ? "{}" : fault.text};
      break;
    case Mishap::Web:
      response.status = fault.number;
      return response.set_content(fault.text.empty() ? "{}" : fault.text, "text/html");
    case Mishap::Error:
      answer = Failure(fault.number, fault.text, "Error");
      break;
    case Mishap::Text:
      return response.set_content(fault.text, "text/html");
    case Mishap::None:
      break;
  }
  if (request.path.ends_with(".png"))
    return response.set_content(reinterpret_cast<const char*>(Picture), sizeof Picture, "image/png");
  response.set_header("QOSTATUS", std::to_string(answer.status));
  response.set_content(answer.text, "application/json");
}

// Until a release or, for those that are silent, until the server ends.
void GameServer::Wait(bool silent) {
  std::unique_lock lock(mutex_);
  const int before = releases_;
  ++(silent ? silent_ : held_);
  released_.wait(lock, [&] { return ends_ || (!silent && releases_ != before); });
}

void GameServer::Delay(int milliseconds) {
  std::unique_lock lock(mutex_);
  released_.wait_for(lock, std::chrono::milliseconds(milliseconds), [this] { return ends_; });
}

// Switches for a server that runs as a program: POST /switch?path=players/login&mishap=held&number=&text=&times=
bool GameServer::Control(const httplib::Request& request, httplib::Response& response) {
  if (request.method != "POST" || request.path != "/switch") return false;
  static const std::map<std::string, Mishap> names = {
      {"none", Mishap::None},   {"held", Mishap::Held},     {"late", Mishap::Late},     {"cut", Mishap::Cut},
      {"lost", Mishap::Lost},   {"silent", Mishap::Silent}, {"status", Mishap::Status}, {"web", Mishap::Web},
      {"error", Mishap::Error}, {"text", Mishap::Text}};
  const auto number = [&](const char* key, int otherwise) {
    return request.has_param(key) ? std::atoi(request.get_param_value(key).c_str()) : otherwise;
  };
  const std::string mishap = request.get_param_value("mishap");
  const auto known = names.find(mishap);
  if (mishap == "release") {
    Release();
  } else if (known == names.end()) {
    response.status = 400;
    return true;
  } else {
    Switch(request.get_param_value("path"),
           {known->second, number("number", 0), request.get_param_value("text"), number("times", -1)});
  }
  response.set_content("{}", "application/json");
  return true;
}

Fault GameServer::NextFault(const std::string& path) {
  const std::lock_guard lock(mutex_);
  for (auto each = faults_.rbegin(); each != faults_.rend(); ++each) {
    Fault& fault = each->second;
    if (!path.starts_with(each->first) || fault.times == 0) continue;
    if (fault.times > 0) --fault.times;
    return fault;
  }
  return {};
}

void GameServer::Switch(const std::string& path, Fault fault) {
  const std::lock_guard lock(mutex_);
  faults_.emplace_back(path, std::move(fault));
}

void GameServer::SwitchAllOff() {
  const std::lock_guard lock(mutex_);
  faults_.clear();
}

void GameServer::Release() {
  {
    const std::lock_guard lock(mutex_);
    ++releases_;
    held_ = 0;
  }
  released_.notify_all();
}

int GameServer::Held() const {
  const std::lock_guard lock(mutex_);
  return held_ + silent_;
}

std::vector<GameServer::Seen> GameServer::Received() const {
  const std::lock_guard lock(mutex_);
  return {seen_.begin(), seen_.end()};
}

int GameServer::Count(const std::string& path) const {
  const std::lock_guard lock(mutex_);
  return static_cast<int>(
      std::ranges::count_if(seen_, [&](const Seen& seen) { return seen.target.starts_with("/" + path); }));
}

void GameServer::Forget() {
  const std::lock_guard lock(mutex_);
  seen_.clear();
}

}  // namespace Server
