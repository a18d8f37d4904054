#include "activities/show/GameVoteControl.h"

#include "activities/show/GameContestData.h"
#include "activities/show/Reward.h"
#include "activities/show/VoteParts.h"
#include "characters/dress/StrangersOutfit.h"
#include "engine/canvas/Text.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/values/Random.h"
#include "engine/wiring/Injector.h"
#include "framework/animation/QbCharacterAnimation.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/buttons/ButtonSignals.h"
#include "framework/load/ZunaLoad.h"
#include "framework/util/QbAction.h"
#include "framework/util/QbRandom.h"
#include "framework/util/QbTransformExtensions.h"
#include "game/purse/RewardSignals.h"
#include "game/shell/GameGlobalData.h"

namespace Game {

using Brisel::QbAction;
using Brisel::StrangersOutfit;
using Brisel::ZunaSceneID;
using Engine::Ease;
using Engine::Random;

namespace {

constexpr const char *LeftKey = "VoteBtnLeft", *RightKey = "VoteBtnRight", *NextKey = "VoteNextBtn";
constexpr int LastVote = 5;

bool Coin() { return Random::Shared().Range(0, 2) == 1; }

}  // namespace

void GameVoteControl::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(uiButtonClickSignal, GlobalData, m_GenerateStarSingal, ContestData);
}

void GameVoteControl::AddListeners() {
  GameView::AddListeners();
  uiButtonClickSignal->Add(this, &GameVoteControl::OnUIButtonClick);
}

void GameVoteControl::RemoveListeners() {
  GameView::RemoveListeners();
  uiButtonClickSignal->Remove(this, &GameVoteControl::OnUIButtonClick);
}

void GameVoteControl::Init(const Girls& leftRoles, const Girls& rightRoles) {
  m_LeftCharacters = leftRoles;
  m_RightCharacters = rightRoles;
  m_VoteIndex = 0;
  m_StatusBar->Init();
  m_VoteVS->Init();
  m_ScoreLeft->Init();
  m_ScoreRight->Init();
  m_VoteTalk->InitSize();
  m_VoteTitleText->SetText(GlobalData->SelectCurEventName());
  m_CorrectLeft->SetActive(false);
  m_CorrectRight->SetActive(false);
  HideVoteButton();
  m_NextBtn->Object().SetActive(true);
  m_NextBtn->PlayPingpong();
}

void GameVoteControl::ResetDress(const Girls& leftCharacters, const Girls& rightCharacters) {
  m_LeftCharacters = leftCharacters;
  m_RightCharacters = rightCharacters;
  m_LeftWin = !Coin();
}

void GameVoteControl::DressPair(std::size_t index) {
  const Role &left = m_LeftCharacters.at(index), &right = m_RightCharacters.at(index);
  m_LeftWin ? RandomEventAsset(left) : RandomAllAsset(left);
  m_LeftWin ? RandomAllAsset(right) : RandomEventAsset(right);
}

void GameVoteControl::RandomEventAsset(const Role& pRole) {
  const auto& shops = GameGlobalData::GetEventContainScene(GlobalData->CurEventItemData()->m_EventType);
  if (shops.empty()) return RandomAllAsset(pRole);
  auto shop = static_cast<std::size_t>(Random::Shared().Range(0, static_cast<int>(shops.size())));
  if (shops[shop] == ZunaSceneID::DressupEclaires) shop = (shop + 1) % shops.size();  // it sells no clothes
  PutOn(pRole, StrangersOutfit(pRole->Dress()->GetDressSceneHolder(GameGlobalData::GetSceneName(shops[shop]))));
}

void GameVoteControl::RandomAllAsset(const Role& pRole) { PutOn(pRole, StrangersOutfit()); }

// The accessories of the last turn go: most would stay beside new ones.
void GameVoteControl::PutOn(const Role& pRole, const std::vector<std::string>& outfit) {
  pRole->Dress()->RemoveDressItem(pRole->Dress()->GetDressIdsByCategory("accessories"));
  pRole->Dress()->AddDressItem(outfit);
}

void GameVoteControl::ShowVoteButton() {
  constexpr float Away = 800, Place = 350, Time = 0.5f;
  m_VoteVS->Show();
  for (const auto& [button, side] : {std::pair{m_VoteLeft, -1.f}, std::pair{m_VoteRight, 1.f}}) {
    Brisel::QbPosition::SetLocal_X(&button->GetTransform(), side * Away);
    button->SetActive(true);
    QbAction::MoveLocalX(button, side * Place, Time, Ease::OutBack);
  }
  m_InVote = true;
}

void GameVoteControl::HideVoteButton() {
  m_VoteLeft->SetActive(false);
  m_VoteRight->SetActive(false);
  m_VoteVS->Hide();
  m_InVote = false;
}

// Two fingers may press both at once: the first one counts.
void GameVoteControl::OnUIButtonClick(Engine::Ref<Brisel::ZunaUINormalButton> button) {
  if (button->UseButtonID()) return;
  const std::string key = button->ButtonKey();
  if (key == NextKey) {
    m_NextBtn->Hide();
    HideVoteButton();
    if (m_CharacterCoro) StopRoutine(m_CharacterCoro);
    OnVote(NextKey, LastVote);
  } else if (m_InVote && (key == LeftKey || key == RightKey)) {
    SetScore();
    OnVoteBtnClick(key);
  }
}

void GameVoteControl::SetScore() {
  const int most = Brisel::QbRandom::Range(51, 61);
  (m_LeftWin ? m_ScoreLeft : m_ScoreRight)->SetScore(most);
  (m_LeftWin ? m_ScoreRight : m_ScoreLeft)->SetScore(100 - most);
}

bool GameVoteControl::LeftIsAhead() const { return m_ScoreLeft->Score() > m_ScoreRight->Score(); }

void GameVoteControl::OnVoteBtnClick(const std::string& btnKey) {
  constexpr int Pieces = 4, Coins = 25;
  const bool left = btnKey == LeftKey;
  (left ? m_LeftBtnParticle : m_RightBtnParticle)->Play();
  if (left == LeftIsAhead()) {
    const Part& badge = left ? m_CorrectLeft : m_CorrectRight;
    badge->SetActive(true);
    badge->GetTransform().SetLocalScale({3, 3, 3});
    QbAction::ScaleTo(badge, {1, 1, 1}, 0.3f, Ease::OutBack);
    Reward(Coins, false).Drop(m_GenerateStarSingal, left ? RewardPlaces::LeftGuess : RewardPlaces::RightGuess, Pieces);
  }
  Brisel::ZunaAudio::PlaySound(ZunaAudioID::Contest_Applause, false);
  StartRoutine(DelayHideSelected());
  HideVoteButton();
  ++m_VoteIndex;
  m_StatusBar->ShowStar(m_VoteIndex);
  m_CharacterCoro = StartRoutine(ShowCharacterAni(btnKey));
}

Engine::Routine GameVoteControl::ShowCharacterAni(std::string btnKey) {
  const Girls& winners = LeftIsAhead() ? m_LeftCharacters : m_RightCharacters;
  const Girls& losers = LeftIsAhead() ? m_RightCharacters : m_LeftCharacters;
  for (const Role& girl : winners)
    girl->Animation()->Play(Coin() ? ContestData->CA_Contest_Glad : ContestData->CA_Contest_Crown);
  for (const Role& girl : losers) girl->Animation()->Play(ContestData->CA_Contest_Crown2);

  const auto fireworks = Brisel::ZunaLoad::Instantiate("Particle System_VoteWin", &winners.front()->GetTransform());
  fireworks->GetTransform().SetLocalAngles({-90, -90, 90});
  fireworks->Get<Engine::ParticleSystem>()->Play();
  fireworks->DestroyAfter(4);

  co_await Engine::Seconds(m_LeftCharacters.front()->Animation()->GetAnimatinClipLength(ContestData->CA_Contest_Glad));
  OnVote(btnKey, m_VoteIndex);
}

Engine::Routine GameVoteControl::DelayHideSelected() {
  co_await Engine::Seconds(2);
  m_CorrectLeft->SetActive(false);
  m_CorrectRight->SetActive(false);
}

void GameVoteControl::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("m_ScoreLeft", m_ScoreLeft)("m_ScoreRight", m_ScoreRight)("m_CorrectLeft", m_CorrectLeft);
  fields("m_CorrectRight", m_CorrectRight)("m_VoteLeft", m_VoteLeft)("m_VoteRight", m_VoteRight);
  fields("m_VoteVS", m_VoteVS)("m_StatusBar", m_StatusBar)("m_NextBtn", m_NextBtn)("m_VoteTalk", m_VoteTalk);
  fields("m_VoteTitleText", m_VoteTitleText)("m_LeftBtnParticle", m_LeftBtnParticle);
  fields("m_RightBtnParticle", m_RightBtnParticle);
}

}  // namespace Game
