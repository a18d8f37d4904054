#pragma once

#include "framework/popups/ZunaGenericPopupBase.h"

namespace Engine {
class Text;
}

namespace Game {

// A magazine invites the girls to a photo shoot.
class InvitationPopup : public Brisel::ZunaGenericPopupBase {
 public:
  static bool needEnterInivitation;  // the player has accepted
  static bool hasCome;               // in this run

  void OnRegister() override;
  void OnButtonClickWithButtonName(const std::string& buttonName) override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Ref<Engine::Text> invitationTitle;
};

}  // namespace Game
