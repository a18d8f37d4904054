#pragma once

// What the game knows of the device it runs on. The program sets it once from its options, tests as they need it.

#include <span>
#include <string>

#include "engine/values/Names.h"

namespace Engine {

// What the game takes itself to run on. The files it reads and writes are Linux's whatever it says.
enum class Platform { Android, Ios, MacPlayer, WindowsPlayer, LinuxPlayer, MacEditor, WindowsEditor, LinuxEditor };
std::span<const EnumName> NamesOf(Platform);

struct Device {
  Device();  // as the machine says

  Platform platform = Platform::Android;
  bool debugBuild = false;

  std::string dataFolder;       // kept: saved games
  std::string cacheFolder;      // may be emptied at any time
  std::string streamingFolder;  // shipped files that are read as files
  std::string albumFolder;      // the player's pictures

  // All of the player's folders under one: for tests, and for several players on one machine.
  void KeepEverythingIn(const std::string& folder);

  std::string language;  // "zh_CN"
  std::string model;
  std::string system;
  int memoryMb = 0;
  float dotsPerInch = 96;
  struct Insets {
    float left = 0, top = 0, right = 0, bottom = 0;
  } unsafe;  // pixels at the screen's edges that are round or hidden

  std::string productName = "Velvet Line";
  std::string bundleIdentifier = "velvet.line";
  std::string bundleVersion = "1.0";

  bool (*hasNetwork)();                             // whether any connection is up
  std::string (*markOfData)();                      // another one in a copy of the folder
  bool hasLocks = true;                             // for files in the folder; some networks have none
  void (*openAddress)(const std::string& address);  // a web page or a mail, in the player's own programs
};

Device& TheDevice();

std::string FromEnvironment(const char* variable);  // empty when it is not set

}  // namespace Engine
