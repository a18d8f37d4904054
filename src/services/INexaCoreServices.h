#pragma once

namespace Quillo {

class INexaCoreServices {
 public:
  virtual ~INexaCoreServices() = default;
  virtual bool OnBackPressed() = 0;  // whether the native kit took the back key
};

}  // namespace Quillo
