/*
 * Holds one scheduled notification: callers see a read-only interface, and the class behind it
 * keeps its own copies of the texts and the time, set once at construction.
 */
#pragma once

#include <string>

#include "engine/values/DateTime.h"
#include "engine/world/Ref.h"

namespace Quillo {

// A scheduled notification.
class ILocalGameNotifiation {
 public:
  virtual ~ILocalGameNotifiation() = default;
  virtual const std::string& Title() const = 0;
  virtual const std::string& Body() const = 0;
  virtual const std::string& Image() const = 0;
  virtual const Engine::DateTime& Time() const = 0;
};

class LocalGameNotification : public Engine::Shared, public ILocalGameNotifiation {
 public:
  // The title comes first among the parameters, but the body is initialized first, because C++
  // follows the order of the field declarations.
  LocalGameNotification(std::string title, std::string body, std::string image, const Engine::DateTime& time)
      : _body(std::move(body)), _title(std::move(title)), _image(std::move(image)), _time(time) {}

  // The getters return references into this object, so a caller must keep the notification alive
  // or copy the value.
  const std::string& Title() const override { return _title; }
  const std::string& Body() const override { return _body; }
  const std::string& Image() const override { return _image; }
  const Engine::DateTime& Time() const override { return _time; }

 private:
  std::string _body;
  std::string _title;
  std::string _image;
  Engine::DateTime _time;
};

}  // namespace Quillo
