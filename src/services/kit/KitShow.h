#pragma once

#include <functional>
#include <string>

#include "services/kit/KitService.h"

namespace Quillo {

// Something that the kit shows over the whole game, and who waits for its end. The next one shown takes that place.
template <class... Result>
class KitShow {
 public:
  using Handler = std::function<void(Result...)>;

  // Whether the kit shows it. A refused one is over at once, with the given result.
  bool Show(const KitService& service, const char* method, const std::string& location, Handler onClosed,
            Result... refused) {
    if (!KitService::Exists()) return false;
    if (service.Call(method, {location}).Truth()) {
      onClosed_ = std::move(onClosed);
      return true;
    }
    if (onClosed) onClosed(refused...);
    return false;
  }

  void Close(Result... result) {
    if (const Handler closed = std::exchange(onClosed_, nullptr)) closed(result...);
  }

 private:
  Handler onClosed_;
};

}  // namespace Quillo
