// The framework on a started game, with its real main controller: modules, saved values, photos, videos and questions.

#include "data/db/IGameDB.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/PointerInput.h"
#include "engine/canvas/Text.h"
#include "engine/device/Files.h"
#include "engine/motion/Animator.h"
#include "engine/render/Sprite.h"
#include "framework/ZunaMainController.h"
#include "framework/ads/AdSignals.h"
#include "framework/ads/IZunaLockableStateControl.h"
#include "framework/ads/ZunaAdsControl.h"
#include "framework/animation/QbCharacterAnimation.h"
#include "framework/audio/IZunaAudioData.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/buttons/ButtonSignals.h"
#include "framework/data/ZunaGlobalRecordModel.h"
#include "framework/device/DeviceSignals.h"
#include "framework/device/SimpleAlertView.h"
#include "framework/device/ZunaPluginManager.h"
#include "framework/language/ZunaLanguageSetting.h"
#include "framework/language/ZunaLocalizeView.h"
#include "framework/modules/ZunaStartModule.h"
#include "framework/modules/ZunaUIBasicModule.h"
#include "framework/popups/PopupSignals.h"
#include "framework/popups/ZunaGenericPopupBase.h"
#include "game/shell/GameStartModule.h"
#include "kernel/signals/SyncSignals.h"
#include "services/PublishingSignals.h"
#include "services/standin/StandIn.h"
#include "tests/services/StartedGame.h"
#include "ui/sound/SoundManager.h"

using namespace Brisel;
using Engine::Ref;

namespace {

// Has no content, because only its identity matters: each Telling binds one, and the case compares
// what two ids give.
struct Owned : Engine::Shared {};

// A module that tells its phases, and binds something under its id.
struct Telling : ZunaModuleBase {
  // Shared by all Telling modules, so it shows the order across modules too. It outlives a case
  // and has to be cleared before each stretch that is compared.
  static std::string told;
  // While true, each Telling that is set up throws in its objects phase.
  static inline bool broken = false;
  void InitSignals() override { told += "signals "; }
  void StuffSignals() override { told += "defaults "; }
  // Binds without naming an id; that the binding lands under the module's own is what the case
  // checks with ids 1 and 2.
  void InitDatas() override {
    told += "data ";
    Bind<Owned>();
  }
  // Tells its phase before it throws, so a broken module still shows that it came this far.
  void InitObjects() override {
    told += "objects ";
    if (broken) throw std::runtime_error("no such object");
  }
  void InitSubModules() override { told += "modules "; }
  // Cleaning runs backwards through the phases: what was set up last goes first, and the signals
  // go last.
  void CleanSubModules() override { told += "no modules "; }
  void CleanObjects() override { told += "no objects "; }
  void CleanDatas() override {
    told += "no data ";
    Unbind<Owned>();
  }
  void CleanSignals() override { told += "no signals "; }
};
std::string Telling::told;

class Framework : public StartedGame {
 protected:
  // The resource folder and the type's name are set first, so they are in place when Begin starts
  // the game.
  Framework() {
    Engine::Resources::SetFolders({"content/resources"});
    Engine::AllTypes().Add<Telling>("Test.Telling");
    Begin();
  }

  // Serves the first start and each one after Restart. The lines are emptied at the end, so that
  // Count sees only what the case itself causes. References fetched before a restart have to be
  // fetched again after it.
  void Begin() {
    Start();
    Frames(3);
    lines.clear();
  }

  // Follows the instance without a check, so it may be used only once the game has started.
  static ZunaMainController& Controller() { return *ZunaMainController::Instance; }
  template <class T>
  Ref<T> Game() {
    return ZunaRoot::GetInstance<T>();
  }
};

TEST_F(Framework, ModulesWireThemselvesUnderTheirIds) {
  Telling::told.clear();
  const auto first = Controller().AddModule<Telling>("", 1);
  // Asked for as a plain ZunaModuleBase but made as a Telling: the first type is what it is known
  // by, the second what is built.
  const auto second = Controller().AddModule<ZunaModuleBase, Telling>("", 2);
  EXPECT_EQ(first->ObjectName(), "Module_Telling_1");
  EXPECT_EQ(&first->GetTransform().Parent()->Object(), &Controller().Object());
  // The first module goes through all five phases inside its AddModule call, before the second one
  // begins.
  EXPECT_EQ(Telling::told, "signals defaults data objects modules signals defaults data objects modules ");
  EXPECT_NE(ZunaRoot::GetInstance<Owned>(1), ZunaRoot::GetInstance<Owned>(2));
  EXPECT_EQ(ZunaRoot::GetInstance<Telling>(1), first);

  lines.clear();
  // A taken id gives null and one logged line; the module that holds the id stays as it is.
  EXPECT_FALSE(Controller().AddModule<Telling>("", 1)) << "the id is taken";
  EXPECT_EQ(Count("the one with same id already exists"), 1);
  EXPECT_FALSE(Controller().AddModule<Telling>(&Engine::TypeOf<ZunaPluginManager>(), "")) << "no module";
  EXPECT_EQ(Count("the type is NOT module"), 1);
  // Modules are found by the type they were asked for, not by the type they are. The start module
  // is therefore found as ZunaStartModule and not under its own class.
  EXPECT_FALSE(Controller().GetModule<Game::GameStartModule>()) << "it was asked for as a start module";
  EXPECT_TRUE(Controller().GetModule<ZunaStartModule>());

  Telling::told.clear();
  Controller().RemoveModule<Telling>(1);
  // The removed object is gone only after a frame; then the reference to it turns false, while the
  // module with id 2 lives on.
  Frames(1);
  EXPECT_EQ(Telling::told, "no modules no objects no data no signals ");
  EXPECT_FALSE(first);
  EXPECT_TRUE(second);
  EXPECT_FALSE(Controller().GetModule<Telling>(1));

  Telling::told.clear();
  Telling::broken = true;
  Controller().AddModule<ZunaModuleBase, Telling>("", 3);
  // Reset at once, since the flag is static and would break the modules of later cases as well.
  Telling::broken = false;
  // InitObjects threw, yet "modules" still follows: the phases after a failed one are run all the
  // same.
  EXPECT_EQ(Telling::told, "signals defaults data objects modules ") << "an error ends only its phase";
}

TEST_F(Framework, SavedValuesComeBackAtTheNextStart) {
  auto record = Game<ZunaGlobalRecordModel>();
  EXPECT_EQ(record->SessionNumber(), 1);
  record->SetData("stars", 5);
  record->SetData("size", 1.5f);
  record->SetData("seen", true);
  // Quotes, an accent and Chinese characters check that the text is escaped and encoded on its way
  // to the store and back.
  record->SetData("name", "Zoë \"Z\" 小熊");
  // At 30 frames a second this is 61 seconds. The duration counts whole minutes, so it becomes 1,
  // and the extra second keeps the case off the exact border.
  Frames(30 * 61);
  EXPECT_EQ(record->GameDuration(), 1);

  Restart();
  Begin();
  record = Game<ZunaGlobalRecordModel>();
  EXPECT_EQ(record->SessionNumber(), 2);
  EXPECT_EQ(record->GameDuration(), 1);
  EXPECT_EQ(record->GetInt("stars"), 5);
  EXPECT_EQ(record->GetFloat("size"), 1.5f);
  EXPECT_TRUE(record->GetBool("seen"));
  EXPECT_EQ(record->GetString("name"), "Zoë \"Z\" 小熊");
  // A key that was never set gives an empty text and 0, which together read "0".
  EXPECT_EQ(record->GetString("none") + std::to_string(record->GetInt("none")), "0");

  // What the server brings is not overwritten by what was there.
  Get<Quillo::IGameDB>()->SyncState("ZunaRecordState", R"({"mSessionNumber":9,"SaveStr":"{\"stars\":8}"})");
  // The new state is put into the database first, and the signal then makes the record read it.
  // SaveStr is JSON inside JSON, hence its escaped quotes.
  Dispatch<Quillo::SyncStatesSignal>(std::vector<std::string>{"ZunaRecordState"});
  // A write after the sync must add to the server's values and not bring back the old ones: the
  // session stays 9 and "name" is gone.
  record->SetData("more", 1);
  EXPECT_EQ(record->SessionNumber(), 9);
  EXPECT_EQ(record->GetInt("stars"), 8);
  EXPECT_FALSE(record->HasKey("name"));
}

TEST_F(Framework, ANewParentLeavesAnObjectWhereItIsAsked) {
  const auto parent = Engine::GameObject::Create("Parent");
  parent->GetTransform().SetLocalPosition({10, 0, 0});
  parent->GetTransform().SetLocalScale({2, 2, 2});
  struct Case {
    ZunaLoad::TransStayOption option;
    Engine::Vector3 local, world;
    float scale;
  };
  using Option = ZunaLoad::TransStayOption;
  // The parent is at 10 with scale 2, the child at 4 with scale 3. Non resets the child, so it
  // sits on its parent. Local keeps its numbers, which puts it at 10 + 2 * 4 = 18. World keeps its
  // place, so its numbers become (4 - 10) / 2 = -3 and 3 / 2 = 1.5.
  const Case cases[] = {{Option::Non, {0, 0, 0}, {10, 0, 0}, 1},
                        {Option::Local, {4, 0, 0}, {18, 0, 0}, 3},
                        {Option::World, {-3, 0, 0}, {4, 0, 0}, 1.5f}};
  for (const Case& each : cases) {
    // Made without a parent, so its local place and its place in the world are the same before
    // SetParent.
    const auto object = Engine::GameObject::Create("Child");
    object->GetTransform().SetLocalPosition({4, 0, 0});
    object->GetTransform().SetLocalScale({3, 3, 3});
    ZunaLoad::SetParent(object, &parent->GetTransform(), each.option);
    EXPECT_LT(Distance(object->GetTransform().LocalPosition(), each.local), 1e-4f);
    EXPECT_LT(Distance(object->GetTransform().Position(), each.world), 1e-4f);
    EXPECT_FLOAT_EQ(object->GetTransform().LocalScale().x, each.scale);
  }
}

TEST_F(Framework, APhotoIsKeptUntilTheAlbumHasIt) {
  struct Case {
    const char* name;
    Quillo::PermissionState permission;
    bool album;
    bool saved;
  };
  using Quillo::PermissionState;
  // Saving needs both the permission and an album that takes the photo; the second and third rows
  // each lack one of them.
  const Case cases[] = {{"granted", PermissionState::granted, true, true},
                        {"refused", PermissionState::refused, true, false},
                        {"full", PermissionState::granted, false, false}};
  for (const Case& each : cases) {
    SCOPED_TRACE(each.name);
    Quillo::TheStandIn().permission.value = each.permission;
    Quillo::TheStandIn().album = each.album;
    // Each case has its own file name, so a copy that an earlier case left in the album cannot
    // pass for this one's.
    const std::string photo = store.folder + "/" + each.name + ".png";
    Engine::WriteFile(photo, "a picture");
    std::string answer;
    // Answers are appended, not assigned, so a callback that came twice would read "savedsaved"
    // and fail.
    Game<SaveImageSignal>()->Dispatch(photo, [&](bool saved) { answer += saved ? "saved" : "failed"; });
    Frames(30);
    EXPECT_EQ(answer, each.saved ? "saved" : "failed");
    // The photo is in exactly one place afterwards: in the album when it was saved, otherwise
    // still where it was written.
    EXPECT_EQ(Engine::Exists(photo), !each.saved);
    EXPECT_EQ(Engine::Exists(Engine::TheDevice().albumFolder + "/" + each.name + ".png"), each.saved);
  }
}

// Counts its releases. All locks give the same key, so two of them can be told apart only as
// objects, which is what the case relies on.
struct Lock : Engine::Shared, IZunaLockableStateControl {
  int released = 0;
  std::string GetRVKey() const override { return "hat"; }
  void OnRvReleased() override { ++released; }
};

TEST_F(Framework, AWatchedVideoOpensItsLockAlone) {
  const auto ads = ZunaMainController::AdsControl();
  const auto lock = Engine::Make<Lock>(), other = Engine::Make<Lock>();
  ASSERT_TRUE(ads->RVReady());
  // The viewer who leaves comes first, so the count must still be 0 after the first round and
  // exactly 1 after the second.
  for (const bool watched : {false, true}) {
    Quillo::TheStandIn().viewer.value = watched ? Quillo::Viewer::watches : Quillo::Viewer::leaves;
    EXPECT_TRUE(ads->RequesetRV(lock));
    EXPECT_FALSE(ads->RequesetRV(other)) << "a second press in the same frame";
    // Runs until the request is over, but for 1800 frames at most, so a video that never ends
    // fails the case instead of hanging it.
    for (int i = 0; i < 30 * 60 && ads->IsRVRequesting(); ++i) Frames(1);
    EXPECT_EQ(lock->released, watched);
    Frames(90);  // until the next one is ready
  }
  EXPECT_EQ(other->released, 0);
}

TEST_F(Framework, ANewPlayerMeetsNoInterstitial) {
  // An interstitial has to be ready first; otherwise the refusal below would say nothing about the
  // player.
  Quillo::TheStandIn().interstitials = true;
  Quillo::TellWhatIsReady();
  Frames(3);
  const auto record = Game<ZunaGlobalRecordModel>();
  const auto mayShow = [&](int minutes, bool firstTimeFlowOver) {
    record->SetGameDuration(minutes);
    record->SetFirstTimeFlowOver(firstTimeFlowOver);
    return ZunaMainController::AdsControl()->CanShowInterstitial(Quillo::ApplicationLocation::SceneTransitions);
  };
  // Either condition is enough: three minutes of play, or the first flow being over even at 0
  // minutes. Two minutes without it are too few.
  EXPECT_FALSE(mayShow(2, false));
  EXPECT_TRUE(mayShow(3, false));
  EXPECT_TRUE(mayShow(0, true));
}

TEST_F(Framework, ALongAbsenceEndsWhatVideosHaveOpened) {
  // Static, so that the clock's lambda can read it without capturing anything.
  static Engine::DateTime now(2026, 5, 1, 0, 0, 0, Engine::TimeKind::Utc);
  Engine::SetWallClock([] { return now; });
  int refreshed = 0;
  Game<UpdateRvStatusSignal>()->Add(&Controller(), [&] { ++refreshed; });
  // The limit is strict: 300 seconds away change nothing, 301 send the signal once.
  for (const int seconds : {300, 301}) {
    world->Focus(false);
    // The clock moves between losing and regaining the focus, so that the whole span counts as
    // absence.
    now = now + Engine::TimeSpan::FromSeconds(seconds);
    world->Focus(true);
    EXPECT_EQ(refreshed, seconds > 300) << seconds;
  }
  // Takes the case's clock away again, so that it does not stand still for whatever runs next.
  Engine::SetWallClock(nullptr);
}

TEST_F(Framework, ThePlayersMuteChoiceSurvivesAdvertisementsAndStarts) {
  auto sounds = Game<Quillo::SoundManager>();
  EXPECT_TRUE(ZunaAudio::IsOn());
  sounds->MuteSoundLayer(Quillo::SoundLayer::Music);
  // Main falls silent and returns with the advertisement, but Music was muted by the player and
  // must not come back with it.
  for (const bool pause : {true, false}) {
    Dispatch<Quillo::PauseGameMusicSignal>(pause);
    EXPECT_EQ(sounds->IsLayerHeard(Quillo::SoundLayer::Main), !pause);
    EXPECT_FALSE(sounds->IsLayerHeard(Quillo::SoundLayer::Music));
  }
  ZunaAudio::SetIsOn(false);
  Restart();
  Begin();
  sounds = Game<Quillo::SoundManager>();
  // After the restart the saved choice still silences Music, while Main is heard although the
  // sound was set to off.
  EXPECT_TRUE(sounds->IsLayerHeard(Quillo::SoundLayer::Main));
  EXPECT_FALSE(sounds->IsLayerHeard(Quillo::SoundLayer::Music));
}

TEST_F(Framework, AVoiceThatEndsDuringAnAdvertisementIsHeardTheNextTime) {
  const auto girl = Engine::GameObject::Create("Girl");
  const auto say = [&] { ZunaAudio::PlayOnTarget(girl, Game::ZunaAudioID::player_Photo_glad, false); };
  // A voice can be playing and muted at once, so both are asked. The source is there only after
  // the first say(), so this must not be called earlier.
  const auto heard = [&] {
    const auto voice = girl->Get<Engine::AudioSource>();
    return voice->IsPlaying() && !voice->Mute();
  };
  say();
  EXPECT_TRUE(heard());
  Dispatch<Quillo::PauseGameMusicSignal>(true);
  EXPECT_FALSE(heard());
  // The voice ends while it is muted, so nothing is playing on the girl when the advertisement is
  // over. The last say() checks that the mute does not stick to her source.
  ZunaAudio::StopOnTarget(girl);
  say();
  EXPECT_FALSE(heard()) << "the advertisement still has the sound";
  Dispatch<Quillo::PauseGameMusicSignal>(false);
  say();
  EXPECT_TRUE(heard());
}

TEST_F(Framework, GirlsWhoPoseInTheSameMomentCallOutOneByOne) {
  std::vector<Engine::Ref<QbCharacterAnimation>> girls;
  for (int number = 1; number <= 3; ++number) {
    const auto girl = Engine::GameObject::Create("Girl");
    girl->Add<Engine::Animator>();
    girls.push_back(girl->Add<QbCharacterAnimation>());
    girls.back()->SetAnimatorController("GamePopups/popup");
    const auto pose = Engine::Make<QbSceneAnimationData>();
    pose->SetStanbyData(Engine::Make<QbAnimationData>(
        "opening", Engine::Format("voice/player0{0}@clothes_pose01", number), Engine::WrapMode::Once));
    girls.back()->SetAnimationData(pose);
  }
  std::vector<int> callers;
  std::vector<float> times;
  // The number is captured by value, because it changes with each round; the lists are captured by
  // reference and outlive the calls.
  for (int number = 1; number <= 3; ++number)
    girls[static_cast<std::size_t>(number - 1)]->m_OnPlayAnimation = [&, number](const auto&) {
      callers.push_back(number);
      times.push_back(world->Time());
    };
  // All three are switched before a frame runs, so any distance between their calls comes from the
  // waiting itself.
  for (const auto& girl : girls) girl->SwitchAnimation();
  Frames(150);
  // Poses may repeat within the 150 frames, so there can be more than three calls. With fewer, the
  // resize below would fill up with zeros.
  ASSERT_GE(callers.size(), 3u);
  callers.resize(3);
  EXPECT_EQ(callers, (std::vector{1, 2, 3}));
  // The times are not cut to three, so later calls too have to keep more than a second's distance
  // from the one before.
  for (std::size_t i = 1; i < times.size(); ++i) EXPECT_GT(times[i] - times[i - 1], 1);
}

TEST_F(Framework, EverySoundOfTheGameIsThere) {
  const auto table = Game<IZunaAudioData>();
  int count = 0;
  for (const Engine::EnumName& id : NamesOf(Game::ZunaAudioID())) {
    // The value 0 stands for no sound; it is skipped here and not part of the 68.
    if (id.value == 0) continue;
    const std::string name = table->GetAudioName(Game::ZunaAudioID(id.value));
    EXPECT_TRUE(Engine::Resources::FindFile("Sounds/" + name, typeid(Engine::AudioClip)) != "") << id.name << name;
    ++count;
  }
  // Guards the loop itself: with an empty or shortened list of names it would pass without having
  // checked much. A new sound needs this number raised.
  EXPECT_EQ(count, 68);
}

// Ten coins and the next reward's first, half a second apart; one more after a pause.
TEST_F(Framework, CoinsThatFollowOneAnotherClimb) {
  // Earlier coins may still be sounding, so the newest is the playing source that is still at time
  // 0. It has to be asked before the next frame moves that on.
  const auto newest = [] {
    std::string name;
    for (const auto& source : Engine::FindObject("SoundManagerPlayer")->GetAll<Engine::AudioSource>())
      if (source->IsPlaying() && source->Time() == 0) name = source->Clip()->Path();
    return name;
  };
  std::vector<std::string> heard;
  for (int coin = 0; coin < 12; ++coin) {
    ZunaAudio::PlayCoin(Game::ZunaAudioID::Coins_Fall);
    heard.push_back(newest());
    // Coins 0 to 10 follow each other by 15 frames, and only the last one comes after 60.
    Frames(coin < 10 ? 15 : 60);
  }
  EXPECT_EQ(std::set(heard.begin(), heard.begin() + 10).size(), 10u);
  // The eleventh coin comes without a pause and still starts over, because the ten steps are used
  // up. The twelfth starts over because of the pause; otherwise it would sound like heard[1].
  EXPECT_EQ(heard[10], heard[0]);
  EXPECT_EQ(heard[11], heard[0]);
}

TEST_F(Framework, OnlyItsOwnButtonsAnswerAQuestion) {
  const auto plugins = ZunaMainController::PluginManager();
  // The button belongs to no popup. Only its key can tell the question whether the click is meant
  // for it.
  const auto click = [&](const std::string& key) {
    const auto button = Engine::GameObject::Create(key)->Add<ZunaUINormalButton>();
    button->SetButtonKey(key);
    button->OnClick();
    Frames(20);
  };
  std::string told;
  const auto ask = [&] {
    // RequestPermission only gives a routine; it has to be started on the plugins to run.
    plugins->StartRoutine(
        plugins->RequestPermission("android.permission.CAMERA", "For your photos.", [&] { told += "over "; }));
    Frames(5);
  };
  ask();
  EXPECT_TRUE(ZunaMainController::isPopupShowing());
  click("tomap");
  EXPECT_EQ(told, "");
  click("ShowAlertViewOne");
  EXPECT_EQ(told, "over ");
  EXPECT_FALSE(ZunaMainController::isPopupShowing());

  // The second request is over within the five frames of ask(), without a popup and without a
  // click.
  ask();  // it is explained once
  EXPECT_EQ(told, "over over ");
  EXPECT_FALSE(ZunaMainController::isPopupShowing());
}

TEST_F(Framework, PopupsCloseByTheirButtonTheBackKeyOrASignal) {
  std::string told;
  Game<ZunaPopupShowSignal>()->Add(&Controller(), [&](const std::string&) { told += "shown "; });
  Game<ZunaPopupClosedSignal>()->Add(&Controller(), [&](const std::string&) { told += "closed "; });
  const auto open = [&] {
    const auto popup = ZunaMainController::ShowPopup<ZunaGenericPopupBase>(
        "native/PermissionAlert", Quillo::IModalMaskType::Masked, Game::ZunaAudioID::Button_Click_01);
    // Seventeen frames are enough for the card to grow to its full size, which the next line
    // checks.
    Frames(17);
    EXPECT_EQ(popup->Object().Child("Card")->GetTransform().LocalScale(), Engine::Vector3(1, 1, 1));
    return popup;
  };
  // With the game paused, the checks below also show that opening and closing do not wait for the
  // game's time.
  Controller().PauseGame();  // popups move all the same

  // Opened in this order, the second popup hides the first one until it is closed itself.
  const auto below = open(), above = open();
  EXPECT_FALSE(below->Object().IsActive());
  const auto button = Engine::GameObject::Create("Close")->Add<ZunaUINormalButton>();
  button->SetButtonID(ZunaUIButtonID::Popup_Close);
  button->OnClick();
  // After 10 frames the popup has not yet told that it is closed; after 17 it has. The signal
  // comes at the end of the shrinking, not at the click.
  Frames(10);
  EXPECT_EQ(told, "shown shown ") << "it is still shrinking";
  Frames(7);
  EXPECT_EQ(told, "shown shown closed ");
  EXPECT_TRUE(below->Object().IsActive()) << "the one below is back, and heard no click that was not meant for it";

  // The back key closes the popup that is now on top, the one called below; that is the second
  // "closed" in the text compared further down.
  Engine::ThePointers().BackDown();
  Engine::ThePointers().BackUp();
  Frames(20);
  EXPECT_FALSE(ZunaMainController::isPopupShowing());

  open();
  Game<ZunaRemovePopupSignal>()->Dispatch();
  Frames(20);
  EXPECT_FALSE(ZunaMainController::isPopupShowing());
  EXPECT_EQ(told, "shown shown closed closed shown closed ");

  const auto quick = ZunaMainController::ShowPopup<ZunaGenericPopupBase>(
      "native/PermissionAlert", Quillo::IModalMaskType::Masked, Game::ZunaAudioID::Button_Click_01);
  // Eight of the seventeen frames: the card is still growing when it is told to close.
  Frames(8);
  quick->CloseBtnClick();
  float last = 1;
  // Ends when the popup is destroyed and its reference turns false, or after 20 frames. In the
  // second case the check below the loop fails.
  for (int frame = 0; frame < 20 && quick; ++frame, Frames(1)) {
    const float size = quick->Object().Child("Card")->GetTransform().LocalScale().x;
    EXPECT_LE(size, last) << "closed while it opens, it only shrinks";
    last = size;
  }
  EXPECT_FALSE(ZunaMainController::isPopupShowing());
}

TEST_F(Framework, TextsFollowTheLanguageOfTheDeviceAndThenThePlayers) {
  struct Case {
    const char* device;
    ZunaLanguage language;
    const char* logo;
  };
  // The region decides between the two Chinese scripts, and a language the game does not have,
  // such as Dutch, becomes English.
  const Case cases[] = {{"pt_BR", ZunaLanguage::Portuguese, "ui/logo"},
                        {"zh_CN", ZunaLanguage::ChineseSimplified, "ui/logo_simplified"},
                        {"zh_HK", ZunaLanguage::ChineseTraditional, "ui/logo_traditional"},
                        {"zh_SG", ZunaLanguage::ChineseSimplified, "ui/logo_simplified"},
                        {"nl_NL", ZunaLanguage::English, "ui/logo"}};
  for (const Case& each : cases) {
    Engine::TheDevice().language = each.device;
    EXPECT_EQ(ZunaLanguageSetting::GetDeviceLanguage(), each.language) << each.device;
    // Each language gets a new logo, since the picture is checked on an object that was made after
    // the device's language changed.
    const auto logo = Engine::Instantiate(Engine::LoadResource<Engine::GameObject>("parts/Logo"));
    Frames(1);
    EXPECT_EQ(logo->Get<Engine::Image>()->GetSprite()->Path(), each.logo) << each.device;
  }

  const auto label = Engine::GameObject::CreateRect("Label");
  label->Add<Engine::Text>()->SetText("txt_prompt_title_info");  // its key
  // Added after the text has its key, since that key is what the view has to translate.
  label->Add<ZunaLocalizeView>();
  int updates = 0;
  Game<ZunaLanguageUpdateSingal>()->Add(&Controller(), [&] { ++updates; });
  Game<ZunaLanguageSetSingal>()->Dispatch(ZunaLanguage::Japanese);
  Frames(1);
  EXPECT_EQ(label->Get<Engine::Text>()->GetText(), "おしらせ");
  // Setting the language that is already set sends no second update, so the count stays at 1.
  Game<ZunaLanguageSetSingal>()->Dispatch(ZunaLanguage::Japanese);
  EXPECT_EQ(updates, 1);

  Restart();
  Begin();
  // The device was last set to nl_NL, which would give English, so Japanese can only come from the
  // saved choice.
  EXPECT_EQ(ZunaMainController::PluginManager()->Language(), ZunaLanguage::Japanese);
}

TEST_F(Framework, ASimpleAlertAnswersWithTheTextOfTheButton) {
  std::string answer;
  const auto hear = [&](const std::string& button) { answer += button + " "; };
  // Finds the button by its object's name, "One", while the answer carries the text shown on it.
  // The click is handed straight to the button, without a pointer, and 15 frames follow it.
  const auto press = [&](const std::string& button) {
    Engine::FindObject("SimpleAlertView")->FindBelow(button)->Get<Engine::Button>()->OnPointerClick(nullptr);
    Frames(15);
  };
  SimpleAlertView::Show("Gift", "Open it now?", "Yes", "Later", hear);
  // No frame has run since Show, so this press is ignored. The 15 frames after it let the alert
  // finish growing, and the second press counts.
  press("One");  // it is still growing
  EXPECT_EQ(answer, "");
  press("One");
  EXPECT_EQ(answer, "Yes ");
  EXPECT_FALSE(ZunaMainController::isPopupShowing());

  // An empty last text makes an alert with a single button.
  SimpleAlertView::Show("Gift", "Come back tomorrow.", "Fine", "", hear);
  Frames(3);
  // The alert is covered after three frames, while it is still growing. Once the cover is gone it
  // must be able to finish and take an answer, or it would stay open for good.
  const auto cover = ZunaMainController::ShowPopup<ZunaGenericPopupBase>(
      "native/PermissionAlert", Quillo::IModalMaskType::NonMasked, Game::ZunaAudioID::None);
  Frames(3);  // which came before the alert was fully there
  cover->ClosePopup();
  Frames(15);
  // With one button, the back key answers as that button would, with "Fine".
  Engine::ThePointers().BackDown();
  Engine::ThePointers().BackUp();
  Frames(15);
  EXPECT_EQ(answer, "Yes Fine ");
  EXPECT_FALSE(ZunaMainController::isPopupShowing());
}

}  // namespace
