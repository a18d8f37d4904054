// What the game's framework binds in the context of the game before its main controller is there. Its modules bind the
// rest.

#include "framework/ads/AdSignals.h"
#include "framework/data/ZunaGlobalRecordModel.h"
#include "framework/device/DeviceSignals.h"
#include "framework/device/ZunaSessionStartCommand.h"
#include "framework/gestures/GestureSignals.h"
#include "kernel/signals/LifecycleSignals.h"
#include "kernel/signals/PublishingSignals.h"
#include "kernel/wiring/BaseContext.h"
#include "kernel/wiring/Bindings.h"

namespace Quillo {

void BindGameFramework(BaseContext& context) {
  context.Bind<Brisel::UpdateRvStatusSignal>();
  context.Bind<Brisel::TapGestureSignal>();
  context.Bind<Brisel::DragGestureSignal>();
  context.Bind<Brisel::PinchGestureSignal>();
  context.Bind<Brisel::SwipeGestureSignal>();
  context.Bind<Brisel::TwoFingerDragGestureSignal>();
  context.Bind<Brisel::TwistGestureSignal>();
  context.Bind<Brisel::EnableFingerGestureSignal>();
  context.Bind<Brisel::DownEventSignal>();
  context.Bind<Brisel::UpEventSignal>();
  context.Bind<Brisel::ZunaStoreUpdateStateSignal>();
  context.Bind<Brisel::RequestGeneralLocalNotificationSignal>();
  context.Bind<Brisel::ZunaGlobalRecordModel>();

  Engine::CommandBinder& commands = context.Commands();
  commands.Bind<FirstSceneLoadedSignal, Brisel::ZunaSessionStartCommand>(Engine::Order::Together, Engine::Times::Once);
  commands.Bind<NexaSessionStartSignal, Brisel::ZunaSessionStartCommand>();
}

}  // namespace Quillo
