#include <gtest/gtest.h>

#include <filesystem>

#include "engine/Engine.h"
#include "engine/device/Files.h"
#include "engine/values/Csv.h"
#include "engine/values/Encoding.h"
#include "engine/values/JsonNode.h"
#include "engine/values/Localization.h"
#include "engine/world/Resources.h"
#include "engine/world/RunState.h"
#include "tests/engine/Lines.h"

using namespace Engine;

namespace {

TEST(JsonNode, KeepsOrderAndWholeNumbers) {
  const std::string text = R"({"b":9007199254740993,"a":[1,null,{"c":"\"ü\""}],"x":0.5,"t":true,"e":{},"l":[]})";
  JsonNode node = JsonNode::Parse(text);
  EXPECT_EQ(node.ToJson(), text);
  node["b"] = "text";
  node["x"] = JsonNode();
  node.Remove("a");
  node["new"].Add(5);
  EXPECT_EQ(node.ToJson(), R"({"b":"text","x":null,"t":true,"e":{},"l":[],"new":[5]})");
}

TEST(JsonNode, AnswersNothingForAnotherKind) {
  const JsonNode node = JsonNode::Parse(R"({"five":5,"real":1e300,"text":"5","big":18446744073709551615})");
  EXPECT_EQ(node["five"].AsWhole(), 5);
  EXPECT_EQ(node["five"].AsReal(), 5);
  EXPECT_EQ(node["five"].AsText(), "");
  EXPECT_EQ(node["five"].ToText(), "5");
  EXPECT_EQ(node["text"].ToText(), "5");
  EXPECT_EQ(node["text"].AsWhole(), 0);
  EXPECT_EQ(node["real"].AsWhole(), 0);
  EXPECT_EQ(node["big"].AsReal(), 18446744073709551615.0);
  EXPECT_TRUE(node["none"]["deeper"].IsNone());
  EXPECT_EQ(node["none"].ToText(), "");
  EXPECT_FALSE(node["text"].Has("x"));
  EXPECT_TRUE(JsonNode::Parse("").IsNone());
  for (const std::string& broken : {std::string("{"), std::string("[1,]"), std::string(100'000, '[')})
    EXPECT_THROW(JsonNode::Parse(broken), std::exception) << broken.substr(0, 9);
}

TEST(Csv, ReadsWhatSpreadsheetsWrite) {
  const CsvTable table(
      "\xEF\xBB\xBFkey,language_en,language_zh\r\n"
      "title,\"Hello, \"\"you\"\"\",你好\r\n"
      "\r\n"
      "two lines,\"one\r\ntwo\"\n"
      "last,,\"open");
  EXPECT_EQ(table.Column("language_zh"), 2);
  EXPECT_EQ(table.Column("language"), -1);
  EXPECT_EQ(table.Rows(),
            (std::vector<CsvTable::Row>{
                {"title", "Hello, \"you\"", "你好"}, {"two lines", "one\r\ntwo", ""}, {"last", "", "open"}}));
  EXPECT_TRUE(CsvTable("").Columns().empty());

  EXPECT_EQ(CsvTable("key,text\none,1\n").TornRow(), "");
  EXPECT_EQ(CsvTable("key,text,note\none,1,\ntwo,\"open,\nthree,3,\n").TornRow(), "two");
}

TEST(Encoding, CarriesBytesThroughTexts) {
  EXPECT_EQ(EscapeForUrl("Zoë & co.~+/"), "Zo%C3%AB+%26+co.%7E%2B%2F");
  for (const auto& [bytes, text] : std::initializer_list<std::pair<std::string, std::string>>{
           {"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}, {"\xFF\xFE\xFA", "//76"}}) {
    EXPECT_EQ(ToBase64(bytes), text);
    EXPECT_EQ(FromBase64(text), bytes);
  }
  for (const char* text : {"Zg=", "Zm9*", "===="}) EXPECT_FALSE(FromBase64(text)) << text;
}

TEST(Localization, AnswersInTheChosenLanguage) {
  const std::string folder = testing::TempDir() + "velvet-texts";
  WriteFile(folder + "/GameLocalization.csv", "key,language_en,language_de\nok,Fine,Gut\nnew,Fresh,\n");
  const std::vector<std::string> before = Resources::Folders();
  Resources::SetFolders({folder});
  StartEngine();
  const Lines log;
  EXPECT_EQ(Localization::Text("ok"), "ok");
  Localization::SelectColumn("language_de");
  EXPECT_TRUE(Localization::IsLoaded());
  EXPECT_EQ(Localization::Text("ok"), "Gut");
  EXPECT_EQ(Localization::Text("new"), "Fresh");
  Localization::SelectColumn("language_en");
  EXPECT_EQ(Localization::Text("ok"), "Fine");
  EXPECT_EQ(Localization::Text("picture/home"), "picture/home");
  Localization::SelectColumn("language_xx");
  EXPECT_EQ(Localization::Text("ok"), "ok");
  EXPECT_EQ(lines, std::vector<std::string>{"error: the table of texts has no column language_xx"});
  ResetRun();
  Resources::SetFolders(before);
  std::filesystem::remove_all(folder);
}

}  // namespace
