#include <gtest/gtest.h>

#include "data/cache/Cache.h"
#include "data/cache/Mappers.h"
#include "kernel/tree/ObservableData.h"

using namespace Quillo;

namespace {

double now = 0;

struct CacheTest : testing::Test {
  CacheTest() {
    Engine::SetRealClock([] { return now; });
  }
  ~CacheTest() override { Engine::SetRealClock(nullptr); }
};

template <class Made>
void ExpectLeastWantedGoes() {
  std::string gone;
  Made cache([](const std::string& key) { return key + "!"; }, [&](const std::string& value) { gone += value; }, 2);
  now = 0;
  for (const char* key : {"b", "b", "b", "a"}) cache.Get(key, false);
  EXPECT_EQ(cache.Get("new", false), "new!");  // all are of this very moment, so none is wanted least
  EXPECT_EQ(gone, "");
  now = 10;
  EXPECT_EQ(cache.Get("c", true), "c!");
  EXPECT_EQ(gone, "a!");
  cache.Get("b", true);
  now = 20;
  cache.Add("d");
  cache.Add("e");
  EXPECT_EQ(gone, "a!new!");
  cache.Release("c");
  cache.ReleaseValue("b!");
  std::string value;
  EXPECT_TRUE(cache.TryGetValue("c", value));
  EXPECT_FALSE(cache.ContainsKey("a"));
}

TEST_F(CacheTest, GivesUpWhatIsWantedLeast) {
  ExpectLeastWantedGoes<MapCache<std::string, std::string>>();
  ExpectLeastWantedGoes<SortedCache<std::string, std::string>>();
}

TEST_F(CacheTest, MappersWorkOutWhatTheyDoNotHold) {
  int asked = 0;
  const auto same = [&](const std::string& key) { return ++asked, key; };
  DictionaryMapper<std::string, std::string> scenes(same);
  scenes.Set("Town", "Map");
  EXPECT_EQ(scenes.Get("Town") + scenes.Get("Spa") + scenes.Get("Spa"), "MapSpaSpa");
  EXPECT_EQ(asked, 2);
  EXPECT_EQ(scenes.size(), 1u);
  CachedMapper<std::string, std::string> kept(same);
  EXPECT_EQ(kept.Get("Spa") + kept.Get("Spa"), "SpaSpa");
  EXPECT_EQ(asked, 3);
  EXPECT_EQ((DictionaryMapper<std::string, int>().Get("x")), 0);
}

struct Listener : Engine::Shared {
  void Hear(DataRef, CollectionAction, std::vector<DataRef> newItems, std::vector<DataRef>) {
    heard += static_cast<int>(newItems.size());
  }
  int heard = 0;
};

TEST(ObservableData, TellsWhoeverStillListens) {
  const auto array = Engine::Make<ObservableDataArray>();
  const auto once = Engine::Make<Listener>(), twice = Engine::Make<Listener>();
  auto gone = Engine::Make<Listener>();
  for (int i = 0; i < 2; ++i) {
    array->Subscribe(&*once, &Listener::Hear);
    array->SubscribeAutoRelease(&*twice, &Listener::Hear);
    array->SubscribeAutoRelease(&*gone, &Listener::Hear);
  }
  gone = nullptr;
  array->Add(1);
  EXPECT_EQ(once->heard, 0);
  array->InvokeHandlers(CollectionAction::Add, {1}, {});
  array->UnSubscribe(&*once);
  array->UnSubscribe(&*twice);
  array->InvokeHandlers(CollectionAction::Add, {1}, {});
  EXPECT_EQ(once->heard, 1);
  EXPECT_EQ(twice->heard, 4);
}

}  // namespace
