// Game and server are killed at random moments, and no progress is lost on either side. VELVET_KILLS says how often;
// a thousand take some minutes:
//
//   VELVET_KILLS=1000 build/tests/velvet-tests --gtest_filter=Kills.*

#include <gtest/gtest.h>
#include <signal.h>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <atomic>
#include <cstdlib>
#include <random>

#include "Rooms.h"
#include "data/models/SocialStateModel.h"
#include "engine/device/Files.h"
#include "engine/device/WebRequest.h"
#include "engine/wiring/Context.h"
#include "engine/world/Resources.h"
#include "engine/world/Scenes.h"
#include "engine/world/World.h"
#include "server/GameServer.h"
#include "tests/data/TestStore.h"

using namespace Quillo;

namespace {

// What the killed processes leave behind.
struct Seen {
  // Zero until the server listens; the parent waits for it to change.
  std::atomic<int> port;    // of the server
  // -1 until the game has reached its opening scene, which tells a game killed too early from one
  // that began with 0.
  std::atomic<int> loaded;  // what the game began with
  std::atomic<int> saved;   // the last number that the store has taken
  std::atomic<bool> lost;   // a number went back while the game ran
  std::atomic<bool> idle;   // the game is to change nothing more
};

// Each forked game gets its own copy, which starts at 0 because the parent never moves it.
double seconds = 0;

[[noreturn]] void Serve(Seen& seen, const std::string& file) {
  const Server::GameServer server(file);
  const std::string address = server.Address();
  // The port is told only once the server has been built, so whoever sees it can connect.
  seen.port = std::atoi(address.c_str() + address.rfind(':') + 1);
  while (true) pause();
}

// Counts in the player's name, a step every few frames.
[[noreturn]] void PlayOn(Seen& seen) {
  Engine::SetLogWriter([](const std::string&) {});
  StartRooms();
  Engine::Resources::SetFolders({"server/resources", "tests/content/started/resources", "content/resources"});
  Engine::Scenes::SetFolders({"tests/content/started/scenes", "content/scenes"});
  Engine::SendRequestsHere("stand-in", seen.port);
  Engine::SetRealClock([] { return seconds; });
  Engine::World world;
  world.GetScenes().Load("Boot");
  Engine::Ref<SocialStateModel> model;
  int number = 0;
  for (int frame = 0;; ++frame) {
    Engine::WaitForRequests(1);
    seconds += 1.0 / 30;
    world.Frame(Engine::TicksPerSecond / 30);
    if (!model && world.GetScenes().Active() == "CoverPage") {
      model = Engine::Context::First()->GetInstance<SocialStateModel>();
      // A name that is not a number counts as 0, which is where a new player begins.
      number = std::atoi(model->GetPlayerName().c_str());
      seen.loaded = number;
    }
    if (!model || frame % 7 != 0) continue;
    // Looks before it steps: if syncing has put an older number into the model, the next step
    // would hide it.
    if (std::atoi(model->GetPlayerName().c_str()) != number) seen.lost = true;
    // The number is noted only after the store has taken it. A kill between the two leaves the
    // store one ahead of the note, which is why the checks below ask for at least this number and
    // not for exactly it.
    if (!seen.idle && model->SetPlayerName(std::to_string(number + 1))) seen.saved = ++number;
  }
}

template <class Work>
pid_t Start(Work work) {
  const pid_t child = fork();
  // The work must never return, or the child would go on running the tests beside its parent.
  if (child == 0) work();
  return child;
}
void Kill(pid_t& child) {
  if (child == 0) return;
  // This signal cannot be caught, so the process gets no chance to save or tidy up. Waiting for it
  // makes sure that it is gone before its files are read or used again.
  kill(child, SIGKILL);
  waitpid(child, nullptr, 0);
  child = 0;
}

int OnServer(const std::string& file) {
  int number = 0;
  // Before the server has made its file, nothing has reached it, and that counts as 0.
  if (!Engine::Exists(file)) return number;
  const std::string text =
      TestStore::Query(file, "SELECT json_extract(data, '$.playerName') FROM records WHERE id = 'socialState'", 1);
  return std::atoi(text.c_str());
}

TEST(Kills, CostNoProgress) {
  const char* wanted = std::getenv("VELVET_KILLS");
  const int kills = wanted ? std::atoi(wanted) : 8;
  const TestStore store;
  const std::string file = store.folder + "/players.db";
  // Shared memory, because after a fork ordinary variables are separate copies and the parent
  // would see nothing of what the children note.
  auto& seen = *new (mmap(nullptr, sizeof(Seen), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0)) Seen{};
  std::mt19937 random(std::random_device{}());
  const auto rest = [&](int most) { usleep(1000 * (random() % static_cast<unsigned>(most))); };

  pid_t server = 0, game = 0;
  const auto start = [&] {
    // A server that survived the last round is kept. A new one must have told its port before the
    // game is forked, since the game reads it once, at its start.
    if (server == 0) {
      seen.port = 0;
      server = Start([&] { Serve(seen, file); });
      while (seen.port == 0) usleep(1000);
    }
    seen.loaded = -1;
    game = Start([&] { PlayOn(seen); });
  };
  int onServer = 0, reached = 0;
  for (int killed = 0; killed < kills; ++killed) {
    // Taken before the new game starts, so it is what the earlier games had saved and the least
    // that this one may begin with.
    const int before = seen.saved;
    start();
    if (killed % 4 != 0)  // some die while they start
      for (int i = 0; i < 30'000 && seen.loaded < 0; ++i) usleep(1000);
    rest(killed % 4 == 0 ? 300 : 1000);
    if (random() % 3 == 0) {
      Kill(server);
      // The server's death counts as a kill too, so a round may use up two and the total may end
      // one above the number asked for.
      ++killed;
      rest(300);
    }
    Kill(game);
    // A game that died before its opening scene has loaded nothing that could be compared.
    if (seen.loaded >= 0) {
      ASSERT_GE(seen.loaded, before);
      ++reached;
    }
    ASSERT_FALSE(seen.lost);
    const int now = OnServer(file);
    // The server may lag behind the game, but what it once held must not go back.
    ASSERT_GE(now, onServer);
    onServer = now;
  }
  // Set before the last game starts, so that this one only brings the server up to date and the
  // number to reach stands still. It has 30 seconds for that.
  seen.idle = true;
  start();
  for (int i = 0; i < 3000 && OnServer(file) < seen.saved; ++i) usleep(10'000);
  EXPECT_GE(OnServer(file), seen.saved);
  Kill(game);
  Kill(server);
  EXPECT_FALSE(seen.lost);
  // Without these two the test would also pass if no game had ever got as far as playing.
  EXPECT_GT(reached, 0);
  EXPECT_GT(seen.saved, 0);
  std::printf("%d kills, %d games that ran, %d steps saved, %d on the server\n", kills, reached, seen.saved.load(),
              OnServer(file));
  munmap(&seen, sizeof(Seen));
}

}  // namespace
