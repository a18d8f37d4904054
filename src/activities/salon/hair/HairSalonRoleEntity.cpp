#include "activities/salon/hair/HairSalonRoleEntity.h"

#include <algorithm>

#include "activities/salon/MakeupAnimationData.h"
#include "activities/salon/hair/HairSalonData.h"
#include "engine/motion/Animator.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/values/Format.h"
#include "engine/values/Numbers.h"
#include "framework/animation/QbCharacterAnimation.h"
#include "framework/load/ZunaLoad.h"
#include "game/record/SavedRecord.h"

namespace Game {

using Brisel::ZunaDressCoverLayer;
using Engine::Ref;

namespace {

constexpr const char* Hair = "hair";
constexpr const char* Cape = "cape";

// hair_003_012: the third shape in the twelfth colour.
constexpr std::size_t ShapeAt = 5, ColorAt = 9;

int NumberIn(const std::string& id, std::size_t from) {
  if (id.size() < from + 3) return 1;
  return std::max(1, Engine::ParseInt(id.substr(from, 3)).value_or(1));
}

}  // namespace

HairSalonRoleEntity::HairSalonRoleEntity(const Ref<Brisel::ZunaRoleEntity>& girl)
    : role(girl), salonAnimation(Engine::Make<HairSalonAnimationData>()) {
  UpdateHairOrigin();
  if (const auto head = role->Body()->GetBone(Brisel::ZunaRoleBoneID::Head))
    hairParticle = Brisel::ZunaLoad::Instantiate<Engine::ParticleSystem>("hairParticle", head,
                                                                         Brisel::ZunaLoad::TransStayOption::Local);
  ShowHeadwear(false);
}

Ref<Engine::SkinnedMeshRenderer> HairSalonRoleEntity::hariRenderer() const {
  const auto worn = role->Dress()->GetDressItemsByCategory(Hair);
  return worn.empty() || worn.front()->ItemRenderers.empty() ? nullptr : worn.front()->ItemRenderers.front();
}

void HairSalonRoleEntity::ShowHair(bool show) { role->Dress()->SetDressItemsActiveByCategory(Hair, show); }

void HairSalonRoleEntity::SetHair(int shape, int color, bool updateKey) {
  m_CurShapeIndex = shape;
  const auto putOn = [&] { role->Dress()->AddDressItem(Engine::Format("hair_{0:D3}_{1:D3}", shape, color)); };
  if (!updateKey) return putOn();
  shape_index = shape;
  color_index = color;
  hair_updated = true;
  SavedRecord()->SaveTogether([&] {
    role->SetIsDressRecordActive(true);  // an outfit that has waited comes first: her new hair goes with it
    putOn();
    role->Dress()->RecordDressItems();
  });
  if (m_Sits) PutUnderCape();
}

void HairSalonRoleEntity::SetHairShape(int index, bool updateKey) {
  if (index != m_CurShapeIndex) SetHair(index, color_index, updateKey);
}

void HairSalonRoleEntity::UpdateHairOrigin() {
  hair_origin = role->Dress()->GetDressIdsByCategory(Hair);
  hair_updated = false;
  if (!hair_origin.empty()) {
    shape_index = NumberIn(hair_origin.front(), ShapeAt);
    color_index = NumberIn(hair_origin.front(), ColorAt);
  }
  m_CurShapeIndex = shape_index;
}

bool HairSalonRoleEntity::IsHers(HairsalonCategory category, int index) const {
  Ids hers = role->Dress()->DressHolder()->basicItemIds;
  std::erase_if(hers, [](const std::string& id) { return !id.starts_with(Hair); });
  hers.insert(hers.end(), hair_origin.begin(), hair_origin.end());
  const std::size_t place = category == HairsalonCategory::HairColor ? ColorAt : ShapeAt;
  return std::ranges::any_of(hers, [&](const std::string& id) { return NumberIn(id, place) == index; });
}

void HairSalonRoleEntity::PutKeptHairOn() {
  if (shape_index != m_CurShapeIndex) SetHair(shape_index, color_index, false);
}

void HairSalonRoleEntity::ResetHair() {
  PutKeptHairOn();
  StandUp();
  ShowHeadwear(true);
}

void HairSalonRoleEntity::SitDown() {
  if (std::exchange(m_Sits, true)) return;
  PutUnderCape();
  role->Dress()->AddDressObject(Cape, "characters/models/towel_004");
}

void HairSalonRoleEntity::StandUp() {
  if (!std::exchange(m_Sits, false)) return;
  role->Dress()->RemoveDressObject(Cape, true);
  ShowClothes(true);
  role->SetIsDressRecordActive(true);
  role->Dress()->RecordDressItems();
  ShowHeadwear(false);  // that of an outfit that has waited, too
}

void HairSalonRoleEntity::PutUnderCape() {
  role->SetIsDressRecordActive(false);
  ShowHeadwear(false);
  ShowClothes(false);
}

void HairSalonRoleEntity::ShowHeadwear(bool show) {
  for (const auto layer : {ZunaDressCoverLayer::Head_Glasses, ZunaDressCoverLayer::Head_Hat})
    role->Dress()->SetDressItemsActiveByCoverLayer(layer, show);
}

void HairSalonRoleEntity::ShowClothes(bool show) {
  for (const auto layer : {ZunaDressCoverLayer::Dress, ZunaDressCoverLayer::Top_Necklace,
                           ZunaDressCoverLayer::Top_Bracelet, ZunaDressCoverLayer::Top_Gloves})
    role->Dress()->SetDressItemsActiveByCoverLayer(layer, show);
}

void HairSalonRoleEntity::SetSelectAnimation() {
  const auto& animation = role->Animation();
  animation->SetCrossEnable(false);
  animation->SetAutoSwithEnable(true);
  animation->SetAnimatorController("Makeup_animator");
  animation->SetAnimationData(Engine::Make<MakeupAnimationData>());
  animation->Play("face_standby");
}

void HairSalonRoleEntity::SetHairAnimation() {
  const auto& animation = role->Animation();
  salonAnimation = Engine::Make<HairSalonAnimationData>();
  animation->SetAutoSwithEnable(true);
  animation->SetCrossEnable(true);
  animation->SetAnimationData(salonAnimation);
  animation->SetAnimatorController("hairsalon_animator");
  animation->Play("salon_standby");
  animation->animator()->Play("salon_standby");  // at once: the cape is cut for a girl who sits
}

void HairSalonRoleEntity::Clear() {
  if (hairParticle) hairParticle->Object().Destroy();
  hairParticle = nullptr;
}

}  // namespace Game
