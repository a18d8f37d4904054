#include "game/purse/GameFansControl.h"

#include "engine/canvas/Text.h"
#include "game/profile/CharacterProfileData.h"

namespace Game {

void GameFansControl::UpdateCount() { m_Count->SetText(std::to_string(CharacterProfileData::Instance().FunsNum())); }

void GameFansControl::AddFans(int addCount) {
  ShowAdded(addCount);
  CharacterProfileData& profile = CharacterProfileData::Instance();
  profile.SetFunsNum(profile.FunsNum() + addCount);
  UpdateCount();
}

}  // namespace Game
