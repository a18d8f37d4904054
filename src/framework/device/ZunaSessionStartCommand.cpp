/*
 * Runs the base command only while gameplay is marked as started; otherwise the call does nothing.
 */
#include "framework/device/ZunaSessionStartCommand.h"

#include "framework/data/ZunaGlobalData.h"

namespace Brisel {

void ZunaSessionStartCommand::Execute() {
  if (ZunaGlobalData::m_GamePlayIsStarted) ShowSessionStartCommand::Execute();
}

}  // namespace Brisel
