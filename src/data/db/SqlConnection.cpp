#include "data/db/SqlConnection.h"

#include <sqlite3.h>

#include <memory>

#include "engine/device/Device.h"

namespace Quillo {
namespace {

using Prepared = std::unique_ptr<sqlite3_stmt, decltype(&sqlite3_finalize)>;

}  // namespace

bool SqlError::Locked() const { return code == SQLITE_BUSY || code == SQLITE_LOCKED; }
bool SqlError::Damaged() const {
  return code == SQLITE_CORRUPT || code == SQLITE_NOTADB || code == SQLITE_IOERR || code == SQLITE_ERROR;
}

std::string SqlStatement::WithValues() const {
  std::string expanded;
  std::size_t next = 0;
  for (const char c : text) {
    if (c != '?' || next == values.size()) {
      expanded += c;
    } else if (const auto* number = std::get_if<std::int64_t>(&values[next])) {
      expanded += std::to_string(*number);
      ++next;
    } else {
      expanded += '\'';
      for (const char letter : std::get<std::string>(values[next++])) expanded.append(letter == '\'' ? 2 : 1, letter);
      expanded += '\'';
    }
  }
  return expanded;
}

std::string Quoted(const std::string& identifier) {
  std::string quoted = "\"";
  for (const char letter : identifier) quoted.append(letter == '"' ? 2 : 1, letter);
  return quoted + '"';
}

std::string SqlRow::Text(int column) const {
  const unsigned char* text = sqlite3_column_text(statement_, column);
  return {reinterpret_cast<const char*>(text), text ? sqlite3_column_bytes(statement_, column) : 0u};
}

int SqlRow::Number(int column) const { return sqlite3_column_int(statement_, column); }

SqlConnection::SqlConnection(const std::string& path, int waitMs) {
  // Where there are no locks, all files are locked for ever to SQLite.
  const char* system = Engine::TheDevice().hasLocks ? nullptr : "unix-none";
  const int code = sqlite3_open_v2(path.c_str(), &database_, SQLITE_OPEN_READWRITE, system);
  if (code != SQLITE_OK) {
    const SqlError error(path + ": " + sqlite3_errmsg(database_), code);
    sqlite3_close(database_);
    throw error;
  }
  sqlite3_exec(database_, "PRAGMA synchronous = FULL", nullptr, nullptr, nullptr);  // a power cut costs no progress
  sqlite3_busy_timeout(database_, waitMs);
}

SqlConnection::~SqlConnection() { sqlite3_close(database_); }

int SqlConnection::Execute(const SqlStatement& statement) {
  const int before = sqlite3_total_changes(database_);
  Query(statement, [](const SqlRow&) {});
  return sqlite3_total_changes(database_) - before;
}

void SqlConnection::Query(const SqlStatement& statement, Engine::FunctionRef<const SqlRow&> read) {
  sqlite3_stmt* raw = nullptr;
  if (const int code = sqlite3_prepare_v2(database_, statement.text.c_str(), -1, &raw, nullptr)) Throw(code);
  const Prepared prepared(raw, sqlite3_finalize);
  int place = 0;
  for (const auto& value : statement.values) {
    ++place;
    if (const auto* number = std::get_if<std::int64_t>(&value)) {
      sqlite3_bind_int64(raw, place, *number);
    } else {
      const auto& text = std::get<std::string>(value);
      sqlite3_bind_text(raw, place, text.data(), static_cast<int>(text.size()), SQLITE_STATIC);
    }
  }
  int code;
  while ((code = sqlite3_step(raw)) == SQLITE_ROW) read(SqlRow(raw));
  if (code != SQLITE_DONE) Throw(code);
}

bool SqlConnection::IsChanging() const { return sqlite3_get_autocommit(database_) == 0; }

void SqlConnection::Throw(int code) const { throw SqlError(sqlite3_errmsg(database_), code & 0xFF); }

}  // namespace Quillo
