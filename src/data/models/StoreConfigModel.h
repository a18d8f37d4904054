#pragma once

#include "data/models/ConfigModel.h"
#include "engine/device/Device.h"

namespace Quillo {

// Rows that tell the platform's id for one of the game's own names, for one store or for "all".
template <class T>
class StoreConfigModel : public ConfigModel<T> {
 public:
  static std::string GetStoreType() {
    return Engine::TheDevice().platform == Engine::Platform::Android ? "google" : "ios";
  }

 protected:
  Engine::Ref<T> FindForStore(const std::string& name) const {
    const Engine::Ref<T> row = this->FindIf([&](const T& config) {
      return config.name == name && (config.store == GetStoreType() || config.store == "all");
    });
    if (row) return row;
    Engine::LogError(this->_class + " has no row for \"" + name + "\"");
    return Engine::Make<T>();
  }
};

}  // namespace Quillo
