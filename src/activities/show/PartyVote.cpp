#include "activities/show/PartyVote.h"

#include <algorithm>

#include "activities/show/ContestSignals.h"
#include "engine/canvas/Image.h"
#include "engine/physics/Rigidbody.h"
#include "engine/values/Random.h"
#include "engine/wiring/Injector.h"
#include "framework/load/ZunaLoad.h"
#include "framework/util/QbAction.h"
#include "framework/util/QbRandom.h"
#include "framework/util/QbTransformExtensions.h"
#include "game/shell/GameGlobalData.h"

namespace Game {

using Brisel::QbAction;
using Brisel::QbRandom;
using Brisel::ZunaLoad;
using Engine::Ease;
using Engine::Random;
using Engine::Seconds;

namespace {

// Beside another object, where that one is now.
ZunaLoad::Object InstantiateAt(const char* path, const Engine::Transform& place) {
  const auto made = ZunaLoad::Instantiate(path, place.Parent());
  made->GetTransform().SetPosition(place.Position());
  return made;
}

}  // namespace

// Cards ---------------------------------------------------------------------------------------------------------------

Engine::Ref<PartyVoteItem> PartyVoteItem::CreateGuideItem(const Parent& root) {
  return ZunaLoad::Instantiate<PartyVoteItem>("vote/PartyVoteItem_Guide", root);
}
Engine::Ref<PartyVoteItem> PartyVoteItem::CreateAddItem(const Parent& root) {
  return ZunaLoad::Instantiate<PartyVoteItem>("vote/PartyVoteItem_Add", root);
}
Engine::Ref<PartyVoteItem> PartyVoteItem::CreateReduceItem(const Parent& root) {
  return ZunaLoad::Instantiate<PartyVoteItem>("vote/PartyVoteItem_Reduce", root);
}

void PartyVoteItem::Wire(Engine::Injector& from) {
  ZunaUINormalButton::Wire(from);
  from.Into(m_AddSingal, m_ReduceSingal);
}

void PartyVoteItem::WhenStarted() {
  ZunaUINormalButton::WhenStarted();
  m_Rigidbody = Get<Engine::Rigidbody>();
  PlayNormal();
}

// Up, and a little towards the middle.
void PartyVoteItem::PlayNormal() {
  const int x = Random::Shared().Range(-300, 300);
  Brisel::QbPosition::SetLocal_X(&GetTransform(), static_cast<float>(x));
  m_Rigidbody->velocity = {0, m_Velocity_y * Random::Shared().Range(0.7f, 1.0f), 0};
  const float push = x < 0 ? QbRandom::Range(0.5f, 1.0f) : QbRandom::Range(-1.0f, -0.5f);
  m_Rigidbody->AddForce({push * m_Force_x, 0, 0});
}

void PartyVoteItem::EachFrame() {
  if (GetTransform().LocalPosition().y < -500) Object().Destroy();
}

void PartyVoteItem::OnButtonPress(bool press) {
  if (!m_Enable) return;
  ZunaUINormalButton::OnButtonPress(press);
  if (!press) return;
  PlayClickAudio(audioPlayType);
  m_Rigidbody->useGravity = false;
  m_Rigidbody->velocity = {};
  m_Enable = false;
  StartRoutine(Fade());
  if (m_IsAdd) {
    m_AddSingal->Dispatch(static_cast<int>(GameGlobalData::ShowFactor));
    PartyVoteEffect::CreateGood(GetTransform());
  } else {
    m_ReduceSingal->Dispatch();
    PartyVoteEffect::CreateBad(GetTransform());
  }
}

Engine::Routine PartyVoteItem::Fade() {
  constexpr float Time = 0.2f;
  if (m_IsAdd) InstantiateAt("vote/partyvote_effect", GetTransform());
  Engine::Tween::Alpha(m_MainImage, 0, Time);
  co_await Seconds(Time);
  Object().Destroy();
}

void PartyVoteItem::Fields(Engine::Archive& fields) {
  ZunaUINormalButton::Fields(fields);
  fields("m_Velocity_y", m_Velocity_y)("m_Force_x", m_Force_x)("m_IsAdd", m_IsAdd);
}

// What they say -------------------------------------------------------------------------------------------------------

void PartyVoteEffect::CreateGood(const Engine::Transform& root) {
  InstantiateAt(QbRandom::Bool() ? "vote/PartyVoteItem_cool" : "vote/PartyVoteItem_wow", root);
}
void PartyVoteEffect::CreateBad(const Engine::Transform& root) { InstantiateAt("vote/PartyVoteItem_bad", root); }

void PartyVoteEffect::WhenStarted() {
  Component::WhenStarted();
  const bool up = offset_y > 0;
  QbAction::MoveLocalY(&Object(), GetTransform().LocalPosition().y + offset_y, up ? 0.5f : 0.4f,
                       up ? Ease::OutSine : Ease::Linear)
      .Then([this] { Object().Destroy(); });
}

void PartyVoteEffect::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("offset_y", offset_y);
}

// The game ------------------------------------------------------------------------------------------------------------

void PartyVoteControl::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(m_ReduceSingal);
}

void PartyVoteControl::WhenCreated() {
  GameView::WhenCreated();
  for (const auto& step : m_ProgressArray) step->Object().SetActive(false);
}

void PartyVoteControl::AddListeners() {
  GameView::AddListeners();
  m_ReduceSingal->Add(this, &PartyVoteControl::ReduceProgress);
}

void PartyVoteControl::RemoveListeners() {
  GameView::RemoveListeners();
  m_ReduceSingal->Remove(this, &PartyVoteControl::ReduceProgress);
}

Engine::Routine PartyVoteControl::PlayVote(Action onFinished) {
  co_await Seconds(0.2f);
  m_CurIndex = 0;
  m_GuideItem = PartyVoteItem::CreateGuideItem(m_ItemRoot);
  co_await Seconds(1.3f);
  for (int i = 0; i < m_Count; ++i) {
    const float pause = QbRandom::Range(0.4f, 0.8f);
    PartyVoteItem::CreateAddItem(m_ItemRoot);
    co_await Seconds(pause);
  }
  if (onFinished) onFinished();
}

void PartyVoteControl::AddProgress(const Engine::Vector3& pos) {
  ++count_like;
  StartRoutine(FlyParticle(pos));
  if (m_CurIndex < static_cast<int>(m_ProgressArray.size()))
    m_ProgressArray[static_cast<std::size_t>(m_CurIndex++)]->Object().SetActive(true);
}

Engine::Routine PartyVoteControl::FlyParticle(Engine::Vector3 pos) {
  const auto particle = ZunaLoad::Instantiate("vote/vote_particle", &GetTransform());
  particle->GetTransform().SetPosition(pos);
  QbAction::Move(particle, m_ParticleEnd->Position(), 0.7f, Ease::Linear);
  co_await Seconds(1.2f);
  particle->Destroy();
}

void PartyVoteControl::ReduceProgress() {
  ++count_dislike;
  if (m_CurIndex > 0) m_ProgressArray[static_cast<std::size_t>(--m_CurIndex)]->Object().SetActive(false);
}

int PartyVoteControl::GetScore() const {
  const auto lit =
      std::ranges::count_if(m_ProgressArray, [](const auto& step) { return step->Object().IsActiveSelf(); });
  return static_cast<int>(static_cast<float>(lit) / static_cast<float>(m_ProgressArray.size()) * 80);
}

// The longer it lasts and the more was won, the rarer another win.
bool PartyVoteControl::GetWinEnable(int curIndex, int winCount) const {
  struct Stage {
    int from, many, some, refusal;
  };
  int refusal = 35;
  for (const Stage& stage : {Stage{10, 5, 2, 45}, Stage{16, 8, 5, 55}, Stage{20, 10, 8, 70}})
    if (curIndex >= stage.from) refusal = winCount > stage.many ? stage.refusal : winCount > stage.some ? 35 : 10;
  return QbRandom::RandomByWeight({100 - refusal, refusal}) == 0;
}

std::vector<std::string> PartyVoteControl::GetFlurryStatus() const {
  return {"Status",   std::to_string(m_CurIndex),   "Likes", std::to_string(count_like),
          "Dislikes", std::to_string(count_dislike)};
}

void PartyVoteControl::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("m_ProgressArray", m_ProgressArray)("m_ItemRoot", m_ItemRoot)("m_ParticleEnd", m_ParticleEnd);
  fields("m_Count", m_Count);
}

}  // namespace Game
