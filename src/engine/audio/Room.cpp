#include "engine/audio/Room.h"

#include <SDL.h>
#include <dlfcn.h>
#include <yaml-cpp/yaml.h>

#include <chrono>
#include <future>
#include <thread>
#include <utility>

#include "engine/audio/AudioSource.h"
#include "engine/device/Console.h"
#include "engine/device/Files.h"
#include "engine/routine/Finally.h"
#include "engine/values/Types.h"
#include "engine/world/World.h"

namespace Engine {
namespace {

constexpr std::chrono::seconds Patience(1);
std::promise<void> end;    // of the thread that keeps the speakers
std::future<void> closed;  // valid while there is one

void Fill(void* mixer, Uint8* bytes, int size) {
  static_cast<Mixer*>(mixer)->Mix(reinterpret_cast<float*>(bytes), size / static_cast<int>(2 * sizeof(float)));
}

// ALSA tells the terminal about each device that it tries in vain. What counts stands in the log.
void TellNobody(const char*, int, const char*, int, const char*, ...) {}
void HushAlsa() {
  void* library = dlopen("libasound.so.2", RTLD_LAZY);
  void* setTeller = library ? dlsym(library, "snd_lib_error_set_handler") : nullptr;
  if (setTeller) reinterpret_cast<int (*)(decltype(&TellNobody))>(setTeller)(TellNobody);
}

SDL_AudioDeviceID OpenDevice() {
  SDL_AudioSpec wanted{};
  wanted.freq = SoundStream::Rate;
  wanted.format = AUDIO_F32SYS;
  wanted.channels = 2;
  wanted.samples = 1024;  // 23 ms: a tap is heard with the finger still on the button
  wanted.callback = Fill;
  wanted.userdata = &TheMixer();
  return SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
}

// The sound system may stand still, as it does while somebody else has the screen. So it has a thread of its own, and
// neither the first picture nor the game's end waits long for it.
void KeepSpeakers(std::promise<std::string> opened, std::future<void> over) {
  const Finally clean(SDL_TLSCleanup);
  SDL_AudioDeviceID device = SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 ? OpenDevice() : 0;
  if (!device) {
    TheMixer().Listen(false);
    return opened.set_value(std::string("there is no audio device: ") + SDL_GetError());
  }
  SDL_PauseAudioDevice(device, 0);
  opened.set_value("");

  // A headset that is pulled out, or a sound server that starts anew, takes the device along. SDL itself, too, may hold
  // on to the lost server, so it begins anew, and with nothing but the same kind of sound system.
  const std::string kind = SDL_GetCurrentAudioDriver();
  while (over.wait_for(std::chrono::seconds(2)) == std::future_status::timeout) {
    if (device && SDL_GetAudioDeviceStatus(device) != SDL_AUDIO_STOPPED) continue;
    device = SDL_AudioInit(kind.c_str()) == 0 ? OpenDevice() : 0;
    if (device) SDL_PauseAudioDevice(device, 0);
  }

  if (device) SDL_CloseAudioDevice(device);
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

Ref<Shared> ReadClip(const std::string& file, const std::string&) {
  return Make<AudioClip>(std::make_shared<const std::string>(ReadFile(file).value()));
}

Ref<Shared> ReadMixer(const std::string& file, const std::string&) {
  const Ref<AudioMixer> mixer = Make<AudioMixer>();
  for (const auto& line : YAML::LoadFile(file)) {
    const Ref<AudioGroup> group = Make<AudioGroup>();
    group->SetName(line.first.as<std::string>());
    group->volume = line.second.as<float>();
    mixer->groups.push_back(group);
  }
  return mixer;
}

}  // namespace

void RegisterAudio() {
  AllTypes().Add<AudioSource>("Engine.AudioSource");
  Resources::AddKind(typeid(AudioClip), {".ogg"}, ReadClip);
  Resources::AddKind(typeid(AudioMixer), {".mixer"}, ReadMixer);
}

void OpenSpeakers() {
  if (closed.valid()) return;
  HushAlsa();
  TheMixer().Listen(true);
  end = {};
  std::promise<std::string> opened;
  std::future<std::string> silence = opened.get_future();
  std::packaged_task keep(KeepSpeakers);
  closed = keep.get_future();
  std::thread(std::move(keep), std::move(opened), end.get_future()).detach();
  const bool answers = silence.wait_for(Patience) == std::future_status::ready;
  const std::string reason = answers ? silence.get() : "the sound system does not answer";
  if (!reason.empty()) LogWarning("The game is silent, " + reason);
}

void CloseSpeakers() {
  if (!closed.valid()) return;
  TheMixer().Listen(false);
  end.set_value();
  std::exchange(closed, {}).wait_for(Patience);
}

void HushSpeakers(bool hushed) { TheMixer().Hush(hushed); }

}  // namespace Engine
