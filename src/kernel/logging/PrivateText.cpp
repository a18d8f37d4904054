/*
 * Lets text through in debug builds and otherwise answers three asterisks.
 */
#include "kernel/logging/PrivateText.h"

#include "engine/device/Device.h"

namespace Quillo {

std::string PrivateText(const std::string& text) { return Engine::TheDevice().debugBuild ? text : "***"; }

}  // namespace Quillo
