#include "engine/render/Renderer.h"

#include <algorithm>

#include "engine/world/Transform.h"

namespace Engine {
namespace {

std::vector<Renderer*> enabled;

}  // namespace

const std::vector<Renderer*>& Renderer::Enabled() { return enabled; }

Renderer::~Renderer() { std::erase(enabled, this); }

void Renderer::WhenEnabled() {
  Component::WhenEnabled();
  enabled.push_back(this);
}
void Renderer::WhenDisabled() {
  Component::WhenDisabled();
  std::erase(enabled, this);
}

void Renderer::SetSharedMaterials(std::vector<Ref<Material>> materials) {
  // One that was its own stays that, wherever it stands now.
  std::vector<bool> own(materials.size());
  for (std::size_t i = 0; i < materials.size(); ++i) {
    const auto known = std::ranges::find(materials_, materials[i]);
    own[i] = known != materials_.end() && own_[static_cast<std::size_t>(known - materials_.begin())];
  }
  materials_ = std::move(materials);
  own_ = std::move(own);
}

void Renderer::SetSharedMaterial(const Ref<Material>& material) {
  std::vector<Ref<Material>> materials = materials_;
  materials.resize(std::max<std::size_t>(materials.size(), 1));
  materials.front() = material;
  SetSharedMaterials(std::move(materials));
}

const std::vector<Ref<Material>>& Renderer::Materials() {
  for (std::size_t i = 0; i < materials_.size(); ++i) {
    if (own_[i] || !materials_[i]) continue;
    materials_[i] = materials_[i]->Copy();
    own_[i] = true;
  }
  return materials_;
}

Ref<Material> Renderer::GetMaterial() { return materials_.empty() ? nullptr : Materials().front(); }

void Renderer::Placement(std::vector<Matrix4>& matrices) const { matrices.assign(1, GetTransform().Matrix()); }

Color Renderer::GetColor() const { return SharedMaterial() ? SharedMaterial()->MainColor() : Color(); }
void Renderer::SetColor(const Color& color) {
  if (const Ref<Material> material = GetMaterial()) material->SetMainColor(color);
}

void Renderer::Fields(Archive& fields) {
  Component::Fields(fields);
  std::vector<Ref<Material>> materials = materials_;
  fields("materials", materials);
  if (fields.Reading()) SetSharedMaterials(std::move(materials));
}

}  // namespace Engine
