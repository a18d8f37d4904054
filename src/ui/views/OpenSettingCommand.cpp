/*
 * Queues the settings popup, behind a mask, with the modality manager, which Wire must have
 * supplied before Execute runs.
 */
#include "ui/views/OpenSettingCommand.h"

#include "kernel/logging/CoreLogger.h"
#include "kernel/services/IModalityManager.h"
#include "ui/modals/AppModalHandle.h"

namespace Quillo {

void OpenSettingCommand::Wire(Engine::Injector& from) { from.Into(modalityManager); }

void OpenSettingCommand::Execute() {
  CoreLogger::LogDebug("OpenSettingCommand", "Execute");
  modalityManager->Add(Engine::Make<AppModalHandle<>>("GamePopups/SettingsModal", IModalMaskType::Masked), true, false);
}

}  // namespace Quillo
