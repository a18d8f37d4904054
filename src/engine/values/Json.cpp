#include "engine/values/Json.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>
#include <nlohmann/json.hpp>
#include <optional>
#include <stdexcept>
#include <unordered_map>
#include <utility>

#include "engine/values/Numbers.h"

namespace Engine {
namespace {

// Numbers as a record can hold them: none for a fraction, or for what is too large.
std::optional<std::int64_t> WholeNumber(const JsonNode& value) {
  if (value.IsNone()) return 0;
  if (const auto* whole = value.If<std::int64_t>()) return *whole;
  const auto* real = value.If<double>();
  if (!real || *real != std::trunc(*real) || std::abs(*real) > 1e15) return std::nullopt;
  return static_cast<std::int64_t>(*real);
}

bool IsNumber(const JsonNode& value) { return value.If<std::int64_t>() || value.If<double>(); }

const char* KindOf(const JsonNode& value) {
  if (value.IsNone()) return "null";
  if (value.IsMap()) return "object";
  if (value.IsList()) return "array";
  if (value.If<bool>()) return "boolean";
  return value.If<std::string>() ? "string" : "number";
}

JsonNode ParseRecord(std::string_view text) {
  if (text.empty()) throw std::runtime_error("line 1, column 1: the JSON text is empty");
  return JsonNode::Parse(text);
}

// Tells the records of each open list apart, when they are read as when they are written: by their first text, and by a
// number where several have the same.
class ItemNames {
 public:
  void BeginList() { lists_.emplace_back(); }
  void EndList() { lists_.pop_back(); }
  std::string NameFor(const std::string& firstText) {
    const int number = ++lists_.back()[firstText];
    return number == 1 ? firstText : firstText + '\n' + std::to_string(number);
  }

 private:
  std::vector<std::unordered_map<std::string, int>> lists_;
};

class Reader : public Archive {
 public:
  explicit Reader(JsonNode root) : root_(std::move(root)), places_{{&root_}} {}

  void Value(bool& value) override { Read(value, Here().If<bool>(), Here().AsTruth(), "true or false"); }
  void Value(std::int32_t& value) override { ReadWhole(value); }
  void Value(std::int64_t& value) override { ReadWhole(value); }
  void Value(float& value) override { Read(value, IsNumber(Here()), static_cast<float>(Here().AsReal()), "a number"); }
  void Value(double& value) override { Read(value, IsNumber(Here()), Here().AsReal(), "a number"); }
  void Value(std::string& value) override { Read(value, Here().If<std::string>(), Here().AsText(), "a text"); }

  bool Reading() const override { return true; }
  void Misfit(const char* wanted) override { throw std::runtime_error(Complaint(wanted)); }

 protected:
  struct Place {
    const JsonNode* value;
    std::string name = {};
    bool isItem = false;  // of a list; only what is saved gives it a name
    std::size_t index = 0;
    std::size_t next = 0;
    std::vector<bool> known = {};  // which members the record has asked for
  };

  // Fields mostly stand in the text as the record lists them, so the search begins behind the last one found.
  bool Enter(const char* name) override {
    const JsonNode::Map& fields = Here().Members();
    std::size_t& next = places_.back().next;
    for (std::size_t tried = 0; tried < fields.size(); ++tried) {
      const std::size_t place = next++ % fields.size();
      if (fields[place].first != name) continue;
      Found(place);
      places_.push_back({&fields[place].second, name});
      return true;
    }
    return false;
  }
  void Enter(std::size_t index) override { places_.push_back({&Here().Items()[index], "", true, index}); }
  void Leave() override { places_.pop_back(); }

  bool None(bool) override { return Here().IsNone(); }
  void BeginRecord() override {
    if (!Here().IsMap()) Misfit("a record");
  }
  void EndRecord() override {}

  std::vector<std::string> NewKeys() override {
    std::vector<std::string> keys;
    for (const auto& [key, value] : Here().Members()) keys.push_back(key);
    return keys;
  }

  std::size_t BeginList(std::size_t) override {
    if (!Here().IsList() && !Here().IsNone()) Misfit("a list");
    return Here().Items().size();
  }
  void EndList() override {}

  void Enumerator(std::int64_t& value, std::span<const EnumName>) override { ReadWhole(value); }
  Ref<Shared> Named(Ref<Shared> value, const Wanted&) override { return value; }

  virtual void Found(std::size_t /*member*/) {}

  const JsonNode& Here() const { return *places_.back().value; }
  std::string Complaint(const char* wanted) const {
    std::string place = "record";
    for (std::size_t i = 1; i < places_.size(); ++i)
      place += places_[i].isItem ? "[" + std::to_string(places_[i].index) + "]" : "." + places_[i].name;
    return place + ": expected " + wanted + ", found " + KindOf(Here());
  }

  std::vector<Place>& Places() { return places_; }

 private:
  template <class T>
  void Read(T& value, bool fits, T read, const char* wanted) {
    if (fits || Here().IsNone())
      value = std::move(read);
    else
      Misfit(wanted);
  }

  template <class T>
  void ReadWhole(T& value) {
    const std::optional<std::int64_t> number = WholeNumber(Here());
    if (number && std::in_range<T>(*number)) return void(value = static_cast<T>(*number));
    Misfit("a whole number that fits");
    if (!IsNumber(Here())) return;
    constexpr auto Least = static_cast<double>(std::numeric_limits<T>::min());
    constexpr auto Most = static_cast<double>(std::numeric_limits<T>::max());
    const double near = Here().AsReal();
    value = near >= Most ? std::numeric_limits<T>::max() : near <= Least ? std::numeric_limits<T>::min() : T(near);
  }

  JsonNode root_;
  std::vector<Place> places_;
};

// Goes on where the other one fails, and gathers what no field has asked for.
class SavedReader final : public Reader {
 public:
  SavedReader(JsonNode root, TellMisfit tell, JsonRest& rest) : Reader(std::move(root)), tell_(tell), rest_(rest) {}

  using Reader::Value;
  void Value(std::string& value) override {
    Reader::Value(value);
    if (Places().size() < 2) return;
    Place& around = Places()[Places().size() - 2];
    if (around.isItem && around.name.empty()) around.name = names_.NameFor(value);
  }

  void Misfit(const char* wanted) override { tell_(Complaint(wanted)); }

 protected:
  std::size_t BeginList(std::size_t size) override {
    names_.BeginList();
    return Reader::BeginList(size);
  }
  void EndList() override { names_.EndList(); }

  void BeginRecord() override {
    Reader::BeginRecord();
    Places().back().known.assign(Here().Members().size(), false);
  }
  void Found(std::size_t member) override { Places().back().known[member] = true; }

  void EndRecord() override {
    const std::vector<bool>& known = Places().back().known;
    JsonRest* rest = nullptr;
    for (std::size_t i = 0; i < known.size(); ++i) {
      if (known[i]) continue;
      if (!rest && !(rest = RestHere())) return;
      rest->members.push_back(Here().Members()[i]);
    }
  }

 private:
  JsonRest* RestHere() {
    JsonRest* rest = &rest_;
    for (std::size_t i = 1; i < Places().size(); ++i) {
      const std::string& name = Places()[i].name;
      if (Places()[i].isItem && name.empty()) return nullptr;
      rest = &rest->below[name];
    }
    return rest;
  }

  TellMisfit tell_;
  JsonRest& rest_;
  ItemNames names_;
};

class Writer final : public Archive {
 public:
  Writer(std::string& text, const JsonRest* rest) : text_(text), places_{{rest}} {}

  void Value(bool& value) override { text_ += value ? "true" : "false"; }
  void Value(std::int32_t& value) override { Number(value); }
  void Value(std::int64_t& value) override { Number(value); }
  void Value(float& value) override { Number(value); }
  void Value(double& value) override { Number(value); }
  void Value(std::string& value) override {
    Text(value);
    if (places_.size() < 2) return;
    Place& around = places_[places_.size() - 2];
    if (around.list) around.rest = Below(std::exchange(around.list, nullptr), names_.NameFor(value));
  }

 protected:
  bool Reading() const override { return false; }

  bool Enter(const char* name) override {
    Separate();
    Text(name);
    text_ += ':';
    places_.push_back({Below(places_.back().rest, name)});
    return true;
  }
  void Enter(std::size_t) override {
    Separate();
    places_.push_back({nullptr, places_.back().rest});
  }
  void Leave() override { places_.pop_back(); }

  bool None(bool none) override {
    if (none) text_ += "null";
    return none;
  }
  void BeginRecord() override { text_ += '{'; }
  void EndRecord() override {
    if (const JsonRest* rest = places_.back().rest)
      for (const auto& [name, value] : rest->members) {
        Separate();
        Text(name);
        text_ += ':' + value.ToJson();
      }
    text_ += '}';
  }
  std::size_t BeginList(std::size_t size) override {
    text_ += '[';
    names_.BeginList();
    return size;
  }
  void EndList() override {
    text_ += ']';
    names_.EndList();
  }

  void Enumerator(std::int64_t& value, std::span<const EnumName>) override { Number(value); }
  Ref<Shared> Named(Ref<Shared> value, const Wanted&) override {
    text_ += "null";
    return value;
  }

 private:
  struct Place {
    const JsonRest* rest;            // or none
    const JsonRest* list = nullptr;  // of an item that has no name yet: where its rest is
  };

  static const JsonRest* Below(const JsonRest* above, std::string_view name) {
    if (!above) return nullptr;
    const auto rest = above->below.find(name);
    return rest == above->below.end() ? nullptr : &rest->second;
  }

  void Separate() {
    if (text_.back() != '{' && text_.back() != '[') text_ += ',';
  }

  template <class T>
  void Number(T value) {
    if (!std::isfinite(static_cast<double>(value))) return void(text_ += "null");  // JSON has no word for it
    char digits[32];
    const auto end = std::to_chars(digits, digits + sizeof digits, value).ptr;
    text_.append(digits, end);
  }

  // Plain texts go straight in. The library writes the others so that they can be read back, broken ones too.
  void Text(std::string_view value) {
    const bool plain = std::ranges::all_of(value, [](char c) { return c >= ' ' && c < 127 && c != '"' && c != '\\'; });
    if (plain)
      text_.append("\"").append(value).append("\"");
    else
      text_ += nlohmann::json(value).dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
  }

  std::string& text_;
  std::vector<Place> places_;
  ItemNames names_;
};

}  // namespace

Ref<Archive> JsonReader(std::string_view text) { return Make<Reader>(ParseRecord(text)); }
Ref<Archive> SavedJsonReader(std::string_view text, TellMisfit tell, JsonRest& rest) {
  JsonNode root = ParseRecord(text);
  if (!root.IsMap()) throw std::runtime_error(std::string("record: expected a record, found ") + KindOf(root));
  return Make<SavedReader>(std::move(root), tell, rest);
}
Ref<Archive> JsonWriter(std::string& text, const JsonRest* rest) { return Make<Writer>(text, rest); }

bool HoldsNothing(std::string_view text) {
  const std::string_view word = Trimmed(text);
  return word.empty() || word == "null";
}

}  // namespace Engine
