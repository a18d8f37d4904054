#pragma once

#include <string>

#include "engine/values/Color32.h"

namespace Engine {
class Texture;
}

namespace Quillo {

// Colours as texts, as hue, saturation and value, and as greys.
struct ColorUtils {
  using Color = Engine::Color;

  static std::string ColorToHex(const Engine::Color32& color, bool alpha = false);  // "FF8000"
  static Color HexToColor(const std::string& hex);                                  // throws when it is none
  static Color FromArgb(int alpha, int red, int green, int blue);                   // 0 to 255

  static int R(const Color& c) { return Byte(c.r); }
  static int G(const Color& c) { return Byte(c.g); }
  static int B(const Color& c) { return Byte(c.b); }
  static int A(const Color& c) { return Byte(c.a); }

  static float GetHue(const Color& c);  // degrees; 360 for pure red
  static void ColorToHSV(const Color& c, double& hue, double& saturation, double& value);
  static Color ColorFromHSV(double hue, double saturation, double value);

  static Color RGB2GRAY(const Color& c);       // light
  static Color RGB2GRAYBlack(const Color& c);  // dark
  static Color Opposite(const Color& c);

  static void SetTextureColor(Engine::Texture& texture, const Color& color);  // shows with Apply

 private:
  static int Byte(float part) { return static_cast<int>(part * 255); }
};

struct ColorExtensions {
  static std::string ToHex(const Engine::Color& color, bool alpha = false) {
    return ColorUtils::ColorToHex(Engine::Color32::From(color), alpha);
  }
};

}  // namespace Quillo
