// From the tool's tip on the screen to the texels of her face, with the real girls and the real makeup.

#include <gtest/gtest.h>

#include <map>

#include "activities/salon/makeup/GameMakeupData.h"
#include "activities/salon/makeup/GameMakeupSceneModules.h"
#include "activities/salon/makeup/ZunaMakeupControl.h"
#include "activities/salon/makeup/ZunaMakeupUIControl.h"
#include "characters/paint/ZunaMakeupPaintKit.h"
#include "engine/audio/AudioSource.h"
#include "engine/motion/Animator.h"
#include "engine/render/Camera.h"
#include "framework/ZunaMainController.h"
#include "framework/animation/QbCharacterAnimation.h"
#include "tests/characters/GirlsGame.h"
#include "tests/engine/Lines.h"

using namespace Brisel;
using namespace Engine;
using Game::GameMakeupEyesData;
using Game::GameMakeupFaceData;
using Category = ZunaMakeupCategory;
using Pixels = std::vector<Color32>;

namespace {

constexpr Vector3 Mouth{0, 1.436f, 0.1f}, LeftCheek{-0.06f, 1.458f, 0.09f}, LeftLid{-0.058f, 1.54f, 0.1f};

class MakeupTest : public testing::Test {
 protected:
  ~MakeupTest() override { std::filesystem::remove_all(folder); }

  template <class Data>
  void Begin() {
    game = std::make_unique<GirlsGame>(folder);
    ZunaRoot::BindType<IZunaMakeupData, Data>();
    ZunaRoot::Bind<ZunaMakeupCategoryBtnClickSignal>();
    ZunaRoot::Bind<ZunaMakeupItemBtnStartDragSignal>();
    ZunaRoot::Bind<ZunaMakeupPaintSignal>();
    ZunaRoot::Bind<ZunaMakeupPaintEndSignal>();
    ZunaRoot::Bind<MakeupClearSignal>();
    for (const auto& other : Camera::All()) other->SetEnabled(false);
    const Ref<GameObject> eye = GameObject::Create("Eye");
    eye->SetTag("MainCamera");
    camera = eye->Add<Camera>();
    camera->fieldOfView = 30;
    eye->GetTransform().SetPosition({0, 1.56f, 0.626f});
    eye->GetTransform().SetAngles({3, 180, 0});
    control = GameObject::Create("Makeup")->Add<ZunaMakeupNewControl>();
  }

  // She stands before the camera, with room for paint on her face.
  static Ref<ZunaRoleEntity> Girl(const std::string& id, const std::string& name, const std::string& pose) {
    const auto girl = GirlsGame::The<ZunaRoleControl>().GetOrCreateMainRole(id, name);
    girl->Object().SetActive(true);
    girl->Animation()->SetAnimatorController("Makeup_animator");
    girl->Animation()->animator()->Play(pose, 1);
    girl->Animation()->animator()->Apply();
    const auto skin = girl->Body()->GetRenderer(ZunaRoleRendererID::Head)->GetMaterial();
    for (const char* layer : {"_DetailTex1", "_DetailTex2"}) skin->SetTexture(layer, Texture::Create(512, 512));
    return girl;
  }

  static Pixels Look(const Ref<ZunaRoleEntity>& girl, const char* layer) {
    const auto texture = girl->Body()->GetRenderer(ZunaRoleRendererID::Head)->GetMaterial()->GetTexture(layer);
    return {texture->Pixels().begin(), texture->Pixels().end()};
  }
  static std::vector<std::size_t> Changed(const Pixels& before, const Pixels& after) {
    std::vector<std::size_t> changed;
    for (std::size_t i = 0; i < before.size(); ++i)
      if (before[i] != after[i]) changed.push_back(i);
    return changed;
  }

  ZunaMakeupControlExecutorBase& Take(Category category, std::size_t item) {
    const auto data = GirlsGame::The<IZunaMakeupData>().GetCategoryData(category);
    const auto executor = control->GetExecutor(data->PaintLayer);
    executor->TakeItem(data->ItemList[item]);
    return *executor;
  }

  const std::string folder = testing::TempDir() + "velvet-makeup";
  const Lines log;
  std::unique_ptr<GirlsGame> game;
  Ref<Camera> camera;
  Ref<ZunaMakeupNewControl> control;
};

TEST_F(MakeupTest, ABrushOverTheCheekPaintsThatCheekAlone) {
  Begin<GameMakeupFaceData>();
  const auto zuna = Girl("zuna", "Zuna", "face_standby"), zov = Girl("zov", "Zov", "face_standby");
  zov->GetTransform().SetPosition({2, 0, 0});
  const Pixels clean = Look(zuna, "_MainTex"), hers = Look(zov, "_MainTex");
  control->Init(zuna->Body());

  ZunaMakeupControlExecutorBase& cheeks = Take(Category::Cheek, 2);
  EXPECT_FALSE(cheeks.OnPaint({5, 5})) << "beside her";
  EXPECT_FALSE(cheeks.OnPaintEnd());
  ASSERT_TRUE(cheeks.OnPaint(camera->WorldToScreen(LeftCheek)));
  EXPECT_TRUE(cheeks.OnPaintEnd());

  const Pixels painted = Look(zuna, "_MainTex");
  const auto mask = LoadResource<Texture>("mask/cheek_mask"), blush = LoadResource<Texture>("texture/cheek/cheek_003");
  const auto side = static_cast<std::size_t>(std::sqrt(painted.size()));
  const auto changed = Changed(clean, painted);
  ASSERT_GT(changed.size(), 1000u);
  std::size_t strongest = 0;
  for (const std::size_t texel : changed) {
    const int x = int(texel % side * 512 / side), y = int(texel / side * 512 / side);
    ASSERT_GT(x, 256) << "the other cheek";
    ASSERT_GT(mask->GetPixel(x, y).a, 0);
    strongest = std::max<std::size_t>(strongest, blush->GetPixel(x, y).a);
  }
  EXPECT_GT(strongest, 100u) << "where the blush is";
  EXPECT_EQ(Look(zov, "_MainTex"), hers);
  EXPECT_TRUE(Changed(Look(zuna, "_DetailTex1"), Pixels(512 * 512, Color32{255, 255, 255, 0})).empty());

  cheeks.Erase();
  EXPECT_EQ(Look(zuna, "_MainTex"), clean);
}

// A finger that is lifted and comes back elsewhere between two frames.
TEST_F(MakeupTest, FromCheekToCheekThePaintLeavesHerNoseClean) {
  Begin<GameMakeupFaceData>();
  const auto zuna = Girl("zuna", "Zuna", "face_standby");
  const Pixels clean = Look(zuna, "_DetailTex1");
  control->Init(zuna->Body());
  ZunaMakeupControlExecutorBase& painting = Take(Category::Painting, 0);
  for (const float side : {1.f, -1.f})
    ASSERT_TRUE(painting.OnPaint(camera->WorldToScreen({side * LeftCheek.x, LeftCheek.y, LeftCheek.z})));
  int left = 0, middle = 0, right = 0;
  for (const std::size_t texel : Changed(clean, Look(zuna, "_DetailTex1"))) {
    const int x = static_cast<int>(texel % 512) - 256;
    ++(std::abs(x) < 20 ? middle : x < 0 ? left : right);
  }
  EXPECT_GT(left, 100);
  EXPECT_GT(right, 100);
  EXPECT_EQ(middle, 0);
}

TEST_F(MakeupTest, TheEraserTakesOffLipstickAndGlossButNoFacePainting) {
  Begin<GameMakeupFaceData>();
  const auto zuna = Girl("zuna", "Zuna", "face_standby");
  const Pixels clean = Look(zuna, "_DetailTex1");
  control->Init(zuna->Body());
  const Vector2 mouth = camera->WorldToScreen(Mouth), cheek = camera->WorldToScreen(LeftCheek);

  ASSERT_TRUE(Take(Category::Painting, 0).OnPaint(cheek));
  Take(Category::Painting, 0).OnPaintEnd();
  const Pixels butterfly = Look(zuna, "_DetailTex1");
  ASSERT_NE(butterfly, clean);
  for (const Category lips : {Category::Lipstick, Category::Lipgloss}) {
    const Pixels before = Look(zuna, "_DetailTex1");
    ASSERT_TRUE(Take(lips, 1).OnPaint(mouth));
    Take(lips, 1).OnPaintEnd();
    EXPECT_NE(Look(zuna, "_DetailTex1"), before);
  }
  Take(Category::Lipgloss, 1).Erase();
  EXPECT_EQ(Look(zuna, "_DetailTex1"), butterfly);

  control->Clear();
  EXPECT_EQ(Look(zuna, "_DetailTex1"), butterfly) << "what is painted stays";
}

TEST_F(MakeupTest, LidsArePaintedWhereTheyAreWhenClosed) {
  Begin<GameMakeupEyesData>();
  const auto zuna = Girl("zuna", "Zuna", "face_close_eye");
  const Pixels skin = Look(zuna, "_MainTex"), clean = Look(zuna, "_DetailTex2");
  control->Init(zuna->Body());
  ASSERT_TRUE(Take(Category::Eyeshadow, 2).OnPaint(camera->WorldToScreen(LeftLid)));
  const auto changed = Changed(clean, Look(zuna, "_DetailTex2"));
  ASSERT_GT(changed.size(), 500u);
  for (const std::size_t texel : changed) ASSERT_GT(texel % 512, 256u) << "the other eye";
  EXPECT_EQ(Look(zuna, "_MainTex"), skin);

  // Brows change as a whole, and the eraser brings her own ones.
  const auto brows = zuna->Body()->GetRenderer(ZunaRoleRendererID::EyeBrow)->GetMaterial();
  const auto own = brows->MainTexture();
  Take(Category::Eyebrow, 4).PaintDirectly();
  EXPECT_EQ(brows->MainTexture()->Path(), "texture/eyebrow/eyebrow_005");
  control->Clear();
  control->Init(zuna->Body());  // she comes back another time
  Take(Category::Eyebrow, 4).Erase();
  EXPECT_EQ(brows->MainTexture(), own);
}

TEST_F(MakeupTest, TheLashBrushLeavesWholeLashes) {
  Begin<GameMakeupEyesData>();
  const auto zuna = Girl("zuna", "Zuna", "face_standby");
  control->Init(zuna->Body());
  const auto lashes = zuna->Body()->GetRenderer(ZunaRoleRendererID::Eyelash)->GetMaterial();
  const auto look = [&] {
    const auto pixels = lashes->MainTexture()->Pixels();
    return Pixels(pixels.begin(), pixels.end());
  };
  const Pixels own = look();
  ZunaMakeupControlExecutorBase& brush = Take(Category::Eyelash, 2);
  bool touched = false;
  for (float up = 1.5f; up < 1.6f && !touched; up += 0.001f)
    touched = brush.OnPaint(camera->WorldToScreen({-0.058f, up, 0.1f}));
  ASSERT_TRUE(touched);

  const auto width = static_cast<std::size_t>(lashes->MainTexture()->Width());
  const auto changed = Changed(own, look());
  ASSERT_FALSE(changed.empty());
  EXPECT_GT(changed.back() / width - changed.front() / width, own.size() / width * 2 / 3) << "from root to tip";
  brush.Erase();
  EXPECT_EQ(look(), own);
}

TEST_F(MakeupTest, ABrushIsHeardOnlyWhileItMovesOnHerFace) {
  Begin<GameMakeupFaceData>();
  for (int frame = 0; frame < 60; ++frame) game->Frame();  // the first scene comes
  control = GameObject::Create("Makeup")->Add<ZunaMakeupNewControl>();
  const auto isHeard = [&] {
    const auto source = control->Get<AudioSource>();
    return source && source->IsPlaying();
  };
  for (int frame = 0; frame < 10; ++frame) {
    control->PlayFaceEffect();
    game->Frame();
    EXPECT_TRUE(isHeard());
  }
  for (int frame = 0; frame < 10; ++frame) game->Frame();
  EXPECT_FALSE(isHeard()) << "the finger rests";
  control->PlayFaceEffect();
  control->PlayPaintEndEffect();
  EXPECT_FALSE(isHeard());
}

// Nothing of the game leads there, but it stands.
TEST_F(MakeupTest, ASceneOfItsOwnHasAllKindsForOneGirl) {
  game = std::make_unique<GirlsGame>(folder);
  ZunaMainController::Instance->RemoveModule<ZunaSceneModuleBase>();
  game->Frame();
  ZunaMainController::Instance->AddModule<ZunaSceneModuleBase, Game::GameMakeupSceneModule>("");
  Scenes::SetFolders({"tests/content/scenes"});
  TheWorld().GetScenes().Load("MakeupAll");
  for (int frame = 0; frame < 60; ++frame) game->Frame();

  const auto zov = GirlsGame::The<ZunaRoleControl>().CurRole;
  EXPECT_EQ(zov->ObjectName(), "Zov");
  int seen = 0;
  for (const auto& girl : FindComponents<ZunaRoleEntity>()) seen += girl->Object().IsActive();
  EXPECT_EQ(seen, 1);
  EXPECT_EQ(std::ranges::count_if(lines, [](const auto& line) { return line.starts_with("error: Brisel"); }), 0);
  const auto lists = FindComponent<ZunaMakeupUIControl>();
  ASSERT_EQ(lists->ButtonList().size(), 6u) << "blush comes first";

  auto& paint = GirlsGame::The<ZunaMakeupPaintSignal>();
  const auto eye = Camera::Main();
  const auto state = [&] { return zov->Animation()->animator()->State(); };
  const auto face = FindObject("Face");
  paint.Dispatch(eye->WorldToScreen({0.058f, 1.53f, 0.13f}), Category::Eyelash);
  EXPECT_EQ(state(), "face_eyeblack_left");
  EXPECT_LT(face->GetTransform().LocalPosition().x, 0);
  paint.Dispatch(eye->WorldToScreen({-0.098f, 1.53f, 0.13f}), Category::Eyelash);
  EXPECT_EQ(state(), "face_eyeblack_right");
  EXPECT_GT(face->GetTransform().LocalPosition().x, 0);

  // Her own eye goes where its place went.
  for (int frame = 0; frame < 30; ++frame) game->Frame();
  EXPECT_GT(
      FindObject("Face R Eye")->GetTransform().Position().x + FindObject("Face L Eye")->GetTransform().Position().x,
      0.02f);
}

}  // namespace
