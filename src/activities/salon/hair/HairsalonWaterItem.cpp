#include "activities/salon/hair/HairsalonWaterItem.h"

#include <cmath>

#include "activities/salon/hair/HairSalonDropWaterControl.h"
#include "activities/salon/hair/HairSalonRoleControl.h"
#include "engine/canvas/Image.h"
#include "engine/world/World.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/load/ZunaLoad.h"
#include "framework/util/QbRandom.h"
#include "framework/util/QbTool.h"
#include "framework/util/ZunaSprite.h"

namespace Game {

using Brisel::QbTool;
using Engine::Tween;

void HairsalonWaterItem::OnRegister() {
  GameView::OnRegister();
  rect = Get<Engine::RectTransform>();
  m_RoleControl = GetAbove<HairSalonRoleControl>();
  Init();
}

void HairsalonWaterItem::Init() {
  hasShowPao = hasShowWater = hasClearWater = waterInShake = false;
  showPaotime = clearPaotime = clearWatertime = 0;
  Tween::Cancel(*this);  // what is still under way must not count for the next girl
  for (const auto& image : {m_pao, m_water}) {
    Tween::Cancel(image);
    image->Object().SetActive(true);
    image->GetTransform().SetLocalPosition({});
    QbTool::SetImageAlpha(image, 0);
  }
  RemoveDropWater();
  m_Ring->SetActive(false);
}

bool HairsalonWaterItem::IsDone(HairsalonCategory step) const {
  if (step == HairsalonCategory::Shampoo) return hasShowPao;
  return step == HairsalonCategory::Shower ? hasShowWater : hasClearWater;
}

// Above it a tool is always near enough; it works from there. So is a dryer on its right.
bool HairsalonWaterItem::IsNear(HairsalonCategory step, const Vector3& position) const {
  if (step == HairsalonCategory::Shampoo) return IsInRect(position, 1, 0.3f);
  if (step == HairsalonCategory::Shower) return IsInRect(position, 0.4f, 0.4f);
  const Vector3 way = GetTransform().Position() - position;
  return way.x < 0.25f && way.y < 0.25f;
}

void HairsalonWaterItem::ShowRing(HairsalonCategory step) { m_Ring->SetActive(!IsDone(step)); }
HairsalonWaterItem::Vector3 HairsalonWaterItem::RingPlace() const { return m_Ring->GetTransform().Position(); }

bool HairsalonWaterItem::IsInRect(const Vector3& trigger, float x, float y) const {
  const Vector3 place = GetTransform().Position();
  return std::abs(place.x - trigger.x) < x && place.y - trigger.y < y;
}

bool HairsalonWaterItem::Touched(float& time, float needed) const {
  time += Engine::TheWorld().FrameTime();
  return time >= needed - 0.001f;  // as many frames as make up the time
}

void HairsalonWaterItem::SetShampooID(int id) {
  m_ShampooID = id;
  if (id == 1 || id == 2) Brisel::ZunaSprite::SetSprite(m_pao, "water/foam_00" + std::to_string(id), false);
}

void HairsalonWaterItem::ShowPaoHit(const Vector3& position, int shampooId, Report onShow) {
  if (hasShowPao || !IsNear(HairsalonCategory::Shampoo, position) || !Touched(showPaotime, 0.3f)) return;
  hasShowPao = true;
  m_Ring->SetActive(false);
  SetShampooID(shampooId);
  m_pao->GetTransform().SetLocalScale({});
  Tween::Scale(m_pao, {1, 1, 1}, 1).Ease(Engine::Ease::OutBack);
  Tween::Alpha(m_pao, 1, 1).Then(std::move(onShow));
  m_RoleControl->ShowFoam(index, shampooId);
  Brisel::ZunaAudio::PlaySound(ZunaAudioID::Hair_Salon_Shampoo, false);
}

void HairsalonWaterItem::ClearPaoHit(const Vector3& position, Report onClear) {
  if (hasShowWater || !IsNear(HairsalonCategory::Shower, position) || !Touched(clearPaotime, 0.3f)) return;
  hasShowWater = true;
  m_Ring->SetActive(false);
  Tween::Alpha(m_water, 0, 1);
  Tween::Alpha(m_pao, 0, 1).Then([this, onClear = std::move(onClear)] {
    m_pao->Object().SetActive(false);
    onClear();
  });
  m_RoleControl->MeltFoam(index);
}

void HairsalonWaterItem::AddDropWater() {
  RemoveDropWater();
  m_DropWater = Brisel::ZunaLoad::Instantiate<HairSalonDropWaterControl>("hair/drop_water", &m_water->GetTransform());
  if (m_DropWater) m_DropWater->hzTime = Brisel::QbRandom::Range(1.5f, 3.0f);
}

void HairsalonWaterItem::RemoveDropWater() {
  if (m_DropWater) m_DropWater->Object().Destroy();
  m_DropWater = nullptr;
}

int HairsalonWaterItem::ClearWaterHit(const Vector3& position, Report onClear) {
  if (hasClearWater) return -1;
  if (!IsNear(HairsalonCategory::Direr, position)) {
    StopWaterShake();
    return -1;
  }
  ShakeWater();
  if (!Touched(clearWatertime, 0.8f)) return -1;
  hasClearWater = true;
  m_Ring->SetActive(false);
  Tween::Value(*this, m_water->Alpha(), 0, 1, [this](float alpha) {
    QbTool::SetImageAlpha(m_water, alpha);
  }).Then([this, onClear = std::move(onClear)] {
    RemoveDropWater();
    StopWaterShake();
    onClear();
  });
  return index;
}

void HairsalonWaterItem::ShakeWater() {
  if (std::exchange(waterInShake, true)) return;
  Tween::MoveLocalX(m_water, 24, 0.5f).PingPong();
}

void HairsalonWaterItem::StopWaterShake() {
  if (!std::exchange(waterInShake, false)) return;
  Tween::Cancel(m_water);
  m_water->GetTransform().SetLocalPosition({});
}

void HairsalonWaterItem::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("m_pao", m_pao)("m_water", m_water)("m_Ring", m_Ring)("index", index);
}

}  // namespace Game
