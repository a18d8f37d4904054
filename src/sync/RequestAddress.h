#pragma once

#include <string>

namespace Quillo {

// The part of an address behind that of the server. It is kept twice: as it is sent, and as the log may show it.
//
//   RequestAddress("players", id, "socialstate").Plain("type", "Facebook").Secret("socialToken", token)
class RequestAddress {
 public:
  template <class... Parts>
  explicit RequestAddress(const std::string& first, const Parts&... parts) : text_(first), shown_(first) {
    (AddPart(parts), ...);
  }

  // Values stand as they are, but for what would change the request: a "/" or "&" becomes "%2F" or "%26".
  RequestAddress& Plain(const std::string& key, const std::string& value);
  RequestAddress& Private(const std::string& key, const std::string& value);  // the player's own: see PrivateText
  RequestAddress& Secret(const std::string& key, const std::string& value);   // never in the log

  // As web forms write them.
  RequestAddress& Form(const std::string& key, const std::string& value);
  RequestAddress& PrivateForm(const std::string& key, const std::string& value);

  const std::string& Text() const { return text_; }
  const std::string& Shown() const { return shown_; }

  static constexpr const char* Hidden = "*****";

 private:
  void AddPart(const std::string& part);
  RequestAddress& Add(const std::string& key, const std::string& value, const std::string& shown);

  std::string text_;
  std::string shown_;
  char separator_ = '?';
};

}  // namespace Quillo
