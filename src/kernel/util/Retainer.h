#pragma once

#include <algorithm>
#include <vector>

#include "engine/world/Ref.h"

namespace Quillo {

class IRetainer {
 public:
  virtual ~IRetainer() = default;
  virtual void Retain(const Engine::Ref<Engine::Shared>& object) = 0;
};

// Keeps objects alive for as long as their owner has it.
class Retainer : public IRetainer {
 public:
  void Retain(const Engine::Ref<Engine::Shared>& object) override {
    if (std::ranges::find(_objects, object) == _objects.end()) _objects.push_back(object);
  }

 private:
  std::vector<Engine::Ref<Engine::Shared>> _objects;
};

}  // namespace Quillo
