#include "engine/canvas/Room.h"

#include "engine/canvas/Button.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasDrawer.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/EventSystem.h"
#include "engine/canvas/EventTrigger.h"
#include "engine/canvas/Fonts.h"
#include "engine/canvas/Gestures.h"
#include "engine/canvas/GridLayout.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/InputField.h"
#include "engine/canvas/Mask.h"
#include "engine/canvas/Overlay.h"
#include "engine/canvas/PointerInput.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/ScrollBar.h"
#include "engine/canvas/ScrollView.h"
#include "engine/canvas/Text.h"
#include "engine/canvas/Toggle.h"
#include "engine/canvas/ToggleGroup.h"
#include "engine/values/Localization.h"
#include "engine/world/World.h"

namespace Engine {
namespace {

void StepPointers() {
  FitCanvases();
  Overlay::Begin();
  ThePointers().Step();
  TheEventSystem().Step();
  StepGestures();
}

void StepLayout() {
  Fonts::SetLanguage(Localization::Column());
  FitCanvases();
  ApplyLayouts();
}

}  // namespace

void RegisterCanvas() {
  Types& types = AllTypes();
  types.Add<Canvas>("Engine.Canvas");
  types.Add<Image>("Engine.Image");
  types.Add<RawImage>("Engine.RawImage");
  types.Add<Text>("Engine.Text");
  types.Add<CanvasGroup>("Engine.CanvasGroup");
  types.Add<Button>("Engine.Button");
  types.Add<Toggle>("Engine.Toggle");
  types.Add<ToggleGroup>("Engine.ToggleGroup");
  types.Add<InputField>("Engine.InputField");
  types.Add<GridLayout>("Engine.GridLayout");
  types.Add<ScrollView>("Engine.ScrollView");
  types.Add<ScrollBar>("Engine.ScrollBar");
  types.Add<Mask>("Engine.Mask");
  types.Add<EventTrigger>("Engine.EventTrigger");

  OnStep(Step::Pointers, StepPointers);
  OnStep(Step::Layout, StepLayout);
  SetCanvasDrawer(DrawCanvases, DrawOverlays);
}

}  // namespace Engine
