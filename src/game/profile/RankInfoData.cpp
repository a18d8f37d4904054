/*
 * Keeps two lists: the rivals, read from the saved record or made anew, and a copy of them with
 * the player's row put in at the right place. InitData fills both, on the first use and again when
 * the record is replaced, while UpdateMyRank redoes only the copy. The rank last seen lives in the
 * record and not in a field, so a climb is still noticed in a later run. Apart from the lists, the
 * class photographs the girls for the player's row and has helpers for outfits and texture sizes.
 */
#include "game/profile/RankInfoData.h"

#include <algorithm>

#include "characters/dress/ZunaAssetControl.h"
#include "characters/dress/ZunaRoleEntity.h"
#include "engine/device/Console.h"
#include "engine/render/Camera.h"
#include "engine/render/Texture.h"
#include "engine/values/Json.h"
#include "engine/values/Random.h"
#include "engine/world/RunState.h"
#include "framework/load/ZunaLoad.h"
#include "framework/util/QbShot.h"
#include "framework/util/QbTool.h"
#include "framework/util/ZunaTransformExtensions.h"
#include "game/profile/CharacterProfileData.h"
#include "game/profile/Portrait.h"
#include "game/profile/Rivals.h"
#include "game/record/SavedRecord.h"

namespace Game {

using Engine::Ref;

namespace {

constexpr const char* dataKey = "Character_allData";
constexpr const char* lastRankKey = "lastRank";
constexpr int RivalCount = 99;
constexpr int HeadPicCount = 49;
constexpr int PhotoLayer = 9;  // only she is there while her picture is taken

Ref<RankInfoData> m_instance;
const Engine::ResetsWithRun resets([] { m_instance = nullptr; });

}  // namespace

Ref<RankInfoData> RankInfoData::Instacne() {
  if (!m_instance) {
    m_instance = Engine::Make<RankInfoData>();
    m_instance->InitData();
    // A replaced record can bring other rivals and other fans, so both lists are built from it
    // again.
    SavedRecord()->onReplaced.Add(m_instance.Get(), &RankInfoData::InitData);
  }
  return m_instance;
}

// Places count from 0, so 99 is the last of the hundred. With nothing stored the player counts as
// having been there, and a first look from place 98 or better is a climb.
int RankInfoData::LastRank() const { return SavedRecord()->GetOrSetInt(lastRankKey, RivalCount); }
void RankInfoData::SetLastRank(int rank) { SavedRecord()->SetData(lastRankKey, rank); }

void RankInfoData::InitData() {
  if (!ReadRivals()) {
    MakeRivals();
    // The pictures are drawn at random, so the rows are saved at once; otherwise the same rivals
    // would have other faces in the next run.
    SaveNewVideosData();
  }
  InitWithMeData();
}

// False for no text, for text that can not be read and for an empty list; in each case the list is
// left empty, as MakeRivals only appends.
bool RankInfoData::ReadRivals() {
  recordCharacterDatas.clear();
  const std::string text = SavedRecord()->GetString(dataKey);
  if (text.empty()) return false;
  try {
    Engine::FromJson(text, recordCharacterDatas);
  } catch (const std::exception& error) {
    Engine::LogError("the saved rivals can not be read, new ones come: " + std::string(error.what()));
    // The reading may have filled some rows before it failed.
    recordCharacterDatas.clear();
  }
  return !recordCharacterDatas.empty();
}

void RankInfoData::MakeRivals() {
  // The table must hold at least 99 entries, since first() on a shorter span is undefined.
  for (const Rival& rival : Rivals().first(RivalCount)) {
    CharacterData& row = recordCharacterDatas.emplace_back();
    row.name = rival.name;
    row.fansNum = rival.fans;
    for (std::string& picture : row.headPic)
      picture = "avatar/head_" + std::to_string(Engine::Random::Shared().Range(1, HeadPicCount + 1));
  }
}

void RankInfoData::SaveNewVideosData() const { SavedRecord()->SetData(dataKey, Engine::ToJson(recordCharacterDatas)); }

// Among equals the rivals come first.
void RankInfoData::InitWithMeData() {
  const int fans = CharacterProfileData::Instance().FunsNum();
  characterIncludeMeDatas = recordCharacterDatas;
  // Works only on rows sorted by falling fans. A player with 20342, as many as Rosa, passes her
  // and stops at Stella with 19673: index 17, shown as number 18. If nobody has fewer, place is
  // the end and the index 99.
  const auto place =
      std::ranges::find_if(characterIncludeMeDatas, [&](const CharacterData& row) { return row.fansNum < fans; });
  // Taken before the insertion, which may make the iterator invalid.
  m_CurRankLevel = static_cast<int>(place - characterIncludeMeDatas.begin());
  CharacterData me;
  // The mark is enough: the row's view asks the profile for the name and the fans.
  me.isMy = true;
  characterIncludeMeDatas.insert(place, me);
}

// Moves the current place but not the last one seen, so RankChange can turn true until
// ResetLastRank.
void RankInfoData::UpdateMyRank() { InitWithMeData(); }

void RankInfoData::UpdateHeadPis(const Roles& roles) {
  headPics.clear();
  for (std::size_t i = 0; i < roles.size(); ++i) UpdateHeadPic(i, *roles[i]);
}

void RankInfoData::UpdateHeadPic(std::size_t place, Brisel::ZunaRoleEntity& girl) {
  const auto camera = Brisel::ZunaLoad::InstantiateOrCreate<Engine::Camera>("HeadPicCamera");
  // The mask has the one bit of PhotoLayer, and the girl is moved to that layer below; without
  // both, the scene would be in the picture.
  camera->cullingMask = 1u << PhotoLayer;
  const bool wasActive = girl.Object().IsActiveSelf();
  girl.Object().SetActive(true);
  const int layer = girl.Object().Layer();
  Brisel::ZunaTransformExtensions::SetSelfAndChildLayer(&girl.GetTransform(), PhotoLayer);
  Engine::Transform& eye = camera->GetTransform();
  // As a child of the girl the camera goes by her own axes: 1.5 up, 1 in front, and turned half
  // round to look back at her, wherever she stands.
  eye.SetParent(&girl.GetTransform());
  eye.SetLocalPosition({0, 1.5f, 1});
  eye.SetLocalAngles({0, -180, 0});
  OpenEyes(girl);
  // Grows the list and never shrinks it: place 2 in an empty list makes three entries, the first
  // two still empty.
  headPics.resize(std::max(headPics.size(), place + 1));
  headPics[place] = Brisel::QbShot::GetScreenShotWithRatio(1, camera, Brisel::TextureFormat::ARGB32);
  Brisel::ZunaTransformExtensions::SetSelfAndChildLayer(&girl.GetTransform(), layer);
  girl.Object().SetActive(wasActive);
  camera->Object().Destroy();
}

std::string RankInfoData::GetRandomCloth() const {
  // Either top and bottom or a dress, never both. A category that yields no item is left out of
  // the text.
  std::vector<const char*> categories = {"shoes", "sock", "accessories"};
  if (Brisel::QbTool::RandomBool())
    categories.insert(categories.end(), {"top", "bottom"});
  else
    categories.push_back("dress");
  const auto catalogue = Brisel::ZunaRoot::GetInstance<Brisel::ZunaAssetControl>()->ConfigHolder();
  std::string cloth;
  for (const char* category : categories)
    if (const auto item = catalogue->GetRandomItemHolder(category)) cloth += item->id + ",";
  return cloth;
}

Ref<Engine::Texture> RankInfoData::changeTextureSize(const Engine::Texture& sourceTexture, int targetWidth) {
  // Whole numbers, rounded down: 300 by 200 at width 100 becomes 66 high. A very flat source would
  // come to 0, hence the 1. The source's width must not be 0.
  const int height = std::max(1, sourceTexture.Height() * targetWidth / sourceTexture.Width());
  const auto copy = Engine::Texture::Create(targetWidth, height);
  const Engine::Vector2 size = copy->Size();
  // Samples at the middle of each target pixel: at width 4 the columns read at 0.125, 0.375, 0.625
  // and 0.875.
  for (int y = 0; y < height; ++y)
    for (int x = 0; x < targetWidth; ++x)
      copy->SetPixel(x, y,
                     Engine::Color32::From(sourceTexture.GetColor(
                         {(static_cast<float>(x) + 0.5f) / size.x, (static_cast<float>(y) + 0.5f) / size.y})));
  copy->Apply();
  return copy;
}

}  // namespace Game
