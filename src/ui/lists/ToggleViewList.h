#pragma once

#include "ui/lists/SelectingViewList.h"

namespace Engine {
class Toggle;
class ToggleGroup;
}  // namespace Engine

namespace Quillo {

// Selects one of its items through the toggles on them, which join the group on the list's object.
class ToggleSelection : public GenericViewListBase {
 public:
  int SelectedIndex() const { return _selected ? IndexOf(*_selected) : -1; }  // -1: none
  void SelectItemByIndex(int value, bool allowEventDispatch);
  void ResetSelected();

  void WhenCreated() override;

 protected:
  void Join(const Object& object);
  void Part(const Object& object);
  virtual void TellSelected(const Item& item) = 0;
  virtual void TellUnSelected(const Item& item) = 0;

 private:
  void OnValueChanged(bool on);

  Object _selected;
  Engine::Ref<Engine::ToggleGroup> _toggleGroup;
};

template <class TItem = Engine::Component, class TData = Engine::Ref<Engine::Shared>, class TDataId = std::string>
class ToggleViewList : public SelectingViewList<TItem, TData, TDataId, ToggleSelection> {
 public:
  Engine::Event<Engine::Ref<TItem>> ToggleUnSelectedEvent;

 protected:
  void TellUnSelected(const GenericViewListBase::Item& item) override {
    ToggleUnSelectedEvent.Raise(item.template As<TItem>());
  }
};

}  // namespace Quillo
