#include "engine/values/FieldTape.h"

#include <bit>

namespace Engine {
namespace {

// What one object's fields hold, in the order in which its class names them.
struct Tape {
  std::vector<std::uint64_t> numbers;
  std::vector<std::string> texts;
  std::vector<Ref<Shared>> references;
  std::vector<std::vector<std::string>> keys;  // of each map
};

class Recorder final : public Archive {
 public:
  explicit Recorder(Tape& tape) : tape_(tape) {}

  void Value(bool& value) override { Put(value); }
  void Value(std::int32_t& value) override { Put(static_cast<std::uint64_t>(value)); }
  void Value(std::int64_t& value) override { Put(static_cast<std::uint64_t>(value)); }
  void Value(float& value) override { Put(std::bit_cast<std::uint32_t>(value)); }
  void Value(double& value) override { Put(std::bit_cast<std::uint64_t>(value)); }
  void Value(std::string& value) override { tape_.texts.push_back(value); }
  bool Reading() const override { return false; }

 protected:
  bool Enter(const char* field) override {
    if (!maps_.empty() && maps_.back() >= 0) tape_.keys[static_cast<std::size_t>(maps_.back())].push_back(field);
    return true;
  }
  void Enter(std::size_t) override {}
  void Leave() override {}
  bool None(bool none) override {
    Put(none);
    return none;
  }
  void BeginRecord() override { maps_.push_back(-1); }
  void EndRecord() override { maps_.pop_back(); }
  std::vector<std::string> NewKeys() override {  // only maps ask
    maps_.back() = static_cast<int>(tape_.keys.size());
    tape_.keys.emplace_back();
    return {};
  }
  std::size_t BeginList(std::size_t size) override {
    Put(size);
    return size;
  }
  void EndList() override {}
  void Misfit(const char*) override {}  // what was written here fits
  void Enumerator(std::int64_t& value, std::span<const EnumName>) override { Put(static_cast<std::uint64_t>(value)); }
  Ref<Shared> Named(Ref<Shared> value, const Wanted&) override {
    tape_.references.push_back(value);
    return value;
  }

 private:
  void Put(std::uint64_t number) { tape_.numbers.push_back(number); }

  Tape& tape_;
  std::vector<int> maps_;  // for each open record which map it is, or -1
};

class Player final : public Archive {
 public:
  explicit Player(const Tape& tape) : tape_(tape) {}

  void Begin(FieldTape::TwinOf twinOf, const void* context) {
    number_ = text_ = reference_ = map_ = 0;
    twinOf_ = twinOf;
    context_ = context;
  }

  void Value(bool& value) override { value = Next() != 0; }
  void Value(std::int32_t& value) override { value = static_cast<std::int32_t>(Next()); }
  void Value(std::int64_t& value) override { value = static_cast<std::int64_t>(Next()); }
  void Value(float& value) override { value = std::bit_cast<float>(static_cast<std::uint32_t>(Next())); }
  void Value(double& value) override { value = std::bit_cast<double>(Next()); }
  void Value(std::string& value) override { value = tape_.texts.at(text_++); }
  bool Reading() const override { return true; }

 protected:
  bool Enter(const char*) override { return true; }
  void Enter(std::size_t) override {}
  void Leave() override {}
  bool None(bool) override { return Next() != 0; }
  void BeginRecord() override {}
  void EndRecord() override {}
  std::vector<std::string> NewKeys() override { return tape_.keys.at(map_++); }
  std::size_t BeginList(std::size_t) override { return Next(); }
  void EndList() override {}
  void Misfit(const char*) override {}  // what was written here fits
  void Enumerator(std::int64_t& value, std::span<const EnumName>) override {
    value = static_cast<std::int64_t>(Next());
  }
  Ref<Shared> Named(Ref<Shared>, const Wanted&) override {
    return twinOf_(context_, tape_.references.at(reference_++));
  }

 private:
  std::uint64_t Next() { return tape_.numbers.at(number_++); }

  const Tape& tape_;
  std::size_t number_ = 0, text_ = 0, reference_ = 0, map_ = 0;
  FieldTape::TwinOf twinOf_ = nullptr;
  const void* context_ = nullptr;
};

}  // namespace

struct FieldTape::Data {
  Tape tape;
  Recorder recorder{tape};
  Player player{tape};
};

FieldTape::FieldTape() : data_(std::make_unique<Data>()) {}
FieldTape::~FieldTape() = default;

Archive& FieldTape::Record() {
  Tape& tape = data_->tape;
  tape.numbers.clear();
  tape.texts.clear();
  tape.references.clear();
  tape.keys.clear();
  return data_->recorder;
}

Archive& FieldTape::Play(TwinOf twinOf, const void* context) {
  data_->player.Begin(twinOf, context);
  return data_->player;
}

}  // namespace Engine
