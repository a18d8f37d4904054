#pragma once

// Loads an asset bundle over frames: first those that it needs, then its own file.

#include "engine/device/WebRequest.h"
#include "framework/assets/GroupLoadRequest.h"
#include "framework/assets/LoadRequests.h"

namespace Brisel {

class AssetBundleHolder;

class AssetBundleLoadRequest : public LoadRequest {
 public:
  using Bundle = Engine::Ref<Engine::AssetBundle>;

  explicit AssetBundleLoadRequest(AssetBundleHolder& holder);

  const Bundle& Asset() const { return m_Asset; }

  float RequestProgress() const override;
  bool LoadTick() override;
  bool LoadFinish() override;
  void Abort() override;

  // Its own file.
  virtual void InitMainRequest() = 0;
  virtual float MainRequestProgress() const = 0;
  virtual bool MainLoadTick() = 0;
  virtual Bundle MainLoadFinish() = 0;
  virtual void MainAbort() {}

 private:
  AssetBundleHolder& m_Holder;
  Bundle m_Asset;
  bool m_DependenciesLoading = true;
  Engine::Ref<GroupLoadRequest> m_DependenciesRequest;  // none when it needs no others
};

// From a file of the game.
class AssetBundlePathLoadRequest : public AssetBundleLoadRequest {
 public:
  AssetBundlePathLoadRequest(AssetBundleHolder& holder, std::string path)
      : AssetBundleLoadRequest(holder), m_Path(std::move(path)) {}
  void InitMainRequest() override { m_Loaded = Engine::AssetBundle::LoadFile(m_Path); }
  float MainRequestProgress() const override { return m_Loaded ? 1 : 0; }
  bool MainLoadTick() override { return true; }
  Bundle MainLoadFinish() override { return std::exchange(m_Loaded, nullptr); }

 private:
  std::string m_Path;
  Bundle m_Loaded;
};

// From a web server.
class AssetBundleUriLoadRequest : public AssetBundleLoadRequest {
 public:
  AssetBundleUriLoadRequest(AssetBundleHolder& holder, std::string uri)
      : AssetBundleLoadRequest(holder), m_Uri(std::move(uri)) {}
  void InitMainRequest() override;
  float MainRequestProgress() const override { return m_Download ? m_Download->Progress() : 0; }
  bool MainLoadTick() override { return m_Download->Done(); }
  Bundle MainLoadFinish() override;
  void MainAbort() override;

 private:
  std::string m_Uri;
  Engine::Ref<Engine::WebRequest> m_Download;
};

// From a store that delivers on demand.
class AssetBundleODRLoadRequest : public AssetBundleLoadRequest {
 public:
  AssetBundleODRLoadRequest(AssetBundleHolder& holder, std::string path, std::string odrTag)
      : AssetBundleLoadRequest(holder), m_Path(std::move(path)), m_ODRTag(std::move(odrTag)) {}
  const std::string& Path() const { return m_Path; }
  void InitMainRequest() override;
  float MainRequestProgress() const override;
  bool MainLoadTick() override;
  Bundle MainLoadFinish() override;
  void MainAbort() override;
  void MainDispose();
  void Dispose() { MainDispose(); }

 private:
  void OnODRRequestCompleted(const Engine::Ref<LoadRequest>& request);

  std::string m_Path;
  std::string m_ODRTag;
  Bundle m_Loaded;
  Engine::Ref<ResourceODRRequest> m_ODRRequest;
};

}  // namespace Brisel
