#include <gtest/gtest.h>
#include <yaml-cpp/yaml.h>

#include <limits>
#include <map>

#include "engine/values/Archive.h"
#include "engine/values/Json.h"
#include "engine/values/Template.h"

using namespace Engine;

namespace {

enum class Ease { Linear, OutQuad = 4 };
constexpr EnumName EaseNames[] = {{"Linear", 0}, {"OutQuad", 4}};
std::span<const EnumName> NamesOf(Ease) { return EaseNames; }

struct Panel : Shared {};

struct Amount {
  std::string key;
  std::int32_t value = 1;
  void Fields(Archive& fields) { fields("key", key)("value", value); }
};

struct Base {
  std::int64_t id = 0;
  void Fields(Archive& fields) { fields("id", id); }
};

struct Button : Base {
  std::string label = "none";
  bool sound = true;
  float scale = 1;
  Ease ease = Ease::Linear;
  std::vector<Amount> price = {{"gold", 5}};
  std::map<std::string, std::vector<std::string>> hints;
  Ref<Amount> bonus;
  Ref<Panel> target;

  void Fields(Archive& fields) {
    Base::Fields(fields);
    fields("label", label)("sound", sound)("scale", scale)("ease", ease)("price", price)("hints", hints);
    fields("bonus", bonus)("target", target);
  }
};

TEST(Json, WritesWhatItReadsInTheOrderOfTheFields) {
  Button button;
  button.id = 9007199254740993;    // more than a double holds
  button.label = "\"Zoë\"\n\xFF";  // the last byte is no letter
  button.scale = 0.1f;
  button.ease = Ease::OutQuad;
  button.price.push_back({"gem", -2});
  button.hints["map"] = {"tap", ""};
  const std::string text = ToJson(button);
  EXPECT_EQ(text, R"({"id":9007199254740993,"label":"\"Zoë\"\n�","sound":true,"scale":0.1,"ease":4,)"
                  R"("price":[{"key":"gold","value":5},{"key":"gem","value":-2}],"hints":{"map":["tap",""]},)"
                  R"("bonus":null,"target":null})");
  Button copy;
  FromJson(text, copy);
  EXPECT_EQ(ToJson(copy), text);

  button.scale = std::numeric_limits<float>::infinity();  // JSON has no word for it
  FromJson(ToJson(button), copy);
  EXPECT_EQ(copy.scale, 0);
}

TEST(Json, ReadsWhatFits) {
  struct Case {
    const char* name;
    const char* text;
    bool (*fits)(const Button&);
  };
  const Case cases[] = {
      {"missing and unknown fields change nothing", R"({"Label":"x","new":[{}]})",
       [](const Button& button) { return button.label == "none" && button.price.size() == 1; }},
      {"fields in any order", R"({"scale":2,"ease":4,"label":"x","id":3})",
       [](const Button& button) { return button.id == 3 && button.scale == 2 && button.ease == Ease::OutQuad; }},
      {"a list replaces the default one", R"({"price":[{"key":"gem"}]})",
       [](const Button& button) { return button.price.size() == 1 && button.price[0].value == 1; }},
      {"null is none or empty", R"({"label":null,"sound":null,"ease":null,"price":null,"hints":null,"bonus":null})",
       [](const Button& button) {
         return button.label.empty() && !button.sound && button.price.empty() && !button.bonus;
       }},
      {"a record that may be missing", R"({"bonus":{"key":"gem"}})",
       [](const Button& button) { return button.bonus && button.bonus->key == "gem"; }},
      {"a whole number written with a fraction", R"({"id":3.0})", [](const Button& button) { return button.id == 3; }},
  };
  for (const Case& test : cases) {
    Button button;
    FromJson(test.text, button);
    EXPECT_TRUE(test.fits(button)) << test.name;
  }
}

struct Nest {
  std::vector<Nest> nests;
  void Fields(Archive& fields) { fields("nests", nests); }
};

TEST(Json, SaysWhereATextDoesNotFit) {
  std::string deep;
  for (int i = 0; i < 100'000; ++i) deep += R"({"nests":[)";
  for (int i = 0; i < 100'000; ++i) deep += "]}";

  struct Case {
    std::string text;
    const char* error;
  };
  const Case cases[] = {
      {R"({"price":[{},{"value":"many"}]})", "record.price[1].value: expected a whole number that fits, found string"},
      {R"({"price":[{"value":5000000000}]})", "record.price[0].value: expected a whole number that fits, found number"},
      {R"({"id":18446744073709551615})", "record.id: expected a whole number that fits, found number"},
      {R"({"hints":{"map":7}})", "record.hints.map: expected a list, found number"},
      {"[]", "record: expected a record, found array"},
      {R"({"id":)", "line 1, column 7"},
      {"", "line 1, column 1"},
  };
  const auto error = [](const std::string& text, auto record) -> std::string {
    try {
      FromJson(text, record);
    } catch (const std::exception& error) {
      return error.what();
    }
    return "it fits";
  };
  for (const Case& test : cases)
    EXPECT_NE(error(test.text, Button()).find(test.error), std::string::npos) << error(test.text, Button());
  EXPECT_NE(error(deep, Nest()).find("expected fewer levels"), std::string::npos);
}

TEST(Template, FillsFieldsByNameAndReportsMistakesWithTheirLine) {
  struct Links : TemplateLinks {
    Ref<Shared> Find(const std::string& path, const Wanted& wanted) override {
      return path == "../Panel" && wanted.type == typeid(Panel) ? &panel : nullptr;
    }
    void Report(const std::string& mistake) override { mistakes.push_back(mistake); }
    Panel panel;
    std::vector<std::string> mistakes;
  };

  Links links;
  Button button;
  TemplateReader(YAML::Load(R"(
label: Home
ease: OutQuad
price: [ [gem, 3], { key: gold } ]
target: ../Panel
)"),
                 "home.yaml", links)
      ->Value(button);
  EXPECT_EQ(links.mistakes, std::vector<std::string>());
  EXPECT_EQ(button.target, &links.panel);
  EXPECT_EQ(ToJson(button),
            R"({"id":0,"label":"Home","sound":true,"scale":1,"ease":4,)"
            R"("price":[{"key":"gem","value":3},{"key":"gold","value":1}],"hints":{},"bonus":null,"target":null})");

  TemplateReader(YAML::Load(R"(
labl: Shop
scale: wide
ease: OutQad
price: [ { value: 7, kee: gem } ]
target: ../Panal
)"),
                 "shop.yaml", links)
      ->Value(button);
  EXPECT_EQ(links.mistakes, (std::vector<std::string>{
                                "shop.yaml:3: expected a number",
                                "shop.yaml:4: there is no \"OutQad\"; did you mean \"OutQuad\"?",
                                "shop.yaml:5: there is no \"kee\"; did you mean \"key\"?",
                                "shop.yaml:6: there is no (anonymous namespace)::Panel at \"../Panal\"",
                                "shop.yaml:2: there is no \"labl\"; did you mean \"label\"?",
                            }));
  EXPECT_EQ(button.label, "Home");
  EXPECT_EQ(button.target, &links.panel);
}

}  // namespace
