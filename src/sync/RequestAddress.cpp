#include "sync/RequestAddress.h"

#include <cstdio>

#include "engine/values/Encoding.h"
#include "kernel/logging/PrivateText.h"

namespace Quillo {
namespace {

constexpr std::string_view Special = "\"#%&+/<>?\\^`{|}";

std::string Harmless(const std::string& value) {
  std::string harmless;
  for (const char letter : value) {
    const auto byte = static_cast<unsigned char>(letter);
    const bool stands = byte > ' ' && byte < 0x7F && Special.find(letter) == Special.npos;
    char code[4];
    std::snprintf(code, sizeof code, "%%%02X", byte);
    harmless += stands ? std::string(1, letter) : code;
  }
  return harmless;
}

}  // namespace

void RequestAddress::AddPart(const std::string& part) {
  // "." and ".." would lead to another place.
  const bool leadsAway = part == "." || part == "..";
  const std::string harmless = leadsAway ? (part == "." ? "%2E" : "%2E%2E") : Harmless(part);
  text_ += "/" + harmless;
  shown_ += "/" + harmless;
}

RequestAddress& RequestAddress::Add(const std::string& key, const std::string& value, const std::string& shown) {
  const std::string begin = separator_ + key + "=";
  text_ += begin + value;
  shown_ += begin + shown;
  separator_ = '&';
  return *this;
}

RequestAddress& RequestAddress::Plain(const std::string& key, const std::string& value) {
  return Add(key, Harmless(value), Harmless(value));
}
RequestAddress& RequestAddress::Private(const std::string& key, const std::string& value) {
  return Add(key, Harmless(value), PrivateText(Harmless(value)));
}
RequestAddress& RequestAddress::Secret(const std::string& key, const std::string& value) {
  return Add(key, Harmless(value), Hidden);
}
RequestAddress& RequestAddress::Form(const std::string& key, const std::string& value) {
  return Add(key, Engine::EscapeForUrl(value), Engine::EscapeForUrl(value));
}
RequestAddress& RequestAddress::PrivateForm(const std::string& key, const std::string& value) {
  return Add(key, Engine::EscapeForUrl(value), PrivateText(Engine::EscapeForUrl(value)));
}

}  // namespace Quillo
