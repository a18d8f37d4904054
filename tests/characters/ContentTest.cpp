// Whatever the code and the catalogue name is there: items, models, bones, renderers, pictures, clips.

#include <gtest/gtest.h>

#include <algorithm>
#include <set>
#include <sstream>

#include "Rooms.h"
#include "characters/dress/ZunaAssetConfigHolder.h"
#include "characters/dress/ZunaAssetControl.h"
#include "characters/dress/ZunaRoleBody.h"
#include "characters/dress/ZunaRoleShadow.h"
#include "engine/device/Files.h"
#include "engine/motion/AnimatorController.h"
#include "engine/render/Shaders.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "engine/values/Format.h"
#include "engine/values/Template.h"
#include "engine/world/TemplateFile.h"
#include "engine/world/Transform.h"
#include "tests/engine/Lines.h"

using namespace Brisel;
using Engine::Format;
using Engine::GameObject;
using Engine::Include;
using Engine::LoadResource;
using Engine::Ref;

namespace {

using Names = std::set<std::string>;

// Holds the real catalogue and the player skeleton against the names that the code and the data
// use for each other. SetUp loads both before each test of the class and gathers the names of the
// bones; the tests then look up items, models, body tables and controller states, and mostly
// report a gap with EXPECT, so that one run shows many gaps. Messages from the engine land in
// lines, which several tests want empty at the end. The test of component fields stands apart: it
// needs no catalogue and works on a template in the temporary folder.
class Content : public testing::Test {
 protected:
  // An ASSERT that fails in here also keeps the test body from running, so the tests may use
  // catalogue and skeleton without asking for null.
  void SetUp() override {
    StartRooms();
    Engine::Resources::SetFolders({"content/resources"});
    const auto file = LoadResource<Engine::TextAsset>(ZunaAssetControl::DEFAULT_CONFIG_FILE_PATH);
    ASSERT_TRUE(file);
    catalogue = ReadCatalogueFile<ZunaAssetConfigHolder>(file->text);
    catalogue->LoadAsset();
    // Linked only after LoadAsset, when the category files are there to be linked; nullptr because
    // nothing stands above the catalogue.
    catalogue->LinkParent(nullptr);
    skeleton = LoadResource<GameObject>("characters/player");
    ASSERT_TRUE(skeleton);
    skeleton->Walk(Include::Inactive, [&](GameObject& bone) {
      // A mesh names its bones by name alone, without a path, so a name that is there twice would
      // not tell which bone is meant. insert gives false for the second one.
      EXPECT_TRUE(bones.insert(bone.Name()).second) << bone.Name() << " is there twice";
      return false;
    });
    EXPECT_EQ(lines, std::vector<std::string>()) << "the catalogue could not be read in silence";
  }

  // Loads the models of one item, checks them and returns the names of their skinned renderers. An
  // empty set means that nothing was loaded or nothing in it is skinned; the caller decides
  // whether that is wrong.
  Names CheckModels(ZunaDressItemHolder& item) {
    Names renderers;
    EXPECT_FALSE(item.modelHolders.empty()) << item.id;
    for (ZunaAssetModelHolder& holder : item.modelHolders) {
      holder.LoadAsset();
      // A model that did not load is passed over here; if no other model of the item has a
      // renderer, the empty result shows it to the caller.
      if (!holder.AssetEntity()) continue;
      for (const ZunaAssetMaterialHolder& dye : holder.materialHolders)
        EXPECT_TRUE(dye.AssetEntity() && dye.AssetEntity()->GetShader().lit) << item.id << " takes no light";
      // Inactive renderers count too, since a part may be hidden in the model and still be named
      // by targetSmrs.
      for (const auto& renderer : holder.AssetEntity()->GetAllBelow<Engine::SkinnedMeshRenderer>(Include::Inactive)) {
        renderers.insert(renderer->ObjectName());
        for (const std::string& bone : renderer->GetMesh()->boneNames)
          EXPECT_TRUE(bones.contains(bone)) << item.id << " hangs on " << bone;
      }
      for (const std::string& target : holder.targetSmrs) EXPECT_TRUE(renderers.contains(target)) << item.id;
    }
    // Unloading per item keeps the whole wardrobe from being in memory at once. The result holds
    // copies of the names, so it outlives the models.
    item.UnloadAsset();
    return renderers;
  }

  // Declared as a member, it exists before SetUp runs and so hears the loading of the catalogue as
  // well.
  const Lines log;
  Ref<ZunaAssetConfigHolder> catalogue;
  Ref<GameObject> skeleton;
  Names bones;
};

// What `./play --fields` prints can be put into a template as it is, and changes nothing there.
TEST(Fields, OfEveryComponentAreWrittenAsATemplateReadsThem) {
  StartRooms();
  const std::string file = testing::TempDir() + "fields.yaml";
  for (const Engine::Type* type : Engine::AllTypes().All()) {
    // Only a component that can be made can be read from a template; other types have nothing to
    // compare.
    if (!type->isComponent || !type->make) continue;
    const std::string fields = Engine::FieldsOf(type->name);
    std::string text = "Thing:\n";
    std::istringstream from(fields);
    // Two spaces put the component one level below Thing, which makes it a part of that object.
    for (std::string line; std::getline(from, line);) text += "  " + line + "\n";
    Engine::WriteFile(file, text);
    // A new log for each type ties a message to the fields printed with the failure.
    const Lines log;
    const Ref<GameObject> thing = Engine::ReadTemplate(file);
    EXPECT_EQ(lines, std::vector<std::string>()) << fields;
    // Writes the component that was read once more. The exact type is compared, so that other
    // components on the object stay out of the text; the line break that the writer leaves off is
    // added for the comparison.
    std::string again = type->name + ":";
    for (Engine::Component* component : thing->Components())
      if (&component->GetType() == type) Engine::TemplateWriter(again)->Value(*component);
    EXPECT_EQ(again + "\n", fields);
  }
}

TEST_F(Content, EveryItemHasItsModelsAndItsPicture) {
  const std::pair<const char*, Names> bodyParts[] = {
      {"head", {"Head", "EyeBall", "EyeBrow", "Eyelash"}}, {"body", {"Body"}}, {"hair", {"Hair"}}};
  Names shapes;  // of hair: the colours share them
  for (const auto& [id, item] : catalogue->ItemHolderDic()) {
    for (ZunaAssetSpriteHolder& icon : item->spriteHolders)
      EXPECT_FALSE(Engine::Resources::FindFile(icon.AssetPathWithoutExtension(), typeid(Engine::Sprite)).empty()) << id;
    // The pictures of each colour are checked above this line, but the models of only one colour
    // per shape: hair_003_009 and hair_003_010 both give "hair_003", and the second insert fails.
    // The category is asked first, so only hair gets into shapes.
    if (id == "player" || (item->CategoryId() == "hair" && !shapes.insert(id.substr(0, 8)).second)) continue;
    const Names renderers = CheckModels(*item);
    EXPECT_FALSE(renderers.empty()) << id << " shows nothing";
    // The part before the first underscore decides: "head_002" gives "head", and a plain "head"
    // has no underscore and stays whole. These items must have exactly the listed renderers, no
    // more and no fewer.
    for (const auto& [kind, names] : bodyParts)
      if (id.substr(0, id.find('_')) == kind) EXPECT_EQ(renderers, names) << id;
    // Goes both ways: glasses need a renderer with this word in its name, and nothing else may
    // have one.
    const bool named =
        std::ranges::any_of(renderers, [](const auto& name) { return name.find("glasses") != name.npos; });
    EXPECT_EQ(named, item->CategoryId() == "accessories_glasses") << id;
  }
  EXPECT_EQ(shapes.size(), 8u);
  EXPECT_EQ(lines, std::vector<std::string>());
}

TEST_F(Content, TheCodeNamesOnlyWhatIsThere) {
  // A set, to which the loops add 10 numbered heads and bodies and 8 times 21 hairs, from
  // hair_001_001 to hair_008_021. D3 fills up with zeros, so 7 becomes "007".
  Names items = {"player", "head", "body", "towel_001", "towel_002", "towel_003"};
  for (int number = 1; number <= 5; ++number) {
    items.insert(Format("head_{0:D3}", number));
    items.insert(Format("body_{0:D3}", number));
  }
  for (int shape = 1; shape <= 8; ++shape)
    for (int colour = 1; colour <= 21; ++colour) items.insert(Format("hair_{0:D3}_{1:D3}", shape, colour));
  for (const std::string& id : items) EXPECT_TRUE(catalogue->GetItemHolder(id)) << id;

  // A random pick finds something only if the category has an item to offer.
  for (const char* category : {"hair", "dress", "top", "bottom", "shoes", "stockings", "accessories"})
    EXPECT_TRUE(catalogue->GetRandomItemHolder(category)) << category;
  for (const char* bone : {"Bip001 Spine1", "Bip001 Neck"}) EXPECT_TRUE(bones.contains(bone)) << bone;

  const std::string left =
      "Bip001/Bip001 Pelvis/Bip001 Spine/Bip001 Spine1/Bip001 Spine2/Bip001 Neck/Bip001 L Clavicle/Bip001 L UpperArm/"
      "Bip001 L Forearm/";
  // Ends in the middle of a name on purpose: with "0/..." it goes on as "Bip001 L Finger0/...",
  // with "4/..." as "Bip001 L Finger4/...".
  const std::string hand = left + "Bip001 L Hand/Bip001 L Finger";
  // Here the whole path counts, not just the name, so a bone that hangs elsewhere fails although
  // bones contains it.
  for (const std::string& path : {hand + "0/Bip001 L Finger01/ring_001", hand + "1/ring_002", hand + "4/ring_005",
                                  hand + "0/Bip001 L Finger01/Bip001 L Finger02/nail_001",
                                  hand + "4/Bip001 L Finger41/Bip001 L Finger42/nail_005", left + "accessories_01"})
    EXPECT_TRUE(skeleton->Child(path)) << path;

  const Ref<GameObject> shadow = LoadResource<GameObject>("role/role_shadow");
  EXPECT_TRUE(shadow && shadow->Get<ZunaRoleShadow>() && shadow->GetBelow<Engine::Renderer>(Include::Inactive));
}

TEST_F(Content, EveryGirlHasASoundBeginningAndOffers) {
  for (const char* id : {"zov", "zuna", "vovez", "common"}) {
    const Ref<ZunaRoleDressHolder> role = catalogue->GetRoleDressHolder(id);
    ASSERT_TRUE(role);
    EXPECT_EQ(role->id, id);
    EXPECT_TRUE(catalogue->GetItemHolder(role->boneItemId));
    // A multiset, because "basic" has to be there twice, and a set would hide a missing one.
    // GetItemHolders leaves out ids it does not know, so a wrong id shows as a missing kind.
    std::multiset<std::string> kinds;
    for (const auto& item : catalogue->GetItemHolders(role->basicItemIds)) kinds.insert(item->CategoryId());
    // Shoes may be part of the first outfit or not; the rest is compared exactly.
    kinds.erase("shoes");
    EXPECT_EQ(kinds, (std::multiset<std::string>{"basic", "basic", "hair", "top", "bottom"})) << id;
    for (ZunaRoleDressSceneHolder& shop : role->sceneHolders)
      for (const ZunaRoleDressItemHolder& offer : shop.itemHolders) {
        EXPECT_TRUE(offer.LinkedDressItemHolder()) << shop.id << " sells " << offer.id;
        // An offer without a lock passes with price 0, one with RV needs at least 1, and any other
        // lock type fails.
        const bool opens =
            offer.lockType == ZunaLockType::Non || (offer.lockType == ZunaLockType::RV && offer.price > 0);
        EXPECT_TRUE(opens && offer.price >= 0) << shop.id << ": " << offer.id << " opens never, or at once";
      }

    const Ref<ZunaRoleBodyHolder> body = catalogue->GetRoleBodyHolder(id);
    ASSERT_TRUE(body);
    for (const auto& [name, bone] : body->bodyBones) {
      EXPECT_TRUE(Engine::ParseEnum<ZunaRoleBoneID>(name)) << name;
      EXPECT_TRUE(bones.contains(bone)) << bone;
    }
    for (const auto& [name, renderer] : body->bodyRenderers)
      EXPECT_TRUE(Engine::ParseEnum<ZunaRoleRendererID>(name)) << name;
    // The loops above see only the entries that are there; a missing one shows in this sum alone.
    EXPECT_EQ(body->bodyBones.size() + body->bodyRenderers.size(), 9u) << "some part of her body has no name";
  }
}

// The states that scenes let the girls play, by controller; {0} is a girl's number.
TEST_F(Content, EveryControllerHasItsStates) {
  const struct {
    const char* controller;
    std::vector<const char*> states;
  } all[] = {
      {"contest_player{0:D2}_animator",
       {"com_standby", "com_walk", "photo_camera01", "photo_camera02", "photo_glad", "photo_crown", "photo_crown2",
        "walk_fall01", "walk_fall02"}},
      {"dress_player{0:D2}_animator",
       {"com_standby", "clothes_pose01", "clothes_pose02", "du_jacket", "du_sleeve", "com_walk"}},
      {"CoverShoot_Player{0:D2}_animator",
       {"photo_glad", "photo_camera01", "photo_camera02", "photo_camera03", "photo_crown"}},
      {"Spa{0:D3}_Animator",
       {"face_standby", "face_close_eye", "face_open_eye", "face_interact01", "face_pose", "face_pain",
        "face_perfume"}},
      {"Makeup_animator",
       {"face_standby", "face_expression01", "face_expression02", "face_expression03", "face_sing", "face_happylook",
        "face_nod", "face_close_eye", "face_open_eye", "face_stop", "show", "show_start", "show_loop", "show_end"}},
      {"nailsalon_animator", {"hand_02", "hand_open", "hand_close"}},
      {"hairsalon_animator",
       {"salon_standby", "salon_look", "salon_smile", "salon_Blink", "salon_mirror", "salon_blow"}},
      {"npcwalkanim", {"com_walk", "com_standby"}},
      {"StandByAnim", {"standby"}},
  };
  for (const auto& [name, states] : all)
    for (int girl = 1; girl <= 3; ++girl) {
      // For girl 2, "Spa{0:D3}_Animator" becomes "Spa002_Animator". A name without a placeholder
      // stays the same and is just looked up three times.
      const std::string path = Format(name, girl);
      const Ref<Engine::AnimatorController> controller = LoadResource<Engine::AnimatorController>(path);
      ASSERT_TRUE(controller) << path;
      for (const char* state : states) {
        const auto* found = controller->Find(state);
        // A state without a clip, or with one of no length, would be found by name and still show
        // no movement.
        EXPECT_TRUE(found && found->clip && found->clip->length > 0) << path << ": " << state;
      }
    }
  EXPECT_EQ(lines, std::vector<std::string>());
}

}  // namespace
