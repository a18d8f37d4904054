/*
 * Sets up and takes down the dress part of the game in three pairs of steps: signals, data and
 * objects. The Init steps call the base first and the Clean steps call it last, so the base's own
 * part is there while this one works.
 */
#include "characters/dress/ZunaAssetModule.h"

#include "characters/dress/ZunaAssetControl.h"
#include "characters/dress/ZunaAssetSignals.h"
#include "characters/dress/ZunaDressStateModel.h"
#include "characters/dress/ZunaRoleControl.h"
#include "framework/load/ZunaLoad.h"

namespace Brisel {

void ZunaAssetModule::InitSignals() {
  ZunaModuleBase::InitSignals();
  // ZunaAssetControl and ZunaDressItemLoader take their signals from the injector in Wire, so
  // these have to be bound before either is wired.
  Bind<ZunaAssetLoadConfigHolderSignal>();
  Bind<ZunaAssetLoadConfigHolderFinishSignal>();
  Bind<ZunaAssetRequestDressItemHolderSignal>();
  Bind<ZunaAssetRequestDressItemHolderFinishSignal>();
}

void ZunaAssetModule::CleanSignals() {
  Unbind<ZunaAssetLoadConfigHolderSignal>();
  Unbind<ZunaAssetLoadConfigHolderFinishSignal>();
  Unbind<ZunaAssetRequestDressItemHolderSignal>();
  Unbind<ZunaAssetRequestDressItemHolderFinishSignal>();
  ZunaModuleBase::CleanSignals();
}

void ZunaAssetModule::InitDatas() {
  ZunaModuleBase::InitDatas();
  Bind<ZunaDressStateModel>();
}

void ZunaAssetModule::CleanDatas() {
  Unbind<ZunaDressStateModel>();
  ZunaModuleBase::CleanDatas();
}

void ZunaAssetModule::InitObjects() {
  ZunaModuleBase::InitObjects();
  m_AssetControl = ZunaLoad::GetOrAddComponent<ZunaAssetControl>(&Object());
  // Binds this very instance, which ZunaDressItemLoader receives as dressHolderControl and asks
  // for the catalogue.
  BindValue(m_AssetControl);
  m_RoleControl = ZunaLoad::GetOrAddComponent<ZunaRoleControl>(&Object());
  BindValue(m_RoleControl);
}

void ZunaAssetModule::CleanObjects() {
  Unbind<ZunaAssetControl>();
  ZunaModuleBase::CleanObjects();
}

}  // namespace Brisel
