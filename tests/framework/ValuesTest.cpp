// Small values and helpers that many rooms lean on, where their rules surprise.

#include <gtest/gtest.h>

#include <set>

#include "engine/values/Json.h"
#include "framework/analytics/QbFlurry.h"
#include "framework/util/ZunaMath.h"
#include "framework/util/ZunaRandomIdGenerator.h"
#include "framework/values/ZunaAlternativeProperty.h"
#include "framework/values/ZunaDetectableValue.h"
#include "framework/values/ZunaOptionalProperty.h"

using namespace Brisel;

namespace {

TEST(Values, AnOptionalOneReadsAsNothingWhileItIsOff) {
  ZunaOptionalFloatProperty scale(1.1f);
  scale.SetUsed(false);
  scale.SetValue(2);
  EXPECT_EQ(scale.Value(), 0);
  EXPECT_TRUE(scale.ValueIsEquals({}));
  EXPECT_FALSE(ZunaOptionalFloatProperty::ValueIsEquals(&scale, nullptr));
  const ZunaOptionalIntRangeProperty ages(3, 9), same(3, 9);
  EXPECT_EQ(ages.Value()->To, 9);
  EXPECT_FALSE(ages.ValueIsEquals(same)) << "two ranges, though they are alike";
  ZunaOptionalFloatProperty stored;
  Engine::FromJson(Engine::ToJson(scale), stored);
  stored.SetUsed(true);
  EXPECT_EQ(stored.Value(), 1.1f);

  ZunaAlternativeProperty<int, std::string> name(std::string("tomap"));
  name.SetFirst(4);
  EXPECT_EQ(name.First(), 0);
  EXPECT_EQ(name.Second(), "tomap");
  EXPECT_FALSE(name.ValueIsEquals({}));
}

TEST(Values, ManySmallChangesAreToldOnceTheyAddUp) {
  ZunaDetectableFloatValue value(1, -0.1f);
  std::vector<float> told;
  value.onValueChanged = [&](float changed) { told.push_back(changed); };
  for (const float next : {1.05f, 1.09f, 1.11f, 1.2f, 1.0f}) value.SetValue(next);
  EXPECT_EQ(told, (std::vector{1.11f, 1.0f}));
}

TEST(Values, NoIdComesTwiceInARow) {
  EXPECT_EQ(ZunaRandomIdGenerator(0).RandomId(), -1);
  for (const int count : {1, 2, 3, 10}) {
    ZunaRandomIdGenerator ids(count);
    std::set<int> first;
    int last = -1;
    for (int draw = 0; draw < count * 20; ++draw) {
      const int id = ids.RandomId();
      if (draw < count) first.insert(id);
      EXPECT_TRUE(id != last || count == 1);
      last = id;
    }
    EXPECT_EQ(first.size(), static_cast<std::size_t>(count)) << "the first round has all of them";
  }
}

TEST(Values, AnglesWrapAndCoinsFallIntoSteps) {
  const std::pair<float, float> angles[] = {{190, -170}, {-540, -180}, {180, 180}, {-190, 170}, {720, 0}};
  for (const auto& [angle, wrapped] : angles) EXPECT_EQ(ZunaMath::WrapAngle(angle), wrapped) << angle;
  const std::pair<int, const char*> coins[] = {{0, "-50_0"}, {49, "0_50"}, {50, "0_50"}, {51, "50_100"}, {-20, "0_50"}};
  for (const auto& [count, step] : coins) EXPECT_EQ(QbFlurry::GetCoinsBallance(count), step);
  EXPECT_EQ(QbFlurry::GetSceneNameLock(ZunaSceneID::Map, ZunaSceneID::NailSalon, false), "Map_Nail Salon_unlocked");
}

}  // namespace
