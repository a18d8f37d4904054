#include "activities/show/GameGenerateStarView.h"

#include <algorithm>

#include "activities/show/GameRestaurantGoldMoveView.h"
#include "engine/values/Random.h"
#include "engine/wiring/Injector.h"
#include "framework/load/ZunaLoad.h"

namespace Game {

using Engine::Random;

void GameGenerateStarView::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(mGenerateStarSingal, mDestoryStarSingal);
}

void GameGenerateStarView::OnRegister() {
  GameView::OnRegister();
  mGenerateStarSingal->Add(this, &GameGenerateStarView::startGenerateStar);
  mDestoryStarSingal->Add(this, &GameGenerateStarView::DestoryAllStar);
  stars.resize(starRange.size());
}

void GameGenerateStarView::OnUnRegister() {
  mGenerateStarSingal->Remove(this, &GameGenerateStarView::startGenerateStar);
  mDestoryStarSingal->Remove(this, &GameGenerateStarView::DestoryAllStar);
  GameView::OnUnRegister();
}

// The last piece carries what does not divide.
void GameGenerateStarView::startGenerateStar(Places posX, int count, int value, bool fans) {
  if (count < 1) return;
  std::vector<int> parts(static_cast<std::size_t>(count), value / count);
  parts.back() += value % count;
  StartRoutine(GenerateArrayStar(std::move(posX), std::move(parts), fans, std::max(value, 0)));
}

Engine::Routine GameGenerateStarView::GenerateArrayStar(Places posX, std::vector<int> parts, bool fans, int earned) {
  InFlight rest(earned, fans);
  const std::string& coin = earned > 0 ? starPerfabName : reduceStarPerfabName;
  const std::string& fan = earned > 0 ? fansPerfabName : reduceFansPerfabName;
  for (std::size_t i = 0; i < parts.size(); ++i) {
    const auto piece = Brisel::ZunaLoad::Instantiate(fans ? fan : coin, ParentGameObject);
    const auto view = piece->GetBelow<GameRestaurantGoldMoveView>();
    view->Carry(parts[i], fans);
    if (earned > 0) rest.Land(parts[i]);
    const Engine::Vector2 bounds = posX[i % posX.size()];
    piece->GetTransform().SetLocalPosition({Random::Shared().Range(bounds.x, bounds.y), y, 0});
    piece->GetTransform().SetLocalScale({1, 1, 1});
    piece->GetTransform().SetAsLast();
    if (i < stars.size()) stars[i] = piece;
    co_await Engine::Seconds(Random::Shared().Range(0.2f, 0.3f));
  }
}

void GameGenerateStarView::DestoryAllStar() { StartRoutine(DestoryStar()); }

Engine::Routine GameGenerateStarView::DestoryStar() {
  for (std::size_t i = 0; i < stars.size(); ++i) {
    co_await Engine::Seconds(Random::Shared().Range(0.4f, 0.61f));
    if (stars[i]) stars[i]->GetBelow<GameRestaurantGoldMoveView>()->FlyToTarget();
  }
}

void GameGenerateStarView::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("starRange", starRange)("y", y)("starPerfabName", starPerfabName)("fansPerfabName", fansPerfabName);
  fields("reduceStarPerfabName", reduceStarPerfabName)("reduceFansPerfabName", reduceFansPerfabName);
  fields("ParentGameObject", ParentGameObject);
}

}  // namespace Game
