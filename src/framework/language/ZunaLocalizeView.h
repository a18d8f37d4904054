#pragma once

#include "ui/views/GameView.h"

namespace Brisel {

struct ZunaLanguageUpdateSingal;

// Keeps the text or picture of its element in the language of the player.
class ZunaLocalizeView : public Quillo::GameView {
 public:
  virtual void OnLocalize();

  void Wire(Engine::Injector& from) override;
  void AddListeners() override;
  void RemoveListeners() override;
  void WhenStarted() override;
  void WhenEnabled() override;
  void Fields(Engine::Archive& fields) override;

 protected:
  Engine::Ref<ZunaLanguageUpdateSingal> updateSignal;
  std::string key;
  bool resetImageSize = true;

 private:
  bool mStarted = false;
};

}  // namespace Brisel
