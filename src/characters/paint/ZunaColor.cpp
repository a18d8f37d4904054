/*
 * Converts colours between RGB, HSL and HSV, swaps their hue, and fills or tints whole textures
 * with the results. The ReplaceHue functions go through HSV and back, and BlendTextureColorHSL
 * turns its colour into RGB and hands over to BlendTextureColor. Texture functions write the
 * pixels first and then mark them with Touch; showing them takes an Apply, which Fill does on
 * request.
 */
#include "characters/paint/ZunaColor.h"

#include <algorithm>
#include <cmath>

#include "engine/device/Console.h"

namespace Brisel {

using Engine::Color;
using Engine::Color32;
using Engine::Vector3;

namespace {

constexpr float Third = 1.f / 3;

// Answers an empty one when the format is not among those that are made.
ZunaTexture::Texture Fill(const char* caller, int width, int height, bool applied, TextureFormat format, Color32 color,
                          std::initializer_list<TextureFormat> made) {
  if (std::ranges::find(made, format) == made.end()) {
    Engine::LogError(std::string("ZunaTexture->") + caller + ": texture format [" + Engine::NameOf(format) +
                     "] NOT supported.");
    return nullptr;
  }
  // The format is not passed on to Create: it decides whether the call is accepted, and here that
  // the colour becomes opaque.
  if (format == TextureFormat::RGB24) color.a = 255;
  const auto texture = Engine::Texture::Create(width, height);
  std::ranges::fill(texture->EditPixels(), color);
  texture->Touch(0, 0, width, height);
  if (applied) texture->Apply();
  return texture;
}

}  // namespace

// One channel's height for its place on the hue circle: it climbs from t1 to t2 in the first
// sixth, stays at t2 up to the half, falls back until two thirds and then rests at t1. The two
// lines at the top bring places shifted by a third back into 0 to 1.
float ZunaColorConvert::H2Rgb(float t1, float t2, float h) {
  if (h < 0) h += 1;
  if (h > 1) h -= 1;
  if (6 * h < 1) return t1 + (t2 - t1) * 6 * h;
  if (2 * h < 1) return t2;
  if (3 * h < 2) return t1 + (t2 - t1) * (2 * Third - h) * 6;
  return t1;
}

Color ZunaColorConvert::Hsl2Rgb(float hue, float saturation, float lightness) {
  if (saturation == 0) return {lightness, lightness, lightness, 1};
  // t2 is the highest and t1 the lowest channel. Hue 0, saturation 1 and lightness 0.5 give t2 = 1
  // and t1 = 0, so red comes out as 1 and green and blue as 0.
  const float t2 = lightness < 0.5f ? lightness * (1 + saturation) : lightness + saturation - saturation * lightness;
  const float t1 = 2 * lightness - t2;
  return {H2Rgb(t1, t2, hue + Third), H2Rgb(t1, t2, hue), H2Rgb(t1, t2, hue - Third), 1};
}

Vector3 ZunaColorConvert::Rgb2Hsl(const Color& rgb) {
  const float max = std::max({rgb.r, rgb.g, rgb.b}), min = std::min({rgb.r, rgb.g, rgb.b});
  const float lightness = (max + min) / 2, d = max - min;
  // Grey has no hue, and the divisions by d below would fail; it reports hue 0.
  if (d == 0) return {0, 0, lightness};
  const float saturation = lightness < 0.5f ? d / (max + min) : d / (2 - max - min);
  // The half of d cancels out when two parts are subtracted, which leaves a sixth of the channels'
  // difference over d. For (1, 0.5, 0) the hue is 0.667 - 0.583 = 0.083, a twelfth of the circle.
  const auto part = [&](float channel) { return ((max - channel) / 6 + d / 2) / d; };
  float hue = rgb.r == max   ? part(rgb.b) - part(rgb.g)
              : rgb.g == max ? Third + part(rgb.r) - part(rgb.b)
                             : 2 * Third + part(rgb.g) - part(rgb.r);
  if (hue < 0) hue += 1;
  if (hue > 1) hue -= 1;
  return {hue, saturation, lightness};
}

Vector3 ZunaColorConvert::Rgb2Hsv(const Color& rgb) {
  const float max = std::max({rgb.r, rgb.g, rgb.b}), min = std::min({rgb.r, rgb.g, rgb.b});
  // HSL and HSV share the same hue, so it is taken from there. Black would divide by zero and gets
  // saturation 0.
  return {Rgb2Hsl(rgb).x, max == 0 ? 0 : (max - min) / max, max};
}

Color ZunaColorConvert::Hsv2Rgb(const Vector3& hsv) {
  const auto channel = [&](float shift) {
    // Distance along the six parts of the circle, for hues from 0 up. Hue 1/3 puts red at 1, green
    // at 5 and blue at 3; the clamp makes that 1, 0 and 1, so green keeps the full value and the
    // others drop to the lowest.
    const float place = std::fmod(shift + hsv.x * 6, 6.f);
    return hsv.z - hsv.z * hsv.y * std::clamp(std::min(place, 4 - place), 0.f, 1.f);
  };
  return {channel(5), channel(3), channel(1), 1};
}

Color ZunaColorBlend::ReplaceHue(const Color& color, float hue) {
  const Vector3 hsv = ZunaColorConvert::Rgb2Hsv(color);
  return ZunaColorConvert::Hsv2Rgb({hue, hsv.y, hsv.z});
}
Color ZunaColorBlend::ReplaceHue(const Color& colorA, const Color& colorB) {
  // A grey colorB has hue 0, so it turns colorA red.
  return ReplaceHue(colorA, ZunaColorConvert::Rgb2Hsv(colorB).x);
}

Color ZunaColorBlend::ReplaceHue(const Color& color, float hue, const Vector3& saturationFix, const Vector3& lightFix) {
  Vector3 hsv = ZunaColorConvert::Rgb2Hsv(color);
  // With a fix of (0.3, 0.5, 0.2) a saturation of 0.1 becomes 0.25, while 0.4 stays. Neither
  // result is clamped, so the fixes must keep them within 0 to 1.
  if (hsv.y < saturationFix.x) hsv.y = saturationFix.z + saturationFix.y * hsv.y;
  if (hsv.z > lightFix.x) hsv.z = lightFix.z + lightFix.y * hsv.z;
  return ZunaColorConvert::Hsv2Rgb({hue, hsv.y, hsv.z});
}
Color ZunaColorBlend::ReplaceHue(const Color& colorA, const Color& colorB, const Vector3& saturationFix,
                                 const Vector3& lightFix) {
  return ReplaceHue(colorA, ZunaColorConvert::Rgb2Hsv(colorB).x, saturationFix, lightFix);
}

ZunaTexture::Texture ZunaTexture::CreateColor32Texture(int width, int height, bool applied, TextureFormat format,
                                                       Color32 color32) {
  return Fill("CreateColor32Texture", width, height, applied, format, color32, {TextureFormat::ARGB32});
}
ZunaTexture::Texture ZunaTexture::CreateColorTexture(int width, int height, bool applied, TextureFormat format,
                                                     const Color& color) {
  return Fill("CreateColorTexture", width, height, applied, format, Color32::From(color),
              {TextureFormat::Alpha8, TextureFormat::RGB24, TextureFormat::ARGB32});
}

void ZunaTexture::BlendTextureColor(const Texture& texture, const Color& color,
                                    ZunaColorBlend::BlendAlgorithm blendFunc, float mixingFactor) {
  for (Color32& pixel : texture->EditPixels()) {
    const Color blended = blendFunc(pixel.ToColor(), color);
    // The factor scales the colour but not the alpha. White multiplied by a half grey with a
    // factor of 2 is white again.
    pixel = Color32::From({blended.r * mixingFactor, blended.g * mixingFactor, blended.b * mixingFactor, blended.a});
  }
  texture->Touch(0, 0, texture->Width(), texture->Height());
}

void ZunaTexture::BlendTextureColorHSL(const Texture& texture, const Vector3& hsl,
                                       ZunaColorBlend::BlendAlgorithm blendFunc, float mixingFactor) {
  BlendTextureColor(texture, ZunaColorConvert::Hsl2Rgb(hsl), blendFunc, mixingFactor);
}

}  // namespace Brisel
