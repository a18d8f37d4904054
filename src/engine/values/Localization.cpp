#include "engine/values/Localization.h"

#include <unordered_map>

#include "engine/device/LogFile.h"
#include "engine/values/Csv.h"
#include "engine/world/Resources.h"
#include "engine/world/RunState.h"

namespace Engine {
namespace {

struct Table {
  CsvTable csv{""};
  std::string column;
  std::unordered_map<std::string, std::string> texts;  // of the chosen column
};

Table table;
const ResetsWithRun resets([] { table = {}; });

void Load() {
  const Ref<TextAsset> file = LoadResource<TextAsset>("GameLocalization");
  if (!file) return LogMistake("there is no table of texts, GameLocalization");
  table.csv = CsvTable(file->text);
  if (const std::string& row = table.csv.TornRow(); !row.empty())
    LogMistake("GameLocalization: a comma or quote is missing or too much in the row " + row);
}

}  // namespace

void Localization::SelectColumn(const std::string& name) {
  if (!IsLoaded()) Load();
  table.texts.clear();
  const int column = table.csv.Column(name);
  if (column < 0) return LogMistake("the table of texts has no column " + name);
  table.column = name;
  for (const CsvTable::Row& row : table.csv.Rows())
    table.texts.try_emplace(row[0], row[row[column].empty() ? 1 : column]);
}

const std::string& Localization::Column() { return table.column; }

bool Localization::IsLoaded() { return !table.csv.Columns().empty(); }

std::string Localization::Text(const std::string& key) {
  const auto text = table.texts.find(key);
  return text == table.texts.end() ? key : text->second;
}

}  // namespace Engine
