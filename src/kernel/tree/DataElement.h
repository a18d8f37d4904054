#pragma once

// JSON-like data in memory: configuration texts, catalogues and server answers. Look-ups may be chained without tests:
//
//   const DataRef config = DataElement::Parse(text);
//   const auto server = config["connection"]["server"].To<std::string>();  // empty when any link is missing
//
// There are three kinds of nothing. No element is what a JSON null leaves in an object; the Null element answers
// look-ups of what is not there; a primitive may be without a value. Loose data of the game itself is a JsonNode.

#include <any>
#include <iosfwd>
#include <utility>
#include <vector>

#include "engine/world/Ref.h"
#include "kernel/tree/Scalars.h"

namespace Quillo {

class DataElement;

enum class DataType : std::int32_t { String, Number, Object, Array, Boolean, Null };

// An element, or none.
class DataRef : public Engine::Ref<DataElement> {
 public:
  using Engine::Ref<DataElement>::Ref;
  DataRef() = default;
  DataRef(const char* text) : DataRef(std::string(text)) {}
  template <Scalar T>
  DataRef(T value);  // a new primitive

  DataRef operator[](std::string_view key) const;
  DataRef operator[](int position) const;

  // No element gives the type's empty value. Anything but a primitive gives its text or 0, and throws for other types.
  template <Scalar T>
  T To() const;
};

using DataPair = std::pair<std::string, DataRef>;

class DataElement : public Engine::Shared {
 public:
  static DataRef Parse(std::string_view json);
  static const DataRef& Null();
  static const Uri& ErrorUri();

  // Builds a tree from a generic value: a scalar, a std::vector<std::any> or a GenericPairs.
  using GenericPairs = std::vector<std::pair<std::string, std::any>>;
  static DataRef ToDataElement(const std::any& value);
  static DataRef ToDataPrimitive(const std::any& value);
  static std::vector<DataPair> ToDataPairEnumerable(const GenericPairs& pairs);
  static std::vector<DataRef> ToDataElementEnumerable(const std::vector<std::any>& items);

  static std::string EscapeString(std::string_view src);

  bool IsNull() const { return this == Null().Get(); }

  // The text of a container is kept until the container itself changes; changes further down don't show in it.
  virtual std::string ToString() const;
  virtual int Count() const { return 0; }
  virtual DataType GetDataType() const = 0;
  virtual std::vector<DataPair> GetDataPairs() const { return {}; }
  virtual DataRef Get(int) const { return Null(); }
  virtual void Set(int, const DataRef&) {}
  virtual DataRef Get(std::string_view) const { return Null(); }
  virtual void Set(std::string_view, const DataRef&) {}
  virtual bool ContainsKey(std::string_view) const { return false; }
  virtual void Merge(const DataRef&) {}

  int Changes() const { return _changes; }  // how many there were so far

  void Save(std::ostream& stream) const;     // as UTF-8 bytes
  void Save(std::string& textWriter) const;  // fails on texts that are held as something else, such as a GUID

 protected:
  enum class Form { Text, Bytes };
  virtual void Write(std::string& to, Form form) const = 0;
  static void WriteMember(std::string& to, const DataRef& member, Form form);

  void MarkChanged() {
    _isSynced = false;
    ++_changes;
  }

 private:
  mutable std::string _json;
  mutable bool _isSynced = false;
  int _changes = 0;
};

}  // namespace Quillo
