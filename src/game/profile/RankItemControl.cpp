#include "game/profile/RankItemControl.h"

#include <cmath>

#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/render/Sprite.h"
#include "engine/values/Format.h"
#include "framework/language/GameLocalization.h"
#include "framework/util/ZunaSprite.h"
#include "game/profile/CharacterData.h"
#include "game/profile/CharacterProfileData.h"
#include "game/profile/RankInfoData.h"

namespace Game {

using Brisel::ZunaSprite;
using Engine::Color;
using Engine::Ref;

namespace {

constexpr Color White = {1, 1, 1, 1};

// A round portrait with a white rim, like those of the rivals, twice as fine as it shows.
Ref<Engine::Sprite> Portrait(const Engine::Texture& photo, const Color& ground) {
  constexpr int Size = 136;
  constexpr float Middle = Size / 2.f, Rim = 66, Face = 60;
  constexpr int Samples = 4;
  const auto round = Engine::Texture::Create(Size, Size, White.WithAlpha(0));
  const auto part = [](float distance, float radius) { return std::clamp(radius + 0.5f - distance, 0.f, 1.f); };
  for (int y = 0; y < Size; ++y) {
    for (int x = 0; x < Size; ++x) {
      const float left = static_cast<float>(x) + 0.5f, up = static_cast<float>(y) + 0.5f;
      const float distance = std::hypot(left - Middle, up - Middle);
      if (distance > Rim + 1) continue;
      Color sum = {0, 0, 0, 0};
      for (int i = 0; i < Samples * Samples; ++i) {
        const Engine::Vector2 inside = {(static_cast<float>(i % Samples) + 0.5f) / Samples - 0.5f,
                                        (static_cast<float>(i / Samples) + 0.5f) / Samples - 0.5f};
        const Color seen = photo.GetColor({(left + inside.x) / Size, (up + inside.y) / Size});
        sum = {sum.r + seen.r * seen.a, sum.g + seen.g * seen.a, sum.b + seen.b * seen.a, sum.a + seen.a};
      }
      const float alpha = sum.a / (Samples * Samples);
      const Color girl = sum.a > 0 ? Color{sum.r / sum.a, sum.g / sum.a, sum.b / sum.a, 1} : ground;
      const Color face = Lerp(ground, girl, alpha);
      round->SetPixel(x, y,
                      Engine::Color32::From(Lerp(White, face, part(distance, Face)).WithAlpha(part(distance, Rim))));
    }
  }
  round->Apply();
  return Engine::Sprite::Create(round);
}

}  // namespace

void RankItemControl::WhenCreated() {
  GameView::WhenCreated();
  InitUI();
}

void RankItemControl::InitUI() {
  const auto child = [this](const char* name) { return Object().FindBelow(name); };
  itemBg = child("bg")->Get<Engine::Image>();
  rankIcon = child("rankIcon")->Get<Engine::Image>();
  name = child("rolename")->Get<Engine::Text>();
  funsNum = child("fansNum")->Get<Engine::Text>();
  RankText = child("rankNum")->Get<Engine::Text>();
}

void RankItemControl::SetData(const CharacterData& data, int rank) {
  const bool hasIcon = rank <= 3;
  rankIcon->Object().SetActive(hasIcon);
  RankText->Object().SetActive(!hasIcon);
  if (hasIcon) ZunaSprite::SetSprite(rankIcon, Engine::Format("ico_rank_{0}", rank), true);
  RankText->SetText(std::to_string(rank));
  data.isMy ? ShowMe() : ShowRival(data);
}

void RankItemControl::ShowMe() {
  constexpr Color Grounds[] = {{1, 0.82f, 0.86f}, {1, 0.91f, 0.67f}, {0.75f, 0.92f, 0.88f}};
  constexpr std::size_t Order[] = {1, 0, 2};
  const CharacterProfileData& profile = CharacterProfileData::Instance();
  ZunaSprite::SetSprite(itemBg, "bg_focusbar", false);
  name->SetText(Brisel::GameLocalization::Get(profile.NickName()));
  funsNum->SetText(std::to_string(profile.FunsNum()));
  for (const auto& text : {name, funsNum, RankText}) text->SetColor(White);
  const RankInfoData::Textures& heads = RankInfoData::Instacne()->HeadPics();
  for (std::size_t i = 0; i < roleIcons.size() && i < heads.size(); ++i)
    roleIcons[i]->SetSprite(Portrait(*heads[Order[i]], Grounds[i]));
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
