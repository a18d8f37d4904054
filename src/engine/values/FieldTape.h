#pragma once

// Carries the fields of one object into another of the same class, in memory. This is how instances are made from
// templates and copies from objects.

#include <memory>

#include "engine/values/Archive.h"

namespace Engine {

class FieldTape {
 public:
  FieldTape();
  ~FieldTape();

  // Who a reference to the original stands for in the copy: the copy's own part, or the same object.
  using TwinOf = Ref<Shared> (*)(const void* context, const Ref<Shared>& original);

  template <class T>
  void Carry(T& from, T& to, TwinOf twinOf, const void* context) {
    from.Fields(Record());
    to.Fields(Play(twinOf, context));
  }

 private:
  Archive& Record();
  Archive& Play(TwinOf twinOf, const void* context);

  struct Data;
  std::unique_ptr<Data> data_;
};

}  // namespace Engine
