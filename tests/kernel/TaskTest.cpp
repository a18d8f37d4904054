// Tasks tell once how they ended, however that came about, and the queue goes on after each of them.

#include <thread>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/render/Sprite.h"
#include "engine/values/Format.h"
#include "kernel/app/SplashScreen.h"
#include "kernel/logging/CoreLogger.h"
#include "kernel/tasks/EnumerableAction.h"
#include "kernel/tasks/ITask.h"
#include "kernel/tasks/TaskQueue.h"
#include "tests/kernel/Play.h"

using namespace Quillo;
using Engine::Ref;
using Engine::Routine;

namespace {

Routine Walk(int steps) {
  for (int i = 0; i < steps; ++i) co_await Engine::NextFrame();
}
Routine Stumble(int steps) {
  co_await Walk(steps);
  throw std::runtime_error("stumbled");
}
Routine Rest(float seconds) { co_await Engine::Seconds(seconds); }

class TaskTest : public Play {
 protected:
  TaskTest() : factory(Make<TaskFactory>("factory")) {}

  // Listens to a task before it starts.
  Ref<ITask> Watched(const Ref<ITask>& task) {
    task->Done.Add(factory.Get(), [this, task = task.Get()](TaskEnding ending) {
      lines.push_back(Engine::Format("{0}: {1}", frame, ending));
    });
    return task;
  }
  // Plays on and answers the endings with their frames; the frame of the start is 0.
  std::string Endings(int frames) {
    for (int i = 0; i < frames; ++i) {
      ++frame;
      Frames(1);
    }
    std::string all;
    for (const std::string& line : lines)
      if (std::isdigit(static_cast<unsigned char>(line[0])) && line.size() < 14) all += line + " ";
    return all;
  }

  Ref<TaskFactory> factory;
  int frame = 0;
};

TEST_F(TaskTest, RoutineTasksReportOneEnding) {
  struct Case {
    const char* name;
    RoutineFactory work;
    std::function<void(const Ref<TaskFactory>&, const Ref<ITask>&)> start;
    const char* endings;
  };
  const auto plainly = [](const Ref<TaskFactory>&, const Ref<ITask>& task) { task->Start(); };
  const Case cases[] = {
      {"at once", [] { return Walk(0); }, plainly, "0: Done "},
      {"later", [] { return Walk(3); }, plainly, "3: Done "},
      {"waits as the work asks", [] { return Rest(0.5f); }, plainly, "15: Done "},
      {"fails at once", [] { return Stumble(0); }, plainly, "0: Exception "},
      {"fails later", [] { return Stumble(2); }, plainly, "2: Exception "},
      {"has no work", nullptr, plainly, "0: Exception "},
      {"too late", [] { return Walk(100); }, [](const Ref<TaskFactory>&, const Ref<ITask>& task) { task->Start(0.1f); },
       "4: Timeout "},
      {"cancelled", [] { return Walk(100); },
       [](const Ref<TaskFactory>&, const Ref<ITask>& task) {
         task->Start();
         task->Cancel();
         task->Cancel();
       },
       "1: Cancelled "},
      {"its object is switched off", [] { return Walk(100); },
       [](const Ref<TaskFactory>& factory, const Ref<ITask>& task) {
         task->Start();
         factory->Object().SetActive(false);
       },
       "0: Cancelled "},
      {"its object was off before", [] { return Walk(0); },
       [](const Ref<TaskFactory>& factory, const Ref<ITask>& task) {
         factory->Object().SetActive(false);
         task->Start();
       },
       "0: Cancelled "},
  };
  for (const Case& test : cases) {
    SCOPED_TRACE(test.name);
    lines.clear();
    frame = 0;
    factory->Object().SetActive(true);
    test.start(factory, Watched(factory->FromEnumerableAction(test.work)));
    EXPECT_EQ(Endings(20), test.endings);
  }
}

TEST_F(TaskTest, ATaskWhoseObjectIsDestroyedIsCancelled) {
  const auto worker = Make<TaskFactory>("worker");
  Watched(worker->FromEnumerableAction([] { return Walk(100); }))->Start();
  Watched(worker->GetWaiter(1, 0))->Start();
  Watched(worker->Serialize({factory->FromEnumerableAction([] { return Walk(100); })}))->Start();
  worker->Object().Destroy();
  EXPECT_EQ(Endings(40), "1: Cancelled 1: Cancelled 1: Cancelled ");
}

TEST_F(TaskTest, ErrorsNameTheTaskAndTheStep) {
  const auto work = EnumerableAction::Create([] { return Stumble(2); }, 1, "dressing");
  factory->FromEnumerableAction(work)->Start();
  Frames(3);
  EXPECT_EQ(Count("exception raised by task [dressing] during iteration #3: stumbled"), 1);

  factory->exceptionHandling = TaskFactory::ExceptionHandling::Raise;  // then the log has it from the routine
  Watched(factory->FromEnumerableAction(work))->Start();
  EXPECT_EQ(Endings(5), "");
  EXPECT_EQ(Count("stumbled"), 2);
}

TEST_F(TaskTest, OtherTasksKeepTheContractToo) {
  const auto ready = [this] { return factory->NullTask(); };
  struct Case {
    const char* name;
    Ref<ITask> task;
    float timeout;
    const char* endings;
  };
  const Case cases[] = {
      {"no wait", factory->GetWaiter(0, 0), -1, "0: Done "},
      {"seconds, then frames", factory->GetWaiter(0.1f, 2), -1, "5: Done "},
      {"in turn, a frame each", factory->Serialize({ready(), ready(), ready()}), -1, "3: Done "},
      {"none in turn", factory->Serialize({}), -1, "0: Done "},
      {"in turn, too late", factory->Serialize({factory->GetWaiter(9, 0)}), 0.1f, "4: Timeout "},
      {"side by side", factory->Parallelize({ready(), factory->GetWaiter(0, 2)}), -1, "2: Done "},
      {"side by side, too late", factory->Parallelize({factory->GetWaiter(9, 0)}), 0.1f, "4: Timeout "},
      {"none side by side", factory->Parallelize({}), -1, "0: Done "},
  };
  for (const Case& test : cases) {
    SCOPED_TRACE(test.name);
    lines.clear();
    frame = 0;
    Watched(test.task)->Start(test.timeout);
    EXPECT_EQ(Endings(12), test.endings);
  }
}

TEST_F(TaskTest, ActionsCombineWithoutLosingFrames) {
  const auto start = [this](const RoutineFactory& work) {
    lines.clear();
    frame = 0;
    Watched(factory->FromEnumerableAction(work))->Start();
    return Endings(12);
  };
  const RoutineFactory two = [] { return Walk(2); };
  const RoutineFactory five = [] { return Walk(5); };
  EXPECT_EQ(start(EnumerableAction::Serialize({two, two, two})), "6: Done ");
  EXPECT_EQ(start(EnumerableAction::Parallelize({five, two})), "6: Done ");
  EXPECT_EQ(start(EnumerableAction::Parallelize({})), "1: Done ");
  const auto waits = [this] { return TaskFactory::StartParallelTasks({factory->GetWaiter(0, 3)}); };
  EXPECT_EQ(start(EnumerableAction::Parallelize({waits})), "5: Done ");  // also when it is stepped each frame

  const auto girl = Engine::Make<Engine::Boxed<int>>(7);
  const auto found = EnumerableAction::Create([] { return Walk(1); }, [girl] { return girl; }, 4, "look");
  EXPECT_EQ(found->EstimateProgress(3), 0.75f);
  int results = 0;
  found->ResultSet.Add(factory.Get(), [&](const Ref<Engine::Shared>& result) { results += result == girl; });
  factory->StartCoroutine(found);
  Frames(3);
  EXPECT_EQ(results, 1);
}

TEST_F(TaskTest, TheQueueGoesOnAfterEveryTask) {
  const auto queue = Make<TaskQueue>("queue");
  std::string done;
  const auto say = [&](const char* what) { return [&done, what] { done += what; }; };
  queue->Enqueue(say("a"), "a");
  queue->EnqueueRoutine([] { return Stumble(1); }, "stumbles");
  queue->Parallelize([] { return false; }, 0.1f, "never comes");
  queue->Enqueue(
      [&] {
        say("b")();
        queue->Enqueue(say("d"), "d");
      },
      "b");
  queue->Enqueue(say("c"), "c");
  EXPECT_EQ(queue->Count(), 5);

  Frames(2);
  EXPECT_EQ(done, "a");
  Frames(6);
  EXPECT_EQ(done, "abcd");
  EXPECT_EQ(queue->Count(), 0);

  queue->SetActive(false);
  queue->Enqueue(say("e"), "e");
  Frames(5);
  EXPECT_EQ(done, "abcd");
  queue->SetActive(true);
  Frames(1);
  EXPECT_EQ(done, "abcde");

  queue->Enqueue(say("f"), "f");
  queue->HandleAll();
  EXPECT_EQ(done, "abcdef");
}

TEST_F(TaskTest, AnyThreadMayFillAQueue) {
  const auto queue = Make<TaskQueue>("queue");
  int done = 0;
  std::vector<std::thread> others;
  for (int i = 0; i < 4; ++i)
    others.emplace_back([&] {
      for (int n = 0; n < 500; ++n) EXPECT_FALSE(queue->Enqueue([&] { ++done; }, "from elsewhere"));
    });
  for (int i = 0; i < 50; ++i) Frames(1);
  for (std::thread& other : others) other.join();
  Frames(1);
  EXPECT_EQ(done, 2000);
}

TEST_F(TaskTest, TheSplashShowsWhatItBeganAndStaysForItsTasks) {
  struct Case {
    const char* name;
    std::vector<SplashScreenSegment> segments;
    float work;  // seconds
    int frames;  // until it is done
  };
  const auto picture = Engine::Sprite::Create(Engine::Texture::Create(4, 4));
  const Case cases[] = {{"no pictures", {}, 0.1f, 4},
                        {"the work ends first", {{picture, 0.5f}}, 0.1f, 16},
                        {"the picture's time ends first", {{picture, 0.1f}}, 0.5f, 17}};
  for (const Case& test : cases) {
    SCOPED_TRACE(test.name);
    const auto stage = Engine::GameObject::CreateRect("stage");
    stage->Add<Engine::Canvas>();
    const auto object = Engine::GameObject::CreateRect("splash", &stage->GetTransform());
    object->SetActive(false);
    object->Add<Engine::Image>();
    const auto splash = object->Add<SplashScreen>();
    splash->segments = test.segments;
    splash->EnqueueRoutine([&] { return Rest(test.work); }, "work");
    int done = 0, frames = 0;
    splash->Done.Add(splash.Get(), [&] { ++done; });
    object->SetActive(true);
    for (; !done && frames < 60; ++frames) Frames(1);
    EXPECT_NEAR(frames, test.frames, 1);
    Frames(10);
    EXPECT_EQ(done, 1);
  }
}

TEST_F(TaskTest, PostedActionsWaitTheirFramesAndMayFail) {
  const auto dispatcher = Make<FrameDispatcher>("dispatcher");
  std::string done;
  dispatcher->Post([&] { done += "c"; }, 3);
  dispatcher->Post([] { throw std::runtime_error("dropped a brush"); }, 1);
  dispatcher->Post([&] { done += "a"; }, 0);  // at least one
  Frames(1);
  EXPECT_EQ(done, "a");
  EXPECT_EQ(Count("Error in Dispatcher Action: dropped a brush"), 1);
  Frames(1);
  EXPECT_EQ(done, "a");
  Frames(1);
  EXPECT_EQ(done, "ac");
}

TEST_F(TaskTest, LogModulesHaveThresholdsOfTheirOwn) {
  CoreLogger::SetThreshold("Audio", CoreLogger::Severity::Warning);
  CoreLogger::LogNotice("Audio", "quiet");
  CoreLogger::LogWarning("Audio", "{0} is loud", "music");
  CoreLogger::LogDebug("Audio", "off");
  CoreLogger::LogNotice("unknown", "passes");
  CoreLogger::Enabled = true;
  CoreLogger::LogDebug("unknown", "on {braces}");
  ASSERT_EQ(lines.size(), 3u);
  EXPECT_EQ(lines[0], "warning: 0:Warning:                  Audio:music is loud");
  EXPECT_NE(lines[1].find(" unknown:passes"), std::string::npos);
  EXPECT_NE(lines[2].find("on {braces}"), std::string::npos);
  EXPECT_EQ(CoreLogger::Severity::ParseSeverity("warning"), CoreLogger::Severity::Trace);

  CoreLogger::Enabled = false;
  for (int i = 0; i < 200; ++i) CoreLogger::RegisterModule("module " + std::to_string(i));
  EXPECT_EQ(CoreLogger::Modules().size(), 100u);
  EXPECT_EQ(CoreLogger::RegisterModule("one too many", CoreLogger::Severity::Error), 0);
  CoreLogger::SetThreshold("another", CoreLogger::Severity::Error);
  EXPECT_EQ(CoreLogger::GetThreshold("Default"), 0);
}

}  // namespace
