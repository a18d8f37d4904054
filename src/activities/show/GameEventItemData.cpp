#include "activities/show/GameEventItemData.h"

#include "framework/language/GameLocalization.h"

namespace Game {

std::string GameEventItemData::DisplayName() const { return Brisel::GameLocalization::Get(m_EventName); }

}  // namespace Game
