// One mark of the makeup brush, with its picture composed and uploaded, beside the same blend written out plainly.

#include <benchmark/benchmark.h>

#include "characters/paint/ZunaMakeupPaintKit.h"
#include "engine/Engine.h"
#include "engine/device/Window.h"
#include "engine/render/Camera.h"
#include "engine/render/GlDevice.h"
#include "engine/render/Room.h"

using namespace Brisel;
using namespace Engine;

namespace {

constexpr int Side = 512, Brush = 64, Layers = 3;

// Runs anew each time a benchmark function is called, which the library may do several times for
// one result. The window is therefore opened only if none is open yet.
void Begin() {
  StartEngine();
  Resources::SetFolders({"content/resources"});
  if (!Window::IsOpen()) Window::Open({.width = 1366, .height = 768, .offscreen = true, .title = ""});
  SetDrawing(false);
}

void MarkOfThePaintKit(benchmark::State& state) {
  Begin();
  const Ref<Material> material = Material::Create("Character Layers");
  const auto kit = Make<ZunaMakeupPaintKit>(material, "_DetailTex1", Side, Side, Color{1, 1, 1, 0});
  GlDevice::Bind(0, *kit->TargetTexture(), state.range(0) != 0);  // as a face shows it, with its smaller copies
  kit->CurrentBrush =
      Make<ZunaMakeupBrush>(LoadResource<Texture>("brush/brush"), Vector2{Brush, Brush}, ZunaMakeupBrush::Grey);
  kit->CurrentPaintMask = Make<ZunaMakeupMask>(LoadResource<Texture>("mask/cheek_mask"));
  kit->CurrentPattern = Make<ZunaMakeupPattern>(LoadResource<Texture>("texture/painting/painting_001"),
                                                ZunaMakeupPattern::FillMode::CanvasArea);
  // Visits layers 0, 1 and 2 and leaves 2 as the current one. The plain blend likewise puts its
  // marks on the last sheet.
  for (int layer = 0; layer < Layers; ++layer) kit->SetCurrentCanvasLayer(layer);
  for (auto _ : state) {
    kit->Paint({0.5f, 0.55f});
    kit->PaintEnd();
  }
}
BENCHMARK(MarkOfThePaintKit)->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

void PlainBlend(benchmark::State& state) {
  Begin();
  const Ref<Texture> shown = Texture::Create(Side, Side);
  GlDevice::Bind(0, *shown, state.range(0) != 0);
  std::vector<Color32> sheets[Layers];
  for (auto& sheet : sheets) sheet.resize(Side * Side);
  // Read once, outside the timing. The mask and the pattern share the index of the 512 wide
  // sheets, so they must have that size; the brush is read as 64 by 64.
  const auto brush = LoadResource<Texture>("brush/brush")->Pixels(),
             mask = LoadResource<Texture>("mask/cheek_mask")->Pixels(),
             pattern = LoadResource<Texture>("texture/painting/painting_001")->Pixels();
  // Overlays a pattern value on a middle grey of 128, in whole numbers. 100 gives 25600 / 255 =
  // 100, and 200 gives 255 - 13970 / 255 = 201; 0 and 255 stay as they are.
  const auto overlay = [](int p) {
    return std::uint8_t(p < 128 ? 2 * p * 128 / 255 : 255 - 2 * (255 - p) * 127 / 255);
  };
  // The lower left corner of the kit's mark at 0.5, 0.55: 0.5 * 512 - 32 = 224, and 0.55 * 512 -
  // 32 = 249.6, cut to 249.
  constexpr int Left = 224, Bottom = 249;
  for (auto _ : state) {
    const auto pixels = shown->EditPixels();
    for (int y = 0; y < Brush; ++y) {
      for (int x = 0; x < Brush; ++x) {
        const auto i = std::size_t((Bottom + y) * Side + Left + x);
        const Color32 color = pattern[i];
        const int strength = brush[std::size_t(y * Brush + x)].a;
        Color32& top = sheets[Layers - 1][i];
        // Repeated marks add up, but not beyond the pattern's own alpha. With strength 100 and a
        // pattern alpha of 255, a clear pixel goes to 100, 200 and then 255.
        if (mask[i].a && strength)
          top = {overlay(color.r), overlay(color.g), overlay(color.b),
                 std::uint8_t(std::min(top.a + strength, int(color.a)))};
        int left = 255, r = 0, g = 0, b = 0;
        // Goes from the top sheet down, and each sheet takes what is left of 255. If the top has
        // alpha 100 and the next 200, they count 100 and 155, and the lowest is not read.
        for (int layer = Layers; layer-- > 0 && left > 0;) {
          const Color32 part = sheets[layer][i];
          const int alpha = std::min<int>(part.a, left);
          r += part.r * alpha, g += part.g * alpha, b += part.b * alpha;
          left -= alpha;
        }
        // Dividing by the covered share turns the sums back into a plain colour. Where nothing
        // covers the pixel the share is 0, and the 1 prevents a division by zero.
        const int all = std::max(255 - left, 1);
        pixels[i] = {std::uint8_t(r / all), std::uint8_t(g / all), std::uint8_t(b / all), std::uint8_t(255 - left)};
      }
    }
    // Names just the brush's rectangle, which holds all the pixels written above.
    shown->Touch(Left, Bottom, Brush, Brush);
    shown->Apply();
  }
}
BENCHMARK(PlainBlend)->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

}  // namespace
