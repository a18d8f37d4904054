#include "framework/assets/AssetBundleLoadRequest.h"

#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "framework/assets/AssetBundleHolder.h"
#include "framework/assets/ResourceDebug.h"
#include "framework/assets/ResourceLocations.h"

namespace Brisel {

AssetBundleLoadRequest::AssetBundleLoadRequest(AssetBundleHolder& holder) : m_Holder(holder) {
  if (!holder.Dependencies().empty())
    m_DependenciesRequest =
        GroupLoadRequest::Of(holder.Dependencies(), [](const auto& dependency) { return dependency->LoadAsync(); });
}

float AssetBundleLoadRequest::RequestProgress() const {
  if (!m_DependenciesLoading) return (MainRequestProgress() + 1) / 2;
  return m_DependenciesRequest ? m_DependenciesRequest->Progress() / 2 : 0.5f;
}

bool AssetBundleLoadRequest::LoadTick() {
  if (m_DependenciesLoading) {
    if (m_DependenciesRequest && m_DependenciesRequest->MoveNext()) return false;
    InitMainRequest();
    m_DependenciesLoading = false;
  }
  return MainLoadTick();
}

bool AssetBundleLoadRequest::LoadFinish() {
  m_Asset = MainLoadFinish();
  for (const auto& dependency : m_Holder.Dependencies())
    if (dependency->IsLoaded()) dependency->Reference();
  ResourceDebug::LogOf(*this, "{0}->LoadFinish: name [{1}], finished [{2}]", m_Holder.Name(), bool(m_Asset));
  return bool(m_Asset);
}

void AssetBundleLoadRequest::Abort() {
  if (IsDone()) return;
  if (!m_DependenciesLoading)
    MainAbort();
  else if (m_DependenciesRequest)
    m_DependenciesRequest->Abort();
}

void AssetBundleUriLoadRequest::InitMainRequest() {
  m_Download = m_Uri.starts_with("http") ? Engine::WebRequest::Send({.address = m_Uri, .headers = {}, .body = {}})
                                         : Engine::WebRequest::ReadFile(m_Uri);
}

AssetBundleLoadRequest::Bundle AssetBundleUriLoadRequest::MainLoadFinish() {
  m_Error = m_Download->Error();
  if (HasError()) return nullptr;
  const std::string file = Engine::TheDevice().cacheFolder + "/server" + m_Uri.substr(m_Uri.rfind('/'));
  try {
    Engine::WriteFile(file, m_Download->Body());
  } catch (const std::exception& error) {  // the disk is full
    m_Error = error.what();
    return nullptr;
  }
  return Engine::AssetBundle::LoadFile(file);
}

void AssetBundleUriLoadRequest::MainAbort() { m_Download->Abort(); }

void AssetBundleODRLoadRequest::InitMainRequest() {
  m_ODRRequest = ResourceODRLocation::PreloadAsync({m_ODRTag});
  m_ODRRequest->AddCompleted(this, &AssetBundleODRLoadRequest::OnODRRequestCompleted);
  ResourceDebug::LogOf(*this, "{0}->InitMainRequest: odrTag [{1}]", m_ODRTag);
}

float AssetBundleODRLoadRequest::MainRequestProgress() const {
  return ((m_Loaded ? 1.f : 0.f) + (m_ODRRequest ? m_ODRRequest->Progress() : 0)) / 2;
}

bool AssetBundleODRLoadRequest::MainLoadTick() { return m_ODRRequest->IsDone() || !m_ODRRequest->MoveNext(); }

void AssetBundleODRLoadRequest::OnODRRequestCompleted(const Engine::Ref<LoadRequest>& request) {
  ResourceDebug::LogOf(*this, "{0}->OnODRRequestCompleted: isDone [{1}], error [{2}]", request->IsDone(),
                       request->Error());
  m_Error = request->Error();
  if (HasError()) return;
  ResourceDebug::LogOf(*this, "{0}->OnODRRequestCompleted: LoadFromFileAsync [{1}]", m_Path);
  m_Loaded = Engine::AssetBundle::LoadFile(m_Path);
}

AssetBundleLoadRequest::Bundle AssetBundleODRLoadRequest::MainLoadFinish() {
  if (m_Loaded)
    ResourceDebug::LogOf(*this, "{0}->MainLoadFinish: odrTag [{1}] isDone [{2}], name [{3}]", m_ODRTag,
                         m_ODRRequest->IsDone(), m_Loaded->Name());
  return std::exchange(m_Loaded, nullptr);
}

void AssetBundleODRLoadRequest::MainAbort() {
  m_ODRRequest->RemoveCompleted(this, &AssetBundleODRLoadRequest::OnODRRequestCompleted);
  ResourceDebug::LogOf(*this, "{0}->MainAbort: odrTag [{1}] dispose", m_ODRTag);
}

void AssetBundleODRLoadRequest::MainDispose() {
  if (m_ODRRequest) ResourceDebug::LogOf(*this, "{0}->MainDispose: odrTag [{1}] dispose", m_ODRTag);
}

}  // namespace Brisel
