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
#include "engine/values/Types.h"
#include "engine/world/World.h"

namespace Engine {
namespace {

SDL_AudioDeviceID device = 0;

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

// A headset that is pulled out, or a sound server that starts anew, takes the device along. Until there is another one
// the lost one goes on unheard.
void ReplaceLostDevice() {
  constexpr double Pause = 2;
  static double next = 0;
  if (!device || SDL_GetAudioDeviceStatus(device) != SDL_AUDIO_STOPPED || RealTime() < next) return;
  next = RealTime() + Pause;
  const SDL_AudioDeviceID another = OpenDevice();
  if (!another) return;
  SDL_CloseAudioDevice(std::exchange(device, another));
  SDL_PauseAudioDevice(device, 0);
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
  OnStep(Step::Window, ReplaceLostDevice);
  AllTypes().Add<AudioSource>("Engine.AudioSource");
  Resources::AddKind(typeid(AudioClip), {".ogg"}, ReadClip);
  Resources::AddKind(typeid(AudioMixer), {".mixer"}, ReadMixer);
}

void OpenSpeakers() {
  if (device) return;
  HushAlsa();
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) device = OpenDevice();
  if (!device) return LogWarning(std::string("The game is silent, there is no audio device: ") + SDL_GetError());
  TheMixer().Listen(true);
  SDL_PauseAudioDevice(device, 0);
}

// A sound system that stands still, as it may while somebody else has the screen, would not let the game end.
void CloseSpeakers() {
  if (!device) return;
  TheMixer().Listen(false);
  std::packaged_task<void()> close([old = std::exchange(device, 0)] {
    SDL_CloseAudioDevice(old);
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
  });
  const std::future<void> closed = close.get_future();
  std::thread(std::move(close)).detach();
  closed.wait_for(std::chrono::seconds(1));
}

void HushSpeakers(bool hushed) { TheMixer().Hush(hushed); }

}  // namespace Engine
