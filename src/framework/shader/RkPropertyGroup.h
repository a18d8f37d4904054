#pragma once

// What a material can do, and which of its properties count while it does.

#include <string>
#include <utility>
#include <vector>

namespace Engine {
class Material;
}

namespace Rk::Shader {

class RkPropertyGroup {
 public:
  using Names = std::vector<std::string>;

  explicit RkPropertyGroup(std::string mainName) : MainName(std::move(mainName)) {}
  virtual ~RkPropertyGroup() = default;

  const std::string MainName;  // the property that switches it

  virtual const Names* GetEnabledSubNames(const Engine::Material& material) const = 0;  // none while it is off
};

// On or off by one keyword.
class RkTogglePropertyGroup : public RkPropertyGroup {
 public:
  RkTogglePropertyGroup(std::string mainName, std::string mainKeyword, Names subNames)
      : RkPropertyGroup(std::move(mainName)), MainKeyword(std::move(mainKeyword)), SubNames(std::move(subNames)) {}

  const std::string MainKeyword;
  const Names SubNames;

  const Names* GetEnabledSubNames(const Engine::Material& material) const override;
};

// One of several ways, each by its keyword. The first that is on counts.
class RkKeywordPropertyGroup : public RkPropertyGroup {
 public:
  using Ways = std::vector<std::pair<std::string, Names>>;

  RkKeywordPropertyGroup(std::string mainName, Ways subNames)
      : RkPropertyGroup(std::move(mainName)), SubNames(std::move(subNames)) {}

  const Ways SubNames;

  const Names* GetEnabledSubNames(const Engine::Material& material) const override;
};

}  // namespace Rk::Shader
