#pragma once

#include <string>

#include "engine/wiring/Event.h"

namespace Quillo {

struct SocialSyncStartedSignal : Engine::Signal<> {};
struct SocialSyncCompletedSignal : Engine::Signal<> {};

// Another player's record, for a question before that one takes over. Nobody asks it yet.
struct NewSocialPlayerData {
  std::string id;
  std::string name;
  std::string level;
  std::string socialType;
};
struct ConnectionAllowUserToSwitchUserSignal : Engine::Signal<NewSocialPlayerData> {};
struct ConnectionAllowUserToStartNewGameSignal : Engine::Signal<NewSocialPlayerData> {};

}  // namespace Quillo
