// Tables that people write.

#include <filesystem>

#include "engine/device/Files.h"
#include "engine/world/Resources.h"
#include "engine/world/Scenes.h"
#include "engine/world/Table.h"
#include "engine/world/TemplateFile.h"
#include "tests/engine/EngineTest.h"

using namespace Engine;

namespace {

enum class Fruit { None, Apple, Pear = 5 };

struct Price {
  int gold = 1;
  void Fields(Archive& fields) { fields("gold", gold); }
};

class TableTest : public EngineTest {
 protected:
  TableTest() {
    StopAtTemplateMistakes(false);
    Resources::SetFolders({folder});
  }
  ~TableTest() override {
    Resources::SetFolders(before);
    std::filesystem::remove_all(folder);
  }

  const std::string folder = testing::TempDir() + "velvet-tables";
  const std::vector<std::string> before = Resources::Folders();
};

TEST_F(TableTest, ARowOfItsOwnIsOneMoreEnumerator) {
  WriteFile(folder + "/fruit.yaml", "Pear: { gold: 3 }\nPlum: [4]\nApple: {}\nFig:\n");
  const Table<Fruit, Price> table("fruit");
  std::string rows;
  for (const auto& [fruit, price] : table.Rows())
    rows += NameOf(static_cast<int>(fruit), table.Names()) + std::to_string(price.gold) + " ";
  EXPECT_EQ(rows, "Pear3 Plum4 Apple1 Fig1 ");
  EXPECT_EQ(table[static_cast<Fruit>(6)].gold, 4);
  EXPECT_EQ(table[Fruit::None].gold, 1);
  EXPECT_EQ(lines, std::vector<std::string>());
}

TEST_F(TableTest, AMistakeIsToldWithItsLine) {
  WriteFile(folder + "/fruit.yaml", "Apple: { gold: 3 }\nPear: { golt: 3 }\n");
  WriteFile(folder + "/torn.yaml", "Apple: { gold: 3\n");
  EXPECT_EQ(ReadTable<Price>("fruit").at("Pear").gold, 1);
  EXPECT_TRUE(ReadTable<Price>("torn").empty());
  WriteFile(folder + "/empty.yaml", "# Prices\n");
  EXPECT_TRUE(ReadTable<Price>("nowhere").empty());
  EXPECT_TRUE(ReadTable<Price>("empty").empty());
  ASSERT_EQ(lines.size(), 4u);
  EXPECT_EQ(lines[0], "error: " + folder + "/fruit.yaml:2: there is no \"golt\"; did you mean \"gold\"?");
  EXPECT_TRUE(lines[1].starts_with("error: " + folder + "/torn.yaml: ")) << lines[1];
  EXPECT_EQ(lines[2], "error: there is no table \"nowhere\"");
  EXPECT_EQ(lines[3], "error: " + folder + "/empty.yaml: the table is empty");
}

TEST_F(TableTest, APathToNothingIsToldWithItsLine) {
  struct Step {
    std::string tools;
    void Fields(Archive& fields) {
      fields("tools", tools);
      CheckPath(fields, tools);
    }
  };
  WriteFile(folder + "/steps.yaml", "Wash: { tools: steps }\nDry: { tools: towl }\nRest: {}\n");
  EXPECT_EQ(ReadTable<Step>("steps").size(), 3u);
  ASSERT_EQ(lines.size(), 1u);
  EXPECT_EQ(lines[0], "error: " + folder + "/steps.yaml:2: expected something that exists, not \"towl\"");
}

TEST_F(TableTest, ASceneThatCannotBeReadIsToldWithItsFile) {
  Scenes::SetFolders({folder});
  WriteFile(folder + "/Whole.yaml", "Hat: {}\n");
  WriteFile(folder + "/Torn.yaml", "Hat: { at: [1, 2\n");
  WriteFile(folder + "/Empty.yaml", "");
  for (const char* scene : {"Whole", "Torn", "Empty", "None"})
    EXPECT_EQ(Scenes::IsSound(scene), scene == std::string("Whole")) << scene;
  Scenes::SetFolders({"content/scenes"});
  ASSERT_EQ(lines.size(), 2u);
  EXPECT_TRUE(lines[0].starts_with("error: " + folder + "/Torn.yaml: ")) << lines[0];
  EXPECT_TRUE(lines[1].starts_with("error: " + folder + "/Empty.yaml: ")) << lines[1];
}

}  // namespace
