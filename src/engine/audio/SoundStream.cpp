#include "engine/audio/SoundStream.h"

#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <cstring>
#include <stdexcept>

namespace Engine {

struct SoundStream::File {
  SoundBytes bytes;
  std::size_t place = 0;
  OggVorbis_File vorbis{};

  static std::size_t Read(void* to, std::size_t size, std::size_t count, void* source) {
    File& file = *static_cast<File*>(source);
    const std::size_t taken = std::min(size * count, file.bytes->size() - file.place);
    std::memcpy(to, file.bytes->data() + file.place, taken);
    file.place += taken;
    return size ? taken / size : 0;
  }
  static int Seek(void* source, ogg_int64_t offset, int from) {
    File& file = *static_cast<File*>(source);
    const auto size = static_cast<ogg_int64_t>(file.bytes->size());
    const ogg_int64_t base = from == SEEK_SET ? 0 : from == SEEK_CUR ? static_cast<ogg_int64_t>(file.place) : size;
    if (base + offset < 0 || base + offset > size) return -1;
    file.place = static_cast<std::size_t>(base + offset);
    return 0;
  }
  static long Tell(void* source) { return static_cast<long>(static_cast<File*>(source)->place); }

  ~File() {
    if (vorbis.datasource) ov_clear(&vorbis);
  }
};

SoundStream::SoundStream(SoundBytes bytes) : file_(std::make_unique<File>()) {
  file_->bytes = std::move(bytes);
  const ov_callbacks callbacks = {File::Read, File::Seek, nullptr, File::Tell};
  if (ov_open_callbacks(file_.get(), &file_->vorbis, nullptr, 0, callbacks) != 0) {
    file_->vorbis.datasource = nullptr;
    throw std::runtime_error("it is no Vorbis sound");
  }
  if (ov_info(&file_->vorbis, -1)->rate != Rate) throw std::runtime_error("a sound has to have 44100 samples a second");
  if (Length() <= 0) throw std::runtime_error("the sound is empty");
}
SoundStream::~SoundStream() = default;

int SoundStream::Channels() const { return ov_info(&file_->vorbis, -1)->channels; }
long SoundStream::Length() const { return static_cast<long>(ov_pcm_total(&file_->vorbis, -1)); }
void SoundStream::Seek(long sample) { ov_pcm_seek(&file_->vorbis, sample); }

int SoundStream::Read(float* left, float* right, int count, bool loop) {
  int filled = 0;
  bool restarted = false;  // a broken file that gives nothing must not hold the mixer
  while (filled < count) {
    float** samples = nullptr;
    const long got = ov_read_float(&file_->vorbis, &samples, count - filled, nullptr);
    if (got > 0) {
      std::copy_n(samples[0], got, left + filled);
      std::copy_n(samples[Channels() > 1 ? 1 : 0], got, right + filled);
      filled += static_cast<int>(got);
      restarted = false;
    } else if (got == OV_HOLE) {
      continue;
    } else if (got == 0 && loop && !restarted) {
      Seek(0);
      restarted = true;
    } else {
      break;
    }
  }
  return filled;
}

}  // namespace Engine
