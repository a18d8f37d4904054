/*
 * Gives a command its own class's short name as log tag.
 */
#include "kernel/commands/GameCommand.h"

#include "engine/device/Console.h"

namespace Quillo {

void GameCommand::SetTag() { Tag = Engine::ShortClassName(typeid(*this)); }

}  // namespace Quillo
