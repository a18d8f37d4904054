// Tints, shots with a cut-out background, and a mirror that really shows what stands before it.

#include <algorithm>

#include "characters/paint/Mirror.h"
#include "characters/paint/ZunaColor.h"
#include "characters/paint/ZunaRenderQueueSetter.h"
#include "characters/paint/ZunaShot.h"
#include "engine/device/Window.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/RenderTexture.h"
#include "engine/render/Room.h"
#include "engine/world/Transform.h"
#include "tests/engine/EngineTest.h"
#include "tests/engine/Square.h"

using namespace Brisel;
using namespace Engine;

namespace {

class PictureToolsTest : public EngineTest {
 protected:
  PictureToolsTest() {
    Window::Open({.width = 480, .height = 270, .offscreen = true, .title = ""});
    SetDrawing(false);
  }
};

TEST_F(PictureToolsTest, ColoursKeepTheirHue) {
  const auto near = [](const Vector3& one, const Vector3& other) { return Distance(one, other) < 0.001f; };
  EXPECT_TRUE(near(ZunaColorConvert::Rgb2Hsl({1, 0, 0, 1}), {0, 1, 0.5f}));
  EXPECT_TRUE(near(ZunaColorConvert::Rgb2Hsl({0.3f, 0.3f, 0.3f, 1}), {0, 0, 0.3f}));
  for (const Color& color :
       {Color{1, 0, 0}, Color{0.2f, 0.7f, 0.4f}, Color{0.1f, 0.1f, 0.9f}, Color{0.8f, 0.8f, 0.1f}}) {
    for (const Color& same :
         {ZunaColorConvert::Hsl2Rgb(ZunaColorConvert::Rgb2Hsl(color)),
          ZunaColorConvert::Hsv2Rgb(ZunaColorConvert::Rgb2Hsv(color)), ZunaColorBlend::ReplaceHue(color, color)})
      EXPECT_TRUE(near({same.r, same.g, same.b}, {color.r, color.g, color.b}));
  }
  const Color blue = ZunaColorBlend::ReplaceHue({1, 0.5f, 0.5f, 0.2f}, Color{0, 0, 0.4f, 1});
  EXPECT_TRUE(near({blue.r, blue.g, blue.b}, {0.5f, 0.5f, 1}));
  EXPECT_EQ(blue.a, 1);

  const auto texture = ZunaTexture::CreateColor32Texture(2, 2, true, TextureFormat::ARGB32, {200, 100, 50, 255});
  ZunaTexture::BlendTextureColor(texture, {1, 0.5f, 1, 0.2f}, &ZunaColorBlend::Multiply, 0.5f);
  EXPECT_EQ(texture->GetPixel(1, 1), (Color32{100, 25, 25, 51}));
  EXPECT_FALSE(ZunaTexture::CreateColor32Texture(2, 2, true, TextureFormat::RGB24, {}));
  EXPECT_EQ(lines.back(), "error: ZunaTexture->CreateColor32Texture: texture format [RGB24] NOT supported.");
}

TEST_F(PictureToolsTest, AShotCutsOutItsBackground) {
  const Ref<Camera> camera = GameObject::Create("Camera")->Add<Camera>();
  camera->orthographic = true;
  camera->orthographicSize = 1;
  AddSquare("Blended", {1, 0, 0, 1}, {0, 0, 2});
  AddSquare("Blended", {0, 0, 1, 0.5f}, {-1, 0, 2});
  const auto shot = ZunaShot::CaptureScreen({0, 0, 480, 270}, camera, 0.5f, TextureFormat::ARGB32, 1, true);
  EXPECT_EQ(shot->Size(), Vector2(240, 135));
  const Color32 solid = shot->GetPixel(120, 67), half = shot->GetPixel(52, 67);
  EXPECT_EQ(solid, (Color32{255, 0, 0, 255}));
  EXPECT_NEAR(half.a, 128, 2);
  EXPECT_NEAR(half.b, 255, 3) << "its own colour, not that of the background";
  EXPECT_EQ(shot->GetPixel(235, 130).a, 0);
  EXPECT_FALSE(ZunaShot::CaptureScreen({0, 0, 9, 9}, nullptr, 1, TextureFormat::ARGB32, 1, false));
  EXPECT_EQ(lines.back(), "error: ZunaShot->CaptureScreenshot: NO available camera!");
}

TEST_F(PictureToolsTest, WithoutAlphaAPictureIsSolid) {
  const Ref<Camera> camera = GameObject::Create("Camera")->Add<Camera>();
  camera->backgroundColor = {0, 0, 0, 0};
  EXPECT_EQ(ZunaShot::CaptureScreen({0, 0, 480, 270}, camera, 1, TextureFormat::RGB24, 1, false)->GetPixel(5, 5).a,
            255);
  const auto made = ZunaTexture::CreateColorTexture(2, 2, true, TextureFormat::RGB24, {1, 1, 1, 0.5f});
  EXPECT_EQ(made->GetPixel(0, 0).a, 255);
}

TEST_F(PictureToolsTest, MoreSamplesMakeSmoothEdges) {
  const Ref<Camera> camera = GameObject::Create("Camera")->Add<Camera>();
  camera->orthographic = true;
  camera->orthographicSize = 1;
  camera->backgroundColor = {0, 0, 0, 1};
  AddSquare("Blended", {1, 1, 1, 1}, {0, 0, 2})->GetTransform().SetAngles({0, 0, 10});
  for (const int samples : {1, 4}) {
    const auto shot = ZunaShot::CaptureScreen({0, 0, 480, 270}, camera, 1, TextureFormat::RGB24, samples, false);
    EXPECT_EQ(shot->GetPixel(240, 135).r, 255);
    const auto isBetween = [](const Color32& pixel) { return pixel.r > 40 && pixel.r < 215; };
    EXPECT_EQ(std::ranges::count_if(shot->Pixels(), isBetween) > 50, samples > 1) << samples;
  }
}

TEST_F(PictureToolsTest, AMirrorShowsWhatStandsBeforeIt) {
  const Ref<Camera> camera = GameObject::Create("Camera")->Add<Camera>();
  camera->backgroundColor = {0, 0, 0, 1};
  camera->GetTransform().SetPosition({0, 1, -2});
  camera->GetTransform().SetAngles({30, 0, 0});
  AddSquare("Blended", {1, 0, 0, 1}, {0.5f, 1.2f, 1.5f});
  const Ref<GameObject> mirror = GameObject::Create("Mirror");
  const Ref<MeshRenderer> surface = mirror->Add<MeshRenderer>();
  const Ref<Mesh> lying = Make<Mesh>();
  lying->points = {{-2, 0, -2}, {-2, 0, 2}, {2, 0, 2}, {2, 0, -2}};
  lying->texels = {{0, 0}, {0, 1}, {1, 1}, {1, 0}};
  lying->indices = {0, 1, 2, 0, 2, 3};
  surface->SetMesh(lying);
  surface->SetSharedMaterial(Material::Create("Mirror"));
  mirror->Add<Mirror>();
  Frame();

  const Ref<RenderTexture> target = RenderTexture::Create(120, 120);
  camera->SetTargetTexture(target);
  camera->Render();
  const Ref<Texture> picture = target->Read();
  const Vector3 lower = camera->WorldToScreen({0.5f, -1.2f, 1.5f});  // where its mirror image is seen
  const Color32 seen = picture->GetPixel(int(lower.x), int(lower.y));
  EXPECT_GT(seen.r, 150);
  EXPECT_LT(seen.g, 100);
  const Vector3 aside = camera->WorldToScreen({-0.5f, -1.2f, 1.5f});
  EXPECT_LT(picture->GetPixel(int(aside.x), int(aside.y)).r, 100);

  // Its panel closes while the game comes back from a pause, and opens again.
  TheWorld().Pause(true);
  TheWorld().Pause(false);
  Frame();
  for (const bool active : {false, true}) {
    mirror->SetActive(active);
    Frame();
  }
  surface->SharedMaterial()->SetTexture("_Ref", nullptr);
  camera->Render();
  EXPECT_TRUE(surface->SharedMaterial()->GetTexture("_Ref"));
}

TEST_F(PictureToolsTest, MaterialsTakeTheirTurn) {
  EXPECT_EQ(ZunaRenderQueue::GetQueueValue(2500), 2000);
  const auto square = AddSquare("Character", {1, 1, 1, 1}, {});
  square->Object().Add<ZunaRenderQueueSetter>()->SetQueue(3000, 5);
  EXPECT_EQ(square->SharedMaterial()->RenderQueue(), 3005);
}

}  // namespace
