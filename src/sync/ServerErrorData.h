#pragma once

#include "engine/values/Archive.h"
#include "engine/values/Format.h"

namespace Quillo {

// What the game server says when it could not do what it was asked: the member "error" of its answer.
struct ServerErrorData {
  std::string message;
  std::string type;
  std::int32_t code = 0;
  std::string title;
  std::string when;

  std::string ToString() const {
    return Engine::Format("ServerErrorData: message={0} type={1} code={2} title={3} when={4}", message, type, code,
                          title, when);
  }
  void Fields(Engine::Archive& fields) {
    fields("message", message)("type", type)("code", code)("title", title)("when", when);
  }

  // An answer without a readable error gives an empty one.
  static ServerErrorData Read(const std::string& answer);
};

}  // namespace Quillo
