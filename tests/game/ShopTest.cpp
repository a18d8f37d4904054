// The real shops, entered from the title.

#include <algorithm>

#include "characters/dress/ZunaDressStateModel.h"
#include "characters/dress/ZunaSkinnedMeshEffect.h"
#include "engine/device/Window.h"
#include "engine/render/Camera.h"
#include "engine/render/Mesh.h"
#include "engine/render/Room.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "engine/values/Format.h"
#include "framework/ZunaMainController.h"
#include "framework/animation/QbCharacterAnimation.h"
#include "framework/gestures/GestureSignals.h"
#include "framework/modules/ZunaRoot.h"
#include "game/dressup/DressupAnimationData.h"
#include "game/dressup/GameDressupSceneManage.h"
#include "game/dressup/ZunaDressupItemButton.h"
#include "game/profile/CharacterProfileData.h"
#include "tests/services/StartedGame.h"

using namespace Game;
using Brisel::ZunaMainController;
using Brisel::ZunaRoot;
using Brisel::ZunaSceneID;
using Engine::GesturePhase;
using Engine::Vector3;

namespace {

// Runs the real game in an offscreen window with drawing switched off. The tests enter a shop, act
// on its girls or send signals, let frames run and then read the result. The resource folders and
// the window are set before Start, and three frames follow it before a test goes on.
class Shop : public StartedGame {
 protected:
  Shop() {
    Engine::Resources::SetFolders({"content/resources"});
    Engine::Window::Open({.width = 1366, .height = 768, .offscreen = true, .title = ""});
    Engine::SetDrawing(false);
    Start();
    Frames(3);
  }
  // Two frames run before TouchEnable is first asked, then up to 600 more until the shop takes
  // touches. Running out of them raises no failure here; the caller simply goes on. The result is
  // a component of the scene's object, so it must not be used after Restart or another Enter.
  GameDressupSceneManage& Enter(ZunaSceneID scene) {
    ZunaMainController::EnterScene(scene);
    Frames(2);
    for (int frame = 0; !ZunaMainController::TouchEnable() && frame < 600; ++frame) Frames(1);
    return *Engine::FindObject("Scene")->Get<GameDressupSceneManage>();
  }
};

bool Wears(Brisel::ZunaRoleDress& dress, const char* category) {
  return !dress.GetDressIdsByCategory(category).empty();
}

TEST_F(Shop, ASurpriseDressesHerWholeInWhatThePlayerOwns) {
  const auto owned = ZunaRoot::GetInstance<Brisel::ZunaDressStateModel>();
  // The name is the key to the shop's own goods, and it also marks a failed check.
  for (const auto& [scene, name] :
       {std::pair{ZunaSceneID::DressupPopShop, "hiphop"}, std::pair{ZunaSceneID::DressupEclaires, "accessories"}}) {
    GameDressupSceneManage& shop = Enter(scene);
    // The outfit is drawn by chance, so one round would prove little.
    for (int round = 0; round < 12; ++round) {
      shop.AddRandomDress();
      for (const auto& girl : shop.Roles()) {
        Brisel::ZunaRoleDress& dress = *girl->Dress();
        // A one-piece dress is enough by itself; without it she needs both a top and a bottom.
        EXPECT_TRUE(Wears(dress, "dress") || (Wears(dress, "top") && Wears(dress, "bottom"))) << name << round;
        EXPECT_TRUE(Wears(dress, "hair") && Wears(dress, "shoes")) << name << round;
        // Looks through this shop's offers alone. One that she wears must cost 0 or less, or have
        // been bought.
        for (const auto& offer : dress.GetDressSceneHolder(name)->itemHolders)
          if (dress.ItemIsDressed(offer.id))
            EXPECT_TRUE(offer.price <= 0 || owned->IsItemPurchased(offer.id)) << offer.id;
      }
    }
  }
}

TEST_F(Shop, WhatSheBoughtAndWearsIsThereAtTheNextStart) {
  const std::string dress = "hiphop_dress_006";
  {
    // The reference stays inside this block, so it is out of reach once Restart has ended the game
    // it came from.
    GameDressupSceneManage& shop = Enter(ZunaSceneID::DressupPopShop);
    shop.Choose(2);
    Frames(110);
    // The purse holds exactly the price: 45 coins before the purchase, 0 after it.
    CharacterProfileData::Instance().SetGoldNum(45);
    // A button is known by its object's name, which is the item's id. If none matches, nothing is
    // clicked and the check below stops the test.
    for (const auto& item : ZunaMainController::Canvas_UI()->GetAllBelow<ZunaDressupItemButton>())
      if (item->ObjectName() == dress) item->OnClick();
    Frames(60);
    ASSERT_TRUE(shop.Roles()[2]->Dress()->ItemIsDressed(dress));
    EXPECT_EQ(CharacterProfileData::Instance().GoldNum(), 0);
  }
  Restart();
  Start();
  Frames(3);
  GameDressupSceneManage& shop = Enter(ZunaSceneID::DressupPopShop);
  // The outfit is kept for each girl, so girl 1 must not wear what girl 2 put on; the purchase is
  // kept for the player.
  EXPECT_TRUE(shop.Roles()[2]->Dress()->ItemIsDressed(dress));
  EXPECT_FALSE(shop.Roles()[1]->Dress()->ItemIsDressed(dress));
  EXPECT_TRUE(ZunaRoot::GetInstance<Brisel::ZunaDressStateModel>()->IsItemPurchased(dress));
  EXPECT_EQ(CharacterProfileData::Instance().GoldNum(), 0);
}

TEST_F(Shop, FingersTurnHerAndTheCameraStaysBetweenItsEnds) {
  GameDressupSceneManage& shop = Enter(ZunaSceneID::DressupPopShop);
  shop.Choose(1);
  Frames(110);
  ASSERT_EQ(shop.CurSceneStatus(), GenericSceneStatus::Normal);
  ASSERT_TRUE(ZunaMainController::TouchEnable());

  Engine::Transform& girl = shop.Roles()[1]->GetTransform();
  const auto eye = ZunaMainController::MainCamera();
  // One unit above her position, seen on the screen, so that the gestures begin on her body.
  const Engine::Vector2 waist = eye->WorldToScreen(girl.Position() + Vector3(0, 1, 0));
  // Sends a whole gesture without a frame in between, so its effect has to be there when the last
  // Dispatch returns.
  const auto drag = [&](Engine::Vector2 way) {
    const auto signal = ZunaRoot::GetInstance<Brisel::DragGestureSignal>();
    signal->Dispatch({GesturePhase::Started, waist, way, waist});
    signal->Dispatch({GesturePhase::Updated, waist, way, waist});
    signal->Dispatch({GesturePhase::Ended, waist, {}, waist});
  };
  drag({100, 20});
  EXPECT_NEAR(girl.LocalAngles().y, 310, 0.1f);

  // Unlike a drag, a pinch gets ten frames before the camera's place is read.
  const auto zoom = [&](float way) {
    const auto signal = ZunaRoot::GetInstance<Brisel::PinchGestureSignal>();
    signal->Dispatch({GesturePhase::Started, waist, 0, 100});
    signal->Dispatch({GesturePhase::Updated, waist, way, 100});
    signal->Dispatch({GesturePhase::Ended, waist, 0, 100});
    Frames(10);
  };
  const auto& place = eye->GetTransform();
  // The huge distances would carry the camera far past its ends, so what is read afterwards is the
  // limit itself: 1.79 to 3.61 in depth, 0.61 to 1.44 in height.
  zoom(100000);
  EXPECT_NEAR(place.Position().z, 1.79f, 0.001f);
  drag({0, 100000});
  EXPECT_NEAR(place.Position().y, 0.61f, 0.001f);
  zoom(-100000);
  EXPECT_NEAR(place.Position().z, 3.61f, 0.001f);
  drag({0, -100000});
  EXPECT_NEAR(place.Position().y, 1.44f, 0.001f);
}

TEST_F(Shop, GirlsStandAndPoseInTurns) {
  GameDressupSceneManage& shop = Enter(ZunaSceneID::DressupRMoney);
  for (int girl = 0; girl < 3; ++girl) {
    shop.Answer(girl);
    const std::string voice = shop.Roles()[static_cast<std::size_t>(girl)]->Animation()->CurrAnimData()->Audio;
    // Girls count from 0 and voices from 1, so girl 0 speaks from "voice/player01@". The rest of
    // the name is left open.
    EXPECT_TRUE(voice.starts_with(Engine::Format("voice/player0{0}@", girl + 1))) << voice;
  }
  Dressup02AnimationData idle;
  std::string played, poses;
  for (int i = 0; i < 11; ++i) {
    const std::string clip = idle.GetNextAnimData()->AnimName;
    played += clip == "com_standby" ? 's' : 'p';
    if (clip != "com_standby") poses += clip.back();
  }
  // After the first standby a pose comes, then two standbys before each further one. Eleven clips
  // thus hold four poses, which alternate between two; either may begin.
  EXPECT_EQ(played, "spsspsspssp");
  EXPECT_TRUE(poses == "1212" || poses == "2121") << poses;
}

TEST_F(Shop, SparklesSuitTheMeshAndGoOut) {
  Enter(ZunaSceneID::DressupRMoney);
  // Without points there are no sparkles, 20 points give exactly one, and 8000 give at least one
  // but no more than 100.
  for (const auto& [points, least, most] : {std::array{0, 0, 0}, std::array{20, 1, 1}, std::array{8000, 1, 100}}) {
    const auto cloth = Engine::GameObject::Create("cloth");
    const auto renderer = cloth->Add<Engine::SkinnedMeshRenderer>();
    const auto mesh = Engine::Make<Engine::Mesh>();
    // The points stand in a line with gaps of 1/8000, so the largest mesh is just under one unit
    // high.
    for (int i = 0; i < points; ++i) mesh->points.push_back({0, static_cast<float>(i) / 8000, 0});
    renderer->SetMesh(mesh);
    const auto effect = Engine::GameObject::Create("sparkles")->Add<Brisel::ZunaSkinnedMeshEffect>();
    effect->GetTransform().SetParent(&cloth->GetTransform());
    effect->SetSkinnedMeshRenderer(renderer);
    Frames(1);
    // The effect may have removed itself within the first frame, and its handle then tests false.
    if (effect) {
      EXPECT_GE(static_cast<int>(effect->Particles().size()), least) << points;
      EXPECT_LE(static_cast<int>(effect->Particles().size()), most) << points;
    }
    Frames(30 * 9);
    // This is asked before the cloth is destroyed, so the sparkles must have ended by themselves.
    EXPECT_FALSE(effect) << "it left " << points;
    cloth->Destroy();
  }
}

}  // namespace
