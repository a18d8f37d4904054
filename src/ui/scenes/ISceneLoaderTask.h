/*
 * Names the scene a load is for, however the load works.
 */
#pragma once

#include <string>

namespace Quillo {

class ISceneLoaderTask {
 public:
  virtual ~ISceneLoaderTask() = default;
  virtual const std::string& SceneName() const = 0;
};

}  // namespace Quillo
