#include "engine/values/JsonNode.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <stdexcept>
#include <utility>

#include "engine/values/Json.h"

namespace Engine {
namespace {

using Json = nlohmann::ordered_json;

constexpr int DeepestPlace = 100;  // the text is not ours, and trees are walked and ended level by level

Json ParseJson(std::string_view text) {
  return Json::parse(text, [](int depth, Json::parse_event_t, const Json&) {
    if (depth > DeepestPlace) throw std::runtime_error("the JSON text is nested too deep");
    return true;
  });
}

JsonNode NodeOf(const Json& json) {
  JsonNode node;
  switch (json.type()) {
    case Json::value_t::boolean:
      return json.get<bool>();
    case Json::value_t::number_unsigned:
      if (!std::in_range<std::int64_t>(json.get<std::uint64_t>())) return json.get<double>();
      [[fallthrough]];
    case Json::value_t::number_integer:
      return json.get<std::int64_t>();
    case Json::value_t::number_float:
      return json.get<double>();
    case Json::value_t::string:
      return json.get<std::string>();
    case Json::value_t::array:
      node = JsonNode::List();
      for (const Json& item : json) node.Add(NodeOf(item));
      return node;
    case Json::value_t::object:
      node = JsonNode::Map();
      for (const auto& member : json.items()) node[member.key()] = NodeOf(member.value());
      return node;
    default:
      return node;
  }
}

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

JsonNode JsonNode::Parse(std::string_view text) { return text.empty() ? JsonNode() : NodeOf(ParseJson(text)); }

std::string JsonNode::ToJson() const {
  std::string text;
  Visit(Writer{text});
  return text;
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
