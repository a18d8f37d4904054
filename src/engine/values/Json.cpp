#include "engine/values/Json.h"

#include <charconv>
#include <cmath>
#include <nlohmann/json.hpp>
#include <optional>
#include <stdexcept>
#include <utility>

namespace Engine {
namespace {

using Json = nlohmann::ordered_json;

constexpr std::size_t DeepestPlace = 100;  // records may hold their own kind, and the text is not ours

std::optional<std::int64_t> WholeNumber(const Json& value) {
  if (value.is_null()) return 0;
  if (value.is_number_unsigned() && !std::in_range<std::int64_t>(value.get<std::uint64_t>())) return std::nullopt;
  if (value.is_number_integer()) return value.get<std::int64_t>();
  if (!value.is_number_float()) return std::nullopt;
  const double number = value.get<double>();
  if (number != std::trunc(number) || std::abs(number) > 1e15) return std::nullopt;
  return static_cast<std::int64_t>(number);
}

class Reader final : public Archive {
 public:
  explicit Reader(std::string_view text) : root_(Json::parse(text)), places_{{&root_}} {}

  void Value(bool& value) override { Read(value, Here().is_boolean(), "true or false"); }
  void Value(std::int32_t& value) override { ReadWhole(value); }
  void Value(std::int64_t& value) override { ReadWhole(value); }
  void Value(float& value) override { Read(value, Here().is_number(), "a number"); }
  void Value(double& value) override { Read(value, Here().is_number(), "a number"); }
  void Value(std::string& value) override { Read(value, Here().is_string(), "a text"); }

 protected:
  bool Reading() const override { return true; }
  void Misfit(const char* wanted) override { Fail(wanted); }

  // Fields mostly stand in the text as the record lists them, so the search begins behind the last one found.
  bool Enter(const char* name) override {
    const auto& fields = Here().get_ref<const Json::object_t&>();
    std::size_t& next = places_.back().next;
    for (std::size_t tried = 0; tried < fields.size(); ++tried) {
      const auto& [key, value] = fields.begin()[next++ % fields.size()];
      if (key != name) continue;
      Step({&value, name});
      return true;
    }
    return false;
  }
  void Enter(std::size_t index) override { Step({&Here()[index], nullptr, index}); }
  void Leave() override { places_.pop_back(); }

  bool None(bool) override { return Here().is_null(); }
  void BeginRecord() override {
    if (!Here().is_object()) Fail("a record");
  }
  void EndRecord() override {}

  std::vector<std::string> NewKeys() override {
    std::vector<std::string> keys;
    for (const auto& field : Here().items()) keys.push_back(field.key());
    return keys;
  }

  std::size_t BeginList(std::size_t) override {
    if (!Here().is_array() && !Here().is_null()) Fail("a list");
    return Here().size();
  }
  void EndList() override {}

  void Enumerator(std::int64_t& value, std::span<const EnumName>) override { ReadWhole(value); }
  Ref<Shared> Named(Ref<Shared> value, const Wanted&) override { return value; }

 private:
  struct Place {
    const Json* value;
    const char* name = nullptr;  // none for an item of a list
    std::size_t index = 0;
    std::size_t next = 0;
  };

  const Json& Here() const { return *places_.back().value; }

  void Step(const Place& place) {
    places_.push_back(place);
    if (places_.size() > DeepestPlace) Fail("fewer levels");
  }

  template <class T>
  void Read(T& value, bool fits, const char* wanted) {
    if (!fits && !Here().is_null()) Fail(wanted);
    value = fits ? Here().get<T>() : T();
  }

  template <class T>
  void ReadWhole(T& value) {
    const std::optional<std::int64_t> number = WholeNumber(Here());
    if (!number || !std::in_range<T>(*number)) Fail("a whole number that fits");
    value = static_cast<T>(*number);
  }

  [[noreturn]] void Fail(const char* wanted) const {
    std::string place = "record";
    for (std::size_t i = 1; i < places_.size(); ++i)
      place += places_[i].name ? "." + std::string(places_[i].name) : "[" + std::to_string(places_[i].index) + "]";
    throw std::runtime_error(place + ": expected " + wanted + ", found " + Here().type_name());
  }

  Json root_;
  std::vector<Place> places_;
};

class Writer final : public Archive {
 public:
  explicit Writer(std::string& text) : text_(text) {}

  void Value(bool& value) override { text_ += value ? "true" : "false"; }
  void Value(std::int32_t& value) override { Number(value); }
  void Value(std::int64_t& value) override { Number(value); }
  void Value(float& value) override { Number(value); }
  void Value(double& value) override { Number(value); }
  void Value(std::string& value) override { Text(value); }

 protected:
  bool Reading() const override { return false; }

  bool Enter(const char* name) override {
    Separate();
    Text(name);
    text_ += ':';
    return true;
  }
  void Enter(std::size_t) override { Separate(); }
  void Leave() override {}

  bool None(bool none) override {
    if (none) text_ += "null";
    return none;
  }
  void BeginRecord() override { text_ += '{'; }
  void EndRecord() override { text_ += '}'; }
  std::size_t BeginList(std::size_t size) override {
    text_ += '[';
    return size;
  }
  void EndList() override { text_ += ']'; }

  void Enumerator(std::int64_t& value, std::span<const EnumName>) override { Number(value); }
  Ref<Shared> Named(Ref<Shared> value, const Wanted&) override {
    text_ += "null";
    return value;
  }

 private:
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
      text_ += Json(value).dump(-1, ' ', false, Json::error_handler_t::replace);
  }

  std::string& text_;
};

}  // namespace

Ref<Archive> JsonReader(std::string_view text) { return Make<Reader>(text); }
Ref<Archive> JsonWriter(std::string& text) { return Make<Writer>(text); }

bool HoldsNothing(std::string_view text) {
  const std::size_t begin = text.find_first_not_of(" \t\r\n");
  if (begin == std::string_view::npos) return true;
  return text.substr(begin, text.find_last_not_of(" \t\r\n") + 1 - begin) == "null";
}

}  // namespace Engine
