#pragma once

// Walks the fields of a record, to write them as JSON, read them back or fill them from a template. A record lists its
// fields once, in a plain function that knows none of these formats:
//
//   void Fields(Archive& fields) { Base::Fields(fields); fields("key", key)("value", value); }

#include <cstdint>
#include <span>
#include <string>
#include <type_traits>
#include <vector>

#include "engine/values/Names.h"
#include "engine/world/Ref.h"

namespace Engine {

class Archive;

template <class T>
concept Record = requires(T& record, Archive& fields) {
  record.Fields(fields);
};
template <class T>
concept StoredAsText = requires(T& value, const std::string& text) {
  { value.ToText() } -> std::same_as<std::string>;
  { value.FromText(text) } -> std::same_as<bool>;  // whether it fits
};
template <class T>
concept Map = requires {
  typename T::mapped_type;
};

// The class that a field can hold a reference to.
struct Wanted {
  const std::type_info& type;
  bool (*fits)(const Shared&);
};

class Archive {
 public:
  virtual ~Archive() = default;

  // A field that the text does not have keeps the value it was made with.
  template <class T>
  Archive& operator()(const char* name, T& value) {
    if (Enter(name)) {
      Value(value);
      Leave();
    }
    return *this;
  }

  virtual void Value(bool& value) = 0;
  virtual void Value(std::int32_t& value) = 0;
  virtual void Value(std::int64_t& value) = 0;
  virtual void Value(float& value) = 0;
  virtual void Value(double& value) = 0;
  virtual void Value(std::string& value) = 0;

  template <Enumeration T>
  void Value(T& value) {
    auto number = static_cast<std::int64_t>(value);
    Enumerator(number, NamesOf(value));
    value = static_cast<T>(number);
  }

  template <Record T>
  void Value(T& record) {
    if constexpr (std::is_move_assignable_v<T>)
      if (None(false)) return void(record = T());
    BeginRecord();
    record.Fields(*this);
    EndRecord();
  }

  // Null stands for the value that a new one has.
  template <StoredAsText T>
  void Value(T& value) {
    if (None(false)) return void(value = T());
    std::string text = value.ToText();
    Value(text);
    if (Reading() && !value.FromText(text)) Misfit("a text that fits");
  }

  // A list or map in the text replaces the one that was there.
  template <class T>
  void Value(std::vector<T>& list) {
    const std::size_t size = BeginList(list.size());
    if (Reading()) list = std::vector<T>(size);
    for (std::size_t i = 0; i < size; ++i) {
      Enter(i);
      Value(list[i]);
      Leave();
    }
    EndList();
  }

  template <Map T>
  void Value(T& map) {
    if (Reading()) map.clear();
    if (None(false)) return;
    BeginRecord();
    for (const std::string& key : NewKeys()) map[key];
    for (auto& [key, value] : map) (*this)(key.c_str(), value);
    EndRecord();
  }

  // To a plain record: one that may be missing. To anything else: an object or asset, which a template names.
  template <class T>
  void Value(Ref<T>& value) {
    if constexpr (std::derived_from<T, Shared>) {
      value = Named(value, {typeid(T), Fits<T>}).template As<T>();
    } else if (None(value == nullptr)) {
      value = nullptr;
    } else {
      if (Reading()) value = Make<T>();
      Value(*value);
    }
  }

  // Whether values come in. A member behind a function asks, when writing it out must change nothing.
  virtual bool Reading() const = 0;
  virtual void Misfit(const char* /*wanted*/) {}  // a reader says that what stands here does not map

 protected:
  virtual bool Enter(const char* field) = 0;  // whether there is one of that name
  virtual void Enter(std::size_t item) = 0;
  virtual void Leave() = 0;

  virtual bool None(bool none) = 0;  // whether there is nothing here; a writer says so in the text
  virtual void BeginRecord() = 0;
  virtual void EndRecord() = 0;
  virtual std::vector<std::string> NewKeys() { return {}; }  // those that a map has in the text
  virtual std::size_t BeginList(std::size_t size) = 0;       // how many items there are
  virtual void EndList() = 0;

  virtual void Enumerator(std::int64_t& value, std::span<const EnumName> names) = 0;
  virtual Ref<Shared> Named(Ref<Shared> value, const Wanted& wanted) = 0;
};

}  // namespace Engine
