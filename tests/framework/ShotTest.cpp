// Pictures of what cameras see: their part of the view, their size, and nothing shining through.

#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>

#include "engine/Engine.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/device/Window.h"
#include "engine/render/Camera.h"
#include "engine/render/Room.h"
#include "engine/render/Texture.h"
#include "engine/world/RunState.h"
#include "engine/world/World.h"
#include "framework/util/QbShot.h"
#include "tests/engine/Lines.h"

using namespace Engine;
using Brisel::QbShot;
using Brisel::TextureFormat;

namespace {

// Takes pictures of two cameras with different backgrounds and an empty scene before them, so a
// pixel tells which camera painted it and whether its alpha was kept. The left one is half
// transparent red over the whole window, the right one solid blue over the right half. Describe
// turns a picture into a short text, and the tests compare those texts.
struct ShotTest : testing::Test {
  ShotTest() {
    StartEngine();
    Window::Open({.width = 600, .height = 384, .offscreen = true, .title = ""});
    SetDrawing(false);
    left->backgroundColor = {1, 0, 0, 0.5f};
    right->backgroundColor = {0, 0, 1, 1};
    right->viewport = {0.5f, 0, 0.5f, 1};
  }
  ~ShotTest() override { ResetRun(); }

  // Gives the size and then the colours at both ends of row 0. A "~" marks a pixel that is not
  // fully opaque, as in "70x50 red~ red~".
  static std::string Describe(const Ref<Texture>& shot) {
    const Color32 first = shot->GetPixel(0, 0), last = shot->GetPixel(shot->Width() - 1, 0);
    const auto name = [](Color32 color) {
      return std::string(color.r > 128 ? "red" : "blue") + (color.a < 255 ? "~" : "");
    };
    return std::to_string(shot->Width()) + "x" + std::to_string(shot->Height()) + " " + name(first) + " " + name(last);
  }

  Lines quiet;
  World world;
  Ref<Camera> left = GameObject::Create("Left")->Add<Camera>();
  Ref<Camera> right = GameObject::Create("Right")->Add<Camera>();
};

TEST_F(ShotTest, ShowsTheAskedPartOfTheView) {
  // The calls without a camera below find theirs by this tag.
  left->Object().SetTag("MainCamera");
  EXPECT_EQ(Describe(QbShot::GetScreenShot(0.5f)), "300x192 red red");
  EXPECT_EQ(Describe(QbShot::GetScreenShotWithWidth(800, nullptr, TextureFormat::RGB24)), "400x384 red red");
  // A broken size is cut and not rounded: 70.9 gives 70.
  EXPECT_EQ(Describe(QbShot::GetScreenShotWithRect({0, 0, 70.9f, 50}, left, TextureFormat::ARGB32)), "70x50 red~ red~");
  for (const TextureFormat clear : {TextureFormat::RGBA32, TextureFormat::RGBAHalf, TextureFormat::RGBAFloat})
    EXPECT_EQ(Describe(QbShot::GetScreenShotWithRect({0, 0, 9, 9}, left, clear)), "9x9 red~ red~") << NameOf(clear);
  // Without a format the alpha is not kept, so the half transparent red comes out solid.
  EXPECT_EQ(Describe(QbShot::GetScreenShotWithRectaa({100, 0, 50, 20}, left)), "50x20 red red");
  // The picture covers 200 to 400 of the window and the right camera begins at 300, hence red at
  // one end and blue at the other. The null among the cameras is passed over.
  EXPECT_EQ(Describe(QbShot::CaptureCameras({200, 0, 200, 100}, {left, nullptr, right})), "200x100 red blue");
  // A camera must not be left with a target, or it would go on drawing into the picture.
  EXPECT_FALSE(left->TargetTexture() || right->TargetTexture());
}

TEST_F(ShotTest, PicturesAreScaledAndStored) {
  const std::string folder = testing::TempDir() + "velvet-shot-" + std::to_string(getpid());
  TheDevice().KeepEverythingIn(folder);
  const auto small = Texture::Create(2, 2, {1, 0, 0, 1});
  EXPECT_EQ(Describe(QbShot::ScaleTexture(small, 4, 3)), "4x3 red red");
  // With no picture nothing is stored, and the empty path says so.
  EXPECT_EQ(QbShot::SaveTexture("photo", nullptr), "");
  const std::string path = QbShot::SaveTexture("photo", small);
  EXPECT_EQ(Describe(Texture::FromPicture(*ReadFile(path))), "2x2 red red");
  QbShot::SaveTextureToPersistentDataPath(small, "kept");
  EXPECT_TRUE(Exists(QbShot::GetTexturePersistentDataPath("kept")));
  QbShot::DeleteTextureInPersistentDataPath("kept");
  EXPECT_FALSE(Exists(QbShot::GetTexturePersistentDataPath("kept")));
  TheDevice() = Device();
  std::filesystem::remove_all(folder);
}

}  // namespace
