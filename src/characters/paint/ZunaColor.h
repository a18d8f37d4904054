#pragma once

// Colours by hue: tints for whole textures.

#include "engine/render/Texture.h"
#include "framework/util/QbShot.h"

namespace Brisel {

class ZunaColorConvert {
 public:
  // Hue, saturation and lightness, each 0 to 1.
  static Engine::Color Hsl2Rgb(float hue, float saturation, float lightness);
  static Engine::Color Hsl2Rgb(const Engine::Vector3& hsl) { return Hsl2Rgb(hsl.x, hsl.y, hsl.z); }
  static Engine::Vector3 Rgb2Hsl(const Engine::Color& rgb);
  static float H2Rgb(float t1, float t2, float h);

  // The same with the value, the brightest part, instead of the lightness.
  static Engine::Color Hsv2Rgb(const Engine::Vector3& hsv);
  static Engine::Vector3 Rgb2Hsv(const Engine::Color& rgb);
};

class ZunaColorBlend {
 public:
  using Color = Engine::Color;
  using BlendAlgorithm = Color (*)(const Color& colorA, const Color& colorB);

  static Color Multiply(const Color& colorA, const Color& colorB) { return colorA * colorB; }
  static Color Multiply_NoAlpha(const Color& colorA, const Color& colorB) {
    return (colorA * colorB).WithAlpha(colorA.a);
  }

  // The colour in another hue, opaque. The fixes are a limit, a factor and what is added: they lift a saturation below
  // the limit, and change a value above it.
  static Color ReplaceHue(const Color& color, float hue);
  static Color ReplaceHue(const Color& colorA, const Color& colorB);
  static Color ReplaceHue(const Color& color, float hue, const Engine::Vector3& saturationFix,
                          const Engine::Vector3& lightFix);
  static Color ReplaceHue(const Color& colorA, const Color& colorB, const Engine::Vector3& saturationFix,
                          const Engine::Vector3& lightFix);
};

class ZunaTexture {
 public:
  using Texture = Engine::Ref<Engine::Texture>;

  // In one colour. None, with a line in the log, for formats that it does not make.
  static Texture CreateColor32Texture(int width, int height, bool applied, TextureFormat format,
                                      Engine::Color32 color32);
  static Texture CreateColorTexture(int width, int height, bool applied, TextureFormat format,
                                    const Engine::Color& color);

  // The caller applies the texture.
  static void BlendTextureColor(const Texture& texture, const Engine::Color& color,
                                ZunaColorBlend::BlendAlgorithm blendFunc, float mixingFactor);
  static void BlendTextureColorHSL(const Texture& texture, const Engine::Vector3& hsl,
                                   ZunaColorBlend::BlendAlgorithm blendFunc, float mixingFactor);
};

}  // namespace Brisel
