// What the steps of the facial know about a face.

#include <gtest/gtest.h>

#include "activities/salon/spa/SpaCategory.h"
#include "activities/salon/spa/SpaData.h"
#include "tests/engine/Lines.h"

using namespace Game;

namespace {

TEST(Spa, TheStepsFollowEachOtherAndTheLastOneStays) {
  struct Case {
    int step, next;
  };
  for (const Case& each : {Case{0, 0}, {1, 2}, {7, 8}, {9, 0}, {20, 0}, {-1, 0}})
    EXPECT_EQ(SpaCategoryExtensions::GetNext(static_cast<SpaCategory>(each.step)), static_cast<SpaCategory>(each.next));
  const SpaCategory last = SpaCategoryExtensions::GetCategory().back();
  EXPECT_EQ(SpaCategoryExtensions::GetNext(last), last);
  EXPECT_EQ(SpaCategoryExtensions::GetPlantName(SpaCategory::PimpleSwab), "");
  EXPECT_EQ(SpaCategoryExtensions::GetPaintLayer(SpaCategory::PimpleSwab), 320);
}

TEST(Spa, EachSliceFindsAnEyeOfItsOwn) {
  SpaData data;
  data.InitMaskData();
  EXPECT_FALSE(data.InCucumberState());
  EXPECT_EQ(data.GetCucumberNearPos({-274, 0, 0}).x, -368) << "as near to one as to the other";
  EXPECT_TRUE(data.InCucumberState());
  EXPECT_EQ(data.GetCucumberNearPos({-368, 357, 0}).x, -180) << "the other one is taken";
  const Lines log;
  EXPECT_EQ(data.GetCucumberNearPos({}), Engine::Vector3()) << "there is no third";
  EXPECT_EQ(lines, std::vector<std::string>{"error:  GetCucumberPos null"});
}

TEST(Spa, APlaceCountsOnce) {
  SpaItemData places({{0.1f, 0.1f}, {0.2f, 0.1f}});
  for (const int index : {1, 1}) places.AddFinished(index);
  EXPECT_FALSE(places.IsAllFinished());
  places.AddFinished(0);
  EXPECT_TRUE(places.IsAllFinished());
  EXPECT_EQ(SpaData::NearPoint(places.Points(), {0.15f, 0.1f}, 0.004f), 0) << "the first of two that are near enough";
  EXPECT_EQ(SpaData::NearPoint(places.Points(), {0.5f, 0.1f}, 0.004f), -1);
}

}  // namespace
