/*
 * Moves the player's rows from one SQLite file into another and judges whether files and rows can
 * be read. The target has to have its tables already, since they decide what is looked for in the
 * source. A plain carry copies whole tables and fails as a whole, while a rescue goes row by row
 * past damage and fills gaps from an older copy. Both write through the same insert within one
 * transaction on the target. Rows that only the older copy had are then marked so that the server
 * is asked for them.
 */
#include "data/db/PlayerRows.h"

#include <set>

#include "data/db/SqlConnection.h"
#include "engine/device/Console.h"
#include "engine/device/Files.h"
#include "engine/values/Json.h"
#include "engine/values/JsonNode.h"

namespace Quillo {
namespace {

constexpr int MostGapsInARow = 1000;  // row numbers without a readable row; the rest of the table is given up then

struct Table {
  std::string name;
  std::vector<std::string> columns;  // the first one tells the rows apart

  bool HoldsJson() const { return name != "sync_info"; }
  std::string Columns() const {
    std::string names;
    for (const std::string& column : columns) names += (names.empty() ? "" : ", ") + Quoted(name + column);
    return names;
  }
};

// The pattern needs at least one character before "_state" or its like, so the table "state" is
// not listed twice.
std::vector<Table> PlayerTables(SqlConnection& database) {
  std::vector<Table> tables{{"state", {"_id", "_data", "_sync"}}, {"sync_info", {"_key", "_value"}}};
  database.Query({"SELECT name FROM sqlite_master WHERE type = 'table' AND name LIKE '%_state'", {}},
                 [&](const SqlRow& row) {
                   tables.push_back({row.Text(0), {"_id", "_data", "_sync"}});
                 });
  return tables;
}

bool Has(SqlConnection& database, const Table& table) {
  bool found = false;
  database.Query({"SELECT 1 FROM sqlite_master WHERE type = 'table' AND name = ?", {table.name}},
                 [&](const SqlRow&) { found = true; });
  return found;
}

// A rescue passes over a table it cannot ask about; CarryPlayerRows calls Has directly, so there
// the same error stops everything.
bool CanBeAsked(SqlConnection& database, const Table& table) {
  try {
    return Has(database, table);
  } catch (const SqlError&) {
    return false;
  }
}

// The server sends the settings that are newer than these say, and the new file brings settings of its own.
bool TellsOfSettings(const Table& table, const std::string& key) {
  return table.name == "sync_info" && (key == "lastConfigUpdate" || key == "configVersion");
}

std::vector<std::string> Values(const SqlRow& row, const Table& table) {
  std::vector<std::string> values;
  for (std::size_t i = 0; i < table.columns.size(); ++i) values.push_back(row.Text(static_cast<int>(i)));
  return values;
}

void Put(SqlConnection& to, const Table& table, const std::vector<std::string>& values) {
  if (TellsOfSettings(table, values[0])) return;
  // Replacing lets the row that is put last win, which RescuePlayerRows relies on when it reads
  // two files in turn.
  SqlStatement insert{"INSERT OR REPLACE INTO " + Quoted(table.name) + " (" + table.Columns() + ") VALUES (?", {}};
  for (std::size_t i = 1; i < values.size(); ++i) insert.text += ", ?";
  insert.text += ")";
  insert.values.assign(values.begin(), values.end());
  to.Execute(insert);
}

// Asks for one row after the other, by their numbers: a query over the whole table would end at the first damage.
// Answers what came.
std::vector<std::string> PutWhatIsLeft(SqlConnection& from, SqlConnection& to, const Table& table) {
  const std::string select =
      "SELECT " + table.Columns() + ", rowid FROM " + Quoted(table.name) + " WHERE rowid > ? ORDER BY rowid LIMIT 1";
  std::vector<std::string> ids;
  std::int64_t last = 0;
  for (int gaps = 0; gaps < MostGapsInARow; ++gaps) {
    std::vector<std::string> values;
    try {
      from.Query({select, {last}}, [&](const SqlRow& row) {
        values = Values(row, table);
        last = row.Number(static_cast<int>(values.size()));
      });
      if (values.empty()) break;
    } catch (const SqlError& error) {
      if (!error.Damaged()) throw;
      // Steps over one row number at a time: if asking for rows above 6 meets damage, the next
      // query asks for those above 7. Errors other than damage leave the function, and the
      // transaction is not committed.
      ++last;
      continue;
    }
    gaps = 0;
    // The row was reached, so it is no gap, but its text is of no use. Leaving it out keeps the
    // older copy's row in the target.
    if (table.HoldsJson() && !IsReadable(values[1])) continue;
    Put(to, table, values);
    ids.push_back(values[0]);
  }
  return ids;
}

// All changes of one file, or none.
template <class Work>
void AtOnce(SqlConnection& database, Work work) {
  // If `work` throws, COMMIT is never reached, and SQLite rolls the open transaction back when the
  // connection closes.
  database.Execute({"BEGIN", {}});
  work();
  database.Execute({"COMMIT", {}});
}

}  // namespace

bool IsSound(const std::string& path, const std::string& table) {
  try {
    bool sound = true;
    SqlConnection database(path);
    database.Query({"PRAGMA quick_check(1)", {}}, [&](const SqlRow& row) { sound = row.Text(0) == "ok"; });
    // An empty database passes the check above, so the table itself has to be asked for as well.
    database.Query({"SELECT COUNT(*) FROM " + Quoted(table), {}}, [](const SqlRow&) {});
    return sound;
  } catch (const SqlError& error) {
    return !error.Damaged();
  }
}

bool IsReadable(const std::string& data) {
  if (Engine::HoldsNothing(data)) return true;
  try {
    return Engine::JsonNode::Parse(data).IsMap();
  } catch (const std::exception&) {
    return false;
  }
}

// A table that only the old file has stays behind, and one that only the new file has is left as
// it is.
void CarryPlayerRows(const std::string& from, const std::string& to) {
  SqlConnection old(from), database(to);
  AtOnce(database, [&] {
    Engine::Log("GameDB - carrying over what is the player's");
    for (const Table& table : PlayerTables(database)) {
      if (!Has(old, table)) continue;
      old.Query({"SELECT " + table.Columns() + " FROM " + Quoted(table.name), {}},
                [&](const SqlRow& row) { Put(database, table, Values(row, table)); });
    }
  });
}

void AskServerFor(SqlConnection& database, const std::string& table, const std::string& id) {
  database.Execute(
      {"UPDATE sync_info SET sync_info_value = '' WHERE sync_info_key IN ('lastStateUpdate', 'lastSharedStateUpdate')",
       {}});
  // What was sent, by table and id.
  const SqlStatement forget{
      "UPDATE sync_info SET sync_info_value = (SELECT json_group_object(key, json(value)) FROM "
      "json_each(sync_info_value) WHERE key != ?) "
      "WHERE sync_info_key = 'sentRecords' AND json_valid(sync_info_value)",
      {table + "/" + id}};
  database.Execute(forget);
}

void RescuePlayerRows(const std::string& from, const std::string& before, const std::string& to) {
  SqlConnection database(to);
  std::set<std::pair<std::string, std::string>> old;  // table and id of what only the older file has
  AtOnce(database, [&] {
    // The older file goes first, so that rows from the damaged but newer one replace its rows. An
    // id that both yield leaves `old` again.
    for (const std::string& path : {before, from}) {
      if (!Engine::Exists(path)) continue;
      SqlConnection file(path);
      for (const Table& table : PlayerTables(database)) {
        if (!CanBeAsked(file, table)) continue;
        const std::vector<std::string> ids = PutWhatIsLeft(file, database, table);
        Engine::Log("GameDB - rescued " + std::to_string(ids.size()) + " rows of " + table.name + " from " + path);
        if (!table.HoldsJson()) continue;
        for (const std::string& id : ids)
          if (path == before)
            old.emplace(table.name, id);
          else
            old.erase({table.name, id});
      }
    }
    // This has to wait until both files are in: their sync_info rows would otherwise overwrite the
    // emptied times and the shortened list of what was sent.
    for (const auto& [table, id] : old) AskServerFor(database, table, id);
  });
}

}  // namespace Quillo
