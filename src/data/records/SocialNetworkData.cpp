/*
 * Formats a network account as text, showing its network and its id.
 */
#include "data/records/SocialNetworkData.h"

#include "engine/values/Format.h"

namespace Quillo {

std::string SocialNetworkData::ToString() const {
  return Engine::Format("[SocialNetworkData: Type={0}, Id={1}]", type, id);
}

}  // namespace Quillo
