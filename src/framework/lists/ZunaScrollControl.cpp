#include "framework/lists/ZunaScrollControl.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/GridLayout.h"
#include "engine/canvas/ScrollView.h"
#include "engine/physics/BoxCollider.h"
#include "engine/routine/Finally.h"
#include "framework/TouchLock.h"
#include "framework/lists/ZunaScrollDragButton.h"
#include "framework/util/QbAction.h"
#include "framework/util/QbTransformExtensions.h"

namespace Brisel {

using Engine::RectTransform;
using Engine::Ref;
using Engine::Vector2;
using Engine::Vector3;

namespace {

RectTransform& RectangleOf(const Engine::Component& component) {
  return dynamic_cast<RectTransform&>(component.GetTransform());
}

int Lines(int items, int perLine) { return (items + perLine - 1) / perLine; }

float Length(int cells, float size, float spacing) {
  return size * static_cast<float>(cells) + spacing * static_cast<float>(cells - 1);
}

}  // namespace

void ZunaScrollControl::WhenCreated() {
  Component::WhenCreated();
  m_ScrollRect = Get<Engine::ScrollView>();
  m_Fingers = Get<Engine::CanvasGroup>();
  if (!m_Fingers) m_Fingers = Object().Add<Engine::CanvasGroup>();
  m_GridGroup = GetBelow<Engine::GridLayout>(Engine::Include::Inactive);
  if (m_GridGroup) m_HomeY = m_GridGroup->GetTransform().LocalPosition().y;
  if (!m_DragRootObj) {
    // What cuts off the list would cut off the items that leave it.
    const bool cutsOff = &m_ScrollRect->Viewport() == &GetTransform();
    m_DragRootObj = Engine::GameObject::CreateRect("Dragroot", cutsOff ? GetTransform().Parent() : &GetTransform());
    m_MadeDragRoot = true;
  }
  m_collider = Get<Engine::BoxCollider>();
  if (m_collider) return;
  const Engine::Rect place = RectangleOf(*this).GetRect();
  const auto box = Object().Add<Engine::BoxCollider>();
  box->center = {place.Center().x, place.Center().y, 1};
  box->size = {place.width, place.height, 1};
  m_collider = box;
}

void ZunaScrollControl::WhenDestroyed() {
  Component::WhenDestroyed();
  if (m_MadeDragRoot && m_DragRootObj) m_DragRootObj->Destroy();
}

DragMoveType ZunaScrollControl::DragType() const {
  if (!m_ScrollRect->vertical) return DragMoveType::Horizontal;
  return m_ScrollRect->horizontal ? DragMoveType::Both : DragMoveType::Vertical;
}

void ZunaScrollControl::StopMove() { m_ScrollRect->StopMovement(); }
void ZunaScrollControl::OnDragStart(Engine::PointerData eventData) { m_ScrollRect->OnBeginDrag(eventData); }
void ZunaScrollControl::OnDrag(Engine::PointerData eventData) { m_ScrollRect->OnDrag(eventData); }
void ZunaScrollControl::OnDragEnd(Engine::PointerData eventData) { m_ScrollRect->OnEndDrag(eventData); }
void ZunaScrollControl::SetGridEnable(bool enable) { m_GridGroup->SetEnabled(enable); }

std::vector<ZunaScrollControl::Item> ZunaScrollControl::Items() const {
  std::vector<Item> items;
  for (const auto& item : m_GridGroup->GetAllBelow<ZunaScrollDragButton>()) items.push_back(&item->Object());
  return items;
}

void ZunaScrollControl::Insert(const Item& obj, int index) {
  obj->GetTransform().SetParent(&m_GridGroup->GetTransform());
  obj->GetTransform().SetSiblingIndex(index);
  MoveItem(obj, true);
}

void ZunaScrollControl::Insert(const Item& obj) {
  if (m_ScrollRect->horizontal || m_ScrollRect->vertical) Insert(obj, IndexAt(obj->GetTransform().Position()));
}

// How many items lie before that place. Only those count that are nearer to it than all before them.
int ZunaScrollControl::IndexAt(const Vector3& place) const {
  const bool across = m_ScrollRect->horizontal;
  float nearest = std::numeric_limits<float>::infinity();
  int index = 0;
  for (const Item& item : Items()) {
    const Vector3 way = place - item->GetTransform().Position();
    const float distance = std::abs(across ? way.x : way.y);
    if (distance >= nearest) continue;
    nearest = distance;
    if (across ? way.x > 0 : way.y < 0) ++index;
  }
  return index;
}

// Those outside stay behind the one that they lay behind.
void ZunaScrollControl::NoteOrder() {
  std::vector<Item> order;
  for (const Engine::Transform* child : m_GridGroup->GetTransform().Children()) order.push_back(&child->Object());
  auto place = order.begin();
  for (const Item& item : m_Order) {
    const auto inside = std::ranges::find(order, item);
    if (inside != order.end())
      place = inside + 1;
    else if (item)
      place = order.insert(place, item) + 1;
  }
  m_Order = std::move(order);
}

int ZunaScrollControl::PlaceOf(const Item& obj) const {
  const auto isInside = [this](const Item& item) { return item && item->Parent() == &m_GridGroup->Object(); };
  return static_cast<int>(std::count_if(m_Order.begin(), std::ranges::find(m_Order, obj), isInside));
}

void ZunaScrollControl::MoveItem(const Item& obj, bool AniEnable) { MoveToSlots({obj}, AniEnable); }

// Asks the layout for the places, so that nothing jumps when it takes over again.
void ZunaScrollControl::MoveToSlots(const std::vector<Item>& items, bool animated) {
  if (!m_ScrollRect->horizontal && !m_ScrollRect->vertical) return;
  std::vector<Vector3> before;
  for (const Engine::Transform* child : m_GridGroup->GetTransform().Children())
    before.push_back(child->LocalPosition());
  m_GridGroup->Apply();
  std::size_t number = 0;
  for (Engine::Transform* child : m_GridGroup->GetTransform().Children()) {
    const Vector3 slot = child->LocalPosition(), place = before[number++];
    const bool moves = std::ranges::find(items, Item(&child->Object())) != items.end();
    if (moves && !animated) continue;
    child->SetLocalPosition(place);
    if (moves) QbAction::MoveLocal(&child->Object(), {slot.x, slot.y, 0}, 0.2f, Engine::Ease::Linear);
  }
}

void ZunaScrollControl::UpdateGrid(bool AniEnable) {
  StopRoutine(m_LayingOut);
  m_LayingOut = StartRoutine(LayOut(AniEnable));
}

Engine::Routine ZunaScrollControl::LayOut(bool animated) {
  SetGridEnable(false);
  const Engine::Finally layOutAgain([this] {
    if (!InDrag && m_GridGroup && !m_GridGroup->IsDestroyed()) SetGridEnable(true);
  });
  InitSize();
  MoveToSlots(Items(), animated);
  co_await Engine::Seconds(0.3f);
}

void ZunaScrollControl::UpdateGridNoAnction() {
  SetGridEnable(false);
  InitSize();
  SetGridEnable(true);
}

void ZunaScrollControl::InitSize() {
  const Engine::GridLayout& grid = *m_GridGroup;
  RectTransform& content = RectangleOf(grid);
  const int items = static_cast<int>(Items().size());
  const int fixed = std::max(1, grid.constraintCount);
  const Engine::Padding& edge = grid.padding;
  if (m_ScrollRect->horizontal) {
    const float width = Length(Lines(items, fixed), grid.cellSize.x, grid.spacing.x);
    content.SetSize({width + static_cast<float>(edge.left + edge.right), content.Size().y});
  } else if (m_ScrollRect->vertical) {
    const int fitting = std::max(1, static_cast<int>(content.Size().x / grid.cellSize.x));
    const int perLine = grid.constraint == Engine::Constraint::Columns ? fixed : fitting;
    const float height = Length(Lines(items, perLine), grid.cellSize.y, grid.spacing.y);
    content.SetSize({content.Size().x, height + static_cast<float>(edge.top + edge.bottom)});
  }
}

void ZunaScrollControl::Clear() { QbTransformExtensions::RemoveAllChildren(&m_GridGroup->GetTransform()); }

Engine::Routine ZunaScrollControl::LoadItemList(std::function<void()> LoadAction) {
  const TouchLock lock;
  co_await FillAnew(std::move(LoadAction));
}

Engine::Routine ZunaScrollControl::FillAnew(std::function<void()> fill) {
  constexpr float Out = -768, Time = 0.3f;
  const Item content = &m_GridGroup->Object();
  const auto rest = [this](bool rests) {
    m_ScrollRect->SetEnabled(rests);
    m_Fingers->takesHits = rests;
  };
  rest(false);
  const Engine::Finally comeBack([this, content, rest] {
    if (IsDestroyed() || !content) return;
    QbAction::Stop(content);
    if (content->GetTransform().LocalPosition() != RestingPlace())  // it was stopped
      QbAction::MoveLocal(content, RestingPlace(), Time, Engine::Ease::Linear);
    rest(true);
  });
  QbAction::Stop(content);
  QbAction::MoveLocalY(content, Out, Time, Engine::Ease::Linear);
  co_await Engine::Seconds(Time);

  Clear();
  co_await Engine::EndOfFrame();
  SetGridEnable(true);
  if (fill) fill();
  co_await Engine::EndOfFrame();

  QbAction::MoveLocal(content, RestingPlace(), Time, Engine::Ease::Linear);
  co_await Engine::Seconds(Time);
}

// Where the list shows its beginning.
Vector3 ZunaScrollControl::RestingPlace() const {
  RectTransform& content = RectangleOf(*m_GridGroup);
  const Vector3 now = content.LocalPosition();
  const Vector2 pivot = content.Pivot(), size = content.Size();
  const Engine::Rect frame = m_ScrollRect->Viewport().GetRect();
  const float top = frame.Max().y - size.y * (1 - pivot.y);
  const float left = frame.x + size.x * pivot.x;
  return {m_ScrollRect->horizontal ? left : now.x, m_ScrollRect->vertical ? top : m_HomeY, now.z};
}

void ZunaScrollControl::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("m_MoveObj", m_MoveObj)("m_DragRootObj", m_DragRootObj);
  fields("Enable_Stay_Outside", Enable_Stay_Outside)("Enable_Insert_Action", Enable_Insert_Action);
}

}  // namespace Brisel
