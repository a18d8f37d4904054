/*
 * Gathers the names of properties and keywords as constants, and binds them into groups that
 * answer which properties count for a material. A keyword, not the value of a property, decides
 * that: setting _Specular alone leaves SpecularPropertyGroup off until _SPECULAR_ON is on.
 * SetupMaterialWithRenderingMode switches the alpha test and alpha blend keywords and leaves the
 * other ones as they are.
 */
#pragma once

// The words of one family of shaders: what their materials can do, by property and keyword, and how a material is set
// up to be solid, cut out or see-through.

#include <cstdint>

#include "framework/shader/RkPropertyGroup.h"

namespace Rk::Shader {

// SetupMaterialWithRenderingMode treats a value outside these three as Opaque.
enum class RkShaderRenderingMode : std::int32_t { Opaque = 0, Cutout = 1, Transparent = 2 };
// HslBlend and HueReplace follow the order of the two ways in DiscolorPropertyGroup; with neither
// keyword on, that group returns null.
enum class RkShaderDiscolorMode : std::int32_t { None = 0, HslBlend = 1, HueReplace = 2 };

// All members are static, so no object of this class is needed.
class RkShaderUtil {
 public:
  // The queue is the mode's own unless one is given.
  static void SetupMaterialWithRenderingMode(Engine::Material& material, RkShaderRenderingMode renderingMode,
                                             int renderQueue = -1);

  // These strings must match the shader's own spelling to the letter, and the compiler cannot
  // check that.
  static constexpr const char* PROPERTY_MAIN_TEX = "_MainTex";
  static constexpr const char* PROPERTY_MAIN_COLOR = "_Color";
  static constexpr const char* PROPERTY_COLOR_FACTOR = "_ColorFactor";
  // SetupMaterialWithRenderingMode takes the mode as an argument and neither reads nor writes this
  // property.
  static constexpr const char* PROPERTY_RENDING_MODE = "_Mode";
  static constexpr const char* PROPERTY_FACTOR_TEX = "_PropertyFactorTex";
  // Counts while _ALPHATEST_ON is on, which the Cutout mode brings about.
  static constexpr const char* PROPERTY_CUTOFF = "_Cutoff";
  static constexpr const char* PROPERTY_SPECULAR = "_Specular";
  static constexpr const char* PROPERTY_SPEC_COLOR = "_SpecColor";
  static constexpr const char* PROPERTY_SHININESS = "_Shininess";
  static constexpr const char* PROPERTY_REFLECTION = "_Reflection";
  static constexpr const char* PROPERTY_REFLECT_COLOR = "_ReflectColor";
  static constexpr const char* PROPERTY_REFLECT_CUBE = "_ReflectCube";
  static constexpr const char* PROPERTY_RIM_WRAP = "_RimWrap";
  static constexpr const char* PROPERTY_RIM_COLOR = "_RimColor";
  static constexpr const char* PROPERTY_RIM_POWER = "_RimPower";
  static constexpr const char* PROPERTY_WRAP_POWER = "_WrapPower";
  static constexpr const char* PROPERTY_LIGHT_POWER = "_LightPower";
  static constexpr const char* PROPERTY_NORMALMAP = "_Normalmap";
  static constexpr const char* PROPERTY_BUMP_MAP = "_BumpMap";
  static constexpr const char* PROPERTY_TOONMAP = "_Toonmap";
  static constexpr const char* PROPERTY_TOON_CUBE = "_ToonCube";
  static constexpr const char* PROPERTY_DISCOLOR = "_Discolor";
  // This and the next three belong to the HSL way of DiscolorPropertyGroup, the seven from
  // _HueColor to _LightAdd to the hue replacing way.
  static constexpr const char* PROPERTY_HUE = "_Hue";
  static constexpr const char* PROPERTY_SATURATION = "_Saturation";
  static constexpr const char* PROPERTY_LIGHTNESS = "_Lightness";
  static constexpr const char* PROPERTY_MIXING_FACTOR = "_MixingFactor";
  static constexpr const char* PROPERTY_HUE_COLOR = "_HueColor";
  static constexpr const char* PROPERTY_SATUR_MIN = "_SaturMin";
  static constexpr const char* PROPERTY_SATUR_RATIO = "_SaturRatio";
  static constexpr const char* PROPERTY_SATUR_ADD = "_SaturAdd";
  static constexpr const char* PROPERTY_LIGHT_MAX = "_LightMax";
  static constexpr const char* PROPERTY_LIGHT_RATIO = "_LightRatio";
  static constexpr const char* PROPERTY_LIGHT_ADD = "_LightAdd";
  static constexpr const char* PROPERTY_BOTTOM_LAYER = "_BottomLayer";
  static constexpr const char* PROPERTY_BOTTOM_TEX = "_BottomTex";
  static constexpr const char* PROPERTY_DECAL = "_Decal";
  // The first layer's two names stand in all three ways of DecalLayerPropertyGroup, the second
  // layer's in two and the third layer's in one.
  static constexpr const char* PROPERTY_DECAL_TEX_1 = "_DecalTex1";
  static constexpr const char* PROPERTY_DECAL_TEX_1_UV_2 = "_DecalTex1UV2";
  static constexpr const char* PROPERTY_DECAL_TEX_2 = "_DecalTex2";
  static constexpr const char* PROPERTY_DECAL_TEX_2_UV_2 = "_DecalTex2UV2";
  static constexpr const char* PROPERTY_DECAL_TEX_3 = "_DecalTex3";
  static constexpr const char* PROPERTY_DECAL_TEX_3_UV_2 = "_DecalTex3UV2";
  static constexpr const char* PROPERTY_FOG = "_Fog";

  // Set together with _ALPHABLEND_ON: Opaque turns both off, Cutout turns this one on, and
  // Transparent the other.
  static constexpr const char* KEYWORD_ALPHA_TEST_ON = "_ALPHATEST_ON";
  static constexpr const char* KEYWORD_SPECULAR_ON = "_SPECULAR_ON";
  static constexpr const char* KEYWORD_REFLECTION_ON = "_REFLECTION_ON";
  static constexpr const char* KEYWORD_RIM_WRAP_ON = "_RIM_WRAP_ON";
  static constexpr const char* KEYWORD_NORMALMAP_ON = "_NORMALMAP_ON";
  static constexpr const char* KEYWORD_TOONMAP_ON = "_TOONMAP_ON";
  static constexpr const char* KEYWORD_DISCOLOR_HSL_BLEND = "_DISCOLOR_HSL_BLEND";
  static constexpr const char* KEYWORD_DISCOLOR_HUE_REPLACE = "_DISCOLOR_HUE_REPLACE";
  static constexpr const char* KEYWORD_BOTTOM_LAYER_ON = "_BOTTOM_LAYER_ON";
  // Turn the old one off when changing between these three, as the lowest wins: with
  // _DECAL_LAYER_1 left on beside _DECAL_LAYER_3, the group returns two names instead of six.
  static constexpr const char* KEYWORD_DECAL_LAYER_1 = "_DECAL_LAYER_1";
  static constexpr const char* KEYWORD_DECAL_LAYER_2 = "_DECAL_LAYER_2";
  static constexpr const char* KEYWORD_DECAL_LAYER_3 = "_DECAL_LAYER_3";
  static constexpr const char* KEYWORD_FOG_ON = "_FOG_ON";
  static constexpr const char* KEYWORD_ALPHA_BLEND_ON = "_ALPHABLEND_ON";
  // DecalLayerPropertyGroup does not test these three, so switching one changes nothing in the
  // names it returns.
  static constexpr const char* KEYWORD_DECAL_LAYER_1_UV2_ON = "_DECAL_LAYER_1_UV2_ON";
  static constexpr const char* KEYWORD_DECAL_LAYER_2_UV2_ON = "_DECAL_LAYER_2_UV2_ON";
  static constexpr const char* KEYWORD_DECAL_LAYER_3_UV2_ON = "_DECAL_LAYER_3_UV2_ON";

  // The constants above are fixed at compile time, so the groups can be built from them in any
  // order, and no group reads another.
  static const RkTogglePropertyGroup AlphaTestPropertyGroup;
  static const RkTogglePropertyGroup SpecularPropertyGroup;
  static const RkTogglePropertyGroup ReflectionPropertyGroup;
  static const RkTogglePropertyGroup RimWrapPropertyGroup;
  static const RkTogglePropertyGroup NormalmapPropertyGroup;
  static const RkTogglePropertyGroup ToonmapPropertyGroup;
  static const RkKeywordPropertyGroup DiscolorPropertyGroup;
  static const RkTogglePropertyGroup BottomLayerPropertyGroup;
  static const RkKeywordPropertyGroup DecalLayerPropertyGroup;
  static const RkTogglePropertyGroup FogPropertyGroup;
};

}  // namespace Rk::Shader
