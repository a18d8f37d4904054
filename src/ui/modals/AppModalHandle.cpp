#include "ui/modals/AppModalHandle.h"

#include "engine/device/Console.h"
#include "engine/device/Logger.h"
#include "engine/world/Transform.h"
#include "engine/world/World.h"
#include "kernel/app/GameApplication.h"
#include "kernel/services/IAssetManager.h"
#include "kernel/services/IResourceLibrary.h"
#include "ui/assets/ObjectPool.h"
#include "ui/modals/AppModalView.h"

namespace Quillo {

using Engine::Keep;
using Engine::Ref;

AppModalHandleBase::AppModalHandleBase(std::string templatePath, Object templateObject, IModalMaskType maskType)
    : _templatePath(std::move(templatePath)),
      _template(std::move(templateObject)),
      _maskType(maskType),
      _logger(Engine::ConsoleLogger()) {
  if (const Ref<IGameApplication> application = GameApplication::Instance()) {
    _assetManager = application->GetAssetManager();
    _objectPool = application->ApplicationObject().Get<ObjectPool>();
  }
}

std::string AppModalHandleBase::Name() const { return _template ? _template->Name() : ""; }

bool AppModalHandleBase::IsCached() const {
  if (!_objectPool) return false;
  return _template ? _objectPool->IsInPool(_template) : _objectPool->IsInPool(_templatePath);
}

void AppModalHandleBase::Open() {
  if (_view) return;
  _view = IsCached() ? GetViewFromCache() : CreateView();
  if (!_view) return;
  _view->CloseCompleteEvent.Add(this, &AppModalHandleBase::OnCloseComplete);
  try {
    HandData(_view->Object());
  } catch (...) {
    Engine::LogCaught(&*_view);
    return _view->OnCloseComplete();
  }
  OpenHandlerEvent.Raise();
  if (_view) _view->Open();  // a handler may have closed it already
}

Ref<AppModalView> AppModalHandleBase::GetViewFromCache() {
  const Object instance = _template ? _objectPool->Allocate(_template) : _objectPool->Allocate(_templatePath);
  if (!instance) {
    Fail("GetViewFromCache " + (_template ? _template->Name() : _templatePath) + " gave no instance");
    return nullptr;
  }
  if (_parent && instance->Parent() != _parent.Get())
    instance->GetTransform().SetParent(&_parent->GetTransform(), Keep::LocalValues);
  return ViewOf(instance, "GetViewFromCache " + instance->Name() + " dous not contain AppModalBase component");
}

Ref<AppModalView> AppModalHandleBase::CreateView() {
  const Ref<Engine::Transform> parent = _parent ? &_parent->GetTransform() : nullptr;
  Object instance = _template;
  if (!UsesExistingObject()) {
    const auto library = _assetManager.As<IResourceLibrary>();
    _template = library ? library->GetResource<Engine::GameObject>(_templatePath, true) : nullptr;
    if (_template) instance = Engine::Instantiate(_template, parent);
  } else if (instance) {
    _originParent = instance->Parent();
    instance->GetTransform().SetParent(parent, Keep::LocalValues);
  }
  if (!_template) {
    Fail("Open prefab " + _templatePath + " not found");
    return nullptr;
  }
  return ViewOf(instance, "Open " + instance->Name() + " does not contain AppModalBase component");
}

Ref<AppModalView> AppModalHandleBase::ViewOf(const Object& instance, const std::string& error) {
  const Ref<AppModalView> view = instance->Get<AppModalView>();
  if (!view) {
    instance->Destroy();
    Fail(error);
  }
  return view;
}

void AppModalHandleBase::Fail(const std::string& error) {
  _logger->LogError("AppModalHandle", error);
  CloseCompleteEvent.Raise(this);
}

void AppModalHandleBase::Close() {
  if (_view) _view->Close();
}

void AppModalHandleBase::MoveToBackground() {
  if (_view) _view->MoveToBackground();
}

void AppModalHandleBase::RetunToForeground() {
  if (_view) _view->RetunToForeground();
}

void AppModalHandleBase::OnCloseComplete() {
  CloseHandlerEvent.Raise();
  CloseCompleteEvent.Raise(this);
}

void AppModalHandleBase::Destroy() {
  if (!_view) return;
  _view->CloseCompleteEvent.Remove(this, &AppModalHandleBase::OnCloseComplete);
  const Object popup = &_view->Object();
  _view = nullptr;

  if (UsesExistingObject()) {
    if (_originParent.Gone()) return popup->Destroy();
    popup->GetTransform().SetParent(_originParent ? &_originParent->GetTransform() : nullptr, Keep::WorldPlace);
  } else if (_objectPool && _objectPool->IsInstanceAllocated(popup)) {
    _objectPool->Release(popup);
  } else {
    popup->Destroy();
  }
}

}  // namespace Quillo
