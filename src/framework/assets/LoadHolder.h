#pragma once

// Keeps something loaded: a place for asset bundles, or a bundle. `LoadHolderUnit` keeps all of one kind by their ids.

#include <map>

#include "framework/assets/LoadRequest.h"
#include "framework/assets/ResourceDebug.h"

namespace Brisel {

template <class TRequest>
class LoadHolder : public Engine::Shared {
 public:
  bool IsLoaded() const { return m_IsLoaded; }
  bool IsLoading() const { return bool(m_LoadRequest); }

  bool Load() {
    if (m_IsLoaded) return true;
    if (IsLoading())
      ResourceDebug::LogOf(*this, "{0}->Load: async request is loading. ");
    else if (!IsSyncLoadSupported())
      ResourceDebug::LogOf(*this, "{0}->Load: synchronous load is NOT supported. ");
    else
      m_IsLoaded = LoadProcess();
    return m_IsLoaded;
  }

  // The caller steps the request. None when it is loaded already.
  Engine::Ref<TRequest> LoadAsync() {
    if (m_IsLoaded || m_LoadRequest) return m_LoadRequest;
    m_LoadRequest = CreateLoadRequest();
    const Engine::Ref<TRequest> request = m_LoadRequest;
    request->AddCompleted(this, &LoadHolder::OnLoadRequestCompleted);
    return request;
  }

  void Unload() {
    if (m_LoadRequest)
      std::exchange(m_LoadRequest, nullptr)->Abort();
    else if (m_IsLoaded && UnloadProcess())
      m_IsLoaded = false;
  }
  virtual void Dispose() { Unload(); }

  virtual bool IsSyncLoadSupported() const = 0;
  virtual bool LoadProcess() = 0;
  virtual bool UnloadProcess() = 0;  // whether nobody needs it any more
  virtual Engine::Ref<TRequest> CreateLoadRequest() = 0;
  virtual void OnLoadRequestReceived(TRequest& request) = 0;

 private:
  void OnLoadRequestCompleted(const Engine::Ref<LoadRequest>& request) {
    if (Engine::Ref<LoadRequest>(m_LoadRequest) != request) return;
    m_IsLoaded = !request->HasError();
    OnLoadRequestReceived(*m_LoadRequest);
    m_LoadRequest = nullptr;
  }

  bool m_IsLoaded = false;
  Engine::Ref<TRequest> m_LoadRequest;
};

template <class THolder, class TRequest, class TData>
class LoadHolderUnit : public Engine::Shared {
 public:
  using Holder = Engine::Ref<THolder>;

  Holder GetOrCreateHolder(const TData& data) {
    if (const auto known = m_HolderDic.find(data.Id); known != m_HolderDic.end()) return known->second;
    const Holder holder = CreateHolder(data);
    if (holder)
      m_HolderDic[data.Id] = holder;
    else
      Log("GetOrCreateHolder: holder [{1}({2})] NOT be supported.", data);
    return holder;
  }

  Holder Load(const TData& data) {
    const Holder holder = GetOrCreateHolder(data);
    if (!holder || !holder->Load()) Log("Load: holder [{1}({2})] load failed.", data);
    return holder;
  }

  Engine::Ref<TRequest> LoadAsync(const TData& data) {
    if (const Holder holder = GetOrCreateHolder(data)) return holder->LoadAsync();
    Log("Load: holder [{1}({2})] NOT be supported.", data);
    return nullptr;
  }

  void Unload(const TData& data) {
    if (const Holder holder = GetOrCreateHolder(data))
      holder->Unload();
    else
      Log("Unload: holder [{1}({2})] NOT be supported.", data);
  }

  Holder GetLoadedHolder(const std::string& id) const {
    const auto known = m_HolderDic.find(id);
    if (known != m_HolderDic.end() && known->second->IsLoaded()) return known->second;
    ResourceDebug::LogOf(*this,
                         known == m_HolderDic.end() ? "{0}->GetLoadedHolder: holder [{1}] not be created."
                                                    : "{0}->GetLoadedHolder: holder [{1}] not be loaded.",
                         id);
    return nullptr;
  }

 protected:
  virtual Holder CreateHolder(const TData& data) = 0;  // none for one that is not supported

 private:
  void Log(const std::string& text, const TData& data) const {
    ResourceDebug::LogOf(*this, "{0}->" + text, data.Id, Engine::ShortClassName(typeid(TData)));
  }

  std::map<std::string, Holder> m_HolderDic;
};

}  // namespace Brisel
