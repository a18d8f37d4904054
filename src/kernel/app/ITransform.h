/*
 * Gives callers an Engine::Transform without naming the class that holds it.
 */
#pragma once

namespace Engine {
class Transform;
}

namespace Quillo {

class ITransform {
 public:
  virtual ~ITransform() = default;
  virtual Engine::Transform& GetTransform() const = 0;
};

}  // namespace Quillo
