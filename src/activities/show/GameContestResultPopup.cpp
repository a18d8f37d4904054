#include "activities/show/GameContestResultPopup.h"

#include "activities/show/GameContestData.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/motion/Animation.h"
#include "engine/render/Sprite.h"
#include "engine/wiring/Injector.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/language/GameLocalization.h"
#include "framework/util/ZunaSprite.h"
#include "game/profile/Portrait.h"
#include "game/profile/RankInfoData.h"

namespace Game {

using Brisel::GameLocalization;

void GameContestResultPopup::Wire(Engine::Injector& from) {
  ZunaGenericPopupBase::Wire(from);
  from.Into(ContestData);
}

void GameContestResultPopup::Init() {
  const int rank = ContestData->CharacterResultRank;
  const bool won = rank == 1;
  m_TitleText->SetText(GameLocalization::Get(won ? "txt_win" : "txt_tryagain"));
  m_ContentText->SetText(GameLocalization::Get(won ? "txt_contest_popup" : "txt_contest_failed"));
  Brisel::ZunaSprite::SetSprite(m_Medal, "number_" + std::to_string(rank), false);
  ShowGirls();
  for (const auto& part : won ? m_Won : m_Again) part->SetActive(true);
  Get<Engine::Animation>()->Play(won ? "card_won" : "card_again");
  ZunaGenericPopupBase::Init();
}

void GameContestResultPopup::ShowGirls() {
  constexpr Engine::Color Ground = {1, 0.91f, 0.67f};
  const RankInfoData::Textures& photos = RankInfoData::Instacne()->HeadPics();
  for (std::size_t i = 0; i < m_Girls.size() && i < photos.size(); ++i)
    m_Girls[i]->SetSprite(Portrait(*photos[i], Ground, static_cast<int>(m_Girls[i]->Rectangle().Size().x)));
}

void GameContestResultPopup::OnCrown() { Brisel::ZunaAudio::PlaySound(ZunaAudioID::Contest_Plosive, false); }

void GameContestResultPopup::OnMedal() {
  const bool won = ContestData->CharacterResultRank == 1;
  Brisel::ZunaAudio::PlaySound(won ? ZunaAudioID::Contest_Fireworks : ZunaAudioID::Contest_Lighting_Up_Stars, false);
}

void GameContestResultPopup::Fields(Engine::Archive& fields) {
  ZunaGenericPopupBase::Fields(fields);
  fields("m_TitleText", m_TitleText)("m_ContentText", m_ContentText)("m_Medal", m_Medal)("m_Girls", m_Girls);
  fields("m_Won", m_Won)("m_Again", m_Again);
}

}  // namespace Game
