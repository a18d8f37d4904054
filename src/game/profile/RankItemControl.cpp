/*
 * Fills one row of the rank list. WhenCreated finds the images and texts among the row's children,
 * and must have run before SetData writes to them; the role icons come through Fields instead.
 * SetData sets the rank and then takes one of two ways: the player's row is filled from the
 * profile and the photos in RankInfoData, a rival's from the data handed in.
 */
#include "game/profile/RankItemControl.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/render/Sprite.h"
#include "engine/values/Format.h"
#include "framework/language/GameLocalization.h"
#include "framework/util/ZunaSprite.h"
#include "game/profile/CharacterData.h"
#include "game/profile/CharacterProfileData.h"
#include "game/profile/Portrait.h"
#include "game/profile/RankInfoData.h"

namespace Game {

using Brisel::ZunaSprite;
using Engine::Color;
using Engine::Ref;

namespace {

constexpr Color White = {1, 1, 1, 1};

}  // namespace

void RankItemControl::WhenCreated() {
  GameView::WhenCreated();
  InitUI();
}

void RankItemControl::InitUI() {
  const auto child = [this](const char* below) { return Object().FindBelow(below); };
  itemBg = child("bg")->Get<Engine::Image>();
  rankIcon = child("rankIcon")->Get<Engine::Image>();
  name = child("rolename")->Get<Engine::Text>();
  funsNum = child("fansNum")->Get<Engine::Text>();
  RankText = child("rankNum")->Get<Engine::Text>();
}

void RankItemControl::SetData(const CharacterData& data, int rank) {
  // Ranks 1 to 3 show a picture, such as ico_rank_2 for the second, and from 4 on the number shows
  // in its place.
  const bool hasIcon = rank <= 3;
  rankIcon->Object().SetActive(hasIcon);
  RankText->Object().SetActive(!hasIcon);
  if (hasIcon) ZunaSprite::SetSprite(rankIcon, Engine::Format("ico_rank_{0}", rank), true);
  RankText->SetText(std::to_string(rank));
  data.isMy ? ShowMe() : ShowRival(data);
}

void RankItemControl::ShowMe() {
  constexpr Color Grounds[] = {{1, 0.82f, 0.86f}, {1, 0.91f, 0.67f}, {0.75f, 0.92f, 0.88f}};
  // The first icon takes photo 1, the second photo 0 and the third photo 2, while the ground goes
  // by the icon's place and not by the girl.
  constexpr std::size_t Order[] = {1, 0, 2};
  constexpr int Size = 136;  // twice as fine as it shows
  const CharacterProfileData& profile = CharacterProfileData::Instance();
  ZunaSprite::SetSprite(itemBg, "bg_focusbar", false);
  // The player's name goes through the localization; a rival's is shown as it stands.
  name->SetText(Brisel::GameLocalization::Get(profile.NickName()));
  funsNum->SetText(std::to_string(profile.FunsNum()));
  for (const auto& text : {name, funsNum, RankText}) text->SetColor(White);
  // The reference outlives the Ref it came through, because the class itself holds on to its
  // instance. With no photos taken the loop does nothing and the icons stay as they are.
  const RankInfoData::Textures& heads = RankInfoData::Instacne()->HeadPics();
  for (std::size_t i = 0; i < roleIcons.size() && i < heads.size(); ++i)
    roleIcons[i]->SetSprite(Portrait(*heads[Order[i]], Grounds[i], Size));
}

void RankItemControl::ShowRival(const CharacterData& data) {
  ZunaSprite::SetSprite(itemBg, "bg_normalbar", false);
  name->SetText(data.name);
  funsNum->SetText(std::to_string(data.fansNum));
  for (std::size_t i = 0; i < roleIcons.size() && i < data.headPic.size(); ++i)
    ZunaSprite::SetSprite(roleIcons[i], data.headPic[i], true);
}

void RankItemControl::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("roleIcons", roleIcons);
}

}  // namespace Game
