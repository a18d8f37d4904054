#include <gtest/gtest.h>

#include "engine/values/Format.h"
#include "engine/values/Numbers.h"

using namespace Engine;

namespace {

enum class Shape { Dot, Line = 2, Ring = 4 };
constexpr EnumName ShapeNames[] = {{"Dot", 0}, {"Line", 2}, {"Ring", 4}};
std::span<const EnumName> NamesOf(Shape) { return ShapeNames; }

TEST(Format, WritesValuesTheSameOnEveryDevice) {
  const struct {
    std::string text;
    const char* expected;
  } cases[] = {
      {Format("{0}/shot_{1}.png", "album", 7), "album/shot_7.png"},
      {Format("{{ Bind:{0}, To:{1} }}", "A", nullptr), "{ Bind:A, To: }"},
      {Format("{1}{0}{1}", 'a' - 'a', std::int64_t{-9007199254740993}), "-90071992547409930-9007199254740993"},
      {Format("hair_{0:D3}_{1:d2}", 7, -4), "hair_007_-04"},
      {Format("{0:0}:{1:00}", 5, 7.4f), "5:07"},
      {Format("{0:F2} {0:0.00} {0:0.000}", 1.005f), "1.01 1.01 1.005"},
      {Format("{0:0.000}", 9.9999996f), "10.000"},
      {Format("[{0:##.###}|{1:##.###}|{2:##.###}]", 0.0f, 0.5f, -12.3456f), "[|.5|-12.346]"},
      {Format("{0:0.0} {0:0}", -0.04), "0.0 0"},
      {Format("{0:N0} {1:X4}", 1234567, 255), "1,234,567 00FF"},
      {Format("{0} {1} {2} {3}", 0.1f, 12.5f, 1e7f, 0.00001f), "0.1 12.5 1E+07 1E-05"},
      {Format("{0} {1} {2}", 0.1 + 0.2, 1e15, 100.0), "0.3 1E+15 100"},
      {Format("{0} {1} {2}", true, Shape::Ring, Shape(3)), "True Ring 3"},
      {Format("{0:yyyyMMdd_hhmmss}", DateTime(2026, 5, 1, 14, 3, 9)), "20260501_020309"},
      {ExactText(0.1 + 0.2) + " " + ExactText(0.1f) + " " + ExactText(1.0), "0.30000000000000004 0.1 1"},
  };
  for (const auto& test : cases) EXPECT_EQ(test.text, test.expected);
  EXPECT_THROW(Format("{1}", 0), std::invalid_argument);
  EXPECT_THROW(Format("{0", 0), std::invalid_argument);
  EXPECT_THROW(Format("0}", 0), std::invalid_argument);
}

TEST(Format, ReadsNumbersAndNames) {
  EXPECT_EQ(ParseInt(" +12\n"), 12);
  for (const char* text : {"", "1.5", "2147483648", "+-1", "0x1", "1 2"}) EXPECT_FALSE(ParseInt(text)) << text;
  EXPECT_EQ(ParseReal("1,234.5e-1"), 123.45);
  for (const char* text : {"", "1.2.3", "one", "inf", "1.5,0"}) EXPECT_FALSE(ParseReal(text)) << text;
  EXPECT_EQ(ParseTruth(" TRUE "), true);
  EXPECT_FALSE(ParseTruth("yes"));

  EXPECT_EQ(ParseEnum<Shape>("Line"), Shape::Line);
  EXPECT_EQ(ParseEnum<Shape>("Line, Ring"), Shape(6));
  EXPECT_EQ(ParseEnum<Shape>("4"), Shape::Ring);
  EXPECT_EQ(ParseEnum<Shape>("ring", Case::Any), Shape::Ring);
  for (const char* text : {"ring", "", "Line,"}) EXPECT_FALSE(ParseEnum<Shape>(text)) << text;
}

}  // namespace
