#pragma once

// The girls: what they wear, how they are painted, and where their models come from.

namespace Brisel {

// Makes the room's components known to templates.
void RegisterCharacters();

}  // namespace Brisel
