#pragma once

// What belongs to the player in a database file: the records, the tables shared with the server and who the player is
// there. An upgrade takes it into the new file, and so does a start that finds the old file damaged.

#include <string>

namespace Quillo {

class SqlConnection;

// Whether every page of it can be read, and it has that table. A lock says nothing against a file.
bool IsSound(const std::string& path, const std::string& table = "state");

// Whether a model can make something of what a record holds.
bool IsReadable(const std::string& data);

// The rows replace those with the same ids. All of them come, or none and an SqlError.
void CarryPlayerRows(const std::string& from, const std::string& to);

// The row comes from an older copy, and the server may have a newer one: it is asked for it, and what this device has
// sent of it says no more that the one here is newer.
void AskServerFor(SqlConnection& database, const std::string& table, const std::string& id);

// As much as can still be read; a damaged page costs only what lies on it. What is gone comes from the file `before`,
// if there is one.
void RescuePlayerRows(const std::string& from, const std::string& before, const std::string& to);

}  // namespace Quillo
