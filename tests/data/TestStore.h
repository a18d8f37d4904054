#pragma once

// A player's folder of its own with the shipped database beside it, for tests that need the real store.

#include <unistd.h>

#include <filesystem>

#include "data/db/GameDB.h"
#include "data/db/SqlConnection.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"

struct TestStore {
  TestStore() {
    Engine::Device& device = Engine::TheDevice();
    device.KeepEverythingIn(folder);
    device.streamingFolder = folder + "/shipped";
    for (const char* file : {"/DB/game.db", "/_resources/google/config/resource_config.json"})
      Engine::WriteFile(device.streamingFolder + file, *Engine::ReadFile(before.streamingFolder + file));
  }
  ~TestStore() {
    Engine::TheDevice() = before;
    std::filesystem::remove_all(folder);
  }

  std::string Shipped() const { return folder + "/shipped/DB/game.db"; }
  std::string Live() const { return Engine::TheDevice().dataFolder + "/DB/game.db"; }

  // The game starts: a new store on the files that are there.
  static Engine::Ref<Quillo::GameDB> Start(const std::string& configuration = "{}") {
    const auto store = Engine::Make<Quillo::GameDB>(Quillo::DataElement::Parse(configuration));
    store->InitDB();
    return store;
  }

  static void Execute(const std::string& path, const std::string& statement) {
    Quillo::SqlConnection(path).Execute({statement, {}});
  }

  // All rows as "value|value" lines.
  static std::string Query(const std::string& path, const std::string& statement, int columns) {
    std::string lines;
    Quillo::SqlConnection(path).Query({statement, {}}, [&](const Quillo::SqlRow& row) {
      for (int column = 0; column < columns; ++column) lines += row.Text(column) + (column + 1 < columns ? "|" : "\n");
    });
    return lines;
  }

  const Engine::Device before = Engine::TheDevice();
  static std::string Temporary() {
    const bool memory = std::filesystem::exists("/dev/shm");  // nothing here asks for a real disk
    return memory ? "/dev/shm" : std::filesystem::temp_directory_path().string();
  }
  const std::string folder = Temporary() + "/velvet-store-" + std::to_string(getpid()) + "-" + std::to_string(++count);
  static inline int count = 0;
};
