#include "sync/ServerErrorData.h"

#include "engine/device/Console.h"
#include "engine/values/Json.h"

namespace Quillo {

ServerErrorData ServerErrorData::Read(const std::string& answer) {
  struct Envelope {
    ServerErrorData error;
    void Fields(Engine::Archive& fields) { fields("error", error); }
  } envelope;
  try {
    Engine::FromJson(answer, envelope);
  } catch (...) {
    Engine::LogWarning("The game server's error cannot be read: " + Engine::CaughtText());
    return {};
  }
  return envelope.error;
}

}  // namespace Quillo
