/*
 * Builds one tool button of the makeup drawer and turns a drag of it into signals. Create makes
 * the button from its prefab and hands it the item, which InitInfo keeps for the button's later
 * signals. A drag then runs in three steps: the start announces the button itself, moves send the
 * tip's screen position with the item's category, and the end sends the category alone. The
 * signals come from Wire, so a drag needs it to have run.
 */
#include "activities/salon/makeup/ZunaMakeupItemButton.h"

#include "engine/canvas/Image.h"
#include "engine/render/Camera.h"
#include "engine/values/Format.h"
#include "engine/wiring/Injector.h"
#include "framework/load/ZunaLoad.h"
#include "framework/util/QbTool.h"
#include "framework/util/ZunaSprite.h"

namespace Brisel {

using Engine::PointerData;
using Engine::Ref;

Ref<ZunaMakeupItemButton> ZunaMakeupItemButton::Create(const std::string& path, const Data& data,
                                                       const Ref<Engine::Transform>& parent) {
  const auto button = ZunaLoad::Instantiate<ZunaMakeupItemButton>(path, parent);
  // A prefab that yields no button gives null here, and callers must check for it.
  if (button) button->InitInfo(data);
  return button;
}

void ZunaMakeupItemButton::Wire(Engine::Injector& from) {
  ZunaScrollDragButton::Wire(from);
  from.Into(makeupItemBtnStartDragSignal, makeupPaintSignal, makeupPaintEndSignal);
}

// Its name is also that of its lock.
void ZunaMakeupItemButton::InitInfo(const Data& data) {
  m_MakeupItemData = data;
  // The index counts from 0 and the name from 1, so index 0 ends in "_001".
  Object().SetName(Engine::NameOf(data->Category) + Engine::Format("_{0:D3}", data->m_Index + 1));
  Init();
}

void ZunaMakeupItemButton::Init() {
  const auto& paths = m_MakeupItemData->m_IconPaths;
  // When there are more images than paths, the last path fills the rest: three images with two
  // paths show 0, 1, 1. Images beyond the list therefore need it to hold at least one path.
  for (std::size_t i = 0; i < m_Icons.size(); ++i)
    ZunaSprite::SetSprite(m_Icons[i], i < paths.size() ? paths[i] : paths.back(), false);
}

void ZunaMakeupItemButton::OnStartDarg() {
  ZunaScrollDragButton::OnStartDarg();
  makeupItemBtnStartDragSignal->Dispatch(this);
  // The pose is optional; without it the dragged tool keeps the rotation and scale it has.
  if (!m_MoveTrans) return;
  m_DragTrans->SetLocalRotation(m_MoveTrans->LocalRotation());
  m_DragTrans->SetLocalScale(m_MoveTrans->LocalScale());
}

void ZunaMakeupItemButton::OnQbDragMove(PointerData eventData) {
  // The base handles the move first, and the tip is read after that.
  ZunaScrollDragButton::OnQbDragMove(eventData);
  PaintHere();
}

void ZunaMakeupItemButton::PaintHere() {
  const Engine::Vector2 tip = QbTool::GetUIToScreenPos(m_PaintTrans->Position());
  makeupPaintSignal->Dispatch(tip, m_MakeupItemData->Category);
}

void ZunaMakeupItemButton::OnQbDragEnd(PointerData eventData) {
  ZunaScrollDragButton::OnQbDragEnd(eventData);
  makeupPaintEndSignal->Dispatch(m_MakeupItemData->Category);
}

void ZunaMakeupItemButton::Fields(Engine::Archive& fields) {
  ZunaScrollDragButton::Fields(fields);
  fields("m_Icons", m_Icons)("m_MoveTrans", m_MoveTrans)("m_PaintTrans", m_PaintTrans);
}

}  // namespace Brisel
