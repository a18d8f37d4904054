// What it costs to dress the girls, beside the bare reading of the same models.

#include <benchmark/benchmark.h>

#include "tests/characters/GirlsGame.h"

using namespace Brisel;

namespace {

const std::string folder = std::filesystem::temp_directory_path() / "velvet-dress-bench";

// All dresses of the wardrobe in turn, so that none is still at hand when it comes again.
class Rail {
 public:
  explicit Rail(const ZunaAssetConfigHolder& catalogue) : dresses_(catalogue.GetCategoryHolder("dress")) {}
  ZunaDressItemHolder& Next() { return dresses_->itemHolders[next_++ % dresses_->itemHolders.size()]; }

 private:
  Engine::Ref<ZunaDressCategoryHolder> dresses_;
  std::size_t next_ = 0;
};

void ChangeOfClothes(benchmark::State& state) {
  GirlsGame game(folder);
  const auto girl = game.The<ZunaRoleControl>().GetOrCreateMainRole("zuna", "Zuna");
  Rail rail(game.Catalogue());
  for (auto _ : state) {
    girl->Dress()->AddDressItem(rail.Next().id);
    state.PauseTiming();
    game.Frame();
    state.ResumeTiming();
  }
}
BENCHMARK(ChangeOfClothes)->Unit(benchmark::kMillisecond);

void BareLoadingOfTheSame(benchmark::State& state) {
  GirlsGame game(folder);
  Rail rail(game.Catalogue());
  for (auto _ : state) {
    for (const ZunaAssetModelHolder& model : rail.Next().modelHolders)
      benchmark::DoNotOptimize(Engine::LoadResource<Engine::GameObject>(model.assetPath));
    state.PauseTiming();
    Engine::Resources::UnloadUnused();
    game.Frame();
    state.ResumeTiming();
  }
}
BENCHMARK(BareLoadingOfTheSame)->Unit(benchmark::kMillisecond);

// The contest's rivals, all new within one frame.
void SixRivals(benchmark::State& state) {
  GirlsGame game(folder);
  auto& roles = game.The<ZunaRoleControl>();
  for (auto _ : state) {
    const auto stage = Engine::GameObject::Create("Stage");
    for (int rival = 1; rival <= 6; ++rival) {
      const auto girl = roles.CreateTempRole("common", "Rival", &stage->GetTransform(), false);
      girl->Dress()->AddDressItem(game.Catalogue().GetRoleDressHolder("zov")->GetRandomSuitItemIds(false));
    }
    state.PauseTiming();
    stage->Destroy();
    game.Frame();
    state.ResumeTiming();
  }
}
BENCHMARK(SixRivals)->Unit(benchmark::kMillisecond);

}  // namespace
