#include "ui/lists/GenericViewListBase.h"

#include <algorithm>

#include "engine/world/Transform.h"
#include "engine/world/World.h"
#include "kernel/app/GameApplication.h"
#include "kernel/logging/CoreLogger.h"
#include "kernel/services/IAssetManager.h"
#include "kernel/services/IResourceLibrary.h"

namespace Quillo {
namespace {

const char* const Log = "GenericViewList";

}  // namespace

void GenericViewListBase::Template::Load() {
  const auto library = GameApplication::Instance()->GetAssetManager().As<IResourceLibrary>();
  prefab = library->GetResource<Engine::GameObject>(path);
  if (!prefab) CoreLogger::LogError(Log, "LoadPrefab cannot find prefab {0}", path);
}

void GenericViewListBase::WhenCreated() {
  Component::WhenCreated();
  if (!GameApplication::Instance()) return;
  for (Template* each : {&_firstItem, &_item})
    if (!each->prefab && !each->path.empty()) each->Load();
  if (!_itemList.empty()) return;
  for (const Object& object : std::vector(_itemObjects)) {
    _itemList.push_back(ViewOn(object));
    OnItemAdded(_itemList.back(), object);
  }
}

void GenericViewListBase::WhenDestroyed() {
  Reset();
  Component::WhenDestroyed();
}

void GenericViewListBase::LoadItemPrefab(const std::string& path) {
  if (path == _item.path && _item.prefab) return;
  _item.path = path;
  _item.Load();
}

GenericViewListBase::Item GenericViewListBase::AddObject() {
  const Template& chosen = _itemList.empty() && _firstItem.prefab ? _firstItem : _item;
  if (!chosen.prefab) {
    CoreLogger::LogError(Log, "AddItemGo missing prefab");
    return nullptr;
  }
  const Object object = Engine::Instantiate(chosen.prefab, &GetTransform());
  const Item item = ViewOn(object);
  if (!item) {
    CoreLogger::LogError(Log, "AddItem {0} missing component {1}", object->Name(), ViewClass());
    object->Destroy();
    return nullptr;
  }
  _itemList.push_back(item);
  _itemObjects.push_back(object);
  OnItemAdded(item, object);
  return item;
}

void GenericViewListBase::RemoveItemAt(int index) {
  if (index < 0 || index >= Count()) return;
  const Object object = ObjectAt(index);
  OnItemRemoved(ItemAt(index), object);
  if (object) object->Destroy();
  _itemList.erase(_itemList.begin() + index);
  _itemObjects.erase(_itemObjects.begin() + index);
}

void GenericViewListBase::Reset() {
  for (int i = Count(); i-- > 0;) RemoveItemAt(i);
}

GenericViewListBase::Item GenericViewListBase::ItemAt(int index) const {
  return 0 <= index && index < Count() ? _itemList[static_cast<std::size_t>(index)] : nullptr;
}

GenericViewListBase::Object GenericViewListBase::ObjectAt(int index) const {
  return 0 <= index && index < Count() ? _itemObjects[static_cast<std::size_t>(index)] : nullptr;
}

int GenericViewListBase::IndexOf(const Engine::GameObject& object) const {
  const auto found = std::ranges::find_if(_itemObjects, [&](const Object& each) { return each.Get() == &object; });
  return found == _itemObjects.end() ? -1 : static_cast<int>(found - _itemObjects.begin());
}

void GenericViewListBase::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("firstItem", _firstItem)("item", _item)("itemObjects", _itemObjects);
}

}  // namespace Quillo
