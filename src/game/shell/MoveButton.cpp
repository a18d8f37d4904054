/*
 * Slides a button to a local x in 0.3 seconds and keeps it disabled until it arrives.
 */
#include "game/shell/MoveButton.h"

#include "framework/buttons/ZunaUINormalButton.h"
#include "framework/util/QbAction.h"

namespace Game {

using Brisel::QbAction;

void MoveButton(const Engine::Ref<Brisel::ZunaUINormalButton>& button, float x, std::function<void()> onFinished) {
  if (!button || !button->Object().IsActive()) return;
  constexpr float Time = 0.3f;
  const QbAction::Object object = &button->Object();
  button->SetEnabled(false);
  button->Rest();
  // An earlier slide must end first, or two would pull at the same x.
  QbAction::Stop(object);
  QbAction::MoveLocalX(object, x, Time, Engine::Ease::Linear).Then([button, onFinished = std::move(onFinished)] {
    // Enabled before onFinished, so the callback has the last word.
    button->SetEnabled(true);
    if (onFinished) onFinished();
  });
}

}  // namespace Game
