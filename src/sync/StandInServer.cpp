#include "sync/StandInServer.h"

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>
#include <stdexcept>
#include <vector>

#include "engine/device/WebRequest.h"
#include "engine/play/Script.h"
#include "engine/values/Numbers.h"
#include "engine/world/Resources.h"

namespace Quillo {
namespace {

namespace fs = std::filesystem;

// Its folder holds the settings that lead the game there. They name this host, whatever the port.
constexpr const char* Folder = "server/resources";
constexpr const char* Host = "stand-in";

std::string ReadLine(int from) {
  std::string line;
  for (char letter; read(from, &letter, 1) == 1 && letter != '\n';) line += letter;
  return line;
}

// "server held players/login", "server release", "server late players/login 3000", "server error version 17 WORDS": its
// switches, for play scripts. They work before the game's next request is on its way.
Engine::ScriptTurn PlaySwitch(const Engine::ScriptCall& call) {
  std::string address = std::string("http://") + Host + "/switch?mishap=" + call.Word(0);
  if (call.words.size() > 1) address += "&path=" + call.Word(1);
  if (call.words.size() > 2) address += "&number=" + call.Word(2);
  if (call.words.size() > 3) address += "&text=" + call.Word(3);
  const auto request = Engine::WebRequest::Send({.address = address, .body = ""});
  for (; !request->Done(); Engine::StepRequests()) Engine::WaitForRequests(100);
  if (!request->Error().empty()) throw Engine::ScriptFailure("the server does not take that: " + request->Error());
  return Engine::ScriptTurn::Done;
}

}  // namespace

StandInServer::StandInServer(const std::string& players, const std::string& standingTime) {
  const std::string program = fs::read_symlink("/proc/self/exe").parent_path() / "velvet-server";
  fs::create_directories(fs::absolute(players).parent_path());
  std::vector<std::string> words = {program, players};
  if (!standingTime.empty()) words.insert(words.end(), {"--now", standingTime});
  std::vector<char*> pointers;
  for (std::string& word : words) pointers.push_back(word.data());
  pointers.push_back(nullptr);

  int in[2], out[2];
  if (pipe2(in, O_CLOEXEC) != 0 || pipe2(out, O_CLOEXEC) != 0) throw std::runtime_error("there is no pipe left");
  posix_spawn_file_actions_t actions;
  posix_spawn_file_actions_init(&actions);
  posix_spawn_file_actions_adddup2(&actions, in[0], STDIN_FILENO);
  posix_spawn_file_actions_adddup2(&actions, out[1], STDOUT_FILENO);
  const int failed = posix_spawn(&process_, program.c_str(), &actions, nullptr, pointers.data(), environ);
  posix_spawn_file_actions_destroy(&actions);
  close(in[0]);
  close(out[1]);
  input_ = in[1];
  const std::string address = failed ? "" : ReadLine(out[0]);  // "http://127.0.0.1:41234/"
  close(out[0]);

  const std::size_t colon = address.rfind(':');
  const auto port = colon == address.npos
                        ? std::nullopt
                        : Engine::ParseInt(std::string_view(address).substr(colon + 1, address.size() - colon - 2));
  if (!port) throw std::runtime_error(program + " does not start; ./play --server builds it");
  Engine::SendRequestsHere(Host, *port);
  Engine::AddScriptLine("server", PlaySwitch);
  std::vector<std::string> folders = Engine::Resources::Folders();
  folders.insert(folders.begin(), Folder);
  Engine::Resources::SetFolders(folders);
}

StandInServer::~StandInServer() {
  close(input_);
  waitpid(process_, nullptr, 0);
}

}  // namespace Quillo
