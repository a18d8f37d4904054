#pragma once

#include "framework/buttons/PolicyButtons.h"

namespace Game {

// The one of the settings.
class TermsOfUseButton : public Brisel::ZunaTermsOfUseButton {};

}  // namespace Game
