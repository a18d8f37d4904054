// What girls do by themselves, whatever a scene lets them play.

#include <gtest/gtest.h>

#include "engine/motion/Animator.h"
#include "engine/motion/Tween.h"
#include "framework/animation/QbCharacterAnimation.h"
#include "tests/characters/GirlsGame.h"
#include "tests/engine/Lines.h"

using namespace Brisel;
using Engine::Ref;

namespace {

// Lets frames pass and watches bones that move without a scene asking for it: the eyelids, and the
// body of a girl who is carried. Girl makes her and gives her the makeup controller; the tests
// then read angles after each frame.
class Life : public testing::Test {
 protected:
  ~Life() override { std::filesystem::remove_all(folder); }

  static Ref<ZunaRoleEntity> Girl(const std::string& role) {
    const auto girl = GirlsGame::The<ZunaRoleControl>().GetOrCreateMainRole(role, role);
    girl->Animation()->SetAnimatorController("Makeup_animator");
    return girl;
  }

  const std::string folder = testing::TempDir() + "velvet-life";
  const Lines log;
};

TEST_F(Life, EachGirlBlinksByHerself) {
  GirlsGame game(folder);
  std::vector<Ref<ZunaRoleEntity>> girls;
  for (const char* role : {"zov", "zuna", "vovez"}) girls.push_back(Girl(role));
  std::vector<bool> shut(girls.size());
  std::vector<int> blinks(girls.size()), begun;
  // One minute at 30 frames a second.
  for (int frame = 0; frame < 60 * 30; ++frame) {
    game.Frame();
    for (std::size_t i = 0; i < girls.size(); ++i) {
      // Angles may come as 0 to 360; this brings 350 to -10, which is not a shut lid.
      const float lid = std::remainder(girls[i]->Dress()->GetBone("Face L UpperLid")->LocalAngles().x, 360.f);
      // A blink counts only in the frame where the lid passes 30 degrees; while it stays down
      // nothing is added.
      if (lid < 30 || shut[i]) {
        shut[i] = lid >= 30;
        continue;
      }
      shut[i] = true;
      ++blinks[i];
      begun.push_back(frame);
    }
  }
  for (const int count : blinks) EXPECT_TRUE(count > 10 && count < 40) << count;
  // Holds across all girls: any two blinks are at least 3 frames apart.
  for (std::size_t i = 1; i < begun.size(); ++i) EXPECT_GT(begun[i] - begun[i - 1], 2) << "two in the same moment";
}

TEST_F(Life, WhoIsCarriedLeansAndStandsStraightAgain) {
  GirlsGame game(folder);
  const auto girl = Girl("zov");
  const Engine::Transform& body = girl->Animation()->animator()->GetTransform();
  const auto lean = [&] { return std::remainder(body.LocalAngles().z, 360.f); };  // above zero: her head to the left
  Engine::Tween::MoveLocal(girl, {4, 0, 0}, 0.5f);
  // 0.4 of the 0.5 seconds, so she is still on her way.
  for (int i = 0; i < 12; ++i) game.Frame();
  EXPECT_GT(lean(), 5) << "her feet are ahead";
  float least = 0;
  for (int i = 0; i < 60; ++i) {
    game.Frame();
    least = std::min(least, lean());
  }
  EXPECT_LT(least, -1) << "she swings over";
  EXPECT_EQ(body.LocalRotation(), Engine::Quaternion());
  EXPECT_EQ(body.LocalPosition(), Engine::Vector3());

  // A jump without a tween must not make her lean.
  girl->GetTransform().SetLocalPosition({-4, 0, 0});  // she is only put somewhere else
  game.Frame();
  game.Frame();
  EXPECT_EQ(body.LocalRotation(), Engine::Quaternion());
}

}  // namespace
