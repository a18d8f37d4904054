/*
 * Turns a social network into its display name, and shows the result of an app request in a
 * general dialog.
 */
#include "services/social/QuietSocialCommands.h"

#include "kernel/publishing/SocialNetwork.h"
#include "kernel/services/GeneralDialogData.h"
#include "kernel/services/IGeneralDialogService.h"

namespace Quillo {

std::string HandleSocialServerVerificationCompleteCommand::GetSocialNetworkName(SocialNetwork socialNetwork) {
  switch (socialNetwork) {
    case SocialNetwork::Facebook:
      return "facebook";
    case SocialNetwork::GameCenter:
      return "Game Center";
    case SocialNetwork::PlayServices:
      return "Google Play";
    // Values without a case of their own also get a text, so the name is never empty.
    default:
      return "No Network";
  }
}

void SocialNetworkAppRequestResultCommand::Wire(Engine::Injector& from) { from.Into(generalDialog); }

// Needs Wire to have run, since generalDialog is used unchecked.
void SocialNetworkAppRequestResultCommand::ShowAppRequestDialog(const std::string& result) {
  GeneralDialogData data;
  data.title = "Notification";
  data.message = result;
  generalDialog->Show(data, true, false, false);
}

}  // namespace Quillo
