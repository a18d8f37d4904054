// Short helpers: texts, colours and moments, pictures that fit, clips in steps, and what a finger meets in a scene.

#include "engine/canvas/Image.h"
#include "engine/motion/Animation.h"
#include "engine/physics/BoxCollider.h"
#include "engine/render/Camera.h"
#include "engine/render/Material.h"
#include "engine/render/Mesh.h"
#include "framework/animation/ZunaAnimationExtensions.h"
#include "framework/shader/RkShaderUtil.h"
#include "framework/util/QbCollider.h"
#include "framework/util/QbTool.h"
#include "framework/util/ZunaRay.h"
#include "framework/util/ZunaTransformExtensions.h"
#include "tests/framework/PlayedGame.h"

using namespace Brisel;
using Engine::Color;
using Engine::Ref;
using Engine::Vector3;

namespace {

// Tries small helpers on fixed input and compares their exact answers. Texts, colours, moments and
// materials need no running game. The tests on ToolsPlayed do, because they use its scene, its
// folder or frames that pass: they add objects of their own beside the loaded scene, act on them,
// and look at the outcome at once or after a counted number of frames.
TEST(Tools, Texts) {
  const std::pair<int, const char*> ranks[] = {{1, "1st"},   {2, "2nd"},   {3, "3rd"},   {4, "4th"},    {11, "11th"},
                                               {13, "13th"}, {20, "20th"}, {21, "21st"}, {111, "111st"}};
  for (const auto& [rank, text] : ranks) EXPECT_EQ(QbTool::RankSuffix(rank), text);

  const Vector3 place = {1, 2.5f, -3};
  EXPECT_EQ(QbTool::Vector3ToString(place), "(1, 2.5, -3)");
  EXPECT_EQ(QbTool::CreateVecotr3("(1, 2.5, -3)"), place);
  // Anything but three readable numbers gives the zero vector, so a caller cannot tell a bad text
  // from a real (0, 0, 0).
  for (const char* none : {"", "(", "(1, 2)", "(1, 2, 3, 4)", "(a, b, c)"})
    EXPECT_EQ(QbTool::CreateVecotr3(none), Vector3());

  EXPECT_EQ(QbTool::ColorToString({1, 0.5f, 0, 1}), "FF8000FF");
  EXPECT_EQ(QbTool::StringToColor("FF0000"), (Color{1, 0, 0, 1}));
  // In the short form each digit is doubled, so 0F08 reads as 00FF0088.
  EXPECT_EQ(QbTool::StringToColor("0F08"), QbTool::StringToColor("00FF0088"));
  EXPECT_EQ(QbTool::StringToColor("sunny!"), Color());
  // Halves are rounded up: 127.5 becomes 128 and 25.5 becomes 26.
  EXPECT_EQ(QbTool::Color1To255({0.5f, 1, 0, 0.1f}), (Color{128, 255, 0, 26}));
  // A channel may differ by 0.003 but not by 0.005. Alpha is not compared, here 1 against 0.
  EXPECT_TRUE(QbTool::ColorEqual({1, 0, 0, 1}, {1, 0.003f, 0, 0}));
  EXPECT_FALSE(QbTool::ColorEqual({1, 0, 0, 1}, {1, 0.005f, 0, 1}));

  // Just one entry has any weight, so the random pick is certain. An empty list also answers 0,
  // which is no index into it.
  EXPECT_EQ(QbTool::RandomByWeight({0, 5, 0}), 1);
  EXPECT_EQ(QbTool::RandomByWeight({}), 0);
}

TEST(Tools, RecordedMomentsComeBack) {
  // The clock stands still, so the recorded moment and Now below are the same. The record is the
  // whole seconds since 1970 as text, and an empty text leads back to that start.
  Engine::SetWallClock([] { return Engine::DateTime(2026, 5, 1, 10, 20, 30, Engine::TimeKind::Utc); });
  const std::string moment = QbTool::RecordCurTime();
  EXPECT_EQ(moment, "1777630830");
  EXPECT_EQ(QbTool::StringConverToDateTime(moment), Engine::DateTime::Now());
  EXPECT_EQ(QbTool::StringConverToDateTime(""), Engine::DateTime(1970, 1, 1));
  Engine::SetWallClock(nullptr);
}

TEST(Tools, MaterialsKnowWhatCounts) {
  using Rk::Shader::RkShaderUtil;
  const Ref<Engine::Material> material = Engine::Material::Create("Character");
  EXPECT_FALSE(RkShaderUtil::DecalLayerPropertyGroup.GetEnabledSubNames(*material));
  material->SetKeyword("_DECAL_LAYER_3", true);
  material->SetKeyword("_DECAL_LAYER_1", true);
  // Layers 3 and 1 are both on, yet the names of layer 1 alone come back, though 3 was switched on
  // first.
  EXPECT_EQ(*RkShaderUtil::DecalLayerPropertyGroup.GetEnabledSubNames(*material),
            (std::vector<std::string>{"_DecalTex1", "_DecalTex1UV2"}));
  RkShaderUtil::SetupMaterialWithRenderingMode(*material, Rk::Shader::RkShaderRenderingMode::Transparent);
  EXPECT_EQ(material->RenderQueue(), 3000);
  EXPECT_TRUE(material->IsKeywordOn("_ALPHABLEND_ON"));
  // The queue given last wins over the one of the mode. Leaving Transparent must also take its
  // keyword away, or the material would go on blending.
  RkShaderUtil::SetupMaterialWithRenderingMode(*material, Rk::Shader::RkShaderRenderingMode::Cutout, 2500);
  EXPECT_EQ(material->RenderQueue(), 2500);
  EXPECT_FALSE(material->IsKeywordOn("_ALPHABLEND_ON"));
}

class ToolsPlayed : public PlayedGame {
 protected:
  ToolsPlayed() : PlayedGame("Buttons") {}
};

TEST_F(ToolsPlayed, PicturesFitTheirPlace) {
  const std::string file = store.folder + "/wide.png";
  const auto image = The<Engine::Image>("Plain");
  EXPECT_FALSE(QbTool::SetImageSprite(image, file, {200, 200}));
  Engine::WriteFile(file, Engine::Texture::Create(400, 300)->ToPng());
  EXPECT_TRUE(QbTool::SetImageSprite(image, file, {200, 200}));
  // A picture of 400 by 300 keeps its shape in a place of 200 by 200: it is halved to 200 by 150.
  EXPECT_EQ(image->Rectangle().Size(), (Engine::Vector2{200, 150}));
  image->Rectangle().SetSize({200, 200});
  // This one fills the place and is cropped instead. The picture is twice as wide as the square,
  // so the middle half of its width is used, from 0.25 on.
  EXPECT_EQ(QbTool::AutoAdaptImage(image->Rectangle(), *Engine::Texture::Create(1000, 500)),
            (Engine::Rect{0.25f, 0, 0.5f, 1}));

  QbTool::SetImageAlpha(image, -1);
  // An alpha below the range ends just above 0 and not at 0.
  EXPECT_FLOAT_EQ(image->Alpha(), 0.004f);
  QbTool::SetImageAlpha(nullptr, 1);
  EXPECT_EQ(Count("找不到图片"), 1);
  EXPECT_EQ(QbTool::GetWindowSize().y, 768);
}

TEST_F(ToolsPlayed, RaysMeetWhatLiesUnderTheFinger) {
  const auto eye = Engine::GameObject::Create("Eye");
  eye->SetTag("MainCamera");
  const Ref<Engine::Camera> camera = eye->Add<Engine::Camera>();
  const Engine::Rect screen = camera->PixelRect();
  const Vector3 middle = {screen.width / 2, screen.height / 2};
  const auto box = [](const char* name, float z) {
    const auto object = Engine::GameObject::Create(name);
    object->GetTransform().SetPosition({0, 0, z});
    return object->Add<Engine::BoxCollider>();
  };
  // Both boxes lie on the line through the middle of the view, one behind the other. The image on
  // Near lets the calls that ask for a type find one of the two.
  const auto near = box("Near", 50), far = box("Far", 150);
  near->Object().Add<Engine::Image>();

  EXPECT_EQ(QbCollider::GetTouchHit({0.5f, 0.5f}).collider, near);
  EXPECT_FALSE(QbCollider::GetTouchHit({0, 0}));
  EXPECT_FALSE(QbCollider::GetColliderHit(far, middle)) << "the main camera reaches less far";
  EXPECT_TRUE(QbCollider::GetColliderHit(camera, far, middle));
  // A miss gives the zero vector, so the position alone does not tell whether something was hit.
  EXPECT_EQ(QbCollider::GetColliderPos(far, middle), Vector3());
  EXPECT_TRUE(QbCollider::GetHitEnable(far, middle));
  EXPECT_EQ(QbCollider::GetHitList(middle).size(), 2u);
  EXPECT_EQ(QbCollider::GetHitList<Engine::Image>(middle).size(), 1u);
  EXPECT_EQ(QbCollider::GetComponents<Engine::BoxCollider>(camera, middle).size(), 2u);
  EXPECT_FALSE(QbCollider::GetComponent<Engine::Camera>(camera, middle));
  EXPECT_TRUE(QbCollider::IsTouchUICollider(near, {0, 0, 0}));
  EXPECT_FALSE(QbCollider::IsTouchUICollider(far, {0, 0, 0}));

  EXPECT_EQ(ZunaRay::RaycastByScreenPos(middle, ~0u), near);
  EXPECT_EQ(ZunaRay::RaycastByWorldPos(camera, Vector3(0, 0, 5), ~0u), near);
  EXPECT_FALSE(ZunaRay::RaycastByWorldPos(Vector3(), ~0u)) << "towards the camera itself there is no way";
  // A reach of 20 ends before Near, which stands at 50.
  EXPECT_FALSE(ZunaRay::RaycastByViewPort(Vector3(0.5f, 0.5f), 20.f, ~0u));
  EXPECT_FLOAT_EQ(ZunaRay::GetWorldPosByZ(middle, 50).z, 50);
  const Engine::Bounds cube = {{-1, -1, -1}, {1, 1, 1}};
  // The cube is measured from Near, so it spans -1 to 1 around its place. A ray at 0.9 meets it,
  // one at 1.1 passes by, and one that points the other way misses.
  EXPECT_TRUE(ZunaRay::IsRayInTargetBounds({{0.9f, 0, 0}, {0, 0, 1}}, &near->GetTransform(), cube));
  EXPECT_FALSE(ZunaRay::IsRayInTargetBounds({{1.1f, 0, 0}, {0, 0, 1}}, &near->GetTransform(), cube));
  EXPECT_FALSE(ZunaRay::IsRayInTargetBounds({{0, 0, 0}, {0, 0, -1}}, &near->GetTransform(), cube));
}

TEST_F(ToolsPlayed, ClipsPlayBothWays) {
  const auto object = Engine::GameObject::Create("Door");
  const auto player = object->Add<Engine::Animation>(),
             other = Engine::GameObject::Create("Other")->Add<Engine::Animation>();
  const auto clip = Engine::Make<Engine::AnimationClip>();
  clip->length = 2;
  // The clip moves x evenly from 0 to 4 in two seconds, so x is twice the time in seconds. The
  // checks below rest on that.
  clip->tracks.push_back({.ease = Engine::Ease::Linear, .times = {0, 2}, .numbers = {0, 0, 0, 4, 0, 0}});
  player->AddClip(clip, "opens");
  const auto x = [&] { return object->GetTransform().LocalPosition().x; };
  const auto play = [&](bool forward) { return ZunaAnimationExtensions::Play(player, "opens", forward); };

  // The answer is how long the clip will play, and 0 when there is no clip of that name.
  EXPECT_EQ(ZunaAnimationExtensions::Play(player, "closes", true), 0);
  EXPECT_EQ(play(false), 2);
  // Thirty frames make a second, so 16 are a little over half of one: played backwards from 4, x
  // comes to about 3.
  Frames(16);
  EXPECT_NEAR(x(), 3, 0.1);
  EXPECT_EQ(ZunaAnimationExtensions::PlayWithBreakpoint(player, "opens", true), 2);
  Frames(16);
  // Another half second leads from 3 to 4. Had the clip begun anew, x would be near 1.
  EXPECT_NEAR(x(), 4, 0.1) << "it went on from there";
  // The 0.25 is a share of the clip: a quarter of two seconds is 0.5, where x is 1.
  ZunaAnimationExtensions::Sample(player, 0.25f, "opens", true);
  Frames(5);
  EXPECT_FLOAT_EQ(x(), 1) << "it keeps the pose";

  // A name the source does not have is passed over, and the others are still added.
  ZunaAnimationExtensions::AddClips(other, player, {"closes", "opens"});
  EXPECT_FALSE(other->GetClip("closes"));
  EXPECT_TRUE(other->GetClip("opens"));
  int ended = 0;
  other->StartRoutine(ZunaAnimationExtensions::WaitForPlay(other, "closes", true, [&] { ++ended; }));
  EXPECT_EQ(ended, 1) << "there is nothing to wait for";
  other->StartRoutine(ZunaAnimationExtensions::WaitForPlay(other, "opens", true, [&] { ++ended; }));
  // Two seconds are sixty frames, so the end is looked for just before and just after them.
  Frames(59);
  EXPECT_EQ(ended, 1);
  Frames(2);
  EXPECT_EQ(ended, 2);

  const Ref<Engine::Transform> place = &object->GetTransform();
  const auto child = Engine::GameObject::Create("Handle", place),
             below = Engine::GameObject::Create("Knob", &child->GetTransform());
  // The layer goes to children at any depth, while the object itself keeps its own.
  ZunaTransformExtensions::SetChildLayer(place, 9);
  EXPECT_EQ(object->Layer(), 0);
  EXPECT_EQ(below->Layer(), 9);
  ZunaTransformExtensions::RemoveAllChildren(place);
  // The children are still counted right after the call and are gone one frame later. Code that
  // counts them in the same frame sees the old number.
  EXPECT_EQ(place->ChildCount(), 1);
  Frames(1);
  EXPECT_EQ(place->ChildCount(), 0);
}

}  // namespace
