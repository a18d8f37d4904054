// How the interface's elements lie, what of them is drawn, and how lists and switches behave.

#include <algorithm>
#include <set>
#include <sstream>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasDrawer.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Fonts.h"
#include "engine/canvas/GridLayout.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Mask.h"
#include "engine/canvas/Overlay.h"
#include "engine/canvas/ScrollView.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/TextLayout.h"
#include "engine/canvas/Toggle.h"
#include "engine/canvas/ToggleGroup.h"
#include "engine/device/Files.h"
#include "engine/render/Camera.h"
#include "engine/render/Texture.h"
#include "engine/values/Letters.h"
#include "engine/values/Localization.h"
#include "engine/world/Resources.h"
#include "engine/world/Scenes.h"
#include "engine/world/TemplateFile.h"
#include "tests/engine/EngineTest.h"

using namespace Engine;

namespace {

using Expected = std::vector<std::string>;

// Tells in words what it is given to paint: the first colour of each run, how many rectangles it has, and clips.
struct Teller : Painter {
  Expected told;
  void Triangles(const Ref<Texture>&, const Ref<Material>&, std::span<const UiVertex> vertices,
                 std::span<const std::uint32_t>, bool opaque) override {
    const std::string kind = vertices[0].color == 0xff0000ff   ? "red"
                             : vertices[0].color == 0xffff0000 ? "blue"
                                                               : "pale";
    told.push_back(kind + " " + std::to_string(vertices.size() / 4) + (opaque ? " solid" : ""));
  }
  void Draw(Renderer&) override { told.push_back("mesh"); }
  void Clip(const Rect* pixels) override {
    told.push_back(pixels ? "clip " + std::to_string(static_cast<int>(pixels->width)) : "no clip");
  }
};

class ElementsTest : public EngineTest {
 protected:
  ElementsTest() {
    ground = GameObject::CreateRect("Ground");
    ground->Add<Canvas>();
  }

  static RectTransform& Place(const Ref<GameObject>& object) {
    return dynamic_cast<RectTransform&>(object->GetTransform());
  }
  Ref<GameObject> Add(Vector2 at, Vector2 size, const Ref<GameObject>& parent = nullptr) {
    const auto made = GameObject::CreateRect("Part", &(parent ? parent : ground)->GetTransform());
    Place(made).SetAnchoredPosition(at);
    Place(made).SetSizeDelta(size);
    return made;
  }
  Ref<Image> AddImage(Vector2 at, Vector2 size, const Color& color, const Ref<GameObject>& parent = nullptr) {
    const auto image = Add(at, size, parent)->Add<Image>();
    image->SetColor(color);
    return image;
  }

  static Expected Drawn() {
    Teller painter;
    DrawOverlays(painter);
    return painter.told;
  }

  static constexpr Color Red = {1, 0, 0}, Blue = {0, 0, 1};
  Ref<GameObject> ground;
};

TEST_F(ElementsTest, OnlyWhatIsSeenIsDrawnInFewRuns) {
  const auto red = AddImage({0, 0}, {300, 300}, Red);
  AddImage({-500, 0}, {50, 50}, Blue);
  EXPECT_EQ(Drawn(), (Expected{"red 2 solid"})) << "what touches nothing joins an earlier run";

  const auto cover = AddImage({0, 0}, {400, 400}, Blue);
  EXPECT_EQ(Drawn(), (Expected{"blue 2 solid"})) << "the red one is covered";
  cover->SetAlpha(0.5f);
  EXPECT_EQ(Drawn(), (Expected{"red 2 solid", "pale 1"}));
  cover->SetAlpha(Graphic::LeastAlpha);
  red->Rectangle().SetAnchoredPosition({900, 0});
  EXPECT_EQ(Drawn(), (Expected{"blue 1 solid"})) << "one is as good as clear, one beyond the screen";

  red->Rectangle().SetAnchoredPosition({0, 0});
  red->Object().Add<Mask>();
  AddImage({150, 0}, {100, 100}, Blue, &red->Object());
  EXPECT_EQ(Drawn(), (Expected{"red 2 solid", "clip 300", "blue 1 solid", "no clip"}));
  ground->Add<CanvasGroup>()->alpha = 0;
  EXPECT_EQ(Drawn(), Expected{});

  Overlay::Box(Overlay::Screen(), Red);
  EXPECT_EQ(Drawn(), (Expected{"red 1"}));
  Frame();
  EXPECT_EQ(Drawn(), Expected{}) << "an overlay lasts for one frame";
}

TEST_F(ElementsTest, ACanvasFillsTheViewOfItsCamera) {
  const auto eye = GameObject::Create("Eye")->Add<Camera>();
  eye->GetTransform().SetLocalPosition({3, 2, 1});
  eye->GetTransform().SetLocalAngles({10, 40, 0});
  const auto canvas = ground->Get<Canvas>();
  canvas->SetCamera(eye);
  for (const bool flat : {true, false})
    for (const float distance : {10.f, 1.f}) {
      eye->orthographic = flat;
      canvas->SetPlaneDistance(distance);
      Vector3 corners[4];
      canvas->Rectangle().WorldCorners(corners);
      const Vector2 low = eye->WorldToScreen(corners[0]), high = eye->WorldToScreen(corners[2]);
      EXPECT_LT(Distance(low, {0, 0}) + Distance(high, ScreenSize()), 0.1f) << flat << distance;
      EXPECT_LT(Distance(canvas->ToPixel(canvas->ToWorld({100, 200})), {100, 200}), 0.1f) << flat << distance;
    }
}

TEST_F(ElementsTest, GridsLayOutWhatIsThere) {
  const auto grid = Add({0, 0}, {320, 400});
  const auto layout = grid->Add<GridLayout>();
  layout->padding = {0, 0, 15, 25};
  layout->cellSize = {150, 180};
  layout->spacing = {8, 40};
  std::vector<Ref<GameObject>> cells;
  for (int i = 0; i < 4; ++i) cells.push_back(Add({}, {}, grid));

  struct Case {
    const char* what;
    Constraint constraint;
    int count;
    Vector2 third, fourth;  // middles, from the grid's middle
  };
  const Case cases[] = {{"as many as fit", Constraint::Flexible, 0, {-85, -125}, {73, -125}},
                        {"one column", Constraint::Columns, 1, {-85, -345}, {-85, -565}},
                        {"one row", Constraint::Rows, 1, {231, 95}, {389, 95}}};
  for (const Case& each : cases) {
    layout->constraint = each.constraint;
    layout->constraintCount = each.count;
    Frame();
    EXPECT_EQ(Vector2(cells[2]->GetTransform().LocalPosition()), each.third) << each.what;
    EXPECT_EQ(Vector2(cells[3]->GetTransform().LocalPosition()), each.fourth) << each.what;
  }

  layout->SetEnabled(false);
  cells[3]->GetTransform().SetLocalPosition({1, 2});
  Frame();
  EXPECT_EQ(Vector2(cells[3]->GetTransform().LocalPosition()), (Vector2{1, 2}));
  layout->SetEnabled(true);
  cells[0]->Destroy();
  layout->Apply();
  EXPECT_EQ(Vector2(cells[3]->GetTransform().LocalPosition()), cases[2].third) << "the destroyed one no longer counts";
}

TEST_F(ElementsTest, ListsComeBackIntoTheirFrame) {
  const auto frame = Add({0, 0}, {300, 400});
  const auto content = Add({0, 0}, {300, 1000}, frame);
  Place(content).SetPivot({0.5f, 1});
  Place(content).SetAnchors({0, 1}, {1, 1});
  Place(content).SetSizeDelta({0, 1000});
  const auto list = frame->Add<ScrollView>();
  int told = 0;
  list->onValueChanged.Add(&*list, [&](Vector2) { ++told; });
  const auto after = [&](int frames) {
    for (int i = 0; i < frames; ++i) Frame();
    return std::round(Place(content).AnchoredPosition().y * 10) / 10;
  };

  EXPECT_EQ(after(2), 0);
  EXPECT_EQ(list->NormalizedPosition().y, 1) << "a list begins at its first row";
  list->SetNormalizedPosition({0, 0});
  EXPECT_EQ(after(1), 600);
  list->SetNormalizedPosition({0, 1.2f});
  EXPECT_FLOAT_EQ(list->NormalizedPosition().y, 1.2f);
  EXPECT_GT(told, 0);

  // The shops slide a list down while they fill it, and leave the way back to it.
  list->SetEnabled(false);
  content->GetTransform().SetLocalPosition({0, -768});
  EXPECT_EQ(after(5), -968);
  list->SetEnabled(true);
  EXPECT_EQ(after(30), 0);

  list->movement = Movement::Clamped;
  list->SetVelocity({0, 3000});
  EXPECT_EQ(after(30), 600) << "it glides on and stops at its end";
  list->SetVelocity({0, -300});
  list->StopMovement();
  EXPECT_EQ(after(5), 600);
  Place(content).SetSizeDelta({0, 100});
  EXPECT_EQ(after(1), 0) << "a short list stays at its top";
}

TEST_F(ElementsTest, AGroupKeepsOneSwitchOn) {
  const auto group = ground->Add<ToggleGroup>();
  std::vector<Ref<Toggle>> toggles;
  for (const char* name : {"a", "b"}) {
    const auto toggle = GameObject::CreateRect(name, &ground->GetTransform())->Add<Toggle>();
    toggle->SetGroup(group);
    toggle->onValueChanged.Add(&*toggle, [=](bool on) {
      lines.push_back(std::string(name) + (on ? " on, first is " : " off, first is ") +
                      (group->FirstOn() ? group->FirstOn()->ObjectName() : "none"));
    });
    toggles.push_back(toggle);
  }
  toggles[0]->SetOn(true);
  toggles[1]->SetOn(true);
  toggles[1]->OnPointerClick(nullptr);  // the last one cannot be switched off by hand
  EXPECT_TRUE(toggles[1]->IsOn());
  toggles[0]->SetOnQuietly(true);
  group->SetAllOff();
  EXPECT_EQ(lines, (Expected{"a on, first is a", "a off, first is b", "b on, first is b", "a off, first is none"}));
}

TEST_F(ElementsTest, TextsBreakWhereReadersExpectIt) {
  struct Case {
    const char* text;
    float width;
    Expected lines;
  };
  const Case cases[] = {
      {"One two three", 170, {"One two ", "three"}},
      {"a\n\nb", 0, {"a", "", "b"}},
      {"Unglaublich", 100, {"Ungla", "ublich"}},
      {"準備登上大舞臺吧！", 280, {"準備登上大舞臺", "吧！"}},  // no line begins with its closing sign
      {"멋진 무대를 위해", 150, {"멋진 ", "무대를 ", "위해"}},
      {"<color=red>a</color><color=#12345G>b</color>", 0, {"a<color=#12345G>b</color>"}},
      {"x < y <b>bold</b> <i>", 0, {"x < y bold <i>"}},
  };
  for (const Case& each : cases) {
    const TextBlock block = LayOut(each.text, {.size = 34, .width = each.width});
    Expected found;
    for (const TextLine& line : block.lines) {
      std::u32string letters;
      for (std::size_t i = line.begin; i < line.end; ++i) letters += block.letters[i].code;
      found.push_back(FromLetters(letters));
      if (each.width > 0) EXPECT_LE(line.width, each.width + 0.5f) << each.text;
    }
    EXPECT_EQ(found, each.lines) << each.text;
  }
  EXPECT_EQ(LayOut("<color=#12Ab56>x", {}).letters[0].color, (Color32{0x12, 0xab, 0x56, 255}));
}

// To be looked at beside the pictures of how the game looks: ./play --scene Kit
TEST_F(ElementsTest, TheShownScenesAreComplete) {
  StopAtTemplateMistakes(false);
  Resources::SetFolders({"tests/content/resources", "content/resources"});
  Scenes::SetFolders({"tests/content/scenes"});
  for (const char* scene : {"Kit", "Languages"}) {
    world.GetScenes().Load(scene);
    Frame();
    EXPECT_EQ(lines, Expected{}) << scene;
    for (const Ref<Text>& text : FindComponents<Text>(Include::Inactive))
      for (const char32_t letter : ToLetters(text->GetText()))
        EXPECT_TRUE(letter < ' ' || Fonts::Has(letter)) << FromLetters(std::u32string(1, letter));
  }
}

TEST_F(ElementsTest, TheLanguagePicksHowSharedSignsLook) {
  Resources::SetFolders({"content/resources"});
  const auto shapeOf = [&](const char* column) {
    Localization::SelectColumn(column);
    Frame();
    return Fonts::Find(U'直', 100).place;
  };
  EXPECT_NE(shapeOf("language_ja"), shapeOf("language_zh_hans"));
}

TEST_F(ElementsTest, EveryLetterOfTheGameHasAPicture) {
  const std::u32string texts = ToLetters(ReadFile("content/resources/GameLocalization.csv").value());
  for (const char32_t letter : std::set<char32_t>(texts.begin(), texts.end()))
    EXPECT_TRUE(letter < ' ' || Fonts::Has(letter)) << FromLetters(std::u32string(1, letter));
  EXPECT_EQ(FromLetters(texts), ReadFile("content/resources/GameLocalization.csv").value());
  EXPECT_EQ(ToLetters("a\xC0\xAF\xED\xA0\x80\xF0\x9F\x98"), U"a\uFFFD\uFFFD\uFFFD")
      << "broken bytes become one sign each";
}

}  // namespace
