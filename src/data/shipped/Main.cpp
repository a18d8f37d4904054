// Builds the database that the game ships, out of the text tables in content/database. Installed games take its rows
// over only when its version rises, so the version's file notes down which content it was last raised for.

#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <nlohmann/json.hpp>

#include "data/db/SqlConnection.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/values/Encoding.h"

namespace {

using Json = nlohmann::ordered_json;
using Quillo::Quoted;
using Quillo::SqlConnection;
using Quillo::SqlStatement;

struct Version {
  int number = 0;
  std::string contents;  // the checksum that the number stands for
};

Json ReadTable(const std::filesystem::path& path) {
  const std::optional<std::string> text = Engine::ReadFile(path);
  if (!text) throw std::runtime_error(path.string() + ": cannot be read");
  try {
    return Json::parse(*text, nullptr, true, true);
  } catch (const Json::exception& error) {
    throw std::runtime_error(path.string() + ": " + error.what());
  }
}

// The statements that make one table with all its rows.
class Tables {
 public:
  std::vector<SqlStatement> statements;

  void Add(const std::string& name, const std::string& key, const std::string& otherColumns) {
    statements.push_back(
        {"CREATE TABLE " + Quoted(name) + " (" + Quoted(name + key) + " TEXT NOT NULL UNIQUE, " + otherColumns + ")",
         {}});
  }
  void AddRow(const std::string& name, const std::string& key, const std::string& value) {
    statements.push_back({"INSERT INTO " + Quoted(name) + " VALUES (?, ?)", {key, value}});
  }

  // The player's records and the tables that the server also keeps. Rows that come from the server count as updated.
  void AddPlayer(const Json& player) {
    const auto columns = [](const std::string& name) {
      return Quoted(name + "_data") + " TEXT NOT NULL, " + Quoted(name + "_sync") + " INTEGER NOT NULL DEFAULT 0";
    };
    Add("state", "_id", columns("state"));
    for (const std::string id : player.at("state"))
      statements.push_back({"INSERT INTO state VALUES (?, '{}', 0)", {id}});
    for (const std::string name : player.at("shared")) Add(name, "_id", columns(name));
    Add("sync_info", "_key", "sync_info_value TEXT NOT NULL");
    for (const auto& [key, value] : player.at("sync_info").items()) AddRow("sync_info", key, value);
  }

  void AddConfig(const std::string& name, const Json& rows) {
    Add(name, "_id", Quoted(name + "_data") + " TEXT NOT NULL");
    for (const Json& row : rows) AddRow(name, row.at("id"), row.dump());
  }
};

Tables ReadTables(const std::filesystem::path& folder) {
  Tables tables;
  tables.AddPlayer(ReadTable(folder / "player.json"));
  std::vector<std::filesystem::path> configs;
  for (const auto& file : std::filesystem::directory_iterator(folder))
    if (file.path().stem().string().ends_with("_config")) configs.push_back(file.path());
  std::ranges::sort(configs);
  for (const auto& path : configs) {
    try {
      tables.AddConfig(path.stem(), ReadTable(path));
    } catch (const Json::exception& error) {
      throw std::runtime_error(path.string() + ": " + error.what());
    }
  }
  return tables;
}

void Write(const std::string& path, const Tables& tables, int version) {
  const std::string beside = path + ".new";
  Engine::WriteFile(beside, "");         // an empty file is an empty database
  Engine::TheDevice().hasLocks = false;  // nobody else knows it yet, and some network folders have none
  SqlConnection database(beside);
  database.Execute({"BEGIN", {}});
  database.Execute({"CREATE TABLE db_version (db_version_version INTEGER NOT NULL)", {}});
  database.Execute({"INSERT INTO db_version VALUES (?)", {std::int64_t(version)}});
  for (const SqlStatement& statement : tables.statements) database.Execute(statement);
  database.Execute({"COMMIT", {}});
  std::filesystem::rename(beside, path);
}

void Build(const std::filesystem::path& folder, const std::string& target, bool raise) {
  const Tables tables = ReadTables(folder);
  std::string all;
  for (const SqlStatement& statement : tables.statements) all += statement.WithValues();
  const std::string contents = Engine::Checksum(all);
  const Json noted = ReadTable(folder / "version.json");
  Version version{noted.at("version"), noted.at("contents")};
  if (version.contents != contents) {
    if (!raise)
      throw std::runtime_error((folder / "version.json").string() +
                               ": the tables changed, and installed games take them only with a new version. Build the "
                               "target raise-database-version once.");
    version = {version.number + 1, contents};
    Engine::WriteFile(folder / "version.json",
                      Json{{"version", version.number}, {"contents", version.contents}}.dump(2) + "\n");
  }
  Write(target, tables, version.number);
}

}  // namespace

int main(int count, char** words) {
  const bool raise = count == 4 && std::string(words[3]) == "raise";
  if (count != 3 && !raise) {
    std::fprintf(stderr, "usage: %s TABLES_FOLDER DATABASE [raise]\n", words[0]);
    return 1;
  }
  try {
    Build(words[1], words[2], raise);
    return 0;
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
  }
}
