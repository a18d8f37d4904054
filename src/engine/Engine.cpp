#include "engine/Engine.h"

#include "engine/audio/Room.h"
#include "engine/canvas/Room.h"
#include "engine/device/Native.h"
#include "engine/device/WebRequest.h"
#include "engine/motion/Room.h"
#include "engine/physics/Room.h"
#include "engine/play/Hands.h"
#include "engine/play/KeptPicture.h"
#include "engine/play/Program.h"
#include "engine/play/Script.h"
#include "engine/render/Room.h"
#include "engine/world/TemplateFile.h"
#include "engine/world/World.h"

namespace Engine {

void StartEngine() {
  RegisterTemplates();
  RegisterProgram();
  RegisterScriptLines();
  RegisterHands();
  RegisterKeptPictures();
  OnStep(Step::Requests, StepRequests);
  OnStep(Step::Requests, DeliverNativeMessages);
  RegisterMotion();
  RegisterPhysics();
  RegisterRender();
  RegisterAudio();
  RegisterCanvas();
}

}  // namespace Engine
