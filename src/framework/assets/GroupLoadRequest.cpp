#include "framework/assets/GroupLoadRequest.h"

#include "framework/assets/ResourceDebug.h"

namespace Brisel {

GroupLoadRequest::GroupLoadRequest(std::vector<Provider> providers) : m_Providers(std::move(providers)) {
  ProvideNextRequest();
}

void GroupLoadRequest::ProvideNextRequest() {
  m_Current = nullptr;
  while (!m_Current) {
    if (++m_Index >= static_cast<int>(m_Providers.size()))
      return ResourceDebug::LogOf(*this, "{0}-ProvideNextRequest: all requests be provided.");
    m_Current = m_Providers[static_cast<std::size_t>(m_Index)]();
    if (!m_Current)
      ResourceDebug::LogOf(*this,
                           "{0}-ProvideNextRequest: get null request from provider [{1}], maybe already loaded, "
                           "skipped ...",
                           m_Index);
  }
}

float GroupLoadRequest::RequestProgress() const {
  if (!m_Current) return 1;
  return (m_Current->Progress() + static_cast<float>(m_Index)) / static_cast<float>(m_Providers.size());
}

bool GroupLoadRequest::LoadTick() {
  if (!m_Current) return true;
  if (m_Current->MoveNext()) {
    ResourceDebug::LogOf(*this, "{0}->LoadTick: index [{1}] - progress [{2}]", m_Index, m_Current->Progress());
    return false;
  }
  ResourceDebug::LogOf(*this, "{0}->LoadTick: finish index [{1}]: - progress [{2}], error [{3}]", m_Index,
                       m_Current->Progress(), m_Current->Error());
  if (m_Current->HasError()) m_Error = Engine::Format("{0}{1}: error [{2}].\n", m_Error, m_Index, m_Current->Error());
  ProvideNextRequest();
  return false;
}

bool GroupLoadRequest::LoadFinish() {
  ResourceDebug::LogOf(*this, "{0}-LoadFinish: error [{1}]", m_Error);
  return true;
}

void GroupLoadRequest::Abort() {
  if (m_Current) m_Current->Abort();
  m_Current = nullptr;
}

}  // namespace Brisel
