#pragma once

#include "ui/lists/GenericViewList.h"

namespace Quillo {

// What lists have in common that select one of their items. The selection says how an item joins and leaves it, and
// tells when another one is chosen.
template <class TItem, class TData, class TDataId, class Selection>
class SelectingViewList : public GenericViewList<TItem, TData, TDataId, Selection> {
  using List = GenericViewList<TItem, TData, TDataId, Selection>;

 public:
  Engine::Event<Engine::Ref<TItem>> ToggleSelectedEvent;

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
};

}  // namespace Quillo
