#pragma once

#include "engine/values/Archive.h"
#include "engine/values/Format.h"
#include "engine/values/Vector.h"

namespace Brisel {

// Two ends, in either order.
template <class T>
struct ZunaRange {
  T From = T();
  T To = T();

  std::string ToString() const { return Engine::Format("[ZunaRange: From={0}, To={1}]", From, To); }
  void Fields(Engine::Archive& fields) { fields("m_From", From)("m_To", To); }
};

using ZunaIntRange = ZunaRange<std::int32_t>;
using ZunaFloatRange = ZunaRange<float>;
using ZunaVector3Range = ZunaRange<Engine::Vector3>;
using ZunaColorRange = ZunaRange<Engine::Color>;

}  // namespace Brisel
