#pragma once

// The game's texts in the chosen language. They stand in one table, "GameLocalization": a row for each key, a column
// for each language.

#include <string>

namespace Engine {

class Localization {
 public:
  // Reads the table when that has not been done. What is not translated stands in the first language, and without that
  // column every text is its key.
  static void SelectColumn(const std::string& name);
  static const std::string& Column();  // empty before one was selected

  static bool IsLoaded();

  // The key itself when the table has no such row.
  static std::string Text(const std::string& key);
};

}  // namespace Engine
