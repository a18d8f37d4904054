// Services and modules come up in their order, and one that fails does not hold up the rest.

#include <filesystem>

#include "engine/Engine.h"
#include "engine/device/Files.h"
#include "engine/play/Program.h"
#include "engine/world/Resources.h"
#include "kernel/app/GameApplication.h"
#include "kernel/app/Module.h"
#include "kernel/app/ModuleContainer.h"
#include "kernel/app/NullService.h"
#include "kernel/app/ServiceResolver.h"
#include "kernel/logging/CoreLogger.h"
#include "kernel/tasks/EnumerableAction.h"
#include "kernel/tree/DataElement.h"
#include "tests/kernel/Play.h"

using namespace Quillo;
using Engine::Ref;

namespace {

struct IDoor : virtual IService {
  virtual void Open() = 0;
};
struct IBell : virtual IService {
  virtual void Ring() = 0;
};

// Comes up after a frame, unless it is broken.
struct Porter : NullService, IDoor, IBell {
  explicit Porter(bool broken = false) : broken(broken) {}
  void Open() override {}
  void Ring() override {}
  Ref<ITask> GetInitializer(const Ref<IServiceResolver>& resolver) override {
    ++starts;
    return resolver->GetTaskFactory()->FromEnumerableAction([broken = broken] { return Begin(broken); });
  }
  static Engine::Routine Begin(bool broken) {
    co_await Engine::NextFrame();
    if (broken) throw std::runtime_error("overslept");
  }
  bool broken;
  int starts = 0;
};

class ServiceTest : public Play {
 protected:
  ServiceTest() : resolver(Engine::Make<ServiceResolver>(Make<TaskFactory>("factory"), 0)) {
    resolver->AddServices({ServiceType::Of<IDoor>(), ServiceType::Of<IBell>()});
  }
  template <class T>
  Ref<T> Ask(bool now) {
    IServiceResolver& services = *resolver;
    if (now) return services.Get<T>();
    Ref<T> found;
    services.Get<T>([&](TaskEnding, const Ref<T>& provider) { found = provider; });
    Frames(5);
    return found;
  }
  Ref<ServiceResolver> resolver;
};

TEST_F(ServiceTest, TheFirstProviderThatComesUpServes) {
  for (const bool now : {true, false}) {
    SCOPED_TRACE(now ? "inside the call" : "over frames");
    resolver = Engine::Make<ServiceResolver>(Make<TaskFactory>("factory"), 0);
    resolver->AddServices({ServiceType::Of<IDoor>(), ServiceType::Of<IBell>()});
    EXPECT_FALSE(Ask<IDoor>(now));

    const auto first = Engine::Make<Porter>(!now);  // inside a call errors reach the caller
    const auto second = Engine::Make<Porter>();
    resolver->AddProvider(second, 5);
    resolver->AddProvider(first, 1);
    const Ref<Porter> serves = now ? first : second;
    EXPECT_EQ(Ask<IDoor>(now).template As<Porter>(), serves);
    EXPECT_EQ(Ask<IBell>(now).template As<Porter>(), serves);
    EXPECT_EQ(first->starts, 1);
    EXPECT_EQ(serves->starts, 1);
  }
}

TEST_F(ServiceTest, FactoriesServeWhenNobodyElseDoes) {
  int made = 0;
  resolver->AddFactory<Porter, IDoor>([&] {
    ++made;
    return Engine::Make<Porter>();
  });
  EXPECT_TRUE(Ask<IDoor>(false));
  EXPECT_TRUE(Ask<IDoor>(false));
  EXPECT_EQ(made, 1);
}

std::string told;

template <int stage>
struct Tells : Module {
  int Stage() const override { return stage; }
  Engine::Routine ModuleInitializer() override {
    co_await Engine::NextFrame();
    told += std::to_string(stage) + " ";
    if (stage == 2) throw std::runtime_error("no");
  }
  void StartModule() override {
    told += "start" + std::to_string(stage) + " ";
    if (stage == 0) throw std::runtime_error("tripped");
  }
};

TEST_F(ServiceTest, ModulesComeUpByStageAndStartTogether) {
  told.clear();
  const auto application = Make<TaskFactory>("application");
  application->Object().Add<Tells<3>>();
  application->Object().Add<Tells<2>>();
  application->Object().Add<Tells<0>>();
  application->Object().Add<Tells<-1>>();
  const auto modules = Engine::Make<ModuleContainer>(application->Object(), application, resolver);
  bool ended = false;
  modules->Init(-100, -1, [&] { ended = true; });
  Frames(3);
  EXPECT_TRUE(ended);
  EXPECT_EQ(told, "-1 ");
  modules->Init(0, 0, [] {});
  modules->Init(1, 100, [] {});
  Frames(3);
  modules->Start();
  modules->Start();
  EXPECT_EQ(told, "-1 0 3 2 start-1 start0 start3 ");
  EXPECT_EQ(Count("failed to initialize module Tells<0>:tripped"), 1);
  EXPECT_EQ(Count("Start called twice!"), 1);
  EXPECT_FALSE(static_cast<IModuleContainer&>(*modules).Get<Tells<2>>());
}

TEST_F(ServiceTest, AModuleThatIsFetchedAfterTheStartStartsAtOnce) {
  for (const bool now : {true, false}) {
    told.clear();
    const auto application = Make<TaskFactory>("application");
    application->Object().Add<Tells<3>>();
    const auto container = Engine::Make<ModuleContainer>(application->Object(), application, resolver);
    container->Start();
    IModuleContainer& modules = *container;
    now ? void(modules.Get<Tells<3>>()) : modules.Get(typeid(Tells<3>), [](TaskEnding, const auto&) {});
    Frames(3);
    EXPECT_EQ(told, "3 start3 ") << (now ? "inside the call" : "over frames");
  }
}

struct Asks : Module {
  int Stage() const override { return 3; }
  Engine::Routine ModuleInitializer() override {
    told += _moduleContainer->Get<Tells<3>>() ? "found " : "missed ";
    co_return;
  }
};

TEST_F(ServiceTest, AModuleMayAskForAnotherOfItsStage) {
  for (const bool now : {true, false}) {
    told.clear();
    const auto application = Make<TaskFactory>("application");
    application->Object().Add<Asks>();
    application->Object().Add<Tells<3>>();
    const auto modules = Engine::Make<ModuleContainer>(application->Object(), application, resolver);
    now ? modules->Init(3, 3) : modules->Init(3, 3, [] { told += "ended "; });
    EXPECT_EQ(told, now ? "3 found " : "3 found ended ");
  }
}

class ConfigurationTest : public Play {
 protected:
  ConfigurationTest() {
    Engine::StartEngine();
    std::filesystem::remove_all(folder);
    Engine::Resources::SetFolders({folder});
  }
  ~ConfigurationTest() override { Engine::Resources::SetFolders({"content/resources"}); }
  void Write(const std::string& place, const std::string& text) {
    Engine::WriteFile(folder + "/" + place + "/Config/logger.json", text);
  }
  const std::string folder = testing::TempDir() + "velvet-configuration";
};

TEST_F(ConfigurationTest, FourFoldersReachTheLogThresholds) {
  EXPECT_TRUE(GameApplication::GetConfiguration("logger")->IsNull());
  Write("Framework", R"({"Default": "Trace", "Tasks": "Debug", "InputSystem": "Critical"})");
  Write("Android/Framework", R"({"InputSystem": "Error"})");
  Write("LocalFramework", "{ broken");
  Write("Android/LocalFramework", R"({"Default": "Error"})");

  const auto application = Make<GameApplication>("application");
  application->LoadLoggerConfig();
  CoreLogger::RegisterModule("late");
  CoreLogger::SetThreshold("late", 0);
  application->LoadLoggerConfig();
  EXPECT_EQ(CoreLogger::GetThreshold("AssetManager"), 600);
  EXPECT_EQ(CoreLogger::GetThreshold("Tasks"), 300);
  EXPECT_EQ(CoreLogger::GetThreshold("InputSystem"), 600);
  EXPECT_EQ(CoreLogger::GetThreshold("late"), 600);
  EXPECT_EQ(Count("LocalFramework/Config/logger"), 1);
}

}  // namespace
