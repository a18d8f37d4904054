/*
 * Writes a rank out for the log and finds the rank reached with a given xp, going through all rows
 * so that the table needs no order.
 */
#include "data/models/RankConfigModel.h"

#include "engine/values/Format.h"
#include "kernel/util/ArrayString.h"

namespace Quillo {

std::string RankConfigData::ToLogString() const {
  return Engine::Format(
      "RankConfigData: Id:{0}, Name: {1}, Xp:{2}, RankUpTextId:{3}, Index:{4},Restrictions:{5},Properties:{6}", id,
      name, xp, rankUpTextId, index, ArrayString(restrictions), ArrayString(properties));
}

Engine::Ref<RankConfigData> RankConfigModel::GetRankForXp(std::int32_t xp) const {
  Engine::Ref<RankConfigData> reached;
  // With thresholds 0, 100 and 200, an xp of 200 gives the rank at 100.
  for (const Engine::Ref<RankConfigData>& rank : _configs)
    if (rank->xp < xp && (!reached || rank->xp >= reached->xp)) reached = rank;
  return reached;
}

}  // namespace Quillo
