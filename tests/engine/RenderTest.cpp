// What stands on the screen: places, layers, and whole small pictures.

#include <cstdlib>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/ScrollView.h"
#include "engine/device/Files.h"
#include "engine/device/Window.h"
#include "engine/motion/ClipState.h"
#include "engine/motion/ModelClips.h"
#include "engine/physics/MeshCollider.h"
#include "engine/render/Camera.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/RenderTexture.h"
#include "engine/render/Room.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "engine/world/Scenes.h"
#include "engine/world/TemplateFile.h"
#include "engine/world/Transform.h"
#include "tests/engine/EngineTest.h"

using namespace Engine;

namespace {

bool Near(const Vector3& one, const Vector3& other, float distance = 0.001f) { return Distance(one, other) < distance; }

class RenderTest : public EngineTest {
 protected:
  RenderTest() {
    StopAtTemplateMistakes(true);
    Resources::SetFolders({"content/resources", "tests/content/resources"});
    Scenes::SetFolders({"tests/content/scenes"});
    Window::Open({.width = 480, .height = 270, .offscreen = true, .title = ""});
    SetDrawing(false);
  }

  static Ref<Camera> AddCamera(const Vector3& at, const Vector3& angles) {
    const Ref<Camera> camera = GameObject::Create("Camera")->Add<Camera>();
    camera->GetTransform().SetPosition(at);
    camera->GetTransform().SetAngles(angles);
    return camera;
  }

  // A square of one metre that shows one colour.
  static Ref<MeshRenderer> AddSquare(const std::string& shader, const Color& color, const Vector3& at) {
    const Ref<Mesh> mesh = Make<Mesh>();
    mesh->points = {{-0.5f, -0.5f}, {-0.5f, 0.5f}, {0.5f, 0.5f}, {0.5f, -0.5f}};
    mesh->texels = {{0, 0}, {0, 1}, {1, 1}, {1, 0}};
    mesh->indices = {0, 1, 2, 0, 2, 3};  // seen by who looks along z
    const Ref<MeshRenderer> square = GameObject::Create("Square")->Add<MeshRenderer>();
    square->SetMesh(mesh);
    const Ref<Material> material = Material::Create(shader);
    material->SetMainColor(color);
    square->SetSharedMaterial(material);
    square->GetTransform().SetPosition(at);
    return square;
  }

  static Ref<RenderTexture> Capture(Camera& camera, int width = 64, int height = 64) {
    const Ref<RenderTexture> target = RenderTexture::Create(width, height);
    camera.SetTargetTexture(target);
    camera.Render();
    camera.SetTargetTexture(nullptr);
    return target;
  }
};

TEST_F(RenderTest, PointsGoToTheScreenAndBack) {
  const Ref<Camera> camera = AddCamera({0, 1.6f, 4}, {9, -180, 0});
  EXPECT_LT(camera->GetTransform().Forward().y, 0);
  const Vector3 middle = camera->WorldToScreen({0, 1, 0}), aside = camera->WorldToScreen({0.5f, 1, 0});
  EXPECT_LT(aside.x, middle.x) << "a girl at positive x stands on the left";
  EXPECT_NEAR(middle.x, 240, 0.01f);
  for (const bool orthographic : {false, true}) {
    camera->orthographic = orthographic;
    for (const Vector3& point : {Vector3(0, 1, 0), {0.7f, 1.9f, 1}, {-1, 0, -3}}) {
      const Vector3 screen = camera->WorldToScreen(point);
      EXPECT_TRUE(Near(camera->ScreenToWorld(screen), point));
      EXPECT_TRUE(Near(camera->ViewportToWorld(camera->WorldToViewport(point)), point));
      const Ray ray = camera->ScreenToRay(screen);
      const float along = Vector3::Dot(point - ray.origin, ray.direction);
      EXPECT_TRUE(Near(ray.At(along), point));
    }
  }
  camera->orthographicSize = 3.84f;
  EXPECT_NEAR(camera->ViewportToWorld({0, 1, 1}).y - camera->ViewportToWorld({0, 0, 1}).y,
              7.68f * std::cos(9 * Radians), 0.001f);
}

TEST_F(RenderTest, MaterialsBelongToOneRendererFromTheFirstTouch) {
  const Ref<MeshRenderer> first = AddSquare("Scenery", {1, 0, 0, 1}, {}), second = AddSquare("Scenery", {}, {});
  const Ref<Material> shared = first->SharedMaterial();
  second->SetSharedMaterial(shared);
  const Ref<Material> own = first->GetMaterial();
  own->SetMainColor({0, 1, 0, 1});
  EXPECT_EQ(first->GetMaterial(), own) << "copied once";
  EXPECT_EQ(second->SharedMaterial()->MainColor(), Color(1, 0, 0, 1));

  const Lines log;
  own->SetMainTexture(Texture::White());
  own->SetShader("no such shader");
  own->SetShader("Character Layers");
  EXPECT_EQ(lines.size(), 1u);
  EXPECT_EQ(own->MainTexture(), Texture::White());
  EXPECT_TRUE(own->Has("_DetailTex2"));
  EXPECT_FALSE(own->Has("_tex1"));
}

TEST_F(RenderTest, LayersAndOrderMakeThePicture) {
  const Ref<Camera> camera = AddCamera({0, 0, -5}, {});
  camera->orthographic = true;
  camera->orthographicSize = 0.4f;
  camera->backgroundColor = {0, 0, 0, 0};
  const auto color = [&] { return Capture(*camera)->GetPixel(32, 32); };
  EXPECT_EQ(color(), Color32());

  const Ref<MeshRenderer> wall = AddSquare("Scenery", {0, 0, 1, 1}, {0, 0, 1});
  EXPECT_EQ(color(), Color32(0, 0, 255, 255)) << "what was changed in the same call is seen";
  const Ref<MeshRenderer> glass = AddSquare("Blended", {1, 0, 0, 0.5f}, {});
  const Color32 mixed = color();
  EXPECT_NEAR(mixed.r, 128, 1);
  EXPECT_NEAR(mixed.b, 127, 1);

  // More materials than submeshes lie on top; an empty place draws nothing.
  glass->Object().SetActive(false);
  const Ref<Material> sticker = Material::Create("Scenery");
  const Ref<Texture> half = Texture::Create(2, 2, {0, 1, 0, 0});
  half->SetPixel(1, 0, {0, 255, 0, 255});
  half->SetPixel(1, 1, {0, 255, 0, 255});
  half->Apply();
  sticker->SetMainTexture(half);
  wall->SetSharedMaterials({wall->SharedMaterial(), nullptr, sticker});
  const Ref<RenderTexture> picture = Capture(*camera);
  EXPECT_EQ(picture->GetPixel(5, 32), Color32(0, 0, 255, 255));
  EXPECT_EQ(picture->GetPixel(60, 32), Color32(0, 255, 0, 255));

  // A mirror sees the same front, on the other side.
  Matrix4 mirror;
  mirror.m[0] = -1;
  camera->SetWorldToCamera(camera->WorldToCamera() * mirror);
  EXPECT_EQ(color(), Color32());
  camera->invertCulling = true;
  EXPECT_EQ(Capture(*camera)->GetPixel(5, 32), Color32(0, 255, 0, 255));
  camera->ResetMatrices();
  camera->invertCulling = false;

  camera->cullingMask = ~1u;
  EXPECT_EQ(color(), Color32());
  EXPECT_FLOAT_EQ(camera->Aspect(), 480 / 270.f);
}

// As scenes fade into one another.
TEST_F(RenderTest, ACameraHandsItsPictureThroughAMaterial) {
  const Ref<Camera> below = AddCamera({0, 0, -5}, {}), above = AddCamera({0, 0, -5}, {});
  below->backgroundColor = {0, 0, 1, 1};
  above->backgroundColor = {0, 1, 0, 1};
  above->depth = 1;
  above->viewport = {0.5f, 0, 0.5f, 1};
  const Ref<Material> fade = Material::Create("Transition");
  fade->SetTexture("_tex1", Texture::Create(4, 4, {1, 0, 0, 1}));
  fade->SetFloat("_endTime", 2);
  below->onPicture = [&](const Ref<RenderTexture>& picture, const Ref<RenderTexture>& target) {
    Blit(picture, target, fade);
  };
  const auto colors = [&](float now) {
    fade->SetFloat("_now", now);
    const std::string file = testing::TempDir() + "/fade.png";
    SaveScreen(file);
    const Ref<Texture> seen = Texture::FromPicture(*ReadFile(file));
    return std::pair(seen->GetPixel(100, 100), seen->GetPixel(400, 100));
  };
  const Color32 red = {255, 0, 0, 255}, green = {0, 255, 0, 255}, blue = {0, 0, 255, 255};
  EXPECT_EQ(colors(0), std::pair(red, green));
  EXPECT_EQ(colors(2), std::pair(blue, green));
  EXPECT_NEAR(colors(1).first.r, 128, 1);
}

// A girl on a popup, a coin in a list: meshes take their turn among the elements, with a camera and without.
TEST_F(RenderTest, MeshesStandBetweenTheElementsOfTheirCanvas) {
  const Ref<Camera> camera = AddCamera({0, 0, -10}, {});
  camera->orthographic = true;
  for (const bool overlay : {false, true}) {
    SCOPED_TRACE(overlay);
    const Ref<Canvas> canvas = GameObject::CreateRect("Canvas")->Add<Canvas>();
    if (!overlay) canvas->SetCamera(camera);
    const auto add = [](const Ref<Transform>& parent, const Color& color, const Vector2& size) {
      const Ref<RectTransform> place = GameObject::CreateRect("Part", parent)->Get<RectTransform>();
      place->SetSizeDelta(size);
      place->Object().Add<Image>()->SetColor(color);
      return place;
    };
    add(&canvas->Rectangle(), {1, 0, 0, 1}, {768, 768});
    const Ref<RectTransform> list = add(&canvas->Rectangle(), {1, 1, 0, 1}, {200, 400});
    list->Object().Add<ScrollView>()->SetContent(add(list, {1, 1, 0, 1}, {200, 400}));
    const Ref<MeshRenderer> square = AddSquare("Scenery", {0, 0, 1, 1}, {});
    square->GetTransform().SetParent(list);
    square->GetTransform().SetLocalScale({300, 300, 300});
    add(&canvas->Rectangle(), {0, 1, 0, 1}, {100, 100});
    Frame();

    const std::string file = testing::TempDir() + "/canvas.png";
    SaveScreen(file);
    const Ref<Texture> seen = Texture::FromPicture(*ReadFile(file));
    const auto at = [&](int x, int y) { return seen->GetPixel(240 + x * 270 / 768, 135 + y * 270 / 768); };
    EXPECT_EQ(at(0, 0), Color32(0, 255, 0, 255)) << "what comes later lies over it";
    EXPECT_EQ(at(80, 0), Color32(0, 0, 255, 255));
    EXPECT_EQ(at(130, 0), Color32(255, 0, 0, 255)) << "the list ends there";
    EXPECT_EQ(at(80, 180), Color32(255, 255, 0, 255));
  }
}

TEST_F(RenderTest, PaintShowsWhenItIsApplied) {
  const Ref<Camera> camera = AddCamera({0, 0, -5}, {});
  camera->orthographic = true;
  camera->orthographicSize = 0.5f;
  const Ref<MeshRenderer> square = AddSquare("Scenery", {}, {});
  const Ref<Texture> canvas = Texture::Create(64, 64, {1, 1, 1, 1});
  square->GetMaterial()->SetMainTexture(canvas);
  EXPECT_EQ(Capture(*camera)->GetPixel(40, 10), Color32(255, 255, 255, 255));
  const std::vector<Color32> dot(16, {255, 0, 0, 255});
  canvas->SetPixels(38, 8, 4, 4, dot);
  EXPECT_EQ(Capture(*camera)->GetPixel(40, 10), Color32(255, 255, 255, 255));
  canvas->Apply();
  EXPECT_EQ(Capture(*camera)->GetPixel(40, 10), Color32(255, 0, 0, 255)) << "rows count from the bottom";
  EXPECT_EQ(Capture(*camera)->GetPixel(40, 53), Color32(255, 255, 255, 255));
  EXPECT_THROW(canvas->SetPixels(62, 0, 4, 4, dot), std::invalid_argument);

  const Ref<Texture> read = Texture::FromPicture(canvas->ToPng());
  EXPECT_EQ(read->GetPixel(40, 10), Color32(255, 0, 0, 255));
  EXPECT_EQ(Texture::FromPicture("no picture"), nullptr);
}

// Paints where a ray met the moving face, and finds the paint under the same point of the screen.
TEST_F(RenderTest, ARayFindsTheTexelThatIsSeen) {
  const Ref<GameObject> head = Instantiate(LoadResource<GameObject>("characters/models/head_001"));
  const Ref<ClipState> walk =
      Make<ClipState>("", LoadResource<ModelClips>("characters/clips/player_01")->Find("com_walk"));
  walk->SetTime(0.4f);
  walk->Apply(*head);
  const Ref<SkinnedMeshRenderer> face = head->Child("Head")->Get<SkinnedMeshRenderer>();
  const Ref<MeshCollider> collider = face->Object().Add<MeshCollider>();
  collider->SetMesh(face->Bake());
  const Vector3 middle = face->WorldBounds().Center();
  const Ref<Camera> camera = AddCamera(middle + Vector3(0.1f, 0, 0.9f), {});
  camera->GetTransform().LookAt(middle);
  camera->fieldOfView = 16;

  const Ref<Material> material = face->GetMaterial();
  ASSERT_TRUE(material->Has("_DetailTex2"));
  int met = 0;
  for (const bool second : {false, true})
    for (const Vector2 pixel : {Vector2{60, 60}, {45, 52}, {75, 44}, {64, 30}}) {
      const Ref<Texture> paint = Texture::Create(256, 256, {1, 1, 1, 0});
      material->SetTexture(second ? "_DetailTex2" : "_DetailTex1", paint);
      const Vector2 screen = {pixel.x * 480 / 128, pixel.y * 270 / 72};
      const RayHit hit = collider->Raycast(camera->ScreenToRay(screen), 10);
      if (!hit) continue;
      const Vector2 texel = second ? hit.texel2 : hit.texel;
      const int size = second ? 41 : 7;  // the second set shows the eyes large and squeezes what lies around them
      const Color32 before = Capture(*camera, 128, 72)->GetPixel(int(pixel.x), int(pixel.y));
      const std::vector<Color32> dot(std::size_t(size * size), {0, 0, 255, 255});
      const auto corner = [&](float part) { return std::clamp(int(part * 256) - size / 2, 0, 256 - size); };
      paint->SetPixels(corner(texel.x), corner(texel.y), size, size, dot);
      paint->Apply();
      const Color32 after = Capture(*camera, 128, 72)->GetPixel(int(pixel.x), int(pixel.y));
      EXPECT_LT(after.r + 60, before.r) << "at " << pixel.x << ", " << pixel.y << " in set " << second + 1;
      ++met;
    }
  EXPECT_GE(met, 6);
}

// Compares with a picture that people have looked at. `VELVET_NEW_PICTURES=1` makes it anew.
TEST_F(RenderTest, AWholeSceneLooksAsItShould) {
  world.GetScenes().Load("Picture");
  Frame();
  const Ref<SkinnedMeshRenderer> face = FindObject("Head")->Child("Head")->Get<SkinnedMeshRenderer>();
  const Ref<Texture> blush = Texture::Create(8, 8, {1, 0.3f, 0.5f, 0.25f}),
                     gloss = Texture::Create(8, 8, {1, 1, 1, 0.1f});
  face->GetMaterial()->SetTexture("_DetailTex1", blush);
  face->GetMaterial()->SetTexture("_DetailTex2", gloss);
  const Ref<MeshRenderer> star = AddSquare("Scenery CutOut", {}, {-0.17f, 1.53f, 0.2f});
  star->GetTransform().SetAngles({0, 180, 0});
  star->GetTransform().SetLocalScale({0.12f, 0.12f, 0.12f});
  star->GetMaterial()->SetMainTexture(LoadResource<Texture>("ui/ico_fan"));
  const Ref<MeshRenderer> veil = AddSquare("Blended", {0.3f, 0.5f, 1, 0.4f}, {0.3f, 1.45f, 0.3f});
  veil->GetTransform().SetAngles({0, 180, 0});
  veil->GetTransform().SetLocalScale({0.5f, 0.3f, 1});

  const std::string seen = "build/scene.png", wanted = "tests/content/pictures/scene.png";
  SaveScreen(seen);
  if (std::getenv("VELVET_NEW_PICTURES")) SaveScreen(wanted);
  const Ref<Texture> one = Texture::FromPicture(*ReadFile(seen)), other = Texture::FromPicture(*ReadFile(wanted));
  ASSERT_EQ(one->Pixels().size(), other->Pixels().size());
  int different = 0;
  for (std::size_t i = 0; i < one->Pixels().size(); ++i) {
    const Color32 &a = one->Pixels()[i], &b = other->Pixels()[i];
    different += std::abs(a.r - b.r) + std::abs(a.g - b.g) + std::abs(a.b - b.b) > 24;
  }
  EXPECT_LT(different, 480 * 270 / 200) << "compare " << seen << " with " << wanted;
}

}  // namespace
