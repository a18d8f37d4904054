/*
 * Declares a slice that starts on the shelf and handles its own presses, drags and releases. One
 * status decides what a touch may do, and three small questions let others ask about it. Pasting
 * and removing are routines, which can run over many frames, so whoever waits for them is told by
 * callbacks.
 */
#pragma once

#include <functional>

#include "engine/canvas/PointerEvent.h"
#include "engine/world/Component.h"

namespace Engine {
class Image;
}

namespace Game {

class SpaPlantControl;

// A slice of cucumber. Wherever it is let go it finds an eye; later it blinks, and a tap takes it off.
class SpaPasteButton : public Engine::Component,
                       public Engine::PointerDownHandler,
                       public Engine::PointerUpHandler,
                       public Engine::DragHandler {
 public:
  enum class Status : std::int32_t { Paste, Remove, Freeze };
  using Slice = Engine::Ref<SpaPasteButton>;

  // Empty until someone sets it, and calling an empty std::function throws, so it must be tested
  // first.
  std::function<void()> onPasteFinished;
  std::function<void()> onRemoveFinished;

  // True on the shelf and also when it may come off: Freeze alone shuts touches out.
  bool CanTouch() const { return m_Status != Status::Freeze; }
  bool IsOnShelf() const { return m_Status == Status::Paste; }
  bool MayComeOff() const { return m_Status == Status::Remove; }
  void PrepareRemove(const Engine::Ref<Engine::Transform>& posTrans);

  void OnPointerDown(Engine::PointerData event) override;
  void OnPointerUp(Engine::PointerData event) override;
  void OnDrag(Engine::PointerData event) override;

  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Routine Paste();
  Engine::Routine Remove();
  Engine::Routine PromptForRemove();
  Engine::Routine MoveIconTo(Engine::Vector3 pos);
  void SetScale(float scale);

  Status m_Status = Status::Paste;
  Engine::Ref<Engine::Image> m_IconImage;
  Engine::Ref<SpaPlantControl> m_PlantControl;
  Engine::Ref<Engine::Transform> m_OriginParent;
  Engine::Ref<Engine::Transform> m_TrayPosTrans;
  Engine::Ref<Engine::StartedRoutine> m_Blinking;
  bool m_IsHeld = false;
};

}  // namespace Game
