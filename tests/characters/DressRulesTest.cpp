// The rules of dressing, on a small wardrobe: who wears what after a wish, and what comes back by itself.

#include <gtest/gtest.h>

#include <algorithm>
#include <sstream>

#include "characters/dress/ZunaAssetConfigHolder.h"
#include "characters/dress/ZunaRoleDressData.h"
#include "tests/engine/Lines.h"

using namespace Brisel;
using Engine::Make;
using Engine::Ref;

namespace {

// Plays the rules of dressing on six small category files, by id and without models. Catalogue
// parses them, with more files if a test brings some, and links them; Girl keeps the dress data
// over that catalogue and starts in head, body, shirt and jeans. Each wish is first prepared,
// which tells what has to go and what has to come, and then carried out in that order. The last
// two tests look at the catalogue itself: at ids given twice and at how layers are read.
constexpr const char* Wardrobe[] = {
    R"({"id": "basic", "isMain": true, "itemHolders": [
          {"id": "head", "coverLayerId": "Head_Skin"}, {"id": "body", "coverLayerId": "Body"}]})",
    R"({"id": "top", "coverLayerId": "Top_Coat", "isMain": true, "itemHolders": [
          {"id": "shirt"}, {"id": "jumper"}, {"id": "coat", "coverLayerId": "Top_Coat, Top_Gloves"}]})",
    R"({"id": "bottom", "coverLayerId": "Bottom_Pants", "isMain": true, "itemHolders": [
          {"id": "jeans"}, {"id": "skirt"}]})",
    R"({"id": "dress", "coverLayerId": "Dress", "isMain": true, "itemHolders": [{"id": "gown"}]})",
    R"({"id": "shoes", "coverLayerId": "Bottom_Shoes", "itemHolders": [{"id": "boots"}, {"id": "sandals"}]})",
    R"({"id": "bags", "itemHolders": [{"id": "bag"}, {"id": "purse"}]})",
};

// Sets the parsed categories directly where the game would load them from files, and links when
// all are there. An id that is there twice ends in a std::runtime_error.
Ref<ZunaAssetConfigHolder> Catalogue(std::initializer_list<const char*> more = {}) {
  const auto catalogue = Make<ZunaAssetConfigHolder>();
  std::vector<std::string> files(std::begin(Wardrobe), std::end(Wardrobe));
  files.insert(files.end(), more.begin(), more.end());
  catalogue->categoryConfigHolders = std::vector<ZunaDressCategoryConfigHolder>(files.size());
  for (std::size_t i = 0; i < files.size(); ++i)
    catalogue->categoryConfigHolders[i].SetAssetEntity(ReadCatalogueFile<ZunaDressCategoryHolder>(files[i]));
  catalogue->LinkParent(nullptr);
  return catalogue;
}

// Splits at white space; the empty braces are the iterator for the end. Empty text gives no ids.
ZunaRoleDressData::Ids Words(const std::string& text) {
  std::istringstream stream(text);
  return {std::istream_iterator<std::string>(stream), {}};
}

// Dresses her in name alone, as the role dress does with models.
struct Girl {
  Ref<ZunaAssetConfigHolder> catalogue = Catalogue();
  // Built from the dictionary of the catalogue, so catalogue has to be declared, and thereby made,
  // before it.
  ZunaRoleDressData data{catalogue->ItemHolderDic()};

  Girl() {
    // Tells the data what to fall back on before anything is worn; the wish below then really puts
    // it on.
    data.InitBasicCoverItemDic(Words("head body shirt jeans"));
    Do("+head body shirt jeans");
  }

  // "+gown" puts on, "-boots" takes off.
  void Do(const std::string& wish) {
    // The first character is the sign and the rest the ids. A wish must not be empty: substr(1)
    // would throw.
    const auto ids = Words(wish.substr(1));
    ZunaRoleDressData::Conflicts off;
    const auto on = wish[0] == '+' ? data.PrepareAddDressItems(ids, off) : data.PrepareRemoveDressItems(ids, off);
    // What is in the way goes first, then the new things come, so that no layer is held twice in
    // between.
    for (const auto& conflict : off) data.RemoveDress(conflict.itemHolder->id);
    for (const std::string& id : on) data.AddDress(Make<ZunaDressItemModelSet>(catalogue->GetItemHolder(id)));
  }
  std::string Worn() const {
    std::string worn;
    for (const std::string& id : data.GetAllDressIds()) worn += (worn.empty() ? "" : " ") + id;
    return worn;
  }
};

TEST(DressRules, LeaveNoMainLayerBare) {
  // The order in worn counts too. In the fifth case the skirt takes the place of the jeans, the
  // gown takes off shirt and skirt, and the shirt then drives out the gown; the bare bottom goes
  // to the skirt, worn last, and not to the jeans of the first outfit.
  const struct {
    const char* name;
    std::vector<std::string> wishes;
    const char* worn;
  } cases[] = {
      {"a request goes on from its last to its first", {}, "jeans shirt body head"},
      {"another top takes the old one's place", {"+jumper"}, "jeans jumper body head"},
      {"a dress takes off top and bottom", {"+gown"}, "gown body head"},
      {"what was worn last comes back below a dress", {"+jumper", "+gown", "-gown"}, "jeans jumper body head"},
      {"a top over a dress brings the last bottom back", {"+skirt", "+gown", "+shirt"}, "skirt shirt body head"},
      {"of two that exclude each other the later one wins", {"+skirt jumper shirt"}, "skirt shirt body head"},
      {"the first outfit stays on", {"-shirt"}, "jeans shirt body head"},
      {"so does the skin", {"-head body"}, "jeans shirt body head"},
      {"the old jumper comes back, not the first shirt", {"+jumper", "+coat", "-coat"}, "jeans jumper body head"},
      {"other things simply come off", {"+boots", "+bag", "-boots"}, "jeans shirt body head bag"},
      {"the place left last is taken first",
       {"+boots", "+bag", "-boots", "-bag", "+purse"},
       "jeans shirt body head purse"},
      {"without a layer nothing is in the way", {"+bag purse"}, "jeans shirt body head purse bag"},
      {"what nobody knows changes nothing", {"+crown"}, "jeans shirt body head"},
  };
  for (const auto& test : cases) {
    // A new girl for each case, since the data remembers what was worn before.
    Girl girl;
    for (const std::string& wish : test.wishes) girl.Do(wish);
    EXPECT_EQ(girl.Worn(), test.worn) << test.name;
  }
}

// The requested item that loses has cleared the layer already; the first outfit fills it.
TEST(DressRules, PutBackWhatALosingItemDisplaced) {
  Girl girl;
  girl.Do("+sandals");
  // Both in one wish: the gown stands later and wins over the coat.
  girl.Do("+coat gown");
  EXPECT_EQ(girl.Worn(), "gown body head sandals");
}

TEST(Catalogue, RefusesAnIdThatIsThereTwice) {
  // The same id within a category, in two categories, and for a category itself.
  const char* mistakes[] = {
      R"({"id": "hats", "itemHolders": [{"id": "cap"}, {"id": "cap"}]})",
      R"({"id": "hats", "itemHolders": [{"id": "boots"}]})",  // sold as shoes
      R"({"id": "shoes", "itemHolders": []})",
  };
  for (const char* mistake : mistakes) {
    try {
      Catalogue({mistake});
      // Reached only when nothing was thrown.
      ADD_FAILURE() << mistake;
    } catch (const std::runtime_error& error) {
      // The text is checked so that a runtime_error with another cause does not pass for this one.
      EXPECT_NE(std::string(error.what()).find("with the id ["), std::string::npos) << error.what();
    }
  }
}

TEST(Catalogue, ReadsLayersAndTellsOfWrongOnes) {
  const Lines log;
  const auto catalogue = Catalogue({R"({"id": "hats", "coverLayerId": "Head_Hat", "itemHolders": [
      {"id": "cap"}, {"id": "wig", "coverLayerId": "Head_Hair,Head_Hat"}, {"id": "bow", "coverLayerId": "32"},
      {"id": "veil", "coverLayerId": "Head_Veil"}]})"});
  // The cap has no layer of its own and takes 32 from its category; the wig adds 16 and 32; the
  // bow gives its layer as a number. The unknown Head_Veil falls back to the category's 32. Dress
  // is one name for two bits, 131072 + 1024.
  const std::pair<const char*, int> layers[] = {{"cap", 32}, {"wig", 48}, {"bow", 32}, {"veil", 32}, {"gown", 132096}};
  for (const auto& [id, layer] : layers)
    EXPECT_EQ(static_cast<int>(catalogue->GetItemHolder(id)->CoverLayer()), layer) << id;
  const auto wrong = std::ranges::count_if(lines, [](const std::string& line) {
    return line.find("phase cover layer id [Head_Veil] for [veil] failed !") != std::string::npos;
  });
  EXPECT_EQ(wrong, 1);

  // Unknown ids are left out and the order of the request stays, so the bow moves up to index 1.
  const auto found = catalogue->GetItemHolders({"cap", "missing", "bow"});
  ASSERT_EQ(found.size(), 2u);
  EXPECT_EQ(found[1]->id, "bow");
}

}  // namespace
