#include "engine/play/Stats.h"

#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <ctime>
#include <fstream>
#include <string>

#include "engine/play/Program.h"
#include "engine/render/Room.h"
#include "engine/values/Json.h"
#include "engine/wiring/Event.h"
#include "engine/world/RunState.h"
#include "engine/world/Scenes.h"
#include "engine/world/World.h"

namespace Engine {
namespace {

struct Period {
  std::int32_t frames = 0;
  double logic = 0, drawing = 0, worst = 0;
  std::clock_t begin = std::clock();  // processor time of all threads
};

Period period;
bool asked = false;
double startMs = 0;

const ResetsWithRun resets([] {
  period = {};
  asked = false;
  startMs = 0;
});

double MemoryMb() {
  std::ifstream file("/proc/self/statm");
  double total = 0, resident = 0;
  file >> total >> resident;
  return resident * static_cast<double>(sysconf(_SC_PAGESIZE)) / (1 << 20);
}

// Seconds since the system started the program: its libraries take their time before any of our code runs.
double ProcessTime() {
  std::ifstream file("/proc/self/stat");
  std::string word;
  do file >> word;
  while (file && word.back() != ')');  // the program's name
  for (int field = 3; field <= 22; ++field) file >> word;
  timespec now{};
  clock_gettime(CLOCK_BOOTTIME, &now);
  if (!file) return MachineTime();
  return static_cast<double>(now.tv_sec) + static_cast<double>(now.tv_nsec) * 1e-9 -
         std::stod(word) / static_cast<double>(sysconf(_SC_CLK_TCK));
}

struct Report {
  std::string scene;
  std::int32_t frames = 0;
  double meanMs = 0, worstMs = 0, logicMs = 0, drawMs = 0;
  std::int32_t drawCalls = 0, objects = 0, listeners = 0;
  double cpuMs = 0, memoryMb = 0, startMs = 0;

  void Fields(Archive& fields) {
    fields("scene", scene)("frames", frames)("meanMs", meanMs)("worstMs", worstMs)("logicMs", logicMs)("drawMs",
                                                                                                       drawMs);
    fields("drawCalls", drawCalls)("objects", objects)("listeners", listeners)("cpuMs", cpuMs);
    fields("memoryMb", memoryMb)("startMs", startMs);
  }
};

double Rounded(double value) { return static_cast<double>(static_cast<std::int64_t>(value * 100 + 0.5)) / 100; }

void Print() {
  const double frames = std::max(1, period.frames);
  Report report;
  report.scene = TheWorld().GetScenes().Active();
  report.frames = period.frames;
  report.meanMs = Rounded((period.logic + period.drawing) / frames);
  report.worstMs = Rounded(period.worst);
  report.logicMs = Rounded(period.logic / frames);
  report.drawMs = Rounded(period.drawing / frames);
  report.drawCalls = DrawCallCount();
  report.objects = static_cast<std::int32_t>(TheWorld().ObjectCount());
  report.listeners = HandlerBase::Count();
  report.cpuMs = Rounded(1000.0 * static_cast<double>(std::clock() - period.begin) / CLOCKS_PER_SEC / frames);
  report.memoryMb = Rounded(MemoryMb());
  report.startMs = Rounded(startMs);
  std::printf("%s\n", ToJson(report).c_str());
  std::fflush(stdout);
  period = {};
}

}  // namespace

void PrintStats() {
  Print();
  asked = true;
  SetDrawing(true);
}

void CountFrame() {
  const World::Cost& cost = TheWorld().LastCost();
  ++period.frames;
  period.logic += cost.logic;
  period.drawing += cost.drawing;
  period.worst = std::max(period.worst, cost.logic + cost.drawing);
  if (startMs == 0 && TheWorld().GetScenes().Active() == OpeningScene()) startMs = ProcessTime() * 1000;
}

void PrintLastStats() {
  if (asked) Print();
}

}  // namespace Engine
