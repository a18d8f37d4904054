#pragma once

// What two players would tell each other in a match side by side. Each message is its one number in four bytes, the
// lowest first. Nothing carries them yet.

#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>

namespace Quillo {

struct BaseDto {
  virtual ~BaseDto() = default;
  virtual void DoSerialize(std::string&) const {}
  virtual void DoDesserialize(std::string_view) {}

  std::string Serialize() const {
    std::string bytes;
    DoSerialize(bytes);
    return bytes;
  }
  void Desserialize(std::string_view data) { DoDesserialize(data); }  // throws when bytes are missing

 protected:
  static void Write(std::string& to, std::int32_t number) {
    for (int shift = 0; shift < 32; shift += 8) to += static_cast<char>(static_cast<std::uint32_t>(number) >> shift);
  }
  static std::int32_t Read(std::string_view from) {
    if (from.size() < 4) throw std::out_of_range("the message is too short");
    std::uint32_t number = 0;
    for (int i = 0; i < 4; ++i)
      number |= std::uint32_t{static_cast<unsigned char>(from[static_cast<std::size_t>(i)])} << (8 * i);
    return static_cast<std::int32_t>(number);
  }
};

struct PingDto : BaseDto {};

struct ReadyDto : BaseDto {
  std::int32_t level = 0;
  void DoSerialize(std::string& to) const override { Write(to, level); }
  void DoDesserialize(std::string_view from) override { level = Read(from); }
};

struct GameOverDto : BaseDto {
  std::int32_t score = 0;
  void DoSerialize(std::string& to) const override { Write(to, score); }
  void DoDesserialize(std::string_view from) override { score = Read(from); }
};

struct SyncRealtimeDto : BaseDto {
  std::int32_t randomSeed = 0;
  void DoSerialize(std::string& to) const override { Write(to, randomSeed); }
  void DoDesserialize(std::string_view from) override { randomSeed = Read(from); }
};

}  // namespace Quillo
