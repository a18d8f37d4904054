// The stand-in game server as a program. It reports its address in its first line, and ends when its input does: so it
// never outlives who started it.

#include <malloc.h>
#include <unistd.h>

#include <cstdio>
#include <cstring>
#include <exception>

#include "engine/values/DateTime.h"
#include "server/GameServer.h"

int main(int count, char** words) {
  const bool stands = count == 4 && std::strcmp(words[2], "--now") == 0;
  if (count != 2 && !stands) {
    std::fprintf(stderr, "usage: %s PLAYERS.db [--now 2026-05-01T10:00:00]\n", words[0]);
    return 1;
  }
  mallopt(M_MMAP_THRESHOLD, 1 << 20);  // else each thread keeps the room of the largest request it has had
  try {
    const std::int64_t now =
        stands ? Engine::DateTime::Parse(words[3]).WithKind(Engine::TimeKind::Utc).ToUnixSeconds() : 0;
    const Server::GameServer server(words[1], now);
    std::printf("%s\n", server.Address().c_str());
    std::fflush(stdout);
    char byte;
    while (read(STDIN_FILENO, &byte, 1) > 0) {
    }
    return 0;
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
  }
}
