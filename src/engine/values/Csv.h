#pragma once

// Tables as spreadsheets write them: cells in quotes may hold commas, line ends and doubled quotes. The first row names
// the columns.

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class CsvTable {
 public:
  using Row = std::vector<std::string>;

  explicit CsvTable(std::string_view text);

  const Row& Columns() const { return columns_; }
  const std::vector<Row>& Rows() const { return rows_; }  // each as long as the first
  int Column(std::string_view name) const;                // -1 when there is none
  const std::string& TornRow() const { return torn_; }    // the first cell of one with more or fewer cells than columns

 private:
  Row columns_;
  std::vector<Row> rows_;
  std::string torn_;
};

}  // namespace Engine
