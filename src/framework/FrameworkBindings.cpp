// What the game's framework binds in the context of the game before its main controller is there. Its modules bind the
// rest.

#include "framework/Room.h"
#include "framework/ads/AdSignals.h"
#include "framework/data/ZunaGlobalRecordModel.h"
#include "framework/device/DeviceSignals.h"
#include "framework/device/ZunaSessionStartCommand.h"
#include "framework/gestures/GestureSignals.h"
#include "kernel/signals/LifecycleSignals.h"
#include "kernel/wiring/BaseContext.h"
#include "services/PublishingSignals.h"

namespace Brisel {

void BindGameFramework(Quillo::BaseContext& context) {
  context.Bind<UpdateRvStatusSignal>();
  context.Bind<TapGestureSignal>();
  context.Bind<DragGestureSignal>();
  context.Bind<PinchGestureSignal>();
  context.Bind<SwipeGestureSignal>();
  context.Bind<TwoFingerDragGestureSignal>();
  context.Bind<TwistGestureSignal>();
  context.Bind<EnableFingerGestureSignal>();
  context.Bind<DownEventSignal>();
  context.Bind<UpEventSignal>();
  context.Bind<ZunaStoreUpdateStateSignal>();
  context.Bind<RequestGeneralLocalNotificationSignal>();
  context.Bind<ZunaGlobalRecordModel>();

  Engine::CommandBinder& commands = context.Commands();
  commands.Bind<Quillo::FirstSceneLoadedSignal, ZunaSessionStartCommand>(Engine::Order::Together, Engine::Times::Once);
  commands.Bind<Quillo::NexaSessionStartSignal, ZunaSessionStartCommand>();
}

}  // namespace Brisel
