#pragma once

#include "engine/world/Component.h"

namespace Brisel {

// Localizes its element when it is shown. It hears of no change while it is.
class GameUILocalizeView : public Engine::Component {
 public:
  virtual void OnLocalize();

  void WhenStarted() override;
  void WhenEnabled() override;
  void Fields(Engine::Archive& fields) override;

 private:
  std::string key;
  bool resetImageSize = true;
  bool mStarted = false;
};

}  // namespace Brisel
