#pragma once

// One SQLite file, opened for the length of one operation. Values are always bound, never written into a statement.

#include <cstdint>
#include <stdexcept>
#include <string>
#include <variant>
#include <vector>

#include "engine/values/FunctionRef.h"

struct sqlite3;
struct sqlite3_stmt;

namespace Quillo {

struct SqlError : std::runtime_error {
  SqlError(const std::string& message, int code) : std::runtime_error(message), code(code) {}

  bool Locked() const;   // somebody else is writing; waiting helps
  bool Damaged() const;  // the file itself, or what the device gives back of it
  int code;
};

struct SqlStatement {
  std::string text;  // with a "?" for each value
  std::vector<std::variant<std::string, std::int64_t>> values;

  std::string WithValues() const;  // for the log
};

// A table or column as it has to stand in a statement.
std::string Quoted(const std::string& identifier);

class SqlRow {
 public:
  explicit SqlRow(sqlite3_stmt* statement) : statement_(statement) {}
  std::string Text(int column) const;
  int Number(int column) const;

 private:
  sqlite3_stmt* statement_;
};

class SqlConnection {
 public:
  static inline int waitForLockMs = 1000;

  explicit SqlConnection(const std::string& path, int waitMs = waitForLockMs);  // never makes a new file
  ~SqlConnection();
  SqlConnection(const SqlConnection&) = delete;
  SqlConnection& operator=(const SqlConnection&) = delete;

  int Execute(const SqlStatement& statement);  // answers how many rows changed
  void Query(const SqlStatement& statement, Engine::FunctionRef<const SqlRow&> read);
  bool IsChanging() const;  // between BEGIN and COMMIT; a full disk ends that, too

 private:
  [[noreturn]] void Throw(int code) const;

  sqlite3* database_ = nullptr;
};

}  // namespace Quillo
