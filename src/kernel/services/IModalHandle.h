#pragma once

// One popup as its caller holds it, and as the modality manager handles it: it knows how to make, open, close and
// remove the popup's view.

#include <string>

#include "engine/values/Names.h"
#include "engine/wiring/Event.h"

namespace Engine {
class GameObject;
}

namespace Quillo {

// What lies behind a popup. The mask follows the one that opens first.
enum class IModalMaskType : std::int32_t { Masked, CloseOnOutSideTap, NonMasked };
inline std::span<const Engine::EnumName> NamesOf(IModalMaskType) { return Engine::ReadNames<IModalMaskType>(); }

class IModalHandle : public Engine::Shared {
 public:
  Engine::Event<Engine::Ref<IModalHandle>> CloseCompleteEvent;
  Engine::Event<> OpenHandlerEvent;
  Engine::Event<> CloseHandlerEvent;

  virtual IModalMaskType MaskType() const = 0;
  virtual void SetMaskType(IModalMaskType maskType) = 0;
  virtual Engine::Ref<Engine::GameObject> Parent() const = 0;
  virtual void SetParent(const Engine::Ref<Engine::GameObject>& parent) = 0;
  virtual std::string Name() const = 0;

  // One that cannot make its view has closed when this returns.
  virtual void Open() = 0;
  virtual void Close() = 0;
  virtual void MoveToBackground() = 0;
  virtual void RetunToForeground() = 0;
  virtual void Destroy() = 0;
};

}  // namespace Quillo
