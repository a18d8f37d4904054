#pragma once

// What a template lets happen when something was pressed or has ended: `{ on: ../Panel, call: Open, with: 3 }`.

#include <string>

#include "engine/world/GameObject.h"

namespace Engine {

struct Callback {
  Ref<GameObject> target;
  std::string method;
  std::string argument;

  void Call() const;
  void Fields(Archive& fields) { fields("on", target)("call", method)("with", argument); }
};

}  // namespace Engine
