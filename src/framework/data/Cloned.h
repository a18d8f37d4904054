#pragma once

#include "engine/world/Ref.h"

namespace Brisel {

// Records that are known by a base of theirs can be cloned all the same. The base says with `CloneContent` what a clone
// takes along, and this makes the new one:
//
//   struct NailStateData : Cloned<NailStateData, ZunaLockableStateData> { ... };
template <class T, class Base>
struct Cloned : Base {
  using Base::Base;
  decltype(std::declval<const Base&>().Create()) Create() const override { return Engine::Make<T>(); }
};

}  // namespace Brisel
