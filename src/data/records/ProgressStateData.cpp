/*
 * Formats a player's progress as one line for the log, with the list of progress values joined by
 * ArrayString.
 */
#include "data/records/ProgressStateData.h"

#include "engine/values/Format.h"
#include "kernel/util/ArrayString.h"

namespace Quillo {

std::string ProgressStateData::ToLogString() const {
  return Engine::Format("ProgressStateData: Progress:{0}, maxLevel:{1}, rank:{2}, xp:{3}, topScore:{4}",
                        ArrayString(progress), maxLevel, rankIndex, xp, topScore);
}

}  // namespace Quillo
