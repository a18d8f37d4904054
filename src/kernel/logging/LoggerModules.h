#pragma once

namespace Quillo {

// Log modules that are there from the start, by their numbers.
struct LoggerModules {
  enum : int { Default, SceneManager, SocialServices, AssetManager, GameApplication, Tasks, InputSystem };
  static constexpr const char* Names[] = {"Default",         "SceneManager", "SocialServices", "AssetManager",
                                          "GameApplication", "Tasks",        "InputSystem"};
};

}  // namespace Quillo
