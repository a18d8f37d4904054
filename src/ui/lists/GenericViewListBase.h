#pragma once

#include <string>
#include <vector>

#include "engine/world/Component.h"

namespace Quillo {

// What a list does whatever its items are: it makes their objects, and keeps objects and views in step.
class GenericViewListBase : public Engine::Component {
 public:
  using Object = Engine::Ref<Engine::GameObject>;
  using Item = Engine::Ref<Engine::Shared>;  // none on an object that stood there without its view

  // Takes another template for the items to come.
  void LoadItemPrefab(const std::string& path);

  int Count() const { return static_cast<int>(_itemList.size()); }
  void RemoveItemAt(int index);
  void Reset();

  void WhenCreated() override;
  void WhenDestroyed() override;
  void Fields(Engine::Archive& fields) override;

 protected:
  Item AddObject();  // none when it cannot be made
  Item ItemAt(int index) const;
  Object ObjectAt(int index) const;
  int IndexOf(const Engine::GameObject& object) const;

  virtual void OnItemAdded(const Item& item, const Object& object) = 0;
  virtual void OnItemRemoved(const Item& item, const Object& object) = 0;
  virtual Item ViewOn(const Object& object) const = 0;
  virtual std::string ViewClass() const = 0;

 private:
  struct Template {
    Object prefab;
    std::string path;
    void Load();
    void Fields(Engine::Archive& fields) { fields("prefab", prefab)("path", path); }
  };

  Template _firstItem;  // when the first one looks different
  Template _item;
  std::vector<Object> _itemObjects;
  std::vector<Item> _itemList;
};

}  // namespace Quillo
