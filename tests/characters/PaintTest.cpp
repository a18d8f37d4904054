// Both paint kits beside a slow painter that does one texel after the other, by the letter of the rules.

#include <random>

#include "characters/paint/ZunaMakeupPaintKit.h"
#include "characters/paint/ZunaPaintKit.h"
#include "engine/render/Room.h"
#include "tests/engine/EngineTest.h"

using namespace Brisel;
using namespace Engine;

namespace {

using FillMode = ZunaMakeupPattern::FillMode;

struct Picture {
  int width, height;
  std::vector<Color32> pixels;

  Color32 At(int x, int y) const { return pixels[std::size_t(y * width + x)]; }

  Ref<Texture> ToTexture() const {
    const Ref<Texture> texture = Texture::Create(width, height);
    texture->SetPixels(pixels);
    return texture;
  }
};

// One stroke step of either kit on a canvas; `paint` changes one texel.
struct SlowPainter {
  int width, height;
  Picture brush, mask, pattern;
  Vector2 size{}, spacing{};
  FillMode fill = FillMode::CanvasArea;
  bool painting = false;
  Vector2 last{};

  using Texel = std::function<void(std::size_t texel, int mask, int brush, Color32 pattern)>;

  void Step(Vector2 at, const Texel& paint) {
    const Vector2 point = at * Vector2(float(width), float(height));
    if (!painting) last = point;
    painting = true;
    const Vector2 way = point - last;
    if (std::abs(way.x) < float(width) * 0.25f && std::abs(way.y) < float(height) * 0.25f) {
      const int n = int(std::ceil(std::max(std::abs(way.x) / spacing.x, std::abs(way.y) / spacing.y)));
      Vector2 corner = last - size * 0.5f;
      for (int i = 1; i < n; ++i) Stamp(corner += way / float(n), paint);
    }
    Stamp(point - size * 0.5f, paint);
    last = point;
  }

  // Where the stamp's texels lie on a picture that is stretched over the canvas or, without `over`, over the brush.
  static std::vector<int> Places(int corner, int size, int canvas, int picture, bool over, int brush) {
    const int first = std::max(corner, 0);
    const double brushStep = double(brush) / size;
    double step = brushStep, at = brushStep * 0.5 + brushStep * (first - corner);
    if (over) {
      step = double(picture) / canvas;
      at = (first + 0.5) * step;
    } else if (picture != brush) {
      step = step * picture / brush;
      at = at * picture / brush;
    }
    std::vector<int> places;
    for (int i = first; i < std::min(corner + size, canvas); ++i, at += step)
      places.push_back(std::min(int(at), picture - 1));
    return places;
  }

  void Stamp(Vector2 corner, const Texel& paint) {
    const int x0 = int(corner.x), y0 = int(corner.y), sx = int(size.x), sy = int(size.y);
    const bool over = fill == FillMode::CanvasArea;
    const auto maskX = Places(x0, sx, width, mask.width, true, brush.width);
    const auto maskY = Places(y0, sy, height, mask.height, true, brush.height);
    const auto brushX = Places(x0, sx, width, brush.width, false, brush.width);
    const auto brushY = Places(y0, sy, height, brush.height, false, brush.height);
    const auto patternX = Places(x0, sx, width, pattern.width, over, brush.width);
    const auto patternY = Places(y0, sy, height, pattern.height, over, brush.height);
    for (std::size_t j = 0; j < maskY.size(); ++j) {
      for (std::size_t i = 0; i < maskX.size(); ++i) {
        const int x = std::max(x0, 0) + int(i), y = std::max(y0, 0) + int(j);
        paint(std::size_t(y * width + x), mask.At(maskX[i], maskY[j]).a, brush.At(brushX[i], brushY[j]).a,
              pattern.At(patternX[i], patternY[j]));
      }
    }
  }
};

int Overlay(int p, int m) { return p < 128 ? 2 * p * m / 255 : 255 - 2 * (255 - p) * (255 - m) / 255; }

Color32 Tint(Color32 p, Color32 m, int alpha) {
  return {std::uint8_t(Overlay(p.r, m.r)), std::uint8_t(Overlay(p.g, m.g)), std::uint8_t(Overlay(p.b, m.b)),
          std::uint8_t(alpha)};
}

// Layers from the lowest to the highest over a base.
Color32 Stacked(const std::vector<Color32>& layers, Color32 base, bool withBase) {
  std::vector<Color32> entries{base};
  entries.insert(entries.end(), layers.begin(), layers.end());
  int sum = 0;
  std::size_t stop = withBase ? 0 : 1;
  for (std::size_t k = entries.size(); k-- > stop;) {
    if (sum + entries[k].a >= 255) {
      entries[k].a = std::uint8_t(255 - sum);
      sum = 255;
      stop = k;
      break;
    }
    sum += entries[k].a;
  }
  if (sum == 0) return withBase ? base : Color32();
  int out[3] = {};
  for (std::size_t k = entries.size(); k-- > stop;) {
    const int parts[3] = {entries[k].r, entries[k].g, entries[k].b};
    for (int c = 0; c < 3; ++c) out[c] += parts[c] * entries[k].a * 255 / sum;
  }
  const auto byte = [](int value) { return std::uint8_t(value > 65025 ? 255 : value / 255); };
  return {byte(out[0]), byte(out[1]), byte(out[2]), std::uint8_t(sum)};
}

class PaintTest : public EngineTest {
 protected:
  PaintTest() { RegisterRender(); }

  int Any(int from, int to) { return std::uniform_int_distribution<int>(from, to)(random); }

  Picture AnyPicture(int width, int height) {
    Picture picture{width, height, std::vector<Color32>(std::size_t(width * height))};
    const auto byte = [&] { return std::uint8_t(Any(0, 255)); };
    for (Color32& pixel : picture.pixels) {
      const int alpha = Any(0, 3);  // many are fully there or not at all
      pixel = {byte(), byte(), byte(), alpha == 0 ? std::uint8_t(0) : alpha == 1 ? std::uint8_t(255) : byte()};
    }
    return picture;
  }

  SlowPainter AnyPainter(const Picture& canvas, PaintKitBase& kit) {
    SlowPainter slow{canvas.width, canvas.height, AnyPicture(Any(1, 12), Any(1, 12)),
                     AnyPicture(Any(1, 60), Any(1, 60)), AnyPicture(Any(1, 60), Any(1, 60))};
    slow.fill = Any(0, 1) ? FillMode::BrushArea : FillMode::CanvasArea;
    const Color32 mix{std::uint8_t(Any(0, 255)), 128, std::uint8_t(Any(0, 255)), 255};
    const Vector2 size{float(Any(1, 60)) / 2, float(Any(1, 60)) / 2};
    kit.CurrentBrush = Make<ZunaMakeupBrush>(slow.brush.ToTexture(), size, mix);
    kit.CurrentPaintMask = Make<ZunaMakeupMask>(slow.mask.ToTexture());
    kit.CurrentPattern = Make<ZunaMakeupPattern>(slow.pattern.ToTexture(), slow.fill);
    slow.size = kit.CurrentBrush->Size();
    slow.spacing = kit.CurrentBrush->PointMaxSpacing();
    return slow;
  }

  // Also a little outside, where a stamp hangs over the edge.
  Vector2 AnyPlace() { return {float(Any(-10, 110)) / 100, float(Any(-10, 110)) / 100}; }

  static void ExpectSame(const Texture& shown, const std::vector<Color32>& pixels, int round) {
    for (std::size_t i = 0; i < pixels.size(); ++i)
      ASSERT_EQ(shown.Pixels()[i], pixels[i]) << "texel " << i << " in round " << round;
  }

  std::mt19937 random{7};
};

TEST_F(PaintTest, LayersAreLikeThoseOfTheSlowPainter) {
  for (int round = 0; round < 30; ++round) {
    const Picture canvas = AnyPicture(Any(8, 50), Any(8, 50));
    const Ref<Material> material = Material::Create("Character Layers");
    material->SetTexture("_DetailTex1", canvas.ToTexture());
    const auto kit = Make<ZunaMakeupPaintKit>(material, "_DetailTex1");
    const bool mixes = round % 5 == 4;
    kit->SetMixMode(mixes);
    std::map<int, std::vector<Color32>> layers;
    std::vector<Color32> shown = canvas.pixels;

    for (int stroke = 0; stroke < 5; ++stroke) {
      SlowPainter slow = AnyPainter(canvas, *kit);
      const int id = Any(0, 2) * 100;
      kit->SetCurrentCanvasLayer(id);
      kit->IsEraseMode = Any(0, 3) == 0;
      auto& layer = layers.try_emplace(id, canvas.pixels.size()).first->second;
      Vector2 at = AnyPlace();
      for (int step = 0; step < 4; ++step, at += Vector2(float(Any(-30, 30)) / 100, float(Any(-30, 30)) / 100)) {
        std::vector<std::size_t> touched;
        slow.Step(at, [&](std::size_t texel, int mask, int brush, Color32 pattern) {
          touched.push_back(texel);
          Color32& pixel = layer[texel];
          if (mask == 0 || brush == 0) return;
          const int most = slow.fill == FillMode::BrushArea ? 255 : pattern.a;
          if (kit->IsEraseMode)
            pixel.a = std::uint8_t(std::max(pixel.a - brush, 0));
          else
            pixel = Tint(pattern, kit->CurrentBrush->MixColor, std::min(pixel.a + brush, most));
        });
        for (const std::size_t texel : touched) {
          std::vector<Color32> stack;
          for (const auto& [number, pixels] : layers) stack.push_back(pixels[texel]);
          shown[texel] = Stacked(stack, canvas.pixels[texel], !mixes);
        }
        kit->Paint(at, step % 2 == 1);  // every other one shows at once
      }
      kit->PaintEnd();
      ExpectSame(*material->GetTexture("_DetailTex1"), shown, round);
      if (HasFatalFailure()) return;
    }
    kit->Reset();
    ExpectSame(*kit->TargetTexture(), canvas.pixels, round);
  }
}

TEST_F(PaintTest, PolishIsLikeThatOfTheSlowPainter) {
  for (int round = 0; round < 30; ++round) {
    const Picture canvas = AnyPicture(Any(8, 50), Any(8, 50));
    const Ref<Material> material = Material::Create("Character");
    material->SetMainTexture(canvas.ToTexture());
    const auto kit = Make<ZunaPaintKit>(material);
    std::vector<Color32> shown = canvas.pixels;
    SlowPainter slow = AnyPainter(canvas, *kit);
    kit->IsEraseMode = round % 4 == 0;
    for (int step = 0; step < 8; ++step) {
      const Vector2 at = AnyPlace();
      slow.Step(at, [&](std::size_t texel, int mask, int brush, Color32 pattern) {
        Color32& pixel = shown[texel];
        if (mask == 0 || brush == 0) return;
        const int alpha = slow.fill == FillMode::BrushArea ? brush : std::min<int>(pattern.a, brush);
        if (kit->IsEraseMode)
          pixel.a = std::uint8_t(std::max(pixel.a - brush, 0));
        else
          pixel = Tint(pattern, kit->CurrentBrush->MixColor, std::max<int>(pixel.a, alpha));
      });
      kit->Paint(at);
    }
    ExpectSame(*material->MainTexture(), shown, round);
    if (HasFatalFailure()) return;
  }
}

TEST_F(PaintTest, AStrokeIsALineOfMarks) {
  const Ref<Material> material = Material::Create("Character");
  const auto kit = Make<ZunaMakeupPaintKit>(material, "", 100, 100, Color{1, 1, 1, 0});
  std::vector<int> marks;  // where each began
  kit->CurrentBrush =
      Make<ZunaMakeupBrush>(std::vector<std::uint8_t>(16, 100), 4, Vector2{4, 4}, ZunaMakeupBrush::Grey);
  kit->CurrentPaintMask = Make<ZunaMakeupMask>(nullptr);
  kit->CurrentPattern = Make<ZunaMakeupPattern>(nullptr, FillMode::BrushArea);
  kit->SetCurrentCanvasLayer(0);
  const auto taps = [&](Vector2 at) {
    int texels = 0;
    kit->PaintProcess(at, [&](Color32 layer, auto...) { return ++texels, layer; });
    return texels / 16;
  };
  EXPECT_EQ(taps({0.25f, 0.5f}), 1);
  EXPECT_EQ(taps({0.35f, 0.5f}), 5) << "ten texels with a mark every two";
  EXPECT_EQ(taps({0.65f, 0.5f}), 1) << "a jump is no line";
  kit->PaintEnd();
  EXPECT_EQ(taps({0.55f, 0.5f}), 1) << "nor is a new stroke";

  const Vector2 far{std::numeric_limits<float>::infinity(), std::numeric_limits<float>::quiet_NaN()};
  EXPECT_EQ(taps(far), 0);
  kit->CurrentBrush = nullptr;
  EXPECT_FALSE(kit->CanPaint());
  kit->Paint({0.5f, 0.5f});
}

TEST_F(PaintTest, BrushesKeepTheirMarksTogether) {
  const struct {
    Vector2 size, spacing, sizeThen, spacingThen;
  } cases[] = {
      {{0.2f, 16}, {5, 40}, {1, 16}, {1, 16}},
      {{16, 4}, {0, 0.1f}, {16, 4}, {2, 1}},
      {{64, 64}, {30, 10}, {64, 64}, {30, 10}},
  };
  for (const auto& one : cases) {
    const auto brush = Make<ZunaMakeupBrush>(nullptr, one.size, ZunaMakeupBrush::Grey, one.spacing);
    EXPECT_EQ(brush->Size(), one.sizeThen);
    EXPECT_EQ(brush->Extents(), one.sizeThen * 0.5f);
    EXPECT_EQ(brush->PointMaxSpacing(), one.spacingThen);
  }
}

TEST_F(PaintTest, PaintIsBakedInAndAnotherPictureMayHaveAnotherSize) {
  const Ref<Material> material = Material::Create("Character");
  const auto kit = Make<ZunaMakeupPaintKit>(material, "", 8, 8, Color{1, 0, 0, 1});
  const auto paintAll = [&] {
    kit->CurrentBrush = Make<ZunaMakeupBrush>(nullptr, Vector2{200, 200}, ZunaMakeupBrush::Grey);
    kit->CurrentPaintMask = Make<ZunaMakeupMask>(nullptr);
    kit->CurrentPattern = Make<ZunaMakeupPattern>(nullptr, FillMode::CanvasArea);
    kit->SetCurrentCanvasLayer(3);
    kit->Paint({0.5f, 0.5f});
    kit->PaintEnd();
  };
  const Color32 red{255, 0, 0, 255}, white{255, 255, 255, 255};
  paintAll();
  EXPECT_EQ(kit->TargetTexture()->GetPixel(7, 7), white);
  kit->ResetCurrentLayer();
  EXPECT_EQ(kit->TargetTexture()->GetPixel(7, 7), red);
  paintAll();
  kit->ApplyToTarget();
  kit->Reset();
  EXPECT_EQ(kit->TargetTexture()->GetPixel(7, 7), white) << "it belongs to the picture now";

  kit->ResetByTexture(Texture::Create(64, 32, {1, 0, 0, 1}));
  EXPECT_EQ(material->MainTexture()->GetPixel(63, 31), red);
  paintAll();
  EXPECT_EQ(material->MainTexture()->GetPixel(63, 31), white);

  kit->CleanTexture();
  EXPECT_FALSE(kit->CanPaint());
  kit->Reset();
  kit->PaintPost();
}

TEST_F(PaintTest, WhatTwoPicturesShareIsPaintedAndWipedOnEachAlone) {
  const auto first = Make<ZunaMakeupPaintKit>(Material::Create("One"), "", 8, 8, Color{1, 0, 0, 1});
  const auto second = Make<ZunaMakeupPaintKit>(Material::Create("Another"), "", 8, 8, Color{0, 0, 1, 1});
  const auto mark = [](const auto& kit, bool erase) {
    kit->CurrentBrush = Make<ZunaMakeupBrush>(nullptr, Vector2{4, 4}, ZunaMakeupBrush::Grey);
    kit->CurrentPaintMask = Make<ZunaMakeupMask>(nullptr);
    kit->CurrentPattern = Make<ZunaMakeupPattern>(nullptr, FillMode::CanvasArea);
    kit->SetCurrentCanvasLayer(1);
    kit->IsEraseMode = erase;
    kit->Paint({0.5f, 0.5f});
    kit->PaintEnd();
  };
  const Color32 red{255, 0, 0, 255}, blue{0, 0, 255, 255}, white{255, 255, 255, 255};
  mark(first, false);
  ASSERT_TRUE(second->TakeLayers(*first));
  EXPECT_EQ(second->TargetTexture()->GetPixel(4, 4), white);
  EXPECT_EQ(second->TargetTexture()->GetPixel(0, 4), blue);
  mark(second, true);
  EXPECT_EQ(second->TargetTexture()->GetPixel(4, 4), blue);
  first->SetCurrentCanvasLayer(2);
  first->ResetCurrentLayer();  // shows all layers anew
  EXPECT_EQ(first->TargetTexture()->GetPixel(4, 4), white) << "it was wiped on the other one only";
  first->SetCurrentCanvasLayer(1);
  first->ResetCurrentLayer();
  EXPECT_EQ(first->TargetTexture()->GetPixel(4, 4), red);
  EXPECT_FALSE(second->TakeLayers(*Make<ZunaMakeupPaintKit>(Material::Create("Small"), "", 4, 4, Color{1, 1, 1, 1})));
}

TEST_F(PaintTest, AKitTellsWhatItMisses) {
  const Ref<GameObject> empty = GameObject::Create("Empty");
  const Ref<Material> bare = Material::Create("Character Layers");
  EXPECT_FALSE(Make<ZunaMakeupPaintKit>(empty)->CanPaint());
  EXPECT_FALSE(Make<ZunaPaintKit>(bare, "_Nothing")->CanPaint());
  Make<ZunaMakeupPaintKit>(bare, "_DetailTex2");
  Make<ZunaPaintKit>(bare, "_DetailTex2");
  const std::vector<std::string> expected{
      "error: Brisel::ZunaMakeupPaintKit->Constructor: target material not found in object !",
      "error: Brisel::ZunaPaintKit->InitMaterial: target material or property not found !",
      "error: Brisel::ZunaMakeupPaintKit->InitTarget: target texture not found ! = _DetailTex2",
      "error: Brisel::ZunaPaintKit->InitTarget: target texture not found !"};
  EXPECT_EQ(lines, expected);
}

}  // namespace
