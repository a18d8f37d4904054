#include "activities/salon/nail/NailTools.h"

#include <utility>

#include "activities/salon/nail/NailGuideControl.h"
#include "activities/salon/nail/NailSceneManager.h"
#include "activities/salon/nail/QbNailControl.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/PointerInput.h"
#include "framework/audio/RubbingSound.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/load/ZunaLoad.h"
#include "framework/util/ZunaSprite.h"

namespace Game {

using Brisel::ZunaSprite;

namespace {

constexpr const char* FingerStars = "particle/Particle_nail_star_001";
constexpr const char* WristStars = "particle/Particle_nail_star_002";

void Burst(const Engine::Ref<NailItemTag>& place, const char* stars) {
  NailSceneManager::PlayParticle(place->GetTransform().Position(), stars);
}

}  // namespace

void NailDropButton::Init() {
  NailItemButton::Init();
  ZunaSprite::SetSprite(m_Icon, m_Data.GetIconPath(), true);
}

void NailDropButton::OnItemDragStart() { m_Icon->GetTransform().SetLocalPosition(m_IconPos->LocalPosition()); }

void NailDropButton::OnItemDragMove() {
  if (const auto place = TakePlace(OnScreen(m_IconPos))) DropOn(place);
}

void NailDropButton::DropOn(const Engine::Ref<NailItemTag>& place) {
  m_IsUsed = true;
  PutOn(place->index);
  Burst(place, FingerStars);
}

void NailDropButton::OnItemDragEnd() { m_Icon->GetTransform().SetLocalPosition({}); }

void NailDropButton::Fields(Engine::Archive& fields) {
  NailItemButton::Fields(fields);
  fields("m_Icon", m_Icon)("m_IconPos", m_IconPos);
}

void NailShapeButton::PutOn(int finger) { m_NailControl->SetShape(finger, m_Data.texture_index, true); }
void NailPatternButton::PutOn(int finger) { m_NailControl->SetPattern(finger, m_Data.texture_index); }
void NailRhinestoneButton::PutOn(int finger) { m_NailControl->SetRhinestone(finger, m_Data.texture_index); }
void NailRingButton::PutOn(int finger) { m_NailControl->SetRing(finger, m_Data.texture_index); }

void NailRingButton::OnQbDragEnd(Engine::PointerData eventData) {
  const bool isLaidDown = m_InDrag && CurMoveType == m_DefaultDragType && eventData && !eventData->cancelled;
  if (isLaidDown && !m_IsUsed) {
    const auto place = m_ColliderControl->GetRingPlaceOfFinger(OnScreen(m_IconPos));
    if (place && std::exchange(place->texture_index, m_Data.texture_index) != m_Data.texture_index) DropOn(place);
  }
  NailDropButton::OnQbDragEnd(eventData);
}

void NailAccessoryButton::Init() {
  NailItemButton::Init();
  ZunaSprite::SetSprite(m_Icon, m_Data.GetIconPath(), true);
}

void NailAccessoryButton::OnItemDragMove() {
  const Engine::Vector2 finger = Engine::ThePointers().Position();
  const auto place = TakePlace({finger.x, finger.y, 0});
  if (!place) return;
  m_IsUsed = true;
  m_NailControl->SetAccessory(place->index, m_Data.texture_index);
  Burst(place, WristStars);
}

void NailAccessoryButton::Fields(Engine::Archive& fields) {
  NailItemButton::Fields(fields);
  fields("m_Icon", m_Icon);
}

void NailPolishButton::Init() {
  NailItemButton::Init();
  ZunaSprite::SetSprite(m_Icon, m_Data.GetIconPath(), true);
  ZunaSprite::SetSprite(m_Tool, m_Data.GetToolPath(), true);
}

void NailPolishButton::HoldTool(bool held) {
  m_Icon->Object().SetActive(!held);
  Engine::GameObject& holder = *m_Tool->Object().Parent();
  holder.SetActive(held);
  holder.GetTransform().SetLocalPosition((held ? m_DragPos : m_DefaultPos)->LocalPosition());
}

void NailPolishButton::OnItemDragStart() {
  HoldTool(true);
  m_Painted.clear();
  m_NailControl->SetPaintPattern(m_Data.category, m_Data.texture_index);
}

void NailPolishButton::OnItemDragMove() {
  m_NailControl->Paint(OnScreen(m_PaintTrans), [this](int finger) {
    m_IsUsed = true;
    Brisel::ZunaLoad::GetOrAddComponent<Brisel::RubbingSound>(&Object())->Rub(ZunaAudioID::Spa_Concealer);
    m_GuideContorl->HideGuide(m_Data.category);  // a nail is found
    if (m_Painted.insert(finger).second)
      Burst(m_ColliderControl->GetColliderTag(NailCategory::Shape, finger), FingerStars);
  });
}

void NailPolishButton::OnItemDragEnd() {
  HoldTool(false);
  if (const auto sound = Get<Brisel::RubbingSound>()) sound->Stop();
}

void NailPolishButton::Fields(Engine::Archive& fields) {
  NailItemButton::Fields(fields);
  fields("m_Icon", m_Icon)("m_Tool", m_Tool)("m_PaintTrans", m_PaintTrans);
  fields("m_DragPos", m_DragPos)("m_DefaultPos", m_DefaultPos);
}

void NailClearButton::OnItemDragStart() { m_Icon->SetLocalPosition(m_DragPos->LocalPosition()); }

void NailClearButton::OnItemDragMove() {
  const Engine::Vector3 tip = OnScreen(m_PaintTrans);
  if (m_Data.category == NailCategory::Polish || m_Data.category == NailCategory::Sticker)
    return m_NailControl->RemovePolish(tip, [this](int finger) {
      Burst(m_ColliderControl->GetColliderTag(NailCategory::Shape, finger), FingerStars);
    });
  const auto place = TakePlace(tip);
  if (!place) return;
  TakeOff(place->index);
  Burst(place, m_Data.category == NailCategory::Bracelets ? WristStars : FingerStars);
}

void NailClearButton::TakeOff(int finger) {
  switch (m_Data.category) {
    case NailCategory::Shape:
      return m_NailControl->SetShape(finger, m_Data.texture_index, true);
    case NailCategory::Pattern:
      return m_NailControl->RemovePattern(finger);
    case NailCategory::Rhinestone:
      return m_NailControl->RemoveRhinestone(finger);
    case NailCategory::Ring:
      return m_NailControl->RemoveRing(finger);
    default:
      return m_NailControl->RemoveItem(m_Data.category, finger);
  }
}

void NailClearButton::OnItemDragEnd() { m_Icon->SetLocalPosition(m_DefaultPos->LocalPosition()); }

void NailClearButton::Fields(Engine::Archive& fields) {
  NailItemButton::Fields(fields);
  fields("m_Icon", m_Icon)("m_PaintTrans", m_PaintTrans)("m_DragPos", m_DragPos)("m_DefaultPos", m_DefaultPos);
}

}  // namespace Game
