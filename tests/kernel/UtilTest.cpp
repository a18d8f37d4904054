// Small tools, where their rules are easy to get wrong, and the log that goes to a developer's server.

#include <sys/socket.h>
#include <unistd.h>

#include "Rooms.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/render/Camera.h"
#include "kernel/logging/ServerLoggerProvider.h"
#include "kernel/util/AnimatorOverrideControllerExtensions.h"
#include "kernel/util/AssetUtils.h"
#include "kernel/util/CameraUtils.h"
#include "kernel/util/ColorUtils.h"
#include "kernel/util/InterfaceExtensions.h"
#include "kernel/util/LCAFinder.h"
#include "kernel/util/Range.h"
#include "kernel/util/ReflectionUtils.h"
#include "kernel/util/Sequences.h"
#include "kernel/util/StringExtensions.h"
#include "kernel/util/TransformExtensions.h"
#include "kernel/util/TreeOperations.h"
#include "kernel/util/TreeSnapshot.h"
#include "kernel/util/WeakReference.h"
#include "services/IAppInfo.h"
#include "services/NullAppInfoService.h"
#include "tests/engine/WebServer.h"
#include "tests/kernel/Play.h"

using namespace Quillo;

namespace {

TEST(Util, NumbersAndTextsShowShort) {
  const std::pair<int, const char*> numbers[] = {{999, "999"},           {1000, "1.000K"},      {25'000, "25.0K"},
                                                 {9'999'999, "10.000M"}, {12'345'678, "12.3M"}, {-5000, "-5000"}};
  for (const auto& [number, text] : numbers) EXPECT_EQ(StringExtensions::KiloFormat(number), text);
  EXPECT_EQ(StringExtensions::SSubstring("dréss", 3), "dré... TRUNCATED");
  EXPECT_EQ(StringExtensions::SSubstring("dréss", 5), "dréss");
  EXPECT_EQ(StringExtensions::ToByteArray("dréss"), "dr?ss");
  EXPECT_EQ(StringExtensions::ToTitle("the velvet LINE"), "The Velvet Line");
}

TEST(Util, SequencesAnswerEvenWhenEmpty) {
  using Sequence = EnumerableExtensions;
  const std::vector<int> none;
  const std::vector<int> some = {3, 1, 4, 1, 5};
  const auto isOne = [](int number) { return number == 1; };
  EXPECT_EQ(Sequence::FirstIndex(none, isOne), -1);
  EXPECT_EQ(Sequence::FirstIndex(some, isOne), 1);
  EXPECT_EQ(Sequence::Max(none), std::numeric_limits<int>::min());
  EXPECT_EQ(Sequence::Max(some, [](int number) { return -number; }), -1);
  EXPECT_EQ(Sequence::Sum(std::vector{std::numeric_limits<int>::max(), 1}), std::numeric_limits<int>::min());
  EXPECT_EQ(Sequence::CalculateHash(std::vector{1, 2}), 33);
  EXPECT_EQ(Sequence::SelectDistinct(some, [](int number) { return number % 2; }), (std::vector{3, 4}));

  const auto byParity = Sequence::ToDefaultingDictionary(
      some, [](int number) { return number % 2; }, std::identity(), 7);
  EXPECT_EQ(byParity.Get(1), 5);  // the last one
  EXPECT_EQ(byParity.Get(2), 7);

  EXPECT_EQ(ICollectionExtensions::ArrayString(some), "[3,1,4,1,5]");
  EXPECT_EQ(ICollectionExtensions::ArrayString(none), "[]");
  EXPECT_EQ(ICollectionExtensions::ArrayString(std::optional<std::vector<int>>()), "null");
  EXPECT_EQ(DoubleExtensions::StandardDeviation({2, 4, 4, 4, 5, 5, 7, 9}), 2);
  EXPECT_TRUE(ObjectExtensions::IsNumber(std::optional(1.5f)));
  EXPECT_FALSE(ObjectExtensions::IsNumber(true) || ObjectExtensions::IsNumber(std::optional<int>()));
  ActionExtensions::SafeFire(std::function<void(int)>(), 1);

  Index<std::string, int> index;
  index["shoes"].push_back(1);
  index["shoes"].push_back(2);
  EXPECT_EQ(index["shoes"].size(), 2u);
  const std::vector<std::string> girls = {"Mia", "Zoe", "Ann", "Ella"};
  const OrderedEnumerable<std::string> byLength(
      girls, [](const auto& one, const auto& other) { return int(one.size()) - int(other.size()); });
  EXPECT_EQ(byLength.ThenByDescending(std::identity()).ToList(),
            (std::vector<std::string>{"Zoe", "Mia", "Ann", "Ella"}));
}

TEST(Util, ShippedFilesAreCopiedOrMissing) {
  const std::string folder = testing::TempDir() + "velvet-shipped";
  Engine::TheDevice().streamingFolder = folder;
  Engine::WriteFile(folder + "/DB/list.txt", "dress");
  EXPECT_TRUE(AssetUtils::CopyStreamingAssetsFile("DB/list.txt", folder + "/copy.txt"));
  EXPECT_EQ(Engine::ReadFile(folder + "/copy.txt"), "dress");
  EXPECT_FALSE(AssetUtils::CopyStreamingAssetsFile("nothing", folder + "/none.txt"));
  EXPECT_FALSE(Engine::Exists(folder + "/none.txt"));
  const Lines log;
  EXPECT_FALSE(AssetUtils::CopyStreamingAssetsFile("DB/list.txt", folder + "/copy.txt/below"));
  EXPECT_EQ(lines.size(), 1u);

  WebServer server({{"/DB/list.txt", "HTTP/1.1 200 OK\r\nContent-Length: 3\r\n\r\nhat"}});
  for (const std::string& shipped : {"file://" + folder, server.Address("")}) {
    Engine::TheDevice().streamingFolder = shipped;
    EXPECT_TRUE(AssetUtils::CopyStreamingAssetsFile("DB/list.txt", folder + "/copy.txt"));
    EXPECT_FALSE(AssetUtils::CopyStreamingAssetsFile("nothing", folder + "/none.txt"));
  }
  EXPECT_EQ(Engine::ReadFile(folder + "/copy.txt"), "hat");
  EXPECT_FALSE(Engine::Exists(folder + "/none.txt"));
  Engine::TheDevice() = Engine::Device();
}

TEST(Util, WeakListenersEndWhenNobodyHoldsThem) {
  using Event = WeakDelegateEvent<void(int)>;
  Event event;
  int heard = 0;
  const auto listener = [&](int by) { return Engine::Make<Event::Delegate>([&heard, by](int n) { heard += n * by; }); };
  const auto stays = listener(1);
  auto leaves = listener(10);
  const auto removed = listener(100);
  for (const auto& each : {stays, leaves, removed}) event.Add(each);
  event.Invoke(1);
  EXPECT_EQ(heard, 111);

  const WeakReference<Event::Delegate> watch = leaves;
  EXPECT_EQ(watch.Target(), leaves);
  leaves = nullptr;
  EXPECT_FALSE(watch.IsAlive() || watch.Target());
  event.Remove(removed);
  event.Invoke(1);
  EXPECT_EQ(heard, 112);
}

TEST(Util, ControllersTellWhichClipsTheyReplace) {
  const auto clip = [] { return Engine::Make<Engine::AnimationClip>(); };
  Engine::AnimatorController girl, princess;
  girl.states = {{.name = "stand", .clip = clip()}, {.name = "wave", .clip = clip()}, {.name = "spin"}};
  princess.states = {{.name = "wave", .clip = girl.states[1].clip}, {.name = "stand", .clip = clip()}};
  const auto replaced = AnimatorOverrideControllerExtensions::GetActivePairs(girl, princess);
  ASSERT_EQ(replaced.size(), 1u);
  EXPECT_EQ(replaced[0].originalClip, girl.states[0].clip);
  EXPECT_EQ(replaced[0].overrideClip, princess.states[1].clip);
  EXPECT_EQ(AnimatorOverrideControllerExtensions::GetDump(girl, princess), " => \n => \nnull => null\n");
}

TEST(Util, ServicesAreMadeByTheirNames) {
  StartRooms();
  EXPECT_EQ(ReflectionUtils::FindTypes("AppInfoService").size(), 1u);
  EXPECT_TRUE(ReflectionUtils::Create("AppInfoService").As<IAppInfo>());
  for (const char* none : {"no such class", "IAppInfo", "SplashScreen"}) EXPECT_FALSE(ReflectionUtils::Create(none));

  using Factory = ReflectiveFactory<IAppInfo>;
  EXPECT_TRUE(Factory::CreateProvider("AppInfoService"));
  EXPECT_FALSE(Factory::CreateProvider("ShareService"));  // another interface's
  EXPECT_EQ(ReflectionUtils::FindTypes<IAppInfo>("AppInfoService").size(), 1u);
  EXPECT_TRUE(ReflectionUtils::FindTypes<IAppInfo>("ShareService").empty());

  struct Named : NullAppInfoService {
    Named(int age, const std::string& name) : age(age), name(name) {}
    int age;
    std::string name;
  };
  EXPECT_FALSE(Factory::CreateProvider("NullAppInfoService", 7, std::string("Zov")));
  ReflectionUtils::AddConstructor<Named, int, std::string>();
  EXPECT_EQ(ReflectionUtils::Create(Engine::TypeOf<Named>(), 7, std::string("Zov")).As<Named>()->age, 7);
  EXPECT_FALSE(ReflectionUtils::Create(Engine::TypeOf<Named>(), std::string("Zov")));
}

TEST(Util, RangesKeepTheirValueInside) {
  EXPECT_EQ(Range(Engine::Vector2{7, 3}).GetCurrent(), 3);
  EXPECT_EQ(Range(5, 2).GetCurrent(), 2);
  EXPECT_EQ(Range(0, -5).GetCurrent(), 0);
  EXPECT_EQ(Range(0, 10, 15).GetCurrent(), 10);
  EXPECT_EQ(Range(4, 4).Percentage(9), 0);
  EXPECT_EQ(Range(0, 0.25f).ToString(), "[Min -  , Max - .25]");
  EXPECT_THROW(Range()[3], std::out_of_range);
}

TEST(Util, ColoursGoThereAndBack) {
  EXPECT_EQ(ColorUtils::ColorToHex({255, 128, 0, 64}, true), "FF800040");
  EXPECT_EQ(ColorExtensions::ToHex(ColorUtils::HexToColor("FF8000")), "FF8000");
  EXPECT_THROW(ColorUtils::HexToColor("#FF800"), std::invalid_argument);
  const std::pair<const char*, float> hues[] = {{"FF0000", 360}, {"00FF00", 120}, {"0000FF", 240}, {"00FFFF", 180},
                                                {"FFFF00", 60},  {"FF00FF", 300}, {"808080", 0}};
  for (const auto& [hex, hue] : hues) {
    double h, s, v;
    ColorUtils::ColorToHSV(ColorUtils::HexToColor(hex), h, s, v);
    EXPECT_EQ(h, hue) << hex;
    EXPECT_EQ(ColorExtensions::ToHex(ColorUtils::ColorFromHSV(h, s, v)), hex);
  }
}

class TreeUtilTest : public Play {};

TEST_F(TreeUtilTest, TreesAreWalkedAndFound) {
  const auto root = Engine::GameObject::Create("R");
  Engine::Transform& r = root->GetTransform();
  Engine::Transform& a = Engine::GameObject::Create("A", &r)->GetTransform();
  Engine::Transform& a1 = Engine::GameObject::Create("A1", &a)->GetTransform();
  Engine::Transform& b = Engine::GameObject::Create("B", &r)->GetTransform();
  Engine::Transform& other = Engine::GameObject::Create("other")->GetTransform();

  EXPECT_EQ(TransformExtensions::GetPath(a1), "R\n\tA\n\t\tA1\n");
  EXPECT_EQ(TransformExtensions::SelectSubtree(r), (std::vector{&r, &b, &a, &a1}));
  EXPECT_FALSE(TransformExtensions::FindNode(r, "A", false));
  EXPECT_EQ(TransformExtensions::FindNode(r, "A1", true).Get(), &a1);

  const LCAFinder finder(r);
  EXPECT_EQ(finder.EulerianPath(), (std::vector{&r, &a, &a1, &a, &r, &b, &r}));
  EXPECT_EQ(finder.FindLCA(&a1, &b), &r);
  EXPECT_EQ(finder.FindLCA(&a, &a1), &a);
  EXPECT_EQ(finder.FindLCA(&a1, &other), nullptr);
  const std::string picture = " R\n\t A\n\t\t A1\n\t B\n";
  EXPECT_EQ(TreeSnapshot(r).ToString(), picture);
  EXPECT_EQ(SkeletonUtils::PrintSkeleton(*TreeOperations::Clone(&r, true)), picture);

  std::string visited;
  TreeVisitor::Visit(r, [&](const Engine::Transform& node) {
    visited += node.ObjectName() + " ";
    return &node != &a;
  });
  EXPECT_EQ(visited, "R A B ");
}

TEST_F(TreeUtilTest, RectanglesGrowAroundTheirPivot) {
  const auto panel = Engine::GameObject::CreateRect("panel");
  auto& rect = dynamic_cast<Engine::RectTransform&>(panel->GetTransform());
  rect.SetPivot({0, 0.5f});
  RectTransformExtensions::SetSize(rect, {100, 50});
  const Engine::Vector2 lowerLeft = rect.OffsetMin();
  RectTransformExtensions::SetWidth(rect, 300);
  RectTransformExtensions::SetHeight(rect, 70);
  EXPECT_EQ(RectTransformExtensions::GetSize(rect), (Engine::Vector2{300, 70}));
  EXPECT_EQ(rect.OffsetMin(), (Engine::Vector2{lowerLeft.x, lowerLeft.y - 10}));
}

TEST_F(TreeUtilTest, CamerasStayInsideTheScene) {
  const auto camera = Make<Engine::Camera>("camera");
  camera->orthographic = true;
  camera->orthographicSize = 2;
  camera->SetAspect(1.5f);
  Engine::Transform& place = camera->GetTransform();
  const Edges edges = {{-10, 0, 0}, {10, 0, 0}, {0, 5, 0}, {0, -5, 0}};
  struct Case {
    Engine::Vector3 from, to;
    bool sideways = true;
  };
  const Case cases[] = {{{1, 1, -8}, {1, 1, -8}},
                        {{-9, 4, -8}, {-7, 3, -8}},
                        {{50, -50, -8}, {7, -3, -8}},
                        {{50, -50, -8}, {50, -3, -8}, false}};
  for (const Case& test : cases) {
    place.SetPosition(test.from);
    CameraUtils::FixCameraToBoundries(*camera, place, edges, test.sideways, true);
    EXPECT_NEAR(place.Position().x, test.to.x, 1e-3);
    EXPECT_NEAR(place.Position().y, test.to.y, 1e-3);
    EXPECT_EQ(place.Position().z, test.to.z);
  }
  EXPECT_EQ(CameraUtils::CloneCamera(camera)->ObjectName(), "camera_clone");
}

class LogServerTest : public Play {
 protected:
  LogServerTest() : listener(ListenAnywhere(port)) {
    Engine::TheDevice().KeepEverythingIn(testing::TempDir() + "velvet-log");
  }
  ~LogServerTest() override {
    close(listener);
    Engine::TheDevice() = Engine::Device();
  }
  std::string Received() const {
    const int connection = accept4(listener, nullptr, nullptr, SOCK_NONBLOCK);
    char bytes[4096];
    const ssize_t size = recv(connection, bytes, sizeof bytes, 0);
    close(connection);
    return std::string(bytes, static_cast<std::size_t>(std::max<ssize_t>(size, 0)));
  }
  int port = 0;
  int listener;
};

TEST_F(LogServerTest, HearsLinesOfDebugBuildsOnly) {
  const auto before = CoreLogger::GetProvider();
  Make<ServerLoggerProvider>("players have none");
  EXPECT_EQ(CoreLogger::GetProvider(), before);

  Engine::TheDevice().debugBuild = true;
  ServerLoggerProvider().SetServerAddress("127.0.0.1", port);
  const auto sink = Make<ServerLoggerProvider>("sink");
  EXPECT_TRUE(sink->IsConnected());
  CoreLogger::LogError("Tasks", "a brush fell");
  EXPECT_EQ(Count("Tasks:a brush fell"), 1);
  const std::string received = Received();
  EXPECT_NE(received.find("+node|Default|QuilloLog\r\n"), std::string::npos);
  EXPECT_NE(received.find("+log|QuilloLog|Tasks|error|0:a brush fell\r\n"), std::string::npos);

  sink->SetServerAddress("no address", 1);
  sink->Connect();
  CoreLogger::LogError("still on the console");
  EXPECT_EQ(Count("still on the console"), 1);
}

}  // namespace
