// What a full interface costs each frame before anything is drawn.

#include <benchmark/benchmark.h>

#include "engine/Engine.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasDrawer.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/render/Texture.h"
#include "engine/world/World.h"

using namespace Engine;

namespace {

// Keeps the triangles, as the renderer does, and draws nothing.
struct Keeper : Painter {
  std::vector<UiVertex> vertices;
  std::vector<std::uint32_t> indices;
  int runs = 0;
  // Counts one run for each call, so the run counter shows how many separate batches the canvases
  // hand over.
  void Triangles(const Ref<Texture>&, const Ref<Material>&, std::span<const UiVertex> more,
                 std::span<const std::uint32_t> order, bool) override {
    vertices.insert(vertices.end(), more.begin(), more.end());
    indices.insert(indices.end(), order.begin(), order.end());
    ++runs;
  }
  void Draw(Renderer&) override {}
  void Clip(const Rect*) override {}
};

// 300 elements: cards with an icon and a price, as in a shop that shows them all.
struct Shelf {
  // Stands first, so it exists before the constructor makes its objects and outlives the
  // references below it.
  World world;
  std::vector<Ref<Image>> icons;
  std::vector<Ref<Text>> prices;

  Shelf() {
    const Ref<GameObject> ground = GameObject::CreateRect("Ground");
    ground->Add<Canvas>();
    for (int i = 0; i < 100; ++i) {
      const auto card = GameObject::CreateRect("Card", &ground->GetTransform());
      card->Add<Image>();
      // Ten columns 120 apart and ten rows 70 apart. The row is found by whole division before the
      // cast: card 37 stands in column 7 and row 3, at 300, -110. Cards of 100 by 60 leave gaps of
      // 20 and 10.
      const Vector2 place = {static_cast<float>(i % 10) * 120 - 540, static_cast<float>(i / 10) * 70 - 320};
      dynamic_cast<RectTransform&>(card->GetTransform()).SetAnchoredPosition(place);
      dynamic_cast<RectTransform&>(card->GetTransform()).SetSizeDelta({100, 60});
      icons.push_back(GameObject::CreateRect("Icon", &card->GetTransform())->Add<Image>());
      icons.back()->Rectangle().SetSizeDelta({40, 40});
      icons.back()->SetAlpha(0.9f);
      prices.push_back(GameObject::CreateRect("Price", &card->GetTransform())->Add<Text>());
      prices.back()->SetText("1 250");
    }
  }

  // Moves ten icons and rewrites ten prices. The strides end at icon 63 and price 81, within the
  // 100 of each. Both values differ from those of the frame before, even where they wrap (19 to 0,
  // 1049 to 1000), so no frame repeats the last one.
  void Change(int frame) {
    for (std::size_t i = 0; i < 10; ++i) {
      icons[i * 7]->Rectangle().SetAnchoredPosition({static_cast<float>(frame % 20), 0});
      prices[i * 9]->SetText(std::to_string(1000 + frame % 50));
    }
  }
};

void FrameOfTheInterface(benchmark::State& state) {
  StartEngine();
  Shelf shelf;
  Keeper painter;
  int frame = 0;
  for (auto _ : state) {
    // Clearing keeps the memory, so later frames seldom pay for growth. It also makes the counters
    // after the loop tell of the last frame alone.
    painter.vertices.clear();
    painter.indices.clear();
    painter.runs = 0;
    shelf.Change(++frame);
    shelf.world.Frame(TicksPerSecond / 30);
    DrawOverlays(painter);
  }
  state.counters["runs"] = painter.runs;
  state.counters["corners"] = static_cast<double>(painter.vertices.size());
}
BENCHMARK(FrameOfTheInterface)->Unit(benchmark::kMicrosecond);

// The same triangles, copied once.
void FrameOfTheInterfaceBound(benchmark::State& state) {
  StartEngine();
  Shelf shelf;
  // The interface is built and collected once, outside the timing. The loop copies only the
  // corners, into memory it already has after the first pass.
  shelf.world.Frame(TicksPerSecond / 30);
  Keeper painter;
  DrawOverlays(painter);
  std::vector<UiVertex> copy;
  for (auto _ : state) {
    copy.assign(painter.vertices.begin(), painter.vertices.end());
    benchmark::DoNotOptimize(copy.data());
  }
}
BENCHMARK(FrameOfTheInterfaceBound)->Unit(benchmark::kMicrosecond);

}  // namespace
