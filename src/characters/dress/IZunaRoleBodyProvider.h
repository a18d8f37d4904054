#pragma once

#include <string>

#include "engine/render/SkinnedMeshRenderer.h"

namespace Brisel {

// Knows the skeleton and the renderers of a girl's body, which change with what she wears.
class IZunaRoleBodyProvider {
 public:
  virtual ~IZunaRoleBodyProvider() = default;
  virtual Engine::Ref<Engine::Transform> GetBone(const std::string& boneName) const = 0;
  virtual Engine::Ref<Engine::SkinnedMeshRenderer> GetRenderer(const std::string& rendererName) const = 0;
  virtual bool IsRendererDirty() const = 0;
  virtual void SetIsRendererDirty(bool isDirty) = 0;
};

}  // namespace Brisel
