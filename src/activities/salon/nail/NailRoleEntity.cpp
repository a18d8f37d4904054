#include "activities/salon/nail/NailRoleEntity.h"

#include "framework/animation/QbCharacterAnimation.h"

namespace Game {

using Brisel::QbAnimationData;
using Engine::Make;
using Engine::WrapMode;

namespace {

void SetActive(const Brisel::ZunaDressItemModelSets& items, bool active) {
  for (const auto& item : items) item->SetIsActive(active);
}

}  // namespace

NailRoleEntity::NailRoleEntity(const Girl& girl, const Engine::Ref<Engine::Transform>& braceletsColliderRoot)
    : role(girl) {
  const auto& dress = role->Dress();
  for (const auto& item : dress->GetAllDressItems()) {
    if (!item->IsActive() || item->ItemHolder->CategoryId() == "basic") continue;
    const bool isGlove = item->ItemHolder->CoverLayer() == Brisel::ZunaDressCoverLayer::Top_Gloves;
    (isGlove ? m_GloveList : m_DressList).push_back(item);
  }
  SetActive(m_GloveList, false);

  m_NailControl = role->GetBelow<QbNailControl>(Engine::Include::Inactive);
  if (!m_NailControl) {
    const auto root = Engine::GameObject::Create("nail_root", &role->GetTransform());
    root->SetLayer(role->Object().Layer());
    m_NailControl = root->Add<QbNailControl>();
  }
  m_NailControl->InitCharacter(dress);
  m_NailControl->InitCollider(&role->Animation()->GetTransform());
  m_NailControl->InitPaintDict();
  m_NailControl->ColliderControl()->InitColliderDict(braceletsColliderRoot);
}

void NailRoleEntity::SetDressActive(bool active) {
  SetActive(m_DressList, active);
  ShowFineHand(!active);
}

// The body's own hand is meant for a distance. The fine one has as many triangles as the rest of her.
void NailRoleEntity::ShowFineHand(bool show) {
  constexpr const char* FineHand = "hand";
  role->Dress()->RemoveDressObject(FineHand, true);
  if (!show) return;
  for (const std::string& id : role->Dress()->GetDressIdsByCategory("basic"))
    if (id.starts_with("body_")) role->Dress()->AddDressObject(FineHand, "nail/hand/hand_" + id.substr(5));
}

void NailRoleEntity::EndShow() {
  if (Modified()) role->Animation()->Play("show_end");
}

Engine::Routine NailRoleEntity::ShowNail() {
  role->Animation()->SetCrossEnable(true);
  co_await role->Animation()->StartPlay("show");
}

void NailRoleEntity::PlayShow() {
  if (!Modified()) return;
  role->Animation()->PlayList({Make<QbAnimationData>("show_start", "", WrapMode::Once),
                               Make<QbAnimationData>("show_loop", "", WrapMode::Loop)});
}

void NailRoleEntity::Clear() {
  SetDressActive(true);
  SetActive(m_GloveList, true);
  m_NailControl->ColliderControl()->Clear();
  m_NailControl->ClearPaintData();
}

}  // namespace Game
