#pragma once

#include "game/purse/RewardSignals.h"
#include "ui/views/GameView.h"

namespace Game {

// Pays a reward, and shows it as a handful of coins or fans that drop onto the screen and fly to their counter. Each
// scene that pays has one.
class GameGenerateStarView : public Quillo::GameView {
 public:
  using Places = std::vector<Engine::Vector2>;

  void startGenerateStar(Places posX, int count, int value, bool fans);
  void DestoryAllStar();  // one after the other flies

  void Wire(Engine::Injector& from) override;
  void OnRegister() override;
  void OnUnRegister() override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Routine GenerateArrayStar(Places posX, std::vector<int> parts, bool fans, int earned);
  Engine::Routine DestoryStar();

  Engine::Ref<GenerateStarSingal> mGenerateStarSingal;
  Engine::Ref<DestoryStarSingal> mDestoryStarSingal;
  std::vector<Engine::Vector2> starRange;  // as many as there are places for pieces
  float y = 0;
  std::string starPerfabName = "UIPrefabs/Restaurant/Gold";
  std::string reduceStarPerfabName = "UIPrefabs/Restaurant/Gold";
  std::string fansPerfabName = "Fans";
  std::string reduceFansPerfabName = "Fans";
  Engine::Ref<Engine::Transform> ParentGameObject;
  std::vector<Engine::Ref<Engine::GameObject>> stars;  // the newest piece of each place
};

}  // namespace Game
