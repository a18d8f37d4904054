#pragma once

#include "ui/lists/GenericViewList.h"

namespace Engine {
class Toggle;
class ToggleGroup;
}  // namespace Engine

namespace Quillo {

// Selects one of its items through the toggles on them, which join the group on the list's object.
class ToggleSelection : public GenericViewListBase {
 public:
  int SelectedIndex() const { return _selectedIndex; }  // -1: none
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

  int _selectedIndex = -1;
  Engine::Ref<Engine::ToggleGroup> _toggleGroup;
};

template <class TItem = Engine::Component, class TData = Engine::Ref<Engine::Shared>, class TDataId = std::string>
class ToggleViewList : public GenericViewList<TItem, TData, TDataId, ToggleSelection> {
  using List = GenericViewList<TItem, TData, TDataId, ToggleSelection>;

 public:
  Engine::Event<Engine::Ref<TItem>> ToggleSelectedEvent;
  Engine::Event<Engine::Ref<TItem>> ToggleUnSelectedEvent;

  void SelectItemById(const TDataId& id, bool allowEventDispatch) {
    this->SelectItemByIndex(this->GetItemIndexById(id), allowEventDispatch);
  }
  Engine::Ref<TItem> SelectedItem() const { return this->GetItem(this->SelectedIndex()); }

 protected:
  void OnItemAdded(const typename List::Item& item, const typename List::Object& object) override {
    List::OnItemAdded(item, object);
    this->Join(object);
  }
  void OnItemRemoved(const typename List::Item& item, const typename List::Object& object) override {
    List::OnItemRemoved(item, object);
    this->Part(object);
  }
  void TellSelected(const typename List::Item& item) override { ToggleSelectedEvent.Raise(item.template As<TItem>()); }
  void TellUnSelected(const typename List::Item& item) override {
    ToggleUnSelectedEvent.Raise(item.template As<TItem>());
  }
};

}  // namespace Quillo
