#include "game/map/DailyBounsRecordModule.h"

#include "framework/util/QbTool.h"
#include "game/map/DailyBounsData.h"

namespace Game {
namespace {

void SaveVisit() { DailyBounsData::Instance().SetLastLevelGameTime(Brisel::QbTool::RecordCurTime()); }

}  // namespace

void DailyBounsRecordModule::WhenPaused(bool paused) {
  ZunaModuleBase::WhenPaused(paused);
  if (paused) SaveVisit();
}

void DailyBounsRecordModule::WhenQuitting() {
  ZunaModuleBase::WhenQuitting();
  SaveVisit();
}

}  // namespace Game
