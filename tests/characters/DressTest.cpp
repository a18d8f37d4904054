// The girls are dressed through the real loader, with the game's own wardrobe.

#include <gtest/gtest.h>

#include "characters/dress/ZunaAssetSignals.h"
#include "characters/dress/ZunaDressStateModel.h"
#include "data/db/IGameDB.h"
#include "data/db/SyncUpdates.h"
#include "engine/motion/Animator.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "engine/routine/Scheduler.h"
#include "engine/wiring/Context.h"
#include "framework/animation/QbCharacterAnimation.h"
#include "kernel/signals/SyncSignals.h"
#include "tests/characters/GirlsGame.h"
#include "tests/engine/Lines.h"

using namespace Brisel;
using Engine::Include;
using Engine::Ref;
using Engine::SkinnedMeshRenderer;
using Words = std::vector<std::string>;

namespace {

// What hangs on her skeleton is what she wears, bound to her own bones, and nothing of the models' own skeletons.
void ExpectTidy(ZunaRoleEntity& girl) {
  const auto skeleton = girl.Animation()->animator();
  Words worn, seen;
  for (const auto& item : girl.Dress()->GetAllDressItems())
    for (const auto& renderer : item->ItemRenderers) worn.push_back(renderer->ObjectName());
  // Looks at all that hangs below her, hidden parts too, and not at what the dress claims, so a
  // renderer left over from an earlier outfit is found. The tests let a frame pass between a
  // change and this look.
  for (const auto& renderer : girl.GetAllBelow<SkinnedMeshRenderer>(Include::Inactive)) {
    seen.push_back(renderer->ObjectName());
    EXPECT_EQ(renderer->GetTransform().Parent(), &skeleton->GetTransform()) << seen.back();
    EXPECT_TRUE(renderer->RootBone() && renderer->RootBone()->IsBelow(skeleton->GetTransform())) << seen.back();
    // Bones and bind poses of a mesh belong together by index, so their numbers have to agree.
    EXPECT_EQ(renderer->Bones().size(), renderer->GetMesh()->binds.size()) << seen.back();
    // An empty place here is a bone whose name was not found on her skeleton; a bone outside it
    // would still belong to the model's own.
    for (const auto& bone : renderer->Bones())
      EXPECT_TRUE(bone && bone->IsBelow(skeleton->GetTransform())) << seen.back();
  }
  // The two lists are gathered in different orders. Both keep duplicates, so a renderer that hangs
  // there twice is noticed.
  std::ranges::sort(worn);
  std::ranges::sort(seen);
  EXPECT_EQ(seen, worn);
  EXPECT_EQ(girl.GetTransform().ChildCount(), 2) << "her skeleton and her shadow";
}

// Gives each test a folder for saved data and removes it afterwards. The game is not a member:
// tests start it themselves, some twice on the same folder, and as a local it has quit and saved
// before the folder goes.
class Dress : public testing::Test {
 protected:
  ~Dress() override { std::filesystem::remove_all(folder); }

  // Needs a running GirlsGame. The same girl comes back on each call within one run; her record is
  // kept under "zuna|Zuna".
  static Ref<ZunaRoleEntity> Zuna() { return GirlsGame::The<ZunaRoleControl>().GetOrCreateMainRole("zuna", "Zuna"); }
  static Words Sorted(Words names) {
    std::ranges::sort(names);
    return names;
  }
  static Words Worn() { return Sorted(Zuna()->Dress()->GetAllDressIds()); }

  const std::string folder = testing::TempDir() + "velvet-girls";
  const Lines log;
};

TEST_F(Dress, ChangesWithinTheCallAndIsThereAgainAfterARestart) {
  // These lists are in alphabetical order because Worn sorts; a new id has to go in at its place.
  const Words first = {"body_002", "hair_003_009", "head_002", "shoes_002", "skirt_001", "top_001"};
  const Words evening = {"body_002", "dress_002", "hair_003_009", "head_002", "shoes_002"};
  const Words day = {"body_002", "glasses_001", "hair_003_009", "head_002", "shoes_001", "skirt_001", "top_001"};
  {
    // The block ends this run, whose destructor saves the preferences, before the second one
    // starts on the same folder.
    GirlsGame game(folder);
    ASSERT_TRUE(Zuna()->IsReady());
    EXPECT_EQ(Zuna(), Zuna());
    EXPECT_EQ(Worn(), first);
    game.Frame();
    ExpectTidy(*Zuna());

    std::string handed;
    // No frame passes before the checks that follow: the callback and the change of outfit both
    // happen within the call.
    Zuna()->Dress()->AddDressItem("dress_002", [&](const auto& item) { handed = item->ItemHolder->id; });
    EXPECT_EQ(handed, "dress_002");
    EXPECT_EQ(Worn(), evening);
    game.Frame();
    ExpectTidy(*Zuna());

    Zuna()->Dress()->RemoveDressItem("dress_002");
    EXPECT_EQ(Worn(), first) << "what she wore before comes back";
    // Two items in one request: shoes_001 takes the place of shoes_002, while the glasses drive
    // nothing out.
    Zuna()->Dress()->AddDressItem(Words{"shoes_001", "glasses_001"});
    EXPECT_EQ(Worn(), day);
    game.Frame();
    ExpectTidy(*Zuna());

    game.The<ZunaDressStateModel>().PurchaseItem("hiphop_dress_002");
    game.The<ZunaDressStateModel>().TempUnlockItem("hiphop_dress_003");
    // The copy has to carry the purchase, the unlocked item and the outfit, each of which is asked
    // for below.
    const auto clone = game.The<ZunaDressStateModel>().GetState()->Clone().As<ZunaDressStateData>();
    EXPECT_TRUE(clone->IsItemPurchased("hiphop_dress_002") && clone->IsItemTempUnlocked("hiphop_dress_003"));
    EXPECT_EQ(clone->GetRoleDressItems("zuna|Zuna").size(), day.size());
  }
  GirlsGame game(folder);
  // The girl is made anew here, and what she puts on comes from the record of the first run.
  EXPECT_EQ(Worn(), day);
  auto& state = game.The<ZunaDressStateModel>();
  EXPECT_TRUE(state.IsItemPurchased("hiphop_dress_002"));
  EXPECT_FALSE(state.IsTempUnlocked("hiphop_dress_003")) << "a video opens things for one run";
  // Empties the list in the state that was handed out; the model must still answer with the full
  // outfit.
  state.GetState()->roleDressItemIds["zuna|Zuna"].clear();
  EXPECT_EQ(Sorted(state.GetRoleDressItems("zuna|Zuna")), day) << "who gets the record gets a copy";

  auto& roles = game.The<ZunaRoleControl>();
  // The same role and name as the main girl, yet she begins in the first outfit and not in the
  // recorded one, and what she puts on leaves the record alone.
  const auto rival = roles.CreateTempRole("zuna", "Zuna", &roles.GetTransform(), false);
  EXPECT_EQ(Sorted(rival->Dress()->GetAllDressIds()), first) << "she keeps no record";
  rival->Dress()->AddDressItem("dress_002");
  EXPECT_EQ(Sorted(state.GetRoleDressItems("zuna|Zuna")), day);
}

TEST_F(Dress, AnOutfitFromTheServerIsPutOnAndNotSentBack) {
  const Words theirs = {"body_002", "dress_002", "glasses_001", "hair_003_009", "head_002", "shoes_001"};
  std::string record = R"({"roleDressItemIds":{"zuna|Zuna":[)";
  // The first id gets no comma before it. This works because no id is there twice; the closing
  // brackets are added where the record is used.
  for (const std::string& id : theirs) record += (id == theirs.front() ? "\"" : ",\"") + id + "\"";
  // True while the dress state is among the data that still has to go to the server.
  const auto unsent = [] {
    const auto updates = Engine::Context::First()->GetInstance<Quillo::IGameDB>()->GetOutdatedData();
    return updates.playerData.contains("zunaDressState");
  };
  {
    GirlsGame game(folder);
    // A change of her own comes first, so that there is something unsent which the outfit from the
    // server has to replace.
    Zuna()->Dress()->AddDressItem("glasses_002");
    EXPECT_TRUE(unsent());
    Engine::Context::First()->GetInstance<Quillo::IGameDB>()->SyncState("zunaDressState", record + "]}}");
    // The signal comes after the state is stored, since whoever hears it reads the new record. She
    // is dressed when Dispatch returns.
    Engine::Context::First()->GetInstance<Quillo::SyncStatesSignal>()->Dispatch({"zunaDressState"});
    EXPECT_EQ(Worn(), theirs);
    EXPECT_FALSE(unsent());
    game.Frame();
    ExpectTidy(*Zuna());
  }
  // A second run: putting on the saved outfit at the start must not mark it as a change to be
  // sent.
  GirlsGame game(folder);
  EXPECT_EQ(Worn(), theirs);
  EXPECT_FALSE(unsent()) << "a start changes nothing";
}

TEST_F(Dress, BodyFollowsWhatSheWearsAlsoWhileSheIsHidden) {
  GirlsGame game(folder);
  // The Ref keeps the old renderer alive, so the new one cannot turn up at the same address and
  // look like the old.
  const Ref<SkinnedMeshRenderer> before = Zuna()->Body()->GetRenderer(ZunaRoleRendererID::Hair);
  Zuna()->Object().SetActive(false);
  Zuna()->Dress()->AddDressItem("hair_002_011");
  const Ref<SkinnedMeshRenderer> after = Zuna()->Body()->GetRenderer(ZunaRoleRendererID::Hair);
  EXPECT_TRUE(after && after != before);
  // Body and dress have to speak of the same renderer, not of two that look alike.
  EXPECT_EQ(after, Zuna()->Dress()->GetDressItem("hair_002_011")->ItemRenderers.front());

  const auto pose = Engine::Make<QbAnimationData>("photo_glad", "", Engine::WrapMode::Once);
  // Set while she is inactive; the length of a clip has to be known even then.
  Zuna()->Animation()->SetAnimatorController("contest_player02_animator");
  EXPECT_GT(Zuna()->Animation()->GetAnimatinClipLength(pose), 1);
  Zuna()->Object().SetActive(true);
  game.Frame();
  ExpectTidy(*Zuna());
  // Nothing was asked to play, so she wakes in her standing pose, with the shadow a hundredth
  // above the floor.
  EXPECT_EQ(Zuna()->Animation()->animator()->State(), "com_standby");
  EXPECT_NEAR(Zuna()->Shadow()->GetTransform().Position().y, 0.01f, 0.0001f);
}

// Feet that have left the floor cast no shadow on it; a gown casts one as wide as its hem.
TEST_F(Dress, FeetAndGownsTouchTheFloor) {
  GirlsGame game(folder);
  const auto shadow = [](const char* name) { return Zuna()->Shadow()->Object().Child(name); };
  // The strength of a foot's shadow is the alpha of its material. It is fetched anew on each call,
  // since it changes from frame to frame.
  const auto foot = [&] { return shadow("Left")->GetBelow<Engine::Renderer>()->GetMaterial()->MainColor().a; };
  Zuna()->Animation()->SetAnimatorController("contest_player02_animator");
  game.Frame();
  // Measured while she stands still; what is seen during the turn is compared with it, not with a
  // fixed number.
  const float standing = foot();
  EXPECT_GT(standing, 0.3f);
  EXPECT_EQ(shadow("Skirt")->GetTransform().Scale().x, 0);
  Zuna()->Animation()->Play("com_turn_left");
  float least = 1, most = 0;
  // 40 frames of a thirtieth are about 1.3 seconds. The extremes are kept because the test does
  // not know in which frame the foot is up.
  for (int i = 0; i < 40; ++i) {
    game.Frame();
    least = std::min(least, foot());
    most = std::max(most, foot());
  }
  // Somewhere in the turn the foot is as firmly down as in standing, and elsewhere its shadow
  // loses more than half of its strength.
  EXPECT_NEAR(most, standing, 0.05f);
  EXPECT_LT(least, standing / 2) << "at each step";

  Zuna()->Dress()->AddDressItem("designer_dress_001");
  game.Frame();
  // The factor turns the scale into metres: 0.6 is passed from a scale of about 10.7 on.
  EXPECT_GT(shadow("Skirt")->GetTransform().Scale().x * 0.056f, 0.6f) << "metres";
  Zuna()->Dress()->RemoveDressItem("designer_dress_001");
  game.Frame();
  // Taking off gets one frame more than putting on before the shadow has to be gone.
  game.Frame();
  EXPECT_EQ(shadow("Skirt")->GetTransform().Scale().x, 0);
}

TEST_F(Dress, ActsOneEntryAfterTheOtherAndStandsByAgain) {
  using Entry = Ref<QbAnimationData>;
  const auto entry = [](const char* name, Engine::WrapMode wrap) {
    return Engine::Make<QbAnimationData>(name, "", wrap);
  };
  GirlsGame game(folder);
  const auto scene = Engine::Make<QbSceneAnimationData>();
  // The entry she returns to when a list is over; it loops and so never reports an end.
  scene->SetStanbyData(entry("com_standby", Engine::WrapMode::Loop));
  const auto girl = Zuna()->Animation();
  girl->SetAnimatorController("dress_player02_animator");
  girl->SetAnimationData(scene.As<ISceneAnimationData>());
  std::string told;
  // Begin and end go into one string, so that their order among each other can be compared too.
  girl->m_OnPlayAnimation = [&](const Entry& begun) { told += "+" + begun->AnimName; };
  girl->m_OnFinishAnimation = [&](const Entry& over) { told += "-" + over->AnimName; };

  girl->PlayList({entry("du_jacket", Engine::WrapMode::Once), entry("du_sleeve", Engine::WrapMode::Once)});
  const float length = girl->GetAnimationClip("du_jacket")->length + girl->GetAnimationClip("du_sleeve")->length;
  // Long enough for both clips at 30 frames a second, with 5 frames to spare: 4 seconds would give
  // 125 frames.
  for (int frame = 0; frame < static_cast<int>(length * 30) + 5; ++frame) game.Frame();
  // Each entry is told as begun before the one before it is told as over, so a listener must not
  // take the end of one for a pause.
  EXPECT_EQ(told, "+du_jacket+du_sleeve-du_jacket+com_standby-du_sleeve");
  EXPECT_EQ(girl->animator()->State(), "com_standby");

  // Waits as a scene would. The routine is not done when the call returns, and has to be once the
  // clip is over.
  const auto waiting = girl->StartRoutine(girl->StartPlay("du_jacket"));
  EXPECT_FALSE(waiting->Done());
  for (int frame = 0; frame < static_cast<int>(length * 30); ++frame) game.Frame();
  EXPECT_TRUE(waiting->Done()) << "whoever waits for it goes on when she stands by";
  EXPECT_EQ(girl->animator()->State(), "com_standby");

  girl->Play("fly");
  EXPECT_EQ(girl->animator()->State(), "com_standby") << "what she cannot do changes nothing";
  Zuna()->Object().SetActive(false);
  // Emptied so that only what happens while she is hidden could show.
  told.clear();
  girl->Play("du_jacket");
  EXPECT_EQ(told, "") << "nor does anything while she is hidden";
}

TEST_F(Dress, LoaderKeepsTheRenderersThatAnItemsMaterialsAreFor) {
  GirlsGame game(folder);
  // The same model twice with the same target, but only the first has a material. There just
  // "Head" is kept, while the second keeps all 4 renderers of the head: the targets only count
  // where materials are given.
  const auto item = ReadCatalogueFile<ZunaDressItemHolder>(R"({"id": "mask", "modelHolders": [
      {"assetPath": "characters/models/head_001", "targetSmrs": ["Head"],
       "materialHolders": [{"assetPath": "characters/models/dye_001"}]},
      {"assetPath": "characters/models/head_001", "targetSmrs": ["Head"]}]})");
  item->LinkParent(nullptr);
  const auto loader = Zuna()->Object().Get<ZunaDressItemLoader>();
  ZunaDressItemLoader::ItemModels made;
  const auto take = [&](const ZunaDressItemLoader::ItemModels& items) { made = items; };
  // Returns the key it was given, and the models have been handed over by then.
  EXPECT_EQ(loader->LoadItemDict(ZunaDressItemHolders{item}, take, "mask"), "mask");
  EXPECT_FALSE(loader->HasProcessingRequest()) << "all happens within the call";
  game.Frame();
  std::string seen;
  for (const auto& model : made.at(0).second)
    seen +=
        model->Name() + " " + std::to_string(model->GetAllBelow<SkinnedMeshRenderer>(Include::Inactive).size()) + " ";
  // Each model is named after the item and its place in the list; the number behind it counts the
  // renderers left.
  EXPECT_EQ(seen, "mask_0 1 mask_1 4 ");

  // made still holds the mask, so it can only be empty if the callback was called here too, with
  // nothing in it.
  EXPECT_EQ(loader->LoadItemDict(ZunaDressItemHolders(), take), "");
  EXPECT_TRUE(made.empty()) << "the caller goes on without models";
}

// A catalogue that could not be read is asked for again, and only a good one counts.
TEST_F(Dress, CatalogueIsReadyOnlyAfterAGoodLoad) {
  GirlsGame game(folder);
  // A control of its own, because the one in the game has loaded its catalogue already.
  const auto object = Engine::GameObject::Create("Second");
  const auto control = object->Add<ZunaAssetControl>();
  std::string told;
  game.The<ZunaAssetLoadConfigHolderFinishSignal>().Add(object.Get(),
                                                        [&](bool success) { told += success ? "+" : "-"; });
  for (const char* path : {"asset_config/nowhere", "asset_config/nowhere", "", "asset_config/nowhere"}) {
    control->OnLoadConfig(path);
    // back() needs a signal within each call, failed or not; without one told would be empty the
    // first time.
    EXPECT_EQ(control->ConfigIsReady(), told.back() == '+');
  }
  // The second failure is told as well, so the first is not taken for an answer. After the good
  // load even the wrong path tells success, and the control stays ready.
  EXPECT_EQ(told, "--++");
}

// All rules, none of the models: those are the content check's.
TEST_F(Dress, AnyOutfitLeavesHerDecentlyDressed) {
  using enum ZunaDressCoverLayer;
  const auto bits = [](ZunaDressCoverLayer layer) { return static_cast<std::int32_t>(layer); };
  // The bits of Dress are needed from a top and a bottom as well, since she starts with those and
  // they have to cover what a dress covers.
  const std::int32_t needed = bits(Body) | bits(ZunaDressCoverLayer::Dress) | bits(Head_Hair) | bits(Head_Skin);
  const GirlsGame game(folder);
  for (const char* role : {"zov", "zuna", "vovez"}) {
    const auto offers = game.Catalogue().GetRoleDressHolder(role);
    // Works on the rules alone; no girl is made and no frame runs, which keeps 400 changes for
    // each role cheap.
    ZunaRoleDressData girl(game.Catalogue().ItemHolderDic());
    girl.InitBasicCoverItemDic(offers->basicItemIds);
    ZunaRoleDressData::Conflicts off;
    Words on = girl.PrepareAddDressItems(offers->basicItemIds, off);
    for (int change = 0; change < 400; ++change) {
      // Carries out what was prepared in the round before, the first time the basic outfit, and
      // only then checks.
      for (const auto& conflict : off) girl.RemoveDress(conflict.itemHolder->id);
      for (const std::string& id : on)
        girl.AddDress(Engine::Make<ZunaDressItemModelSet>(game.Catalogue().GetItemHolder(id)));
      std::int32_t covered = 0;
      for (const auto& item : girl.GetAllDressItems()) {
        const std::int32_t layer = bits(item->ItemHolder->CoverLayer());
        // Two items may not share a bit: 32 and 48 would meet in 32. An item without a layer
        // passes.
        ASSERT_EQ(covered & layer, 0) << role << ": " << item->ItemHolder->id << " covers what is covered already";
        covered |= layer;
      }
      ASSERT_EQ(covered & needed, needed) << role << " after " << change << " changes";
      const Words worn = girl.GetAllDressIds();
      // Rounds 0, 3, 6 and so on take off the first and the last thing worn, the others put on a
      // random suit. GirlsGame seeds the random numbers with 1, so a failure comes back in the
      // next run.
      on = change % 3 ? girl.PrepareAddDressItems(offers->GetRandomSuitItemIds(false), off)
                      : girl.PrepareRemoveDressItems({worn.front(), worn.back()}, off);
    }
  }
}

}  // namespace
