/*
 * Formats a score together with its player's id as one line of text.
 */
#include "data/records/ScoreData.h"

#include "engine/values/Format.h"

namespace Quillo {

std::string ScoreData::ToString() const {
  return Engine::Format("[ScoreData: playerId={0}, score={1}]", playerId, score);
}

}  // namespace Quillo
