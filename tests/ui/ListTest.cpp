// Lists fill themselves from templates, and one of their items is selected. Copies are used again.

#include "engine/canvas/Toggle.h"
#include "engine/canvas/ToggleGroup.h"
#include "tests/ui/UiWorld.h"
#include "ui/assets/ObjectPool.h"
#include "ui/lists/GoToggle.h"
#include "ui/lists/GoToggleViewList.h"
#include "ui/lists/ToggleViewList.h"

namespace Quillo {
namespace {

using Engine::GameObject;
using Engine::Ref;

// Runs two kinds of list through the same selection steps and then tries the object pool. Make
// loads a list from a template, has it log each selection as "+name" and fills it with Ada, Bea
// and Cleo; NameRow takes the name as its data and also answers to it as its id. ExpectToSelect
// then drives the list and compares both the selected item and the log after each step. The pool
// test stands apart and works with copies of a single template.
struct NameRow : Engine::Component, IGenericListData<std::string>, IIdentifiable<std::string> {
  void SetData(const std::string& data) override { name = data; }
  std::string GetId() const override { return name; }
  bool Identify(const std::string& other) const override { return name == other; }
  std::string name;
};
struct Names : GoToggleViewList<NameRow, std::string> {};
struct GroupedNames : ToggleViewList<NameRow, std::string> {};

struct ListTest : UiWorld {
  ListTest() {
    // The templates contain these components, so their names must be known before Make loads the
    // first one.
    Engine::AllTypes().Add<NameRow>("Test.NameRow");
    Engine::AllTypes().Add<Names>("Test.Names");
    Engine::AllTypes().Add<GroupedNames>("Test.GroupedNames");
  }

  template <class List>
  Ref<List> Make(const std::string& path) {
    const Ref<List> list = Engine::Instantiate(Engine::LoadResource<GameObject>(path))->template Get<List>();
    list->ToggleSelectedEvent.Add(&*application, [](const Ref<NameRow>& row) { lines.push_back("+" + row->name); });
    list->SetItems({"Ada", "Bea", "Cleo"});
    return list;
  }

  template <class List>
  void ExpectToSelect(const Ref<List>& list) {
    // The steps build on one another, so their order matters. Index 3 is past the end of three
    // items and leaves Ada selected. Removing the selected Cleo clears the selection silently;
    // removing Ada moves Bea from index 1 to 0, and Bea stays selected.
    struct {
      const char* act;
      std::function<void()> run;
      const char* selected;
      std::vector<std::string> told;
    } const steps[] = {
        {"by name", [&] { list->SelectItemById("Bea", true); }, "Bea", {"+Bea"}},
        {"quietly", [&] { list->SelectItemByIndex(0, false); }, "Ada", {}},
        {"past the end", [&] { list->SelectItemByIndex(3, true); }, "Ada", {}},
        {"by a name that nobody has", [&] { list->SelectItemById("Dora", true); }, "Ada", {}},
        {"the last one", [&] { list->SelectItemByIndex(2, true); }, "Cleo", {"+Cleo"}},
        {"which then goes", [&] { list->RemoveItemById("Cleo"); }, "", {}},
        {"after that", [&] { list->SelectItemByIndex(1, true); }, "Bea", {"+Bea"}},
        {"an earlier one goes", [&] { list->RemoveItemById("Ada"); }, "Bea", {}},
        {"none", [&] { list->ResetSelected(); }, "", {}},
    };
    for (const auto& step : steps) {
      lines.clear();
      step.run();
      // No selection counts as an empty name, which is what the steps "which then goes" and "none"
      // expect.
      EXPECT_EQ(list->SelectedItem() ? list->SelectedItem()->name : "", step.selected) << step.act;
      EXPECT_EQ(Taken(), step.told) << step.act;
    }
  }
};

TEST_F(ListTest, OneItemIsSelected) {
  const auto names = Make<Names>("lists/Names");
  EXPECT_EQ(names->GetItem(0)->ObjectName() + names->GetItem(1)->ObjectName(), "FirstRow");
  ExpectToSelect(names);
  // Only Bea is left after the steps above, and nothing is selected, so item 0 is Bea and the
  // raised event has to select her.
  names->GetItem(0)->Get<GoToggle>()->ToggleEvent.Raise(names->GetItem(0)->Get<GoToggle>());  // the player's click
  EXPECT_EQ(names->SelectedItem()->name, "Bea");

  ExpectToSelect(Make<GroupedNames>("lists/GroupedNames"));
  const auto grouped = Make<GroupedNames>("lists/GroupedNames");
  // The toggle is on before the list is asked, so the list cannot rely on a change of the toggle
  // to learn of the selection.
  grouped->GetItem(1)->Get<Engine::Toggle>()->SetOnQuietly(true);
  grouped->SelectItemByIndex(1, true);
  EXPECT_EQ(grouped->SelectedIndex(), 1) << "also one that is on already";
}

TEST_F(ListTest, WhatAListenerSelectsStands) {
  for (const bool allOff : {false, true}) {
    const auto names = Make<GroupedNames>("lists/GroupedNames");
    names->Get<Engine::ToggleGroup>()->SetAllowsAllOff(allOff);
    // Selects Cleo while the list is still announcing Bea. The outer call must not put Bea back
    // once this listener returns.
    names->ToggleSelectedEvent.Add(&*application, [&](const Ref<NameRow>& row) {
      if (row->name == "Bea") names->SelectItemById("Cleo", true);
    });
    names->ToggleUnSelectedEvent.Add(&*application, [](const Ref<NameRow>& row) { lines.push_back("-" + row->name); });
    names->SelectItemByIndex(0, true);
    // Drops the line from selecting Ada, which is only the starting point.
    lines.clear();
    names->SelectItemByIndex(1, true);
    EXPECT_EQ(names->SelectedItem()->name, "Cleo");
    const std::vector<std::string> withAllOff = {"-Ada", "+Bea", "-Bea", "+Cleo"};
    // When the group allows all off, each change also reports the item that was left. Otherwise
    // only the two selections are reported.
    EXPECT_EQ(Taken(), allOff ? withAllOff : (std::vector<std::string>{"+Bea", "+Cleo"}));
  }
}

TEST_F(ListTest, APoolUsesTheCopyThatWaitedLongest) {
  const Ref<ObjectPool> pool = application->Get<ObjectPool>();
  pool->AddToPool("lists/Row", 2);
  const auto first = pool->Allocate("lists/Row"), second = pool->Allocate("lists/Row");
  // IsInPool is about the path and not about free copies: it holds although both copies are in
  // use.
  EXPECT_TRUE(first->IsActive() && pool->IsInPool("lists/Row") && pool->IsInstanceAllocated(first));
  // Second is released before first and has therefore waited longer, so the next Allocate must
  // return it.
  pool->Release(second);
  pool->Release(first);
  EXPECT_FALSE(second->IsActive());
  EXPECT_EQ(pool->Allocate("lists/Row"), second);

  const auto stranger = GameObject::Create("stranger");
  // An object that the pool did not make is destroyed when it is released, not kept for later use.
  pool->Release(stranger);
  // First is waiting in the pool at this point and goes with it. Second is in use, so it goes only
  // when it is released below.
  pool->RemoveFromPool("lists/Row");
  pool->Release(second);  // forgotten while it was in use
  Frame();
  EXPECT_FALSE(stranger || first || second || pool->IsInPool("lists/Row"));
}

}  // namespace
}  // namespace Quillo
