#include "engine/values/Csv.h"

#include <algorithm>

namespace Engine {
namespace {

constexpr std::string_view ByteOrderMark = "\xEF\xBB\xBF";

// Reads one cell and leaves the text at the comma or line end behind it.
std::string NextCell(std::string_view& text) {
  std::string cell;
  if (!text.starts_with('"')) {
    cell = text.substr(0, text.find_first_of(",\r\n"));
    text.remove_prefix(cell.size());
    return cell;
  }
  text.remove_prefix(1);
  while (!text.empty()) {
    const std::size_t quote = std::min(text.find('"'), text.size());
    cell += text.substr(0, quote);
    text.remove_prefix(std::min(quote + 1, text.size()));
    if (!text.starts_with('"')) break;
    cell += '"';
    text.remove_prefix(1);
  }
  return cell + NextCell(text);  // usually nothing: what stands between the closing quote and the comma
}

CsvTable::Row NextRow(std::string_view& text) {
  CsvTable::Row row = {NextCell(text)};
  while (text.starts_with(',')) {
    text.remove_prefix(1);
    row.push_back(NextCell(text));
  }
  text.remove_prefix(text.starts_with("\r\n") ? 2 : text.empty() ? 0 : 1);
  return row;
}

}  // namespace

CsvTable::CsvTable(std::string_view text) {
  if (text.starts_with(ByteOrderMark)) text.remove_prefix(ByteOrderMark.size());
  if (!text.empty()) columns_ = NextRow(text);
  while (!text.empty()) {
    Row row = NextRow(text);
    if (row == Row{""} && columns_.size() != 1) continue;  // an empty line
    if (row.size() != columns_.size() && torn_.empty()) torn_ = row.front();
    row.resize(columns_.size());
    rows_.push_back(std::move(row));
  }
}

int CsvTable::Column(std::string_view name) const {
  const auto column = std::ranges::find(columns_, name);
  return column == columns_.end() ? -1 : static_cast<int>(column - columns_.begin());
}

}  // namespace Engine
