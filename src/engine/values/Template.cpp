#include "engine/values/Template.h"

#include <yaml-cpp/yaml.h>

#include <algorithm>

#include "engine/device/Console.h"
#include "engine/values/Numbers.h"
#include "engine/values/Types.h"

namespace Engine {
namespace {

std::string Unknown(const std::string& wrong, const std::vector<std::string>& names) {
  std::string mistake = "there is no \"" + wrong + "\"";
  if (names.empty()) return mistake;
  return mistake + "; did you mean \"" + NearestTo(wrong, names) + "\"?";
}

class Reader final : public Archive {
 public:
  Reader(const YAML::Node& node, const std::string& file, TemplateLinks& links)
      : file_(file), links_(links), places_{{node, {}}} {}

  void Value(bool& value) override { Read(value, "true or false"); }
  void Value(std::int32_t& value) override { Read(value, "a whole number"); }
  void Value(std::int64_t& value) override { Read(value, "a whole number"); }
  void Value(float& value) override { Read(value, "a number"); }
  void Value(double& value) override { Read(value, "a number"); }
  void Value(std::string& value) override { Read(value, "a text"); }

 protected:
  bool Reading() const override { return true; }
  void Misfit(const char* wanted) override { Report(Here(), std::string("expected ") + wanted); }

  bool Enter(const char* name) override {
    const YAML::Node& record = Here();
    std::vector<std::string>& names = places_.back().names;
    names.push_back(name);
    if (record.IsSequence() && names.size() <= record.size()) return Step(record[names.size() - 1]);
    return record.IsMap() && Step(record[name]);
  }
  void Enter(std::size_t item) override { Step(Here()[item]); }
  void Leave() override { places_.pop_back(); }

  bool None(bool) override { return Here().IsNull(); }
  void BeginRecord() override {
    if (Here().IsScalar()) Report(Here(), "expected a record");
  }
  void EndRecord() override {
    if (!Here().IsMap()) return;
    const std::vector<std::string>& names = places_.back().names;
    for (const auto& field : Here())
      if (std::ranges::find(names, field.first.Scalar()) == names.end() && !IsWord(field.first.Scalar()))
        Report(field.first, Unknown(field.first.Scalar(), names));
  }
  std::vector<std::string> NewKeys() override {
    std::vector<std::string> keys;
    for (const auto& field : Here()) keys.push_back(field.first.Scalar());
    return keys;
  }
  std::size_t BeginList(std::size_t) override {
    if (Here().IsSequence()) return Here().size();
    if (!Here().IsNull()) Report(Here(), "expected a list");
    return 0;
  }
  void EndList() override {}

  void Enumerator(std::int64_t& value, std::span<const EnumName> table) override {
    std::vector<std::string> names;
    for (const EnumName& line : table) {
      if (Here().Scalar() == line.name) return void(value = line.value);
      names.emplace_back(line.name);
    }
    Report(Here(), Unknown(Here().Scalar(), names));
  }

  Ref<Shared> Named(Ref<Shared> value, const Wanted& wanted) override {
    if (Here().IsNull()) return nullptr;
    if (Ref<Shared> found = links_.Find(Here().Scalar(), wanted)) return found;
    Report(Here(), "there is no " + ClassName(wanted.type) + " at \"" + Here().Scalar() + "\"");
    return value;
  }

 private:
  struct Place {
    YAML::Node node;
    std::vector<std::string> names;  // the fields that the record has
  };

  const YAML::Node& Here() const { return places_.back().node; }

  // Every component understands it without naming it.
  bool IsWord(const std::string& name) const { return places_.size() == 1 && name == "enabled"; }

  bool Step(const YAML::Node& node) {
    if (node.IsDefined()) places_.push_back({node, {}});
    return node.IsDefined();
  }

  template <class T>
  void Read(T& value, const char* wanted) {
    try {
      value = Here().as<T>();
    } catch (const YAML::BadConversion&) {
      Report(Here(), std::string("expected ") + wanted);
    }
  }

  void Report(const YAML::Node& node, const std::string& mistake) {
    links_.Report(file_ + ":" + std::to_string(node.Mark().line + 1) + ": " + mistake);
  }

  std::string file_;
  TemplateLinks& links_;
  std::vector<Place> places_;
};

class Writer final : public Archive {
 public:
  explicit Writer(std::string& text) : text_(text) {}

  void Value(bool& value) override { text_ += value ? "true" : "false"; }
  void Value(std::int32_t& value) override { text_ += std::to_string(value); }
  void Value(std::int64_t& value) override { text_ += std::to_string(value); }
  void Value(float& value) override { text_ += ExactText(value); }
  void Value(double& value) override { text_ += ExactText(value); }
  void Value(std::string& value) override { text_ += YAML::Dump(YAML::Node(value)); }
  bool Reading() const override { return false; }

 protected:
  bool Enter(const char* name) override {
    if (ends_.size() == 1) {
      text_ += std::string("\n  ") + name + ": ";
      return true;
    }
    const bool isPlain = std::string_view(name).size() == 1 || ends_.back() == "]";  // a place or colour: [0, 1]
    if (ends_.back().empty()) {
      ends_.back() = isPlain ? "]" : " }";
      text_ += isPlain ? "[" : "{ ";
    } else {
      text_ += ", ";
    }
    if (!isPlain) text_ += std::string(name) + ": ";
    return true;
  }
  void Enter(std::size_t item) override {
    if (item > 0) text_ += ", ";
  }
  void Leave() override {
    if (ends_.size() > 1) return;
    for (const std::string& name : names_) text_ += (name == names_.front() ? "  # " : ", ") + name;
    names_.clear();
  }

  bool None(bool none) override {
    if (none) text_ += "~";
    return none;
  }
  void BeginRecord() override { ends_.emplace_back(); }
  void EndRecord() override {
    if (ends_.size() > 1) text_ += ends_.back().empty() ? "{}" : ends_.back();
    ends_.pop_back();
  }
  std::size_t BeginList(std::size_t size) override {
    text_ += "[";
    ends_.emplace_back("]");
    return size;
  }
  void EndList() override {
    text_ += "]";
    ends_.pop_back();
  }

  void Enumerator(std::int64_t& value, std::span<const EnumName> table) override {
    text_ += NameOf(value, table);
    if (table.size() > 12) return;
    for (const EnumName& line : table) Add(std::string(line.name));
  }
  Ref<Shared> Named(Ref<Shared> value, const Wanted& wanted) override {
    text_ += "~";
    const std::string name = ClassName(wanted.type);
    Add(name.substr(name.rfind(':') + 1));
    return value;
  }

 private:
  void Add(const std::string& name) {
    if (std::ranges::find(names_, name) == names_.end()) names_.push_back(name);
  }

  std::string& text_;
  std::vector<std::string> ends_;   // of each open record or list; none while a record is empty
  std::vector<std::string> names_;  // that can stand in the field
};

}  // namespace

Ref<Archive> TemplateWriter(std::string& text) { return Make<Writer>(text); }

Ref<Archive> TemplateReader(const YAML::Node& node, const std::string& file, TemplateLinks& links) {
  return Make<Reader>(node, file, links);
}

}  // namespace Engine
