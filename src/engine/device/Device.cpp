#include "engine/device/Device.h"

#include <fcntl.h>
#include <ifaddrs.h>
#include <linux/magic.h>
#include <net/if.h>
#include <pwd.h>
#include <spawn.h>
#include <sys/stat.h>
#include <sys/utsname.h>
#include <sys/vfs.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdlib>
#include <filesystem>
#include <sstream>

#include "engine/device/Console.h"
#include "engine/device/Files.h"
#include "engine/values/Numbers.h"

namespace Engine {
namespace {

std::string Home() {
  if (const std::string home = FromEnvironment("HOME"); !home.empty()) return home;
  const passwd* user = getpwuid(getuid());
  return user && *user->pw_dir ? user->pw_dir : ".";
}

std::string UserFolder(const char* variable, const char* usual) {
  const std::string chosen = FromEnvironment(variable);
  return (chosen.empty() ? Home() + "/" + usual : chosen) + "/velvet-line";
}

// The desktop writes down where the player keeps pictures: XDG_PICTURES_DIR="$HOME/Bilder".
std::string PicturesFolder() {
  const std::string config = FromEnvironment("XDG_CONFIG_HOME");
  std::istringstream lines(ReadFile((config.empty() ? Home() + "/.config" : config) + "/user-dirs.dirs").value_or(""));
  constexpr std::string_view name = "XDG_PICTURES_DIR=\"", home = "$HOME";
  for (std::string line; std::getline(lines, line);) {
    if (!line.starts_with(name)) continue;
    const std::string folder = line.substr(name.size(), line.rfind('"') - name.size());
    return folder.starts_with(home) ? Home() + folder.substr(home.size()) : folder;
  }
  return Home() + "/Pictures";
}

std::string Language() {
  for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
    const std::string value = FromEnvironment(variable);
    if (value.empty()) continue;
    const std::string language = value.substr(0, value.find_first_of(".@"));
    return language == "C" || language == "POSIX" ? "en_US" : language;
  }
  return "en_US";
}

// The build puts the shipped files beside the program.
std::string StreamingFolder() {
  std::error_code error;
  const auto program = std::filesystem::read_symlink("/proc/self/exe", error);
  return error ? "streaming" : program.parent_path() / "streaming";
}

std::string Model() {
  const std::string name(Trimmed(ReadFile("/sys/devices/virtual/dmi/id/product_name").value_or("")));
  return name.empty() ? "Linux computer" : name;
}

std::string System() {
  utsname names{};
  uname(&names);
  return std::string(names.sysname) + " " + names.release;
}

int MemoryMb() {
  return static_cast<int>(std::int64_t{sysconf(_SC_PHYS_PAGES)} * sysconf(_SC_PAGESIZE) / (1024 * 1024));
}

bool AnyConnection() {
  ifaddrs* all = nullptr;
  if (getifaddrs(&all) != 0) return false;
  bool found = false;
  for (const ifaddrs* each = all; each && !found; each = each->ifa_next) {
    const bool up = (each->ifa_flags & IFF_RUNNING) && !(each->ifa_flags & IFF_LOOPBACK);
    found = up && each->ifa_addr && (each->ifa_addr->sa_family == AF_INET || each->ifa_addr->sa_family == AF_INET6);
  }
  freeifaddrs(all);
  return found;
}

// Most disks number their folders. On a stick each mount makes up new numbers, but a folder keeps the moment in which
// it was made.
std::string MarkOfDataFolder() {
  const char* path = TheDevice().dataFolder.c_str();
  struct statx folder = {};
  struct statfs disk = {};
  statx(AT_FDCWD, path, 0, STATX_INO | STATX_BTIME, &folder);
  statfs(path, &disk);
  const bool isStick = disk.f_type == MSDOS_SUPER_MAGIC || disk.f_type == EXFAT_SUPER_MAGIC;
  if (!isStick || folder.stx_btime.tv_sec == 0) return std::to_string(folder.stx_ino);
  return std::to_string(folder.stx_btime.tv_sec) + "." + std::to_string(folder.stx_btime.tv_nsec);
}

// The address goes as one argument to the desktop's opener. No shell ever reads it.
void OpenWithDesktop(const std::string& address) {
  static pid_t process = 0;
  if (process > 0) waitpid(process, nullptr, WNOHANG);  // the opener before has long ended
  if (!address.starts_with("https://") && !address.starts_with("http://") && !address.starts_with("mailto:"))
    return LogError("not opened, since it is no web page or mail: " + address);
  std::string opener = "xdg-open", argument = address;
  char* const arguments[] = {opener.data(), argument.data(), nullptr};
  if (posix_spawnp(&process, opener.c_str(), nullptr, nullptr, arguments, environ) != 0)
    LogError("this desktop opens no addresses: " + address);
}

}  // namespace

std::span<const EnumName> NamesOf(Platform) { return ReadNames<Platform>(); }

Device::Device()
    : dataFolder(UserFolder("XDG_DATA_HOME", ".local/share")),
      cacheFolder(UserFolder("XDG_CACHE_HOME", ".cache")),
      streamingFolder(StreamingFolder()),
      albumFolder(PicturesFolder() + "/Velvet Line"),
      language(Language()),
      model(Model()),
      system(System()),
      memoryMb(MemoryMb()),
      hasNetwork(AnyConnection),
      markOfData(MarkOfDataFolder),
      openAddress(OpenWithDesktop) {}

void Device::KeepEverythingIn(const std::string& folder) {
  dataFolder = folder;
  cacheFolder = folder + "/cache";
  albumFolder = folder + "/pictures";
}

Device& TheDevice() {
  static Device device;
  return device;
}

std::string FromEnvironment(const char* variable) {
  const char* value = std::getenv(variable);
  return value ? value : "";
}

}  // namespace Engine
