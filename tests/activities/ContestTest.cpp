// What decides the contest, its popups, and the party vote.

#include <cmath>
#include <numeric>
#include <set>

#include "activities/show/ContestSignals.h"
#include "activities/show/DanceSceneDoubleButton.h"
#include "activities/show/GameContestData.h"
#include "activities/show/GameContestEventItemView.h"
#include "activities/show/GameContestResultControl.h"
#include "activities/show/GameContestSceneModule.h"
#include "activities/show/GameContestSelectSceneItemView.h"
#include "activities/show/GameNoteMiniGameData.h"
#include "activities/show/GameVoteControl.h"
#include "activities/show/PartyVote.h"
#include "characters/dress/ZunaRoleControl.h"
#include "engine/canvas/Image.h"
#include "engine/motion/Animation.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/render/Camera.h"
#include "framework/data/ZunaGlobalRecordModel.h"
#include "framework/load/ZunaLoad.h"
#include "framework/popups/PopupSignals.h"
#include "framework/scenes/Places.h"
#include "game/guide/GuideData.h"
#include "game/profile/CharacterProfileData.h"
#include "game/record/SavedRecord.h"
#include "game/shell/GameCameraAniControl.h"
#include "game/shell/GameGlobalData.h"
#include "tests/framework/PlayedGame.h"

using namespace Game;
using Brisel::ZunaMainController;
using Brisel::ZunaRoot;
using Brisel::ZunaSceneID;
using Ids = Brisel::ZunaRoleDress::Ids;

namespace {

class Contest : public PlayedGame {
 protected:
  Contest() : PlayedGame("Rewards") { Make<GameContestSceneModule>("Module")->Init(Engine::Unnamed); }

  Engine::Ref<Engine::Component> ears = Make<Engine::Component>("Ears");
};

TEST_F(Contest, EachTrioHasAPlaceOfItsOwnAndAScoreThatFits) {
  const auto result = Make<GameContestResultControl>("Result");
  const GameContestData& data = *ZunaRoot::GetInstance<GameContestData>();
  const auto play = [&](int times) {
    std::map<int, int> ranks;
    for (int i = 0; i < times; ++i) {
      result->ProcessScore({});
      const std::pair<int, float> trios[] = {{data.CharacterResultRank, data.CharacterScore},
                                             {data.LeftCharacterResultRank, data.LeftCharacterScore},
                                             {data.RightCharacterResultRank, data.RightCharacterScore}};
      std::set<int> places;
      for (const auto& [rank, score] : trios) {
        places.insert(rank);
        EXPECT_GE(score, rank == 1 ? 18001 : rank == 2 ? 16001 : 15000) << rank;
        EXPECT_LE(score, rank == 1 ? 20000 : rank == 2 ? 18000 : 16000) << rank;
      }
      EXPECT_EQ(places, (std::set{1, 2, 3}));
      ++ranks[data.CharacterResultRank];
    }
    return ranks;
  };
  EXPECT_EQ(play(40), (std::map<int, int>{{2, 40}})) << "a new player's first contest";

  GuideData::Instance().SetCurGuide(4);
  ASSERT_TRUE(ZunaRoot::GetInstance<Brisel::ZunaGlobalRecordModel>()->FirstTimeFlowOver());
  const std::map<int, int> ranks = play(1000);
  EXPECT_NEAR(ranks.at(1), 200, 60) << "who went nowhere before";
  EXPECT_NEAR(ranks.at(2), 400, 70);
}

// One outfit of many shops, as each of the shows sees it.
TEST_F(Contest, EachShowLooksForTheClothesOfItsShops) {
  const auto roles = Engine::FindComponent<Brisel::ZunaRoleControl>(Engine::Include::Inactive);
  const Ids outfits[] = {
      {"nightclub_dress_001", "designer_shoes_001"},
      {"hiphop_top_001", "hiphop_bottom_001", "designer_shoes_001", "sportive_stockings_001"},
      {"nightclub_top_001", "sportive_bottom_001", "designer_shoes_001", "designer_accessories_001"}};
  Girls girls;
  for (const Ids& outfit : outfits) {
    girls.push_back(roles->CreateTempRole("zuna", "Girl", nullptr, false));
    girls.back()->Dress()->AddDressItem(outfit);
  }
  const std::map<EventType, int> scores = {
      {EventType::FreeStyle, 90 + 20 + 20 + 20},         {EventType::BasketballGame, 45 + 45 + 10 + 20 + 10},
      {EventType::MoviePremiere, 90 + 20 + 10 + 20},     {EventType::LiveConcert, 90 + 20 + 10 + 20},
      {EventType::ClubOpening, 90 + 10 + 10 + 10},       {EventType::FashionWeek, 45 + 45 + 20 + 10 + 20},
      {EventType::BackToSchool, 45 + 45 + 10 + 20 + 10}, {EventType::ShoppingSpree, 90 + 20 + 20 + 20},
      {EventType::SpringBreak, 45 + 45 + 10 + 20 + 10},
  };
  const auto result = Make<GameContestResultControl>("Result");
  GameGlobalData& global = *ZunaRoot::GetInstance<GameGlobalData>();
  global.SetEnterScene(ZunaSceneID::Spa);
  for (const auto& [type, score] : scores) {
    const auto event =
        std::ranges::find(global.EventItemList(), type, [](const auto& each) { return each->m_EventType; });
    ASSERT_NE(event, global.EventItemList().end());
    global.SetCurEventItemData(*event);
    EXPECT_EQ(result->GetFashionScore(girls), score + 10) << (*event)->m_FlurryName;
  }
}

TEST_F(Contest, RivalsLeaveTheBagsOfTheLastTurnBehind) {
  const auto roles = Engine::FindComponent<Brisel::ZunaRoleControl>(Engine::Include::Inactive);
  const Girls left = {roles->CreateTempRole("zuna", "a", nullptr, false)};
  const Girls right = {roles->CreateTempRole("zuna", "b", nullptr, false)};
  GameGlobalData& global = *ZunaRoot::GetInstance<GameGlobalData>();
  global.SetCurEventItemData(global.EventItemList().front());
  const auto vote = Make<GameVoteControl>("Vote");
  for (int turn = 0; turn < 5; ++turn) {
    vote->ResetDress(left, right);
    vote->DressPair(0);
    for (const Girls& girls : {left, right})
      EXPECT_EQ(girls.front()->Dress()->GetDressIdsByCategory("accessories").size(), 1u) << turn;
  }
}

// Each half of a double button is told about once, however late it was tapped. The score counts from the tap on.
TEST_F(Contest, EveryButtonOfTheDanceTellsItsScore) {
  std::vector<int> scores;
  ZunaRoot::GetInstance<TShowSendScoreSignal>()->Add(&*ears,
                                                     [&](DanceButtonType, int score) { scores.push_back(score); });
  const auto canvas = Engine::FindTagged("Canvas_UI");
  const CharacterProfileData& profile = CharacterProfileData::Instance();
  const auto play = [&](const char* button, std::map<int, const char*> taps) {
    scores.clear();
    int earned = 0;
    const auto made = Brisel::ZunaLoad::Instantiate(button, &canvas->GetTransform());
    if (const auto both = made->Get<DanceSceneDoubleButton>())
      both->setButtonPosition({{-246, -203}, {180, -123}}, {}, DanceButtonType::DanceButton_Double);
    for (int frame = 0; frame < 126; ++frame) {
      const int gold = profile.GoldNum();
      if (taps.contains(frame)) {
        const Engine::Vector2 place = Engine::AimAt(*made->Child(taps[frame])).pixel;
        Engine::ThePointers().Press(1, place);
        Engine::ThePointers().Release(1, place);
      }
      Frames(1);
      if (taps.contains(frame)) earned += profile.GoldNum() - gold;
    }
    EXPECT_FALSE(made) << button;
    EXPECT_EQ(earned, std::accumulate(scores.begin(), scores.end(), 0));
    return scores;
  };
  using Scores = std::vector<int>;
  EXPECT_EQ(play("Catwalk_Button_One", {{45, "Half/Button"}, {47, "Half/Button"}}), Scores{10});
  EXPECT_EQ(play("Catwalk_Button_Heart", {{5, "Half/Button"}}), Scores{3});
  EXPECT_EQ(play("Catwalk_Button_Photo", {}), Scores{0});
  EXPECT_EQ(play("Catwalk_Button_Double", {{50, "Half 1/Button"}, {30, "Half 2/Button"}}), (Scores{5, 10}));
  EXPECT_EQ(play("Catwalk_Button_Double", {{84, "Half 2/Button"}}), (Scores{0, 3})) << "just before the end";
  EXPECT_EQ(play("Catwalk_Button_Double", {}), (Scores{0, 0}));

  GameNoteMiniGameData places;
  for (int i = 0; i < 100; ++i) {
    const Engine::Vector2 last = places.GetOneButtonData(), one = places.GetOneButtonData();
    EXPECT_NE(one, last);
    const DoubleButtonData both = places.GetDoubleButtonData();
    for (const Engine::Vector2& half : {both.pos_01, both.pos_02}) EXPECT_GT((half - one).Length(), 150);
    EXPECT_NE(places.GetDoubleButtonData(), both);
  }
}

// A step for each frame, none while the game is paused, and again from the beginning.
TEST_F(Contest, ACameraFliesFrameByFrame) {
  const auto rig = Brisel::ZunaLoad::Instantiate("show/Evening")->FindBelow("m_PoseCamera");
  const auto flight = rig->Get<GameCameraAniControl>();
  const auto clip = rig->Get<Engine::Animation>()->GetClip();
  Frames(1);
  EXPECT_FLOAT_EQ(flight->Length(), clip->length);
  const Engine::Transform& eye = Engine::Camera::Main()->GetTransform();
  const int steps = static_cast<int>(clip->length * 30);
  std::vector<Engine::Vector3> way;
  flight->PlayAnimation();
  for (int i = 0; i < steps + 5; ++i) {
    Frames(1);
    way.push_back(eye.LocalPosition());
  }
  EXPECT_NE(way[static_cast<std::size_t>(steps) - 2], way[static_cast<std::size_t>(steps) - 1]);
  EXPECT_EQ(way[static_cast<std::size_t>(steps) - 1], way.back()) << "it has arrived";

  flight->PlayAnimation();
  Frames(3);
  flight->PlayAnimation();
  Frames(10);
  EXPECT_EQ(eye.LocalPosition(), way[9]);
  world->SetTimeScale(0);
  Frames(10);
  EXPECT_EQ(eye.LocalPosition(), way[9]);
  world->SetTimeScale(1);
  Frames(1);
  EXPECT_EQ(eye.LocalPosition(), way[10]);
}

// The contest goes on when it hears of a popup's end, by its key.
TEST_F(Contest, EveryPopupHasAWayOutThatTheContestKnows) {
  std::vector<std::string> closed;
  ZunaRoot::GetInstance<Brisel::ZunaPopupClosedSignal>()->Add(&*ears, [&](std::string key) { closed.push_back(key); });
  const struct {
    const char *popup, *wayOut, *key;
  } popups[] = {{"Panel_HowToPlay", "Check", "HowToPlay"},
                {"Panel_ContestResult", "Check", "ContestResultPop"},
                {"Panel_RateUSPop", "Later", "Rateus"},
                {"Panel_ChooseScene", "Close", "ChooseScene"}};
  for (const auto& [popup, wayOut, key] : popups) {
    ZunaMainController::ShowPopup(popup, Quillo::IModalMaskType::Masked, {});
    Frames(25);
    ASSERT_TRUE(Engine::FindObject(wayOut)) << popup;
    Tap(wayOut);
    Tap(wayOut);
    Frames(30);
    EXPECT_EQ(closed, std::vector<std::string>{key}) << popup;
    EXPECT_FALSE(ZunaMainController::isPopupShowing()) << popup;
    closed.clear();
  }
}

TEST_F(Contest, WhoeverHasWonIsCrownedOnTheLastCard) {
  for (const int rank : {1, 2, 3}) {
    ZunaRoot::GetInstance<GameContestData>()->CharacterResultRank = rank;
    ZunaMainController::ShowPopup("Panel_ContestResult", Quillo::IModalMaskType::Masked, {});
    Frames(75);
    const float crown = Engine::FindObject("Middle")->FindBelow("Crown")->Get<Engine::Image>()->GetColor().a;
    EXPECT_EQ(crown, rank == 1 ? 1 : 0) << rank;
    EXPECT_EQ(bool(Engine::FindObject("Dream")), rank != 1) << rank;
    Tap("Check");
    Frames(30);
    EXPECT_FALSE(ZunaMainController::isPopupShowing());
  }
}

TEST_F(Contest, ADoorLeadsToEachPlaceThatCounts) {
  std::set<ZunaSceneID> doors, places;
  ZunaMainController::ShowPopup("Panel_ChooseScene", Quillo::IModalMaskType::Masked, {});
  Frames(2);
  for (const auto& door : Engine::FindObject("Panel_ChooseScene")->GetAllBelow<GameContestSelectSceneItemView>())
    doors.insert(door->m_SceneID);
  for (const auto& [id, place] : Brisel::Places().Rows())
    if (place.kind != SceneStatusType::None) places.insert(id);
  EXPECT_EQ(doors, places);
  EXPECT_GE(doors.size(), 10u);
}

// The real scene, with the cards on the table.
class Evening : public PlayedGame {
 protected:
  Evening() : PlayedGame("Rewards") {
    GuideData::Instance().SetCurGuide(4);
    Enter();
  }

  void Enter() {
    Engine::Scenes::SetFolders({"content/scenes"});
    ZunaMainController::EnterScene(ZunaSceneID::Contest);
    Until([&] { return world->GetScenes().Active() == "Contest" && Cards().size() == 4; });
    Until([] { return ZunaMainController::TouchEnable(); });
  }

  void GoShopping(ZunaSceneID id, const std::string& scene) {
    ZunaMainController::EnterScene(id);
    Until([&] { return world->GetScenes().Active() == scene && ZunaMainController::TouchEnable(); });
  }

  template <class T>
  void Until(T holds) {
    for (int frames = 0; !holds(); ++frames) {
      ASSERT_LT(frames, 3000);
      Frames(1);
    }
  }

  static std::vector<Engine::Ref<GameContestEventItemView>> Cards() {
    return Engine::FindComponents<GameContestEventItemView>();
  }
};

TEST_F(Evening, TwoFingersOnTwoCardsOpenOnePopup) {
  const Engine::Vector2 cards[] = {Engine::AimAt(Cards()[0]->Object()).pixel,
                                   Engine::AimAt(Cards()[1]->Object()).pixel};
  for (const int frames : {0, 3}) {
    SCOPED_TRACE(frames);
    for (const int finger : {0, 1}) Engine::ThePointers().Press(finger + 1, cards[finger]);
    Frames(frames);
    for (const int finger : {0, 1}) Engine::ThePointers().Release(finger + 1, cards[finger]);
    Frames(30);
    EXPECT_TRUE(ZunaMainController::isPopupShowing());
    Tap("Close");
    Frames(60);
    EXPECT_FALSE(ZunaMainController::isPopupShowing());
  }
}

// The player goes home just before the lesson would have opened.
TEST_F(Evening, NoPopupFollowsThePlayerHome) {
  Tap("Panel_ContestItem");
  Frames(30);
  Tap("Ready");
  Until([] { return !ZunaMainController::isPopupShowing(); });
  Frames(4 * 30);
  EXPECT_FALSE(ZunaMainController::isPopupShowing());
  Tap("Home");
  Until([&] { return world->GetScenes().Active() != "Contest"; });
  EXPECT_FALSE(ZunaMainController::isPopupShowing());
}

// One shop, then another, both from the contest: they count in this show, and not in the next one.
TEST_F(Evening, AllVisitsToGetReadyCount) {
  const auto global = ZunaRoot::GetInstance<GameGlobalData>();
  for (const auto& [id, scene] : {std::pair{ZunaSceneID::DressupPopShop, "DressupHiphop"},
                                  std::pair{ZunaSceneID::DressupSunSports, "DressupSportive"}}) {
    global->SetCurEventItemData(global->EventItemList().front());
    global->SetBackToSceneID(ZunaSceneID::Contest);
    GoShopping(id, scene);
    Enter();
  }
  Until([] { return ZunaMainController::isPopupShowing(); });
  int ticks = 0;
  for (const auto& door : Engine::FindComponents<GameContestSelectSceneItemView>())
    ticks += door->Object().Child("Visited")->IsActive();
  EXPECT_EQ(ticks, 2);
  ZunaMainController::EnterScene(ZunaSceneID::Map);
  Until([&] { return world->GetScenes().Active() == "Map"; });
  EXPECT_TRUE(global->IsNotEnterAnyScene());
}

// On the way to a cover shoot the player's gold does not suffice, and a popup leads here, where it is earned.
TEST_F(Evening, VisitsForACoverShootCountInOneShowOnly) {
  const auto global = ZunaRoot::GetInstance<GameGlobalData>();
  global->SetBackToSceneID(ZunaSceneID::CoverShoot);
  GoShopping(ZunaSceneID::DressupPopShop, "DressupHiphop");
  Enter();
  EXPECT_FALSE(global->IsNotEnterAnyScene());
  ZunaMainController::EnterScene(ZunaSceneID::Map);
  Until([&] { return world->GetScenes().Active() == "Map"; });
  EXPECT_TRUE(global->IsNotEnterAnyScene());
}

// The player waits before the cards until the day's show may be played again.
TEST_F(Evening, TheDaysShowOpensWhenItsTimeHasCome) {
  ZunaRoot::GetInstance<GameGlobalData>()->RecordTime();
  GoShopping(ZunaSceneID::DressupPopShop, "DressupHiphop");
  Enter();
  const auto card = Cards()[1];
  EXPECT_EQ(card->ItemStatus(), EventItemStatus::TimeLock);
  Engine::SetWallClock([] { return Engine::DateTime(2100, 1, 1); });
  Frames(45);
  EXPECT_EQ(card->ItemStatus(), EventItemStatus::UnLock);
}

// The day's show then waits for hours, any other one for its next video.
TEST_F(Evening, WhatIsNotFreeOpensForOneEvening) {
  const auto comeAgain = [this] {
    Until([] { return Cards().empty(); });
    GoShopping(ZunaSceneID::DressupPopShop, "DressupHiphop");
    Enter();
  };
  const std::string byVideo = Cards()[2]->EventItemData()->m_EventName;
  Cards()[2]->OnRvReleased();
  comeAgain();
  EXPECT_FALSE(SavedRecord()->IsTempUnlocked(byVideo));

  Cards()[1]->Object().SetName("Today");
  Tap("Today");
  Frames(30);
  Tap("Ready");
  comeAgain();
  EXPECT_EQ(Cards()[1]->ItemStatus(), EventItemStatus::TimeLock);
}

TEST_F(Evening, TheGuideNeverGoesBack) {
  ZunaRoot::GetInstance<Brisel::ZunaGlobalRecordModel>()->SetFirstTimeFlowOver(false);
  for (const auto& [before, after] : {std::pair{0, 2}, std::pair{1, 2}, std::pair{3, 3}}) {
    GuideData::Instance().SetCurGuide(before);
    ZunaRoot::GetInstance<Brisel::ZunaPopupClosedSignal>()->Dispatch("ContestResultPop");
    EXPECT_EQ(GuideData::Instance().CurGuide(), after);
  }
}

class Party : public Contest {
 protected:
  // The scene tells the bar where a like was.
  Party() {
    world->GetScenes().Load("PartyVote");
    Frames(2);
    ears = Make<Engine::Component>("Ears");
    party = Engine::FindComponent<PartyVoteControl>();
    ZunaRoot::GetInstance<PartyVoteAddSignal>()->Add(&*ears, [this](int won) {
      fans += won;
      party->AddProgress({});
    });
  }

  Engine::Ref<PartyVoteControl> party;
  int fans = 0;
};

TEST_F(Party, EachCardIsTappedOnceAndFillsOrEmptiesTheBar) {
  bool finished = false;
  party->Play([&] { finished = true; });
  Frames(30);
  Tap("Guide");
  EXPECT_EQ(fans, 20);
  Frames(1);
  Tap("Guide");
  Frames(20);
  EXPECT_EQ(fans, 20) << "twice the same card";
  EXPECT_FALSE(Engine::FindObject("Guide"));
  for (int likes = 2; likes <= 4; ++likes) {
    while (!Engine::FindObject("Like") || Engine::FindObject("Like")->GetTransform().LocalPosition().y < 250) Frames(1);
    Tap("Like");
    EXPECT_EQ(fans, likes * 20);
    Frames(8);
  }
  EXPECT_EQ(party->GetScore(), 32);

  int frames = 0;
  while (!finished && ++frames < 900) Frames(1);
  EXPECT_TRUE(finished);
  Frames(120);
  EXPECT_TRUE(Engine::FindComponents<PartyVoteItem>().empty()) << "all have fallen out of the picture";

  for (int dislikes = 1; dislikes <= 5; ++dislikes) {
    PartyVoteItem::CreateReduceItem(&Engine::FindObject("Cards")->GetTransform());
    Frames(18);
    Tap("Dislike");
    Frames(8);
  }
  EXPECT_EQ(party->GetScore(), 0);
  EXPECT_EQ(party->GetFlurryStatus(), (std::vector<std::string>{"Status", "0", "Likes", "4", "Dislikes", "5"}));
}

TEST_F(Party, WinsGetRarer) {
  const struct {
    int index, wins, percent;
  } cases[] = {{9, 99, 65}, {10, 2, 90}, {12, 5, 65}, {15, 6, 55},  {16, 5, 90},
               {19, 8, 65}, {19, 9, 45}, {20, 8, 90}, {25, 10, 65}, {25, 11, 30}};
  for (const auto& [index, wins, percent] : cases) {
    int won = 0;
    for (int i = 0; i < 4000; ++i) won += party->GetWinEnable(index, wins);
    EXPECT_NEAR(won / 40.0, percent, 4) << index << ", " << wins;
  }
}

}  // namespace
