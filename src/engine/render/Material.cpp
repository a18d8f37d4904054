#include "engine/render/Material.h"

#include <algorithm>

#include "engine/device/LogFile.h"
#include "engine/render/Shaders.h"

namespace Engine {

Material::Material() : shader_(FindShader("Character")) {}

Ref<Material> Material::Create(const std::string& shader) {
  const Ref<Material> material = Make<Material>();
  material->SetShader(shader);
  return material;
}

Ref<Material> Material::Copy() const {
  const Ref<Material> copy = Make<Material>();
  copy->SetName(Name());
  copy->shader_ = shader_;
  copy->properties_ = properties_;
  copy->keywords_ = keywords_;
  copy->tags_ = tags_;
  copy->queue_ = queue_;
  copy->twoSided_ = twoSided_;
  return copy;
}

void Material::SetShader(const std::string& name) {
  if (const Shader* shader = FindShader(name))
    shader_ = shader;
  else
    LogMistake("there is no shader \"" + name + "\"");
}

const Material::Property* Material::Find(std::string_view name) const {
  const auto found = std::ranges::find(properties_, name, &Property::name);
  return found == properties_.end() ? nullptr : &*found;
}

Material::Property& Material::Edit(std::string_view name) {
  if (const Property* known = Find(name)) return const_cast<Property&>(*known);
  return properties_.emplace_back(Property{std::string(name), nullptr, DefaultOf(name), {}});
}

bool Material::Has(std::string_view property) const { return Find(property) || Reads(*shader_, property); }

Ref<Texture> Material::GetTexture(std::string_view property) const {
  const Property* found = Find(property);
  return found ? found->texture : nullptr;
}
void Material::SetTexture(std::string_view property, const Ref<Texture>& texture) { Edit(property).texture = texture; }

Vector4 Material::Value(std::string_view property) const {
  const Property* found = Find(property);
  return found ? found->value : DefaultOf(property);
}

Color Material::GetColor(std::string_view property) const {
  const Vector4 value = Value(property);
  return {value.x, value.y, value.z, value.w};
}
void Material::SetColor(std::string_view property, const Color& color) {
  Edit(property).value = {color.r, color.g, color.b, color.a};
}
void Material::SetFloat(std::string_view property, float value) { Edit(property).value.x = value; }

Vector2 Material::GetOffset(std::string_view texture) const {
  const Property* found = Find(texture);
  return found ? found->offset : Vector2();
}
void Material::SetOffset(std::string_view texture, Vector2 offset) { Edit(texture).offset = offset; }

bool Material::IsKeywordOn(std::string_view keyword) const {
  return std::ranges::find(keywords_, keyword) != keywords_.end();
}
void Material::SetKeyword(const std::string& keyword, bool on) {
  std::erase(keywords_, keyword);
  if (on) keywords_.push_back(keyword);
}

int Material::RenderQueue() const { return queue_ >= 0 ? queue_ : shader_->queue; }

std::string Material::GetTag(std::string_view tag) const {
  for (const auto& [name, value] : tags_)
    if (name == tag) return value;
  return "";
}
void Material::SetTag(const std::string& tag, const std::string& value) {
  std::erase_if(tags_, [&](const auto& known) { return known.first == tag; });
  tags_.emplace_back(tag, value);
}

}  // namespace Engine
