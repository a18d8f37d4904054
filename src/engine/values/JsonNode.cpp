#include "engine/values/JsonNode.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <stdexcept>
#include <utility>

#include "engine/values/Json.h"
#include "engine/values/OrderedMap.h"

namespace Engine {
namespace {

using Json = nlohmann::json;

constexpr std::size_t DeepestPlace = 100;  // the text is not ours, and trees are walked and ended level by level

// A key that comes twice keeps its first place and its last value.
void MergeRepeated(JsonNode::Map& members) {
  std::vector<std::string_view> keys;
  for (const auto& [key, value] : members) keys.push_back(key);
  std::ranges::sort(keys);
  if (std::ranges::adjacent_find(keys) == keys.end()) return;
  OrderedMap<std::string, JsonNode> merged;
  for (auto& [key, value] : members) merged[key] = std::move(value);
  members.clear();
  for (auto& [key, value] : merged) members.emplace_back(key, std::move(value));
}

// Puts a tree together while the text is read. Members are only appended, so a large object costs no more for each.
class Builder final : public nlohmann::json_sax<Json> {
 public:
  JsonNode root;

  bool null() override { return Add(nullptr); }
  bool boolean(bool value) override { return Add(value); }
  bool number_integer(std::int64_t value) override { return Add(value); }
  bool number_unsigned(std::uint64_t value) override {
    if (std::in_range<std::int64_t>(value)) return Add(static_cast<std::int64_t>(value));
    return Add(static_cast<double>(value));
  }
  bool number_float(double value, const std::string&) override { return Add(value); }
  bool string(std::string& value) override { return Add(std::move(value)); }
  bool binary(Json::binary_t&) override { return false; }

  bool start_object(std::size_t) override { return Open(true); }
  bool key(std::string& name) override {
    open_.back().key = std::move(name);
    return true;
  }
  bool end_object() override {
    JsonNode::Map members = std::move(open_.back().members);
    open_.pop_back();
    MergeRepeated(members);
    return Add(std::move(members));
  }
  bool start_array(std::size_t) override { return Open(false); }
  bool end_array() override {
    JsonNode::List items = std::move(open_.back().items);
    open_.pop_back();
    return Add(std::move(items));
  }

  bool parse_error(std::size_t, const std::string&, const Json::exception& error) override {
    throw std::runtime_error(error.what());
  }

 private:
  struct Level {
    bool isMap;
    std::string key;  // of the member that comes next
    JsonNode::Map members;
    JsonNode::List items;
  };

  bool Open(bool isMap) {
    if (open_.size() == DeepestPlace) throw std::runtime_error("the JSON text is too deep: expected fewer levels");
    open_.push_back({isMap, {}, {}, {}});
    return true;
  }
  bool Add(JsonNode value) {
    if (open_.empty())
      root = std::move(value);
    else if (Level& level = open_.back(); level.isMap)
      level.members.emplace_back(std::move(level.key), std::move(value));
    else
      level.items.push_back(std::move(value));
    return true;
  }

  std::vector<Level> open_;
};

void Separate(std::string& text) {
  if (text.back() != '{' && text.back() != '[') text += ',';
}

struct Writer {
  std::string& text;

  void operator()(std::monostate) const { text += "null"; }
  void operator()(const JsonNode::List& list) const {
    text += '[';
    for (const JsonNode& item : list) {
      Separate(text);
      item.Visit(*this);
    }
    text += ']';
  }
  void operator()(const JsonNode::Map& map) const {
    text += '{';
    for (const auto& [key, value] : map) {
      Separate(text);
      text += ToJson(key) + ':';
      value.Visit(*this);
    }
    text += '}';
  }
  template <class T>
  void operator()(const T& value) const {
    text += ToJson(value);
  }
};

auto Find(auto& map, std::string_view key) { return std::ranges::find(map, key, &JsonNode::Member::first); }

}  // namespace

JsonNode::JsonNode(List value) : value_(std::move(value)) {}
JsonNode::JsonNode(Map value) : value_(std::move(value)) {}
JsonNode::JsonNode(const JsonNode&) = default;
JsonNode::JsonNode(JsonNode&&) noexcept = default;
JsonNode& JsonNode::operator=(JsonNode other) noexcept {
  value_.swap(other.value_);
  return *this;
}
JsonNode::~JsonNode() = default;

JsonNode JsonNode::Parse(std::string_view text) {
  Builder builder;
  if (!text.empty()) Json::sax_parse(text, &builder);
  return std::move(builder.root);
}

std::string JsonNode::ToJson() const {
  std::string text;
  Visit(Writer{text});
  return text;
}

bool JsonNode::operator==(const JsonNode& other) const {
  if (!IsMap() || !other.IsMap()) return value_ == other.value_;
  return Members().size() == other.Members().size() && std::ranges::all_of(Members(), [&](const Member& member) {
           return other.Has(member.first) && member.second == other[member.first];
         });
}

bool JsonNode::AsTruth() const {
  const bool* value = std::get_if<bool>(&value_);
  return value && *value;
}
std::int64_t JsonNode::AsWhole() const {
  const std::int64_t* value = std::get_if<std::int64_t>(&value_);
  return value ? *value : 0;
}
double JsonNode::AsReal() const {
  const double* value = std::get_if<double>(&value_);
  return value ? *value : static_cast<double>(AsWhole());
}
std::string JsonNode::AsText() const {
  const std::string* value = std::get_if<std::string>(&value_);
  return value ? *value : "";
}
std::string JsonNode::ToText() const {
  if (IsNone()) return "";
  return std::holds_alternative<std::string>(value_) ? AsText() : ToJson();
}

bool JsonNode::Has(std::string_view key) const { return Find(Members(), key) != Members().end(); }

const JsonNode& JsonNode::operator[](std::string_view key) const {
  static const JsonNode none;
  const auto member = Find(Members(), key);
  return member == Members().end() ? none : member->second;
}

JsonNode& JsonNode::operator[](std::string_view key) {
  if (!IsMap()) value_ = Map();
  Map& map = std::get<Map>(value_);
  const auto member = Find(map, key);
  return member == map.end() ? map.emplace_back(key, nullptr).second : member->second;
}

JsonNode JsonNode::TryParse(std::string_view text) {
  try {
    return Parse(text);
  } catch (const std::exception&) {
    return nullptr;
  }
}

void JsonNode::Remove(std::string_view key) {
  if (Map* map = std::get_if<Map>(&value_))
    std::erase_if(*map, [&](const Member& member) { return member.first == key; });
}

void JsonNode::Add(JsonNode item) {
  if (!IsList()) value_ = List();
  std::get<List>(value_).push_back(std::move(item));
}

const JsonNode::List& JsonNode::Items() const {
  static const List none;
  return IsList() ? std::get<List>(value_) : none;
}

const JsonNode::Map& JsonNode::Members() const {
  static const Map none;
  return IsMap() ? std::get<Map>(value_) : none;
}

}  // namespace Engine
