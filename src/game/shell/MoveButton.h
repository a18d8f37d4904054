#pragma once

// Slides a button in from the edge of the screen, or out. It takes no finger on its way. Hang it below an empty
// rectangle in its corner: the place is a local one.
//
//   MoveButton(m_SelectButton, 65);

#include <functional>

#include "engine/world/Ref.h"

namespace Brisel {
class ZunaUINormalButton;
}

namespace Game {

// One that is switched off stays where it is, and nothing follows.
void MoveButton(const Engine::Ref<Brisel::ZunaUINormalButton>& button, float x, std::function<void()> onFinished = {});

}  // namespace Game
