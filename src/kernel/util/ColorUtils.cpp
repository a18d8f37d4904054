/*
 * Converts colours between float parts, bytes, hex text and hue, saturation and value. Each
 * function that ends in a colour gets there through FromArgb, which turns bytes from 0 to 255 into
 * parts from 0 to 1. Hue, saturation, value and the opposite are worked out from the bytes that R,
 * G, B and A give. No state is kept between calls.
 */
#include "kernel/util/ColorUtils.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdio>
#include <stdexcept>

#include "engine/render/Texture.h"

namespace Quillo {

using Engine::Color;

namespace {

int HexByte(const std::string& hex, std::size_t at) {
  int value = 0;
  const char* from = hex.data() + at;
  // The length is tested first so that nothing past the end is read. Both characters must be
  // consumed, so "G0" throws.
  if (at + 2 > hex.size() || std::from_chars(from, from + 2, value, 16).ptr != from + 2)
    throw std::invalid_argument("\"" + hex + "\" is no colour");
  return value;
}

float Luminance(const Color& c) { return 0.3f * c.r + 0.59f * c.g + 0.11f * c.b; }

Color Grey(float grey, float alpha) {
  const int byte = static_cast<int>(grey * 255);
  return ColorUtils::FromArgb(static_cast<int>(alpha * 255), byte, byte, byte);
}

}  // namespace

std::string ColorUtils::ColorToHex(const Engine::Color32& color, bool alpha) {
  char text[9];
  // The short format leaves the last argument unused, which printf allows.
  std::snprintf(text, sizeof text, alpha ? "%02X%02X%02X%02X" : "%02X%02X%02X", color.r, color.g, color.b, color.a);
  return text;
}

Color ColorUtils::HexToColor(const std::string& hex) {
  // Digits run red, green, blue, alpha. Six of them mean opaque, and seven throw because the alpha
  // pair is cut short.
  const int alpha = hex.size() > 6 ? HexByte(hex, 6) : 255;
  return FromArgb(alpha, HexByte(hex, 0), HexByte(hex, 2), HexByte(hex, 4));
}

Color ColorUtils::FromArgb(int alpha, int red, int green, int blue) {
  const auto part = [](int byte) { return static_cast<float>(byte) / 255; };
  return {part(red), part(green), part(blue), part(alpha)};
}

float ColorUtils::GetHue(const Color& c) {
  const auto r = static_cast<float>(R(c)), g = static_cast<float>(G(c)), b = static_cast<float>(B(c));
  const float most = std::max({r, g, b});
  const float spread = most - std::min({r, g, b});
  if (spread == 0) return 0;
  const float red = (most - r) / spread, green = (most - g) / spread, blue = (most - b) / spread;
  // Each channel that can be the largest has its own 120 degree base. Pure red gives 1 + 6 - 1, so
  // 360, and (255, 128, 0) gives about 390, brought back to 30.
  const float hue = 60 * (b == most ? green + 4 - red : g == most ? red + 2 - blue : blue + 6 - green);
  return hue > 360 ? hue - 360 : hue;
}

void ColorUtils::ColorToHSV(const Color& c, double& hue, double& saturation, double& value) {
  const int most = std::max({R(c), G(c), B(c)});
  const int least = std::min({R(c), G(c), B(c)});
  hue = GetHue(c);
  // Black has no largest part to divide by, so its saturation is set to 0.
  saturation = most == 0 ? 0 : 1 - static_cast<double>(least) / most;
  value = most / 255.0;
}

Color ColorUtils::ColorFromHSV(double hue, double saturation, double value) {
  const double sixth = std::floor(hue / 60);
  const double part = hue / 60 - sixth;
  const auto byte = [value](double less) { return static_cast<int>(std::nearbyint(value * 255 * (1 - less))); };
  // Hue 30 at full saturation and value gives v 255, p 0 and t 127.5, rounded to 128: the colour
  // (255, 128, 0).
  const int v = byte(0), p = byte(saturation), q = byte(part * saturation), t = byte((1 - part) * saturation);
  // The remainder makes hue 360 the same as 0.
  switch (static_cast<int>(sixth) % 6) {
    case 0:
      return FromArgb(255, v, t, p);
    case 1:
      return FromArgb(255, q, v, p);
    case 2:
      return FromArgb(255, p, v, t);
    case 3:
      return FromArgb(255, p, q, v);
    case 4:
      return FromArgb(255, t, p, v);
    default:
      return FromArgb(255, v, p, q);
  }
}

// Squeezes the luminance into 0.42 to 0.72, so black still becomes byte 107.
Color ColorUtils::RGB2GRAY(const Color& c) { return Grey(Luminance(c) * 0.3f + 0.42f, c.a); }
Color ColorUtils::RGB2GRAYBlack(const Color& c) { return Grey((Luminance(c) * 0.3f + 0.35f) * 0.5f, c.a); }
Color ColorUtils::Opposite(const Color& c) { return FromArgb(A(c), 255 - R(c), 255 - G(c), 255 - B(c)); }

void ColorUtils::SetTextureColor(Engine::Texture& texture, const Color& color) {
  std::ranges::fill(texture.EditPixels(), Engine::Color32::From(color));
  texture.Touch(0, 0, texture.Width(), texture.Height());
}

}  // namespace Quillo
