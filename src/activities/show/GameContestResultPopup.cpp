#include "activities/show/GameContestResultPopup.h"

#include "activities/show/GameContestData.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Text.h"
#include "engine/render/Sprite.h"
#include "engine/wiring/Injector.h"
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
  m_TitleText->SetText(GameLocalization::Get(rank == 1 ? "txt_win" : "txt_tryagain"));
  m_ContentText->SetText(GameLocalization::Get(rank == 1 ? "txt_contest_popup" : "txt_contest_failed"));
  Brisel::ZunaSprite::SetSprite(m_Medal, "number_" + std::to_string(rank), false);
  ShowGirls();
  ZunaGenericPopupBase::Init();
}

// As they stood on the stage.
void GameContestResultPopup::ShowGirls() {
  constexpr Engine::Color Ground = {1, 0.91f, 0.67f};
  const RankInfoData::Textures& photos = RankInfoData::Instacne()->HeadPics();
  for (std::size_t i = 0; i < m_Girls.size() && i < photos.size(); ++i)
    m_Girls[i]->SetSprite(Portrait(*photos[i], Ground, static_cast<int>(m_Girls[i]->Rectangle().Size().x)));
}

void GameContestResultPopup::Fields(Engine::Archive& fields) {
  ZunaGenericPopupBase::Fields(fields);
  fields("m_TitleText", m_TitleText)("m_ContentText", m_ContentText)("m_Medal", m_Medal)("m_Girls", m_Girls);
}

}  // namespace Game
