#include "framework/assets/LoadRequests.h"

#include "framework/assets/ResourceDebug.h"
#include "framework/assets/ResourceLocations.h"

namespace Brisel {

ResourceODRRequest::ResourceODRRequest(const std::vector<std::string>& tags, bool isVirtual) {
  m_Error = "this platform NOT be supported.";
  Engine::LogError(Engine::Format("{0}->New: tags [{1}], isVirtual [{2}], error [{3}]",
                                  Engine::ShortClassName(typeid(*this)), tags.empty() ? "" : tags.front(), isVirtual,
                                  m_Error));
}

LocationODRLoadRequest::LocationODRLoadRequest(std::string odrTag)
    : m_ODRTag(std::move(odrTag)), m_ODRRequest(ResourceODRLocation::PreloadAsync({m_ODRTag})) {}

bool LocationODRLoadRequest::LoadFinish() {
  ResourceDebug::LogOf(*this, "{0}->LoadFinish: odr {1}", m_ODRTag);
  m_Error = m_ODRRequest->Error();
  return m_Error.empty();
}

void LocationODRLoadRequest::Dispose() { ResourceDebug::LogOf(*this, "{0}->Dispose: odr {1}", m_ODRTag); }

}  // namespace Brisel
