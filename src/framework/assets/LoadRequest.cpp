#include "framework/assets/LoadRequest.h"

#include "framework/assets/ResourceDebug.h"

namespace Brisel {

bool LoadRequest::MoveNext() {
  if (!LoadTick()) return true;
  m_IsDone = true;
  if (!LoadFinish() && m_Error.empty()) m_Error = "load finish [failed].";
  ResourceDebug::LogOf(*this, "{0}->MoveNext: load finish: error [{1}]", m_Error);
  m_Completed.Raise(this);
  return false;
}

Engine::Routine LoadRequest::Run(Engine::Ref<LoadRequest> request) {
  while (request->MoveNext()) co_await Engine::NextFrame();
}

}  // namespace Brisel
