/*
 * Writes a rendering mode into a material from a table of set-ups, and builds the groups that tell
 * which properties count. The two meet in the alpha test keyword: SetupMaterialWithRenderingMode
 * switches it, and AlphaTestPropertyGroup asks the material for it. The groups are constructed at
 * start-up, so initializers of static objects in other files must not rely on them.
 */
#include "framework/shader/RkShaderUtil.h"

#include "engine/render/Material.h"

namespace Rk::Shader {
namespace {

struct Setup {
  const char* renderType;
  float source, destination;  // factors of blending
  float writesDepth;
  bool cutsOut, blends;
  int queue;
};
constexpr Setup Opaque = {"", 1, 0, 1, false, false, -1};
constexpr Setup Cutout = {"TransparentCutout", 1, 0, 1, true, false, 2450};
constexpr Setup Transparent = {"Transparent", 5, 10, 0, false, true, 3000};

// A value outside the enum falls through to Opaque. The reference is to a constant of static
// lifetime, so it stays valid.
const Setup& SetupOf(RkShaderRenderingMode mode) {
  if (mode == RkShaderRenderingMode::Cutout) return Cutout;
  return mode == RkShaderRenderingMode::Transparent ? Transparent : Opaque;
}

}  // namespace

void RkShaderUtil::SetupMaterialWithRenderingMode(Engine::Material& material, RkShaderRenderingMode renderingMode,
                                                  int renderQueue) {
  // Each mode writes the same set of values, off as well as on, so that a material changed from
  // Transparent to Cutout loses the blend keyword and gets its depth writing back.
  const Setup& setup = SetupOf(renderingMode);
  material.SetTag("RenderType", setup.renderType);
  material.SetFloat("_SrcBlend", setup.source);
  material.SetFloat("_DstBlend", setup.destination);
  material.SetFloat("_ZWrite", setup.writesDepth);
  material.SetKeyword(KEYWORD_ALPHA_TEST_ON, setup.cutsOut);
  material.SetKeyword(KEYWORD_ALPHA_BLEND_ON, setup.blends);
  // Zero counts as a given queue. Cutout gets 2450 when the argument is -1 and 3100 when it is
  // 3100; Opaque without one passes -1 on.
  material.SetRenderQueue(renderQueue >= 0 ? renderQueue : setup.queue);
}

const RkTogglePropertyGroup RkShaderUtil::AlphaTestPropertyGroup("", KEYWORD_ALPHA_TEST_ON, {PROPERTY_CUTOFF});
const RkTogglePropertyGroup RkShaderUtil::SpecularPropertyGroup(PROPERTY_SPECULAR, KEYWORD_SPECULAR_ON,
                                                                {PROPERTY_SPEC_COLOR, PROPERTY_SHININESS});
const RkTogglePropertyGroup RkShaderUtil::ReflectionPropertyGroup(PROPERTY_REFLECTION, KEYWORD_REFLECTION_ON,
                                                                  {PROPERTY_REFLECT_COLOR, PROPERTY_REFLECT_CUBE});
const RkTogglePropertyGroup RkShaderUtil::RimWrapPropertyGroup(PROPERTY_RIM_WRAP, KEYWORD_RIM_WRAP_ON,
                                                               {PROPERTY_RIM_COLOR, PROPERTY_RIM_POWER,
                                                                PROPERTY_WRAP_POWER, PROPERTY_LIGHT_POWER});
const RkTogglePropertyGroup RkShaderUtil::NormalmapPropertyGroup(PROPERTY_NORMALMAP, KEYWORD_NORMALMAP_ON,
                                                                 {PROPERTY_BUMP_MAP});
const RkTogglePropertyGroup RkShaderUtil::ToonmapPropertyGroup(PROPERTY_TOONMAP, KEYWORD_TOONMAP_ON,
                                                               {PROPERTY_TOON_CUBE});
// The order matters: with both keywords on, the first entry wins and the HSL names are returned.
const RkKeywordPropertyGroup RkShaderUtil::DiscolorPropertyGroup(
    PROPERTY_DISCOLOR,
    {{KEYWORD_DISCOLOR_HSL_BLEND, {PROPERTY_HUE, PROPERTY_SATURATION, PROPERTY_LIGHTNESS, PROPERTY_MIXING_FACTOR}},
     {KEYWORD_DISCOLOR_HUE_REPLACE,
      {PROPERTY_HUE_COLOR, PROPERTY_SATUR_MIN, PROPERTY_SATUR_RATIO, PROPERTY_SATUR_ADD, PROPERTY_LIGHT_MAX,
       PROPERTY_LIGHT_RATIO, PROPERTY_LIGHT_ADD}}});
const RkTogglePropertyGroup RkShaderUtil::BottomLayerPropertyGroup(PROPERTY_BOTTOM_LAYER, KEYWORD_BOTTOM_LAYER_ON,
                                                                   {PROPERTY_BOTTOM_TEX});
// Each way repeats the names of the layers below it, since a single way is returned and nothing is
// added up: _DECAL_LAYER_2 alone gives four names.
const RkKeywordPropertyGroup RkShaderUtil::DecalLayerPropertyGroup(
    PROPERTY_DECAL,
    {{KEYWORD_DECAL_LAYER_1, {PROPERTY_DECAL_TEX_1, PROPERTY_DECAL_TEX_1_UV_2}},
     {KEYWORD_DECAL_LAYER_2,
      {PROPERTY_DECAL_TEX_1, PROPERTY_DECAL_TEX_1_UV_2, PROPERTY_DECAL_TEX_2, PROPERTY_DECAL_TEX_2_UV_2}},
     {KEYWORD_DECAL_LAYER_3,
      {PROPERTY_DECAL_TEX_1, PROPERTY_DECAL_TEX_1_UV_2, PROPERTY_DECAL_TEX_2, PROPERTY_DECAL_TEX_2_UV_2,
       PROPERTY_DECAL_TEX_3, PROPERTY_DECAL_TEX_3_UV_2}}});
// While fog is on this gives a pointer to an empty list, not null, so a caller can still tell on
// from off.
const RkTogglePropertyGroup RkShaderUtil::FogPropertyGroup(PROPERTY_FOG, KEYWORD_FOG_ON, {});

}  // namespace Rk::Shader
