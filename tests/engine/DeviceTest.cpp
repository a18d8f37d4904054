#include <gtest/gtest.h>

#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <thread>

#include "engine/device/Console.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/device/LogFile.h"
#include "engine/device/Preferences.h"
#include "engine/values/Format.h"
#include "engine/values/OrderedMap.h"
#include "engine/values/Random.h"
#include "engine/world/RunState.h"
#include "engine/world/World.h"
#include "tests/engine/Lines.h"

using namespace Engine;

namespace {

TEST(Console, HandsEveryLineToTheHandlerAndOnToTheOneBefore) {
  struct Panel : LogHandler {
    explicit Panel(Ref<LogHandler> before) : before(std::move(before)) {}
    void HandleLog(LogKind kind, const Ref<Shared>& context, const std::string& format,
                   std::span<const FormatValue> values) override {
      before->HandleLog(kind, context, format, values);
      shown += format + "=" + FormatAll(format, values) + " ";
    }
    void HandleException(const std::string& error, const Ref<Shared>& context) override {
      before->HandleException(error, context);
    }
    Ref<LogHandler> before;
    std::string shown;
  };

  const Lines log;
  const Ref<Panel> panel = Make<Panel>(GetLogHandler());
  SetLogHandler(panel);
  Log("{braces} stay");
  SetLeastLogKind(LogKind::Warning);
  Log("too light");
  LogWarning("gold");
  try {
    throw std::runtime_error("broken");
  } catch (...) {
    LogCaught(panel.Get());
  }
  ResetRun();
  Log("after the run");
  EXPECT_EQ(panel->shown, "{0}={braces} stay {0}=gold ");
  ASSERT_EQ(lines.size(), 4u);
  EXPECT_EQ(lines[0], "{braces} stay");
  EXPECT_EQ(lines[1], "warning: gold");
  EXPECT_NE(lines[2].find("Panel: broken"), std::string::npos);
  EXPECT_EQ(lines[3], "after the run");
}

TEST(Console, KeepsThisRunAndTheOneBeforeInSmallFiles) {
  const Lines log;  // puts the writer back
  const std::string folder = testing::TempDir() + "velvet-log", file = folder + "/her own/log.txt";
  std::filesystem::remove_all(folder);
  for (const char* run : {"first", "second", "third"}) {
    EXPECT_TRUE(KeepLog(file, false));
    Log(run);
  }
  EXPECT_EQ(ReadFile(file), "third\n");
  EXPECT_EQ(ReadFile(file + ".before"), "second\n");
  for (int i = 0; i < 3000; ++i) Log(std::string(1000, 'x'));
  for (const std::string& each : {file, file + ".before"}) EXPECT_LT(std::filesystem::file_size(each), 1'100'000u);
  std::filesystem::remove_all(folder);
}

TEST(Device, KnowsThePlayersFolderWithoutTheEnvironment) {
  const std::string home = FromEnvironment("HOME"), chosen = FromEnvironment("XDG_DATA_HOME");
  unsetenv("HOME");
  unsetenv("XDG_DATA_HOME");
  EXPECT_TRUE(Device().dataFolder.starts_with('/')) << Device().dataFolder;
  if (!home.empty()) setenv("HOME", home.c_str(), 1);
  if (!chosen.empty()) setenv("XDG_DATA_HOME", chosen.c_str(), 1);
}

class PreferencesTest : public testing::Test {
 protected:
  PreferencesTest() {
    std::filesystem::remove_all(folder);
    TheDevice().KeepEverythingIn(folder);
  }
  ~PreferencesTest() override {
    ResetRun();
    TheDevice() = Device();
    std::filesystem::remove_all(folder);
  }
  const std::string folder = testing::TempDir() + "velvet-preferences";
};

TEST_F(PreferencesTest, KeepEachKindUntilTheNextRun) {
  Preferences::SetInt("count", 7);
  Preferences::SetFloat("volume", 1);
  Preferences::SetText("ServerTime", "01/01/2026 \xFF");
  Preferences::SetText("gone", "x");
  Preferences::Delete("gone");
  Preferences::Save();
  Preferences::SetInt("count", 8);  // never saved
  ResetRun();

  EXPECT_EQ(Preferences::GetInt("count", 1), 7);
  EXPECT_EQ(Preferences::GetFloat("volume", 3), 1);
  EXPECT_EQ(Preferences::GetInt("volume", 3), 3);
  EXPECT_EQ(Preferences::GetInt("ServerTime", 0), 0);
  EXPECT_EQ(Preferences::GetText("count", "other kind"), "other kind");
  EXPECT_FALSE(Preferences::Has("gone"));
  Preferences::SetInt("volume", 1);
  EXPECT_EQ(Preferences::GetInt("volume"), 1);
  Preferences::DeleteAll();
  Preferences::Save();
  ResetRun();
  EXPECT_FALSE(Preferences::Has("count"));
}

// A phone may end a game that was put away without another word.
TEST_F(PreferencesTest, AreKeptAsSoonAsTheGameIsPutAway) {
  {
    World world;
    Preferences::SetInt("count", 7);
    world.Pause(true);
  }
  ResetRun();
  EXPECT_EQ(Preferences::GetInt("count"), 7);
}

TEST_F(PreferencesTest, GoOnInMemoryAndSayOnceWhenTheFileIsNoUse) {
  const Lines log;
  WriteFile(folder + "/preferences.json", R"({"count": 7)");
  EXPECT_EQ(Preferences::GetInt("count", 1), 1);
  EXPECT_EQ(lines.size(), 1u);

  Preferences::SetInt("count", 2);
  std::filesystem::create_directory(folder + "/preferences.json.new");
  Preferences::Save();
  Preferences::Save();
  EXPECT_EQ(lines.size(), 2u);
  EXPECT_EQ(Preferences::GetInt("count"), 2);
  std::filesystem::remove(folder + "/preferences.json.new");
  Preferences::Save();
  ResetRun();
  EXPECT_EQ(Preferences::GetInt("count"), 2);

  ResetRun();
  std::filesystem::remove(folder + "/preferences.json");
  std::filesystem::create_directory(folder + "/preferences.json");  // as unreadable as a file of somebody else
  lines.clear();
  EXPECT_EQ(Preferences::GetInt("count", 1), 1);
  Preferences::SetInt("count", 3);
  Preferences::Save();
  EXPECT_EQ(Preferences::GetInt("count"), 3);
  EXPECT_EQ(lines.size(), 1u);
}

TEST(Device, OpensAddressesWithoutAShell) {
  const std::string folder = testing::TempDir() + "velvet-opener";
  const std::string address = "https://velvet.line/?a=$(id)&b='c d'";
  WriteFile(folder + "/xdg-open",
            "#!/bin/sh\nprintf '%s|' \"$@\" > \"${0%/*}/part\"\nmv \"${0%/*}/part\" \"${0%/*}/opened\"\n");
  std::filesystem::permissions(folder + "/xdg-open", std::filesystem::perms::owner_all);
  const std::string path = std::getenv("PATH");
  setenv("PATH", (folder + ":" + path).c_str(), 1);

  const Lines log;
  const Device device;
  for (const char* refused : {"file:///etc/passwd", "--help", "javascript:x"}) device.openAddress(refused);
  EXPECT_EQ(lines.size(), 3u);
  device.openAddress(address);
  for (int i = 0; i < 500 && !Exists(folder + "/opened"); ++i)
    std::this_thread::sleep_for(std::chrono::milliseconds(10));
  EXPECT_EQ(ReadFile(folder + "/opened"), address + "|");

  setenv("PATH", path.c_str(), 1);
  std::filesystem::remove_all(folder);
}

TEST(Random, RepeatsARunAndKeepsItsBounds) {
  const auto draw = [] {
    Random::SeedAll(7);
    std::vector<std::int32_t> drawn;
    for (int i = 0; i < 5; ++i) {
      drawn.push_back(Random::Shared().Range(0, 1000));
      drawn.push_back(Random().Range(0, 1000));
    }
    return drawn;
  };
  EXPECT_EQ(draw(), draw());

  Random random(1);
  int seen = 0;
  for (int i = 0; i < 100; ++i) {
    const int drawn = random.Range(5, 2);
    ASSERT_TRUE(drawn >= 2 && drawn < 5);
    seen |= 1 << drawn;
    const float part = random.Range(2.0f, -1.0f);
    ASSERT_TRUE(part >= -1 && part <= 2);
  }
  EXPECT_EQ(seen, 0b11100);
  EXPECT_EQ(random.Range(4, 4), 4);
  EXPECT_LT(random.Range(INT32_MIN, INT32_MAX), INT32_MAX);
}

TEST(OrderedMap, IsWalkedInTheOrderOfItsFirstKeys) {
  OrderedMap<std::string, int> map = {{"b", 1}, {"a", 2}, {"b", 3}};
  int& kept = map["c"];
  map["d"] = 4;
  map.erase("a");
  kept = 5;
  OrderedMap<std::string, int> copy = map;
  map = {};
  std::string walked;
  for (const auto& [key, value] : copy) walked += key + std::to_string(value);
  EXPECT_EQ(walked, "b1c5d4");
  EXPECT_EQ(copy.at("d"), 4);
  EXPECT_THROW(copy.at("a"), std::out_of_range);
}

}  // namespace
