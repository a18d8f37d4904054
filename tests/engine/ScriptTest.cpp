// The scripted player: what it says when a line does not hold, and that a run in steps repeats itself.

#include <gtest/gtest.h>

#include <filesystem>

#include "engine/Engine.h"
#include "engine/device/Files.h"
#include "engine/play/Options.h"
#include "engine/play/Program.h"
#include "engine/play/Script.h"
#include "engine/values/DateTime.h"
#include "engine/values/Random.h"
#include "engine/world/World.h"
#include "tests/engine/Lines.h"

using namespace Engine;

namespace {

struct Chance : Component {
  void EachFrame() override {
    if (TheWorld().GetClock().frame % 10 == 0)
      lines.push_back(DateTime::UtcNow().Text("HH:mm:ss.fff") + " " + std::to_string(Random::Shared().Range(0, 1000)));
  }
};

std::string Play(const std::string& text, int expected) {
  const std::string file = testing::TempDir() + "velvet-script.txt";
  WriteFile(file, text);
  Options options;
  options.steps = true;
  options.offscreen = true;
  options.seed = 7;
  options.script = file;
  testing::internal::CaptureStderr();
  const int code = RunProgram(options, [] { GameObject::Create("Chance")->Add<Chance>(); });
  EXPECT_EQ(code, expected) << text;
  return testing::internal::GetCapturedStderr();
}

TEST(Script, SaysWhatWasThereInstead) {
  StartEngine();
  Lines quiet;
  WriteFile(testing::TempDir() + "velvet-more.txt", "wait 0.1\nhop\n");
  Play("# all of this holds\nexpect object Chance  # at once\nwait 0.5\nexpect no object \"Some Body\"\n", 0);
  struct Case {
    const char* text;
    const char* failure;
  };
  const Case cases[] = {
      {"wait 0.1\nwait object Chanse 1",
       ":2: wait object Chanse 1\n  there is no \"Chanse\" (the scene is ; nearest name: \"Chance\")"},
      {"expect no object Chance", "\"Chance\" is there"},
      {"juggle", "no such line; there are back, "},
      {"include velvet-more.txt", "velvet-more.txt:2: hop"},
      {"expect picture Chance", "there is no tests/play/pictures/Chance.png"},
      {"wait soon", "\"soon\" is no number"},
      {"wait", "the line lacks a word"},
  };
  for (const Case& each : cases) EXPECT_NE(Play(each.text, 1).find(each.failure), std::string::npos) << each.text;
}

TEST(Script, RepeatsARunWithTheSameSeed) {
  StartEngine();
  Lines quiet;
  Play("wait 2", 0);
  const std::vector<std::string> first = std::exchange(lines, {});
  Play("wait 2", 0);
  EXPECT_EQ(first.size(), 6u);
  EXPECT_EQ(first, lines);
}

}  // namespace
