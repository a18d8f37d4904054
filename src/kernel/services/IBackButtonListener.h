#pragma once

namespace Quillo {

class IBackButtonListener {
 public:
  virtual ~IBackButtonListener() = default;
  virtual void SubscribeToBackButtonEvent() = 0;
  virtual void UnSubscribeFromBackButtonEvent() = 0;
  virtual bool HandleBackButtonPress() = 0;  // whether it took the key: then nobody else is asked
};

}  // namespace Quillo
