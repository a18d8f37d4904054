#pragma once

#include <string>
#include <typeinfo>

#include "engine/world/Ref.h"

namespace Quillo {

// Answers assets at once, by path and type.
class IResourceLibrary {
 public:
  virtual ~IResourceLibrary() = default;

  // Cascading looks into the framework's folders first.
  template <class T>
  Engine::Ref<T> GetResource(const std::string& name, bool isCascading = false) {
    return GetResource(name, typeid(T), isCascading).template As<T>();
  }
  virtual Engine::Ref<Engine::Shared> GetResource(const std::string& name, const std::type_info& type,
                                                  bool isCascading) = 0;
};

}  // namespace Quillo
