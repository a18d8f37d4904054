// Popups over one another, step by step: which is current, what is to be seen, and whether the mask keeps taps away.

#include <map>

#include "engine/canvas/Button.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/world/Transform.h"
#include "tests/ui/UiWorld.h"
#include "ui/modals/AppModalHandle.h"
#include "ui/modals/AppModalView.h"
#include "ui/modals/ModalityManager.h"

namespace Quillo {
namespace {

using Engine::GameObject;
using Engine::Make;
using Engine::Ref;

// Closes when the test says so.
struct SlowModalView : AppModalView {
  // Doing nothing here leaves the close begun but unfinished: the popup stays in sight until "end"
  // calls OnCloseComplete.
  void OnClose() override {}
};

// Cannot take its data.
struct Refusing : Engine::Component, IModalDataReceiver<int> {
  // The exception leaves in the middle of opening, and its text must turn up in the error log.
  void SetData(const int&) override { throw std::runtime_error("no such number"); }
};

using Handle = AppModalHandle<>;

class ModalityTest : public UiWorld {
 protected:
  ModalityTest() {
    Engine::AllTypes().Add<SlowModalView>("Test.SlowModalView");
    Engine::AllTypes().Add<Refusing>("Test.Refusing");
  }

  // The base comes first because it provides the application from which everything below is
  // fetched.
  void SetUp() override {
    UiWorld::SetUp();
    canvas = application->Child("Popups");
    mask = canvas->Child("Mask");
    modals = application->Get<ModalityManager>();
  }

  // One step: a letter is a popup. "A" queues, "over A", "stack A", "both A", "free A" (no mask), "soft A" (a tap
  // beside it closes), "again A" (once more), "close A", "gone A" (destroyed), "end S" (its animation), "back", "tap",
  // "all".
  void Do(const std::string& step) {
    // The word reaches to the first space and the name is the last character. "over A" gives
    // "over" and "A". A bare "A" has no space, so the word is "A" too; it matches no command and
    // falls through to the queued case.
    const std::string word = step.substr(0, step.find(' '));
    const std::string name(1, step.back());
    // Adds the handle that is already stored, not a new one, to show that a repeated Add changes
    // nothing.
    if (word == "again") return void(modals->Add(popups.at(name), true, false));
    if (word == "gone") {
      // Destroys the view without going through Close, so the manager has to notice by itself that
      // the popup is gone.
      popups.at(name)->GetAppModalView()->Object().Destroy();
      return Frame();
    }
    if (word == "close") return popups.at(name)->Close();
    if (word == "end") return popups.at(name)->GetAppModalView()->OnCloseComplete();
    if (word == "back") return backButton->Press();
    if (word == "tap") return Tap({20, 20});
    if (word == "all") return modals->CloseAllModals();

    const auto type = word == "free"   ? IModalMaskType::NonMasked
                      : word == "soft" ? IModalMaskType::CloseOnOutSideTap
                                       : IModalMaskType::Masked;
    // A name that is used again gets a fresh handle, which replaces the old one in the map; later
    // steps reach only the newest popup of that letter.
    popups[name] = Engine::Make<Handle>("popups/" + name, type);
    // The follow-up step runs inside the close handler, so the next popup is added while this one
    // is still closing. The step is copied into the listener.
    if (onClose.contains(name))
      popups[name]->CloseHandlerEvent.Add(&*application, [this, next = onClose[name]] { Do(next); });
    // The second argument puts the popup over the current one, the third keeps the one below in
    // sight. With neither, as for "A", "free A" and "soft A", the popup waits until nothing is
    // ahead of it.
    modals->Add(popups[name], word == "over" || word == "both", word == "stack" || word == "both");
  }

  // "B: AB, masked": B is current, A and B show.
  std::string State() const {
    std::string state = modals->ModalName() + ": ";
    // Letters come in child order, so "AB" also says that B lies above A. Hidden popups are
    // skipped, and the mask is reported separately.
    for (const Engine::Transform* child : canvas->GetTransform().Children())
      if (child->ObjectName() != "Mask" && child->Object().IsActive()) state += child->ObjectName();
    return state + (mask->IsActive() ? ", masked" : "");
  }

  Ref<GameObject> canvas, mask;
  Ref<ModalityManager> modals;
  std::map<std::string, Ref<Handle>> popups;
  std::map<std::string, std::string> onClose;
};

// The state is the text that State must return once the act is done.
struct Step {
  const char* act;
  const char* state;
};
// Where onClose names a popup, closing it triggers the given step. Most sequences need none and
// leave it empty.
struct Sequence {
  const char* name;
  std::vector<Step> steps;
  std::map<std::string, std::string> onClose = {};
};

// Each sequence starts with no popup open. In "one that is not current closes", B shows above A,
// and closing A leaves B alone. C queues behind B, then D covers B. Closing the hidden B changes
// nothing in sight, and closing D brings up C from the queue. In "the first one says whether there
// is a mask", B is of the masked type but shows without a mask because it lies over the free A;
// once all are closed, a new A is masked again.
const Sequence Sequences[] = {
    {"overriding",
     {{"over A", "A: A, masked"},
      {"over B", "B: B, masked"},
      {"over C", "C: C, masked"},
      {"close C", "B: B, masked"},
      {"back", "A: A, masked"},
      {"back", ": "},
      {"back", ": "}}},
    {"queued",
     {{"A", "A: A, masked"},
      {"B", "A: A, masked"},
      {"C", "A: A, masked"},
      {"close A", "B: B, masked"},
      {"close B", "C: C, masked"},
      {"close C", ": "}}},
    {"both flags leave the one below in sight",
     {{"over A", "A: A, masked"},
      {"both B", "B: AB, masked"},
      {"over C", "C: AC, masked"},
      {"close C", "B: AB, masked"},
      {"back", "A: A, masked"},
      {"back", ": "}}},
    {"one that is not current closes",
     {{"over A", "A: A, masked"},
      {"both B", "B: AB, masked"},
      {"close A", "B: B, masked"},
      {"C", "B: B, masked"},
      {"over D", "D: D, masked"},
      {"close B", "D: D, masked"},
      {"close D", "C: C, masked"},
      {"close C", ": "}}},
    {"the next opens while the last one closes",
     {{"over A", "A: A, masked"}, {"close A", "B: B, masked"}, {"back", ": "}},
     {{"A", "over B"}}},
    {"the next queues while the last one closes",
     {{"over A", "A: A, masked"}, {"close A", "B: B, masked"}, {"back", ": "}},
     {{"A", "B"}}},
    {"one opens while another is closing slowly",
     {{"over S", "S: S, masked"},
      {"close S", "S: S, masked"},
      {"back", "S: S, masked"},
      {"over A", "A: A, masked"},
      {"back", ": "}}},
    {"what a closing one uncovers makes way too",
     {{"over A", "A: A, masked"},
      {"over S", "S: S, masked"},
      {"close S", "S: S, masked"},
      {"over B", "B: B, masked"},
      {"close B", "A: A, masked"},
      {"close A", ": "}}},
    {"a slow one ends below another",
     {{"over S", "S: S, masked"},
      {"close S", "S: S, masked"},
      {"both A", "A: SA, masked"},
      {"end S", "A: A, masked"},
      {"back", ": "}}},
    {"the first one says whether there is a mask",
     {{"free A", "A: A"}, {"over B", "B: B"}, {"close B", "A: A"}, {"close A", ": "}, {"over A", "A: A, masked"}}},
    {"a tap beside it closes only a soft one",
     {{"soft A", "A: A, masked"},
      {"over B", "B: B, masked"},
      {"tap", "B: B, masked"},
      {"close B", "A: A, masked"},
      {"tap", ": "}}},
    {"one that is destroyed has closed",
     {{"over A", "A: A, masked"}, {"over B", "B: B, masked"}, {"gone B", "A: A, masked"}, {"gone A", ": "}}},
    {"one that is there already stays where it is",
     {{"over A", "A: A, masked"},
      {"again A", "A: A, masked"},
      {"over B", "B: B, masked"},
      {"again A", "B: B, masked"},
      {"close B", "A: A, masked"},
      {"close A", ": "}}},
    {"the back key leaves what waits unseen",
     {{"over A", "A: A, masked"}, {"over M", "M: M, masked"}, {"back", "M: M, masked"}, {"close M", "A: A, masked"}}},
    {"all close",
     {{"over A", "A: A, masked"},
      {"over B", "B: B, masked"},
      {"both S", "S: BS, masked"},
      {"D", "S: BS, masked"},
      {"all", "S: S, masked"},
      {"end S", ": "},
      {"all", ": "},
      {"over A", "A: A, masked"}}},
};

TEST_F(ModalityTest, AfterEachStepTheRightPopupsShow) {
  for (const Sequence& sequence : Sequences) {
    SCOPED_TRACE(sequence.name);
    // Set before the first step, because Do connects the close handler at the moment it creates
    // the popup.
    onClose = sequence.onClose;
    for (const Step& step : sequence.steps) {
      Do(step.act);
      // Checked at once and again a frame later, so a state that is right only after an update
      // fails, and so does one that the update spoils.
      EXPECT_EQ(State(), step.state) << "after \"" << step.act << "\"";
      Frame();
      EXPECT_EQ(State(), step.state) << "a frame after \"" << step.act << "\"";
    }
    // Clears whatever the sequence left open, so that the next one starts from nothing.
    modals->CloseAllModals();
    Frame();
    EXPECT_FALSE(modals->IsModalPresent());
    EXPECT_EQ(canvas->GetTransform().ChildCount(), 1) << "nothing but the mask is left";
    // An empty list shows that no closed popup went on listening to the back key, where it would
    // catch presses meant for later ones.
    EXPECT_TRUE(backButton->listeners.empty());
  }
}

// A button in the scene beneath counts the taps that get through while popups open and close above
// it.
TEST_F(ModalityTest, OnlyTheMaskKeepsTapsFromTheScene) {
  const Ref<GameObject> ground = GameObject::CreateRect("Ground");
  ground->Add<Engine::Canvas>();
  const Ref<GameObject> house = GameObject::CreateRect("House", &ground->GetTransform());
  house->Add<Engine::Image>();
  int entered = 0;
  house->Add<Engine::Button>()->onClick.Add(&*house, [&] { ++entered; });
  struct {
    const char* step;
    // A running total, not a count per step: it stays at 0 under the masked A, then grows by one
    // with each tap that arrives. B opens over the unmasked A, so its tap arrives as well and
    // makes 3. The last masked A holds the total at 4.
    int entered;
  } const steps[] = {{"over A", 0}, {"close A", 1}, {"free A", 2}, {"over B", 3}, {"all", 4}, {"over A", 4}};
  Frame();
  for (const auto& each : steps) {
    Do(each.step);
    Tap(house);
    EXPECT_EQ(entered, each.entered) << each.step;
  }
}

TEST_F(ModalityTest, APopupThatCannotOpenLeavesTheOthersAlone) {
  Do("over A");
  lines.clear();
  // Three ways to fail: no such template, a template without a modal view, and a view whose data
  // receiver throws. The expected errors below follow this order.
  for (const char* path : {"popups/Missing", "popups/NoView", "popups/Refusing"}) {
    int closed = 0;
    // The handle carries an int so that its data matches what Refusing receives.
    const auto broken = Engine::Make<AppModalHandle<int>>(path);
    broken->CloseCompleteEvent.Add(&*application, [&](const Ref<IModalHandle>&) { ++closed; });
    modals->Add(broken, true, false);
    Frame();
    // A popup that failed to open still reports its close, and exactly once, so whoever waits for
    // the end is told.
    EXPECT_EQ(closed, 1);
    EXPECT_EQ(State(), "A: A, masked");
  }
  // Keeps only the error lines, since other entries may stand in the shared log as well.
  std::erase_if(lines, [](const std::string& line) { return !line.starts_with("error"); });
  EXPECT_EQ(lines,
            (std::vector<std::string>{"error: AppModalHandle: Open prefab popups/Missing not found",
                                      "error: AppModalHandle: Open NoView does not contain AppModalBase component",
                                      "error: Quillo::AppModalView: no such number"}));
}

}  // namespace
}  // namespace Quillo
