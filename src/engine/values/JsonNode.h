#pragma once

// A JSON value of unknown shape, for the game's own loose data (servers answer in DataElements). Members keep order.
// Asked for another kind than it holds it answers false, 0 or an empty text. Records with known fields use Json.h.

#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

namespace Engine {

class JsonNode {
 public:
  using Member = std::pair<std::string, JsonNode>;
  using List = std::vector<JsonNode>;
  using Map = std::vector<Member>;

  JsonNode(std::nullptr_t = nullptr) {}
  JsonNode(bool value) : value_(value) {}
  JsonNode(std::int32_t value) : value_(std::int64_t{value}) {}
  JsonNode(std::int64_t value) : value_(value) {}
  JsonNode(double value) : value_(value) {}
  JsonNode(std::string value) : value_(std::move(value)) {}
  JsonNode(const char* value) : value_(std::string(value)) {}
  JsonNode(List value);
  JsonNode(Map value);
  JsonNode(const JsonNode&);
  JsonNode(JsonNode&&) noexcept;
  JsonNode& operator=(JsonNode) noexcept;
  ~JsonNode();

  // Throws when the text is no JSON, with the place and the reason. An empty text is none.
  static JsonNode Parse(std::string_view text);
  static JsonNode TryParse(std::string_view text);  // none for what is no JSON
  std::string ToJson() const;

  bool operator==(const JsonNode& other) const;  // whatever the order of members

  bool IsNone() const { return value_.index() == 0; }
  bool IsList() const { return std::holds_alternative<List>(value_); }
  bool IsMap() const { return std::holds_alternative<Map>(value_); }

  // The value itself, or none when it is of another kind: bool, std::int64_t, double or std::string.
  template <class T>
  const T* If() const {
    return std::get_if<T>(&value_);
  }

  bool AsTruth() const;
  std::int64_t AsWhole() const;
  double AsReal() const;  // of whole numbers, too
  std::string AsText() const;
  std::string ToText() const;  // the text itself, or the JSON of anything else

  bool Has(std::string_view key) const;
  const JsonNode& operator[](std::string_view key) const;  // none when there is no such member
  JsonNode& operator[](std::string_view key);              // adds it; what was no map becomes one
  void Remove(std::string_view key);

  void Add(JsonNode item);  // what was no list becomes one
  const List& Items() const;
  const Map& Members() const;

  template <class Visitor>
  void Visit(const Visitor& visitor) const {
    std::visit(visitor, value_);
  }

 private:
  std::variant<std::monostate, bool, std::int64_t, double, std::string, List, Map> value_;
};

}  // namespace Engine
