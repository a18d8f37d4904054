#include "activities/salon/spa/GameSpaNozzleItemView.h"

#include <algorithm>

#include "activities/salon/spa/SpaCharacterControl.h"
#include "activities/salon/spa/SpaData.h"
#include "activities/salon/spa/SpaSignals.h"
#include "activities/salon/spa/SpaSlide.h"
#include "activities/salon/spa/ZunaMakeupShowerhead.h"
#include "characters/paint/ZunaMakeupPaintKit.h"
#include "engine/render/Camera.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "engine/wiring/Injector.h"
#include "engine/world/World.h"
#include "framework/ZunaMainController.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/util/QbCollider.h"
#include "framework/util/QbTool.h"

namespace Game {

using Brisel::QbCollider;
using Engine::Vector2;
using Engine::Vector3;

namespace {

constexpr float BrushSize = 180;
constexpr float Reach = 0.01f;  // squared

SpaData& Data() { return SpaData::Instance(); }
SpaCharacterControl& Girl() { return *Data().m_CharacterControl; }

}  // namespace

void GameSpaNozzleItemView::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(m_CategorySignal, m_NextSingal);
}

void GameSpaNozzleItemView::AddListeners() {
  GameView::AddListeners();
  m_CategorySignal->Add(this, &GameSpaNozzleItemView::OnChangeCategory);
}
void GameSpaNozzleItemView::RemoveListeners() {
  m_CategorySignal->Remove(this, &GameSpaNozzleItemView::OnChangeCategory);
  GameView::RemoveListeners();
}

void GameSpaNozzleItemView::WhenStarted() {
  GameView::WhenStarted();
  m_Collider = Get<Engine::Collider>();
  m_ZunaMakeupBrush = Engine::Make<Brisel::ZunaMakeupBrush>(eraseMask);
  waterShowerhead->OnShowerCollision = [this](const Vector3& center, const Vector3&) {
    ProcessMakeupUpdate(Brisel::QbTool::GetSceneToScreenPos(center));
  };
}

void GameSpaNozzleItemView::OnChangeCategory(SpaCategory category) {
  ShowOrHidePlateEvent(true, category);
  isCategoryFinished = false;
}

void GameSpaNozzleItemView::ShowOrHidePlateEvent(bool, SpaCategory pCategoryType) {
  SetCategory(pCategoryType);
  SetWater(0);
}

void GameSpaNozzleItemView::Show(Action endAction) {
  waterShowerhead->ShowerEnd();
  GetTransform().SetLocalAngles({0, 180, 0});
  MoveTo(showPos, std::move(endAction));
}
void GameSpaNozzleItemView::Hide(Action endAction) {
  waterShowerhead->ShowerEnd();
  SetWater(0);
  MoveTo(hidePos, std::move(endAction));
}

// What the last move had to do at its end falls away with it.
void GameSpaNozzleItemView::MoveTo(const Vector3& pos, Action endAction) {
  if (m_Moving) StopRoutine(m_Moving);
  m_Moving = StartRoutine(Move(pos, std::move(endAction)));
}

Engine::Routine GameSpaNozzleItemView::Move(Vector3 pos, Action endAction) {
  m_Collider->SetEnabled(false);
  co_await Engine::Seconds(SpaSlide(*this, pos, 0.5f / Engine::Distance(showPos, hidePos)));
  m_Collider->SetEnabled(true);
  if (endAction) endAction();
}

bool GameSpaNozzleItemView::IsTouched(Vector2 screenPos) const {
  return QbCollider::GetHitEnable(m_Collider, screenPos);
}

void GameSpaNozzleItemView::DragStart() {
  m_IsHeld = true;
  GetTransform().SetLocalAngles({0, 170, 0});
  Brisel::ZunaAudio::PlayOnTarget(&Object(), ZunaAudioID::Hair_Salon_Shower_Head, true);
}

void GameSpaNozzleItemView::OnDrag(Vector2 pScreenPos) {
  if (!waterShowerhead->ShowerIsRunning()) {
    Girl().FaceToCamera();
    Girl().SetEyeOpenEnable(false);
    Girl().NoteFace();
    waterShowerhead->ShowerStart(Girl().HeadCollider());
    InitPaintData();
    InitEraseData();
    lastPoint = {};
  }
  GetTransform().SetPosition(
      Brisel::ZunaMainController::MainCamera()->ScreenToWorld({pScreenPos.x, pScreenPos.y, offset}));
}

void GameSpaNozzleItemView::DragEnd() {
  if (!std::exchange(m_IsHeld, false)) return;
  Girl().SetEyeOpenEnable(true);
  Brisel::ZunaAudio::StopOnTarget(&Object());
  if (!isCategoryFinished) return Show(nullptr);
  Girl().DetailPaintKit()->ResetCurrentLayer();
  m_NextSingal->Dispatch(m_Category);
}

void GameSpaNozzleItemView::InitPaintData() {
  if (!waterMat) {
    const auto drops = Brisel::ResourceManager::Load<Engine::Material>("Spa/spa_water_002");
    if (!drops) return;
    waterMat = drops->Copy();
    SetWater(0);
  }
  const auto head = Girl().HeadCollider()->Get<Engine::Renderer>();
  auto materials = head->SharedMaterials();
  if (std::ranges::find(materials, waterMat) != materials.end()) return;
  materials.push_back(waterMat);
  head->SetSharedMaterials(std::move(materials));
}

void GameSpaNozzleItemView::InitEraseData() {
  const auto& kit = Girl().DetailPaintKit();
  kit->SetCurrentCanvasLayer(SpaCategoryExtensions::GetPaintLayer(m_Category));
  kit->IsEraseMode = true;
  m_ZunaMakeupBrush->SetSize(BrushSize);
  kit->CurrentBrush = m_ZunaMakeupBrush;
}

void GameSpaNozzleItemView::ProcessMakeupUpdate(const Vector3& pPropPoint) {
  if (!m_IsHeld || durationTime > Engine::TheWorld().Time()) return;
  if (Engine::Distance(Vector2(pPropPoint), Vector2(lastPoint)) < 2) return;
  lastPoint = pPropPoint;
  const auto& kit = Girl().DetailPaintKit();
  const Engine::RayHit hit = QbCollider::GetColliderHit(Girl().HeadCollider(), pPropPoint);
  if (!hit) return kit->PaintEnd();
  kit->Paint(hit.texel);
  if (waterMat) SetWater(std::min(waterMat->MainColor().a + Engine::TheWorld().FrameTime() * 0.5f, 1.f));
  CheckHitOverPos(hit.texel);
}

void GameSpaNozzleItemView::SetWater(float alpha) {
  if (waterMat) waterMat->SetMainColor(waterMat->MainColor().WithAlpha(alpha));
}

// Seven of the eight places are enough.
void GameSpaNozzleItemView::CheckHitOverPos(Vector2 pTargetPos) {
  if (!Data().IsCleaserFinished()) return Data().InitCleanserData();
  SpaData::Points& left = Data().m_NozzlePos;
  if (left.size() > 1) {
    const int near = SpaData::NearPoint(left, pTargetPos, Reach);
    if (near >= 0) left.erase(left.begin() + near);
  }
  if (left.size() > 1 || std::exchange(isCategoryFinished, true)) return;
  Girl().DetailPaintKit()->Reset();
  Girl().PlayFaceEffect();
}

void GameSpaNozzleItemView::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("showPos", showPos)("hidePos", hidePos)("offset", offset)("waterShowerhead", waterShowerhead);
  fields("eraseMask", eraseMask)("durationTime", durationTime);
}

}  // namespace Game
