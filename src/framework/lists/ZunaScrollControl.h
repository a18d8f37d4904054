#pragma once

// The list that a shop's things lie in: it scrolls, and its items can be pulled out of it and come back. It stands on
// the scroll view; the items lie in the grid below. Things that are pulled out lie below the drag root, so give the
// grid a frame of its own when they shall not be cut off there.

#include <functional>

#include "engine/canvas/PointerEvent.h"
#include "engine/routine/Scheduler.h"
#include "engine/world/Component.h"

namespace Engine {
class CanvasGroup;
class Collider;
class GridLayout;
class ScrollView;
}  // namespace Engine

namespace Brisel {

// Which way a finger goes.
enum class DragMoveType : std::int32_t { Both = 0, Horizontal = 1, Vertical = 2, None = 3 };  // None: not decided yet
inline std::span<const Engine::EnumName> NamesOf(DragMoveType) { return Engine::ReadNames<DragMoveType>(); }

class ZunaScrollControl : public Engine::Component {
 public:
  using Item = Engine::Ref<Engine::GameObject>;

  bool Enable_Stay_Outside = true;   // an item may stay where it was dropped
  bool Enable_Insert_Action = true;  // one that comes back moves together with the others
  bool InDrag = false;               // one of the items is dragged

  const Item& DragRootObj() const { return m_DragRootObj; }
  const Engine::Ref<Engine::GridLayout>& GridGroup() const { return m_GridGroup; }
  const Engine::Ref<Engine::ScrollView>& ScrollRect() const { return m_ScrollRect; }
  const Engine::Ref<Engine::Collider>& GetCollider() const { return m_collider; }  // as large as the list
  DragMoveType DragType() const;                                                   // the way that scrolls it

  // Scrolls by hand.
  void StopMove();
  void OnDragStart(Engine::PointerData eventData);
  void OnDrag(Engine::PointerData eventData);
  void OnDragEnd(Engine::PointerData eventData);

  void SetGridEnable(bool enable);
  void Insert(const Item& obj, int index);
  void Insert(const Item& obj);  // where it is dropped
  void MoveItem(const Item& obj, bool AniEnable);
  void UpdateGrid(bool AniEnable);  // all items go to their places
  void UpdateGridNoAnction();
  void InitSize();  // the content becomes as large as its items
  void Clear();

  // Where an item belongs that was pulled out, whoever else is still outside. The list has to know the order before.
  void NoteOrder();
  int PlaceOf(const Item& obj) const;

  // Slides the list out, lets the caller fill it anew, and slides it in again. The caller starts it. `LoadItemList`
  // keeps the fingers off the whole screen meanwhile; `FillAnew` only off the list, and may be stopped for another one.
  Engine::Routine LoadItemList(std::function<void()> LoadAction);
  Engine::Routine FillAnew(std::function<void()> fill);

  void WhenCreated() override;
  void WhenDestroyed() override;
  void Fields(Engine::Archive& fields) override;

 private:
  std::vector<Item> Items() const;
  Engine::Vector3 RestingPlace() const;
  int IndexAt(const Engine::Vector3& place) const;
  void MoveToSlots(const std::vector<Item>& items, bool animated);
  Engine::Routine LayOut(bool animated);

  Engine::Ref<Engine::ScrollView> m_ScrollRect;
  Engine::Ref<Engine::CanvasGroup> m_Fingers;  // whether they reach the list
  Engine::Ref<Engine::GridLayout> m_GridGroup;
  std::vector<Item> m_MoveObj;
  std::vector<Item> m_Order;  // of those inside and outside
  Item m_DragRootObj;
  float m_HomeY = 0;  // of the content, where only sideways is scrolled
  bool m_MadeDragRoot = false;
  Engine::Ref<Engine::Collider> m_collider;
  Engine::Ref<Engine::StartedRoutine> m_LayingOut;
};

}  // namespace Brisel
