#pragma once

// How the girls ask for the dress catalogue and for the models of its items.

#include "characters/dress/ZunaDressItemHolder.h"
#include "engine/wiring/Event.h"

namespace Brisel {

struct ZunaAssetLoadConfigHolderSignal : Engine::Signal<std::string> {};  // a path; empty for the game's own catalogue
struct ZunaAssetLoadConfigHolderFinishSignal : Engine::Signal<bool> {};   // whether it is there

// The items and the id of the request. The answer comes within the call that asks, with the same values.
struct ZunaAssetRequestDressItemHolderSignal : Engine::Signal<ZunaDressItemHolders, std::string> {};
struct ZunaAssetRequestDressItemHolderFinishSignal : Engine::Signal<ZunaDressItemHolders, std::string> {};

}  // namespace Brisel
