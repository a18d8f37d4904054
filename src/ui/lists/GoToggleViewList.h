#pragma once

#include "ui/lists/GenericViewList.h"

namespace Quillo {

class GoToggle;

// Selects one of its items: each carries a GoToggle.
class GoToggleSelection : public GenericViewListBase {
 public:
  int SelectedIndex() const { return _selectedIndex; }  // -1: none
  void SelectItemByIndex(int value, bool allowEventDispatch);
  void ResetSelected();

 protected:
  void Follow(const Object& object, bool follows);
  virtual void TellSelected(const Item& item) = 0;

 private:
  void OnToggle(const Engine::Ref<GoToggle>& toggle);
  void Switch(int index, bool on);

  int _selectedIndex = -1;
};

template <class TItem = Engine::Component, class TData = Engine::Ref<Engine::Shared>, class TDataId = std::string>
class GoToggleViewList : public GenericViewList<TItem, TData, TDataId, GoToggleSelection> {
  using List = GenericViewList<TItem, TData, TDataId, GoToggleSelection>;

 public:
  Engine::Event<Engine::Ref<TItem>> ToggleSelectedEvent;

  void SelectItemById(const TDataId& id, bool allowEventDispatch) {
    this->SelectItemByIndex(this->GetItemIndexById(id), allowEventDispatch);
  }
  Engine::Ref<TItem> SelectedItem() const { return this->GetItem(this->SelectedIndex()); }

 protected:
  void OnItemAdded(const typename List::Item& item, const typename List::Object& object) override {
    List::OnItemAdded(item, object);
    this->Follow(object, true);
  }
  void OnItemRemoved(const typename List::Item& item, const typename List::Object& object) override {
    List::OnItemRemoved(item, object);
    this->Follow(object, false);
  }
  void TellSelected(const typename List::Item& item) override { ToggleSelectedEvent.Raise(item.template As<TItem>()); }
};

}  // namespace Quillo
