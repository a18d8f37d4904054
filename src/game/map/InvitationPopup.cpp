#include "game/map/InvitationPopup.h"

#include "engine/canvas/Text.h"
#include "engine/world/RunState.h"
#include "framework/language/GameLocalization.h"
#include "framework/util/ZunaData.h"

namespace Game {

bool InvitationPopup::needEnterInivitation = false;
bool InvitationPopup::hasCome = false;

namespace {
const Engine::ResetsWithRun resets([] { InvitationPopup::needEnterInivitation = InvitationPopup::hasCome = false; });
}

void InvitationPopup::OnRegister() {
  ZunaGenericPopupBase::OnRegister();
  needEnterInivitation = false;
  hasCome = true;
  const std::vector<std::string> magazines = {"Teen World Magazine", "Fashionista news", "Hot or Not blog"};
  invitationTitle->SetText(Brisel::GameLocalization::Get(Brisel::ZunaData::GetRandomItem(magazines)));
}

void InvitationPopup::OnButtonClickWithButtonName(const std::string& buttonName) {
  if (buttonName != "EnterInvitation") return;
  CloseBtnClick();
  needEnterInivitation = true;
}

void InvitationPopup::Fields(Engine::Archive& fields) {
  ZunaGenericPopupBase::Fields(fields);
  fields("invitationTitle", invitationTitle);
}

}  // namespace Game
