#pragma once

// A list on the interface that makes one object from a template for each entry:
//
//   struct RankList : GenericViewList<RankRow, RankData> {};  // RankRow is an IGenericListData<RankData>
//   ranks->SetItems(model->GetRanks());

#include "engine/device/Console.h"
#include "engine/wiring/Event.h"
#include "ui/lists/GenericViewListBase.h"

namespace Quillo {

// Views on the items that know this get their entry.
template <class TItemData>
class IGenericListData {
 public:
  virtual ~IGenericListData() = default;
  virtual void SetData(const TItemData& data) = 0;
};

// Views that know this can be found.
template <class TDataId>
class IIdentifiable {
 public:
  virtual ~IIdentifiable() = default;
  virtual TDataId GetId() const = 0;
  virtual bool Identify(const TDataId& other) const = 0;
};

// The typed side of a list. `List` is the kind of list below it: one that selects, or a plain one.
template <class TItemView = Engine::Component, class TItemData = Engine::Ref<Engine::Shared>,
          class TDataId = std::string, class List = GenericViewListBase>
class GenericViewList : public List {
 public:
  using View = Engine::Ref<TItemView>;
  using typename List::Item;
  using typename List::Object;

  Engine::Event<View> ItemAddedAction;
  Engine::Event<View> ItemRemovedAction;

  View AddItem() { return this->AddObject().template As<TItemView>(); }
  View AddItem(const TItemData& data) {
    const View view = AddItem();
    if (const auto receiver = view.template As<IGenericListData<TItemData>>()) receiver->SetData(data);
    return view;
  }
  void AddItems(const std::vector<TItemData>& list) {
    for (const TItemData& data : list) AddItem(data);
  }
  void SetItems(const std::vector<TItemData>& list) {
    this->Reset();
    AddItems(list);
  }

  int GetItemIndexById(const TDataId& id) const {
    for (int i = 0; i < this->Count(); ++i)
      if (const auto known = this->ItemAt(i).template As<IIdentifiable<TDataId>>(); known && known->Identify(id))
        return i;
    return -1;
  }
  View GetItemById(const TDataId& id) const { return GetItem(GetItemIndexById(id)); }
  View GetItem(int index) const { return this->ItemAt(index).template As<TItemView>(); }
  void RemoveItemById(const TDataId& id) { this->RemoveItemAt(GetItemIndexById(id)); }

 protected:
  void OnItemAdded(const Item& item, const Object&) override { ItemAddedAction.Raise(item.template As<TItemView>()); }
  void OnItemRemoved(const Item& item, const Object&) override {
    ItemRemovedAction.Raise(item.template As<TItemView>());
  }
  Item ViewOn(const Object& object) const override {
    return object->template Get<TItemView>().template As<Engine::Shared>();
  }
  std::string ViewClass() const override { return Engine::ClassName(typeid(TItemView)); }
};

}  // namespace Quillo
