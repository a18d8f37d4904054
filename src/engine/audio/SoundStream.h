#pragma once

// Decodes one playing sound from its file's bytes, piece by piece.

#include <memory>
#include <string>

namespace Engine {

using SoundBytes = std::shared_ptr<const std::string>;  // shared with the thread that mixes

class SoundStream {
 public:
  static constexpr int Rate = 44100;

  // Throws when the bytes are no Vorbis sound that the mixer can play.
  explicit SoundStream(SoundBytes bytes);
  ~SoundStream();

  int Channels() const;
  long Length() const;  // in samples

  // Fills left and right with up to `count` samples, and answers how many there were. A looping sound begins anew
  // without a gap.
  int Read(float* left, float* right, int count, bool loop);
  void Seek(long sample);

 private:
  struct File;
  std::unique_ptr<File> file_;
};

}  // namespace Engine
