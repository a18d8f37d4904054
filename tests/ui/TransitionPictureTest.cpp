// What is seen while one scene goes and the next one comes: from red to blue.

#include "engine/device/Files.h"
#include "engine/device/Window.h"
#include "engine/render/Material.h"
#include "engine/render/Room.h"
#include "engine/render/Texture.h"
#include "engine/values/Json.h"
#include "engine/world/Scenes.h"
#include "tests/ui/UiWorld.h"
#include "ui/scenes/SceneCrossfade.h"
#include "ui/scenes/SceneFadeOutIn.h"
#include "ui/scenes/SceneManager.h"
#include "ui/scenes/ShaderSceneTransition.h"

namespace Quillo {
namespace {

using Engine::GameObject;
using Engine::Ref;

struct TransitionPictureTest : UiWorld {
  TransitionPictureTest() {
    Engine::Scenes::SetFolders({"tests/content/scenes"});
    Engine::Window::Open({.width = 64, .height = 36, .offscreen = true, .title = ""});
    Engine::SetDrawing(false);
  }

  // The colours that the middle of the screen has now: "red blue" for a mixture.
  static std::string Seen() {
    const std::string file = testing::TempDir() + "velvet-transition.png";
    Engine::SaveScreen(file);
    const Engine::Color32 color = Engine::Texture::FromPicture(*Engine::ReadFile(file))->GetPixel(32, 18);
    return std::string(color.r > 24 ? "red " : "") + (color.g > 24 ? "green " : "") + (color.b > 24 ? "blue " : "");
  }

  template <class Effect>
  Ref<Effect> MakeEffect(const std::string& fields) {
    const Ref<Effect> effect = GameObject::Create("effect")->Add<Effect>();
    Engine::FromJson(fields, *effect);
    effect->Object().KeepAcrossScenes();
    return effect;
  }

  // What is seen one after the other.
  std::vector<std::string> Change(const Ref<GameObject>& effect) {
    application->KeepAcrossScenes();
    Engine::TheWorld().GetScenes().Load("Red");
    Frames(3);
    const Ref<SceneManager> scenes = application->Get<SceneManager>();
    scenes->defaultSceneTransition = effect;
    scenes->SwitchScene("Blue");
    std::vector<std::string> seen;
    for (int i = 0; i < 40; ++i) {
      Frame();
      if (const std::string now = Seen(); seen.empty() || seen.back() != now) seen.push_back(now);
    }
    effect->Destroy();
    Frame();
    return seen;
  }
  using Expected = std::vector<std::string>;
};

TEST_F(TransitionPictureTest, OneSceneBecomesTheOther) {
  const std::string times = R"("transitionOutMinimalDuration": 0.3, "transitionInMinimalDuration": 0.4)";
  EXPECT_EQ(Change(&MakeEffect<SceneCrossfade>("{" + times + "}")->Object()), (Expected{"red ", "red blue ", "blue "}));

  const auto fade = MakeEffect<SceneFadeOutIn>("{" + times + R"(, "fadeColor": {"r": 0, "g": 1, "b": 0, "a": 1}})");
  EXPECT_EQ(Change(&fade->Object()), (Expected{"red green ", "green ", "green blue ", "blue "}));

  const auto shader = MakeEffect<ShaderSceneTransition>("{" + times + "}");
  shader->SetMaterial(Engine::Material::Create("Transition"));
  EXPECT_EQ(Change(&shader->Object()), (Expected{"red ", "red blue ", "blue "}));
}

}  // namespace
}  // namespace Quillo
