#pragma once

#include "ui/lists/SelectingViewList.h"

namespace Quillo {

class GoToggle;

// Selects one of its items: each carries a GoToggle.
class GoToggleSelection : public GenericViewListBase {
 public:
  int SelectedIndex() const { return _selected ? IndexOf(*_selected) : -1; }  // -1: none
  void SelectItemByIndex(int value, bool allowEventDispatch);
  void ResetSelected();

 protected:
  void Join(const Object& object);
  void Part(const Object& object);
  virtual void TellSelected(const Item& item) = 0;

 private:
  void OnToggle(const Engine::Ref<GoToggle>& toggle);
  static void Switch(const Object& object, bool on);

  Object _selected;
};

template <class TItem = Engine::Component, class TData = Engine::Ref<Engine::Shared>, class TDataId = std::string>
class GoToggleViewList : public SelectingViewList<TItem, TData, TDataId, GoToggleSelection> {};

}  // namespace Quillo
