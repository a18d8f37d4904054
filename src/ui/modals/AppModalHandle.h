#pragma once

// Opens a popup from its template, or one that lies ready in the scene:
//
//   const auto settings = Make<AppModalHandle<>>("GamePopups/SettingsModal");
//   modals->Add(settings, true, false);
//
// With data, a component of the popup that is an IModalDataReceiver gets them before it opens.

#include "engine/world/GameObject.h"
#include "kernel/services/IModalHandle.h"

namespace Engine {
class ILogger;
}

namespace Quillo {

class AppModalView;
class IAssetManager;
class ObjectPool;

template <class TData>
class IModalDataReceiver {
 public:
  virtual ~IModalDataReceiver() = default;
  virtual void SetData(const TData& data) = 0;
};

// All that does not depend on the kind of data.
class AppModalHandleBase : public IModalHandle {
 public:
  using Object = Engine::Ref<Engine::GameObject>;

  IModalMaskType MaskType() const override { return _maskType; }
  void SetMaskType(IModalMaskType maskType) override { _maskType = maskType; }
  Object Parent() const override { return _parent; }
  void SetParent(const Object& parent) override { _parent = parent; }
  std::string Name() const override;

  const Engine::Ref<AppModalView>& GetAppModalView() const { return _view; }  // while it is open
  bool UsesExistingObject() const { return _templatePath.empty(); }
  bool IsCached() const;

  // Free for the caller.
  const std::string& Id() const { return _id; }
  void SetId(const std::string& id) { _id = id; }

  void Open() override;
  void Close() override;
  void MoveToBackground() override;
  void RetunToForeground() override;
  void Destroy() override;

 protected:
  AppModalHandleBase(std::string templatePath, Object templateObject, IModalMaskType maskType);

 private:
  virtual void HandData(Engine::GameObject& popup) = 0;

  Engine::Ref<AppModalView> GetViewFromCache();
  Engine::Ref<AppModalView> CreateView();
  Engine::Ref<AppModalView> ViewOf(const Object& instance, const std::string& error);
  void Fail(const std::string& error);
  void OnCloseComplete();

  std::string _templatePath;  // empty when it was built on an object
  Object _template;
  IModalMaskType _maskType;
  Object _parent;
  Object _originParent;
  Engine::Ref<Engine::ILogger> _logger;
  Engine::Ref<AppModalView> _view;
  Engine::Ref<IAssetManager> _assetManager;
  Engine::Ref<ObjectPool> _objectPool;
  std::string _id;
};

struct NoModalData {};

template <class TData = NoModalData>
class AppModalHandle : public AppModalHandleBase {
 public:
  AppModalHandle() : AppModalHandle(Object()) {}
  explicit AppModalHandle(const Object& templateObject, TData data = {})
      : AppModalHandleBase("", templateObject, IModalMaskType::Masked), Data(std::move(data)) {}
  explicit AppModalHandle(const std::string& templatePath, TData data = {})
      : AppModalHandleBase(templatePath, nullptr, IModalMaskType::Masked), Data(std::move(data)) {}
  AppModalHandle(const std::string& templatePath, IModalMaskType maskType)
      : AppModalHandleBase(templatePath, nullptr, maskType) {}

  TData Data;

 private:
  void HandData(Engine::GameObject& popup) override {
    if (const auto receiver = popup.Get<IModalDataReceiver<TData>>()) receiver->SetData(Data);
  }
};

}  // namespace Quillo
