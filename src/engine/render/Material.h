#pragma once

// How a surface looks: a shader by its name, and properties by theirs ("_MainTex", "_Color"). content/README.md lists
// what the shaders read.

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/render/Texture.h"

namespace Engine {

struct Shader;

class Material final : public Asset {
 public:
  // An unknown shader is a logged error and gives "Character".
  static Ref<Material> Create(const std::string& shader);
  Ref<Material> Copy() const;

  // Properties are kept. An unknown shader is a logged error and changes nothing.
  void SetShader(const std::string& name);
  const Shader& GetShader() const { return *shader_; }

  // Whether the shader reads it or it was set.
  bool Has(std::string_view property) const;

  Ref<Texture> GetTexture(std::string_view property = "_MainTex") const;
  void SetTexture(std::string_view property, const Ref<Texture>& texture);
  Ref<Texture> MainTexture() const { return GetTexture(); }
  void SetMainTexture(const Ref<Texture>& texture) { SetTexture("_MainTex", texture); }

  Color GetColor(std::string_view property = "_Color") const;
  void SetColor(std::string_view property, const Color& color);
  Color MainColor() const { return GetColor(); }
  void SetMainColor(const Color& color) { SetColor("_Color", color); }

  float GetFloat(std::string_view property) const { return Value(property).x; }
  void SetFloat(std::string_view property, float value);
  Vector4 Value(std::string_view property) const;  // a colour, or a number in x

  // Where a texture lies on the surface.
  Vector2 GetOffset(std::string_view texture = "_MainTex") const;
  void SetOffset(std::string_view texture, Vector2 offset);

  bool IsKeywordOn(std::string_view keyword) const;
  void SetKeyword(const std::string& keyword, bool on);

  // Lower ones are drawn first: solid 2000, cut out 2450, blended 3000. -1 gives back the shader's own.
  int RenderQueue() const;
  void SetRenderQueue(int queue) { queue_ = queue; }

  // Shows both sides of its triangles.
  bool IsTwoSided() const { return twoSided_; }
  void SetTwoSided(bool twoSided) { twoSided_ = twoSided; }

  // "RenderType" and other words that only say what it is.
  std::string GetTag(std::string_view tag) const;
  void SetTag(const std::string& tag, const std::string& value);

  Material();

 private:
  struct Property {
    std::string name;
    Ref<Texture> texture;
    Vector4 value;
    Vector2 offset;
  };
  const Property* Find(std::string_view name) const;
  Property& Edit(std::string_view name);

  const Shader* shader_;
  std::vector<Property> properties_;
  std::vector<std::string> keywords_;
  std::vector<std::pair<std::string, std::string>> tags_;
  int queue_ = -1;
  bool twoSided_ = false;
};

}  // namespace Engine
