#include "game/shell/Room.h"

#include "activities/show/GameCameraAniControl.h"
#include "engine/values/Types.h"
#include "game/guide/GuideCircle.h"
#include "game/guide/GuideManager.h"
#include "game/guide/Guidemove.h"
#include "game/guide/ParticleAutoDestory.h"
#include "game/guide/QbGuideArea.h"
#include "game/guide/QbGuideDrag.h"
#include "game/guide/WayOutHint.h"
#include "game/map/CarController.h"
#include "game/map/DailyBounsPopupView.h"
#include "game/map/DailyBounsProgressView.h"
#include "game/map/DailyRewardCoinView.h"
#include "game/map/DailyRewardItemView.h"
#include "game/map/GameMapSceneManage.h"
#include "game/map/GiftClock.h"
#include "game/map/GiftSymbolControl.h"
#include "game/map/InvitationPopup.h"
#include "game/map/MapHouseButton.h"
#include "game/map/NPCController.h"
#include "game/map/SpriteAnimation.h"
#include "game/map/SpriteAnimaton.h"
#include "game/map/Street.h"
#include "game/map/ZunaMapModule.h"
#include "game/profile/GameCenterRecordModel.h"
#include "game/profile/RankItemControl.h"
#include "game/profile/RankPopupControl.h"
#include "game/purse/GameButtonStateControl.h"
#include "game/purse/GameCoinButton.h"
#include "game/purse/GameFansControl.h"
#include "game/purse/GameFlyNumberControl.h"
#include "game/purse/GameGlodControl.h"
#include "game/purse/GameRateUsPopup.h"
#include "game/purse/NeedBuyGoldPopupView.h"
#include "game/record/GameRecordStateData.h"
#include "game/settings/GameAgeGateDragView.h"
#include "game/settings/GameAgeGateManagerView.h"
#include "game/settings/GameCenter.h"
#include "game/settings/SettingsDialog.h"
#include "game/settings/TermsOfUseButton.h"
#include "game/shell/GameCoverSceneManage.h"
#include "game/shell/GameLoadingAnim.h"
#include "game/shell/GameStartModule.h"
#include "game/shell/PlayLines.h"

namespace Game {

void RegisterShell() {
  Engine::Types& types = Engine::AllTypes();
  types.Add<GameStartModule>("Game.GameStartModule");
  types.Add<GameCoverSceneManage>("Game.GameCoverSceneManage");
  types.Add<GameLoadingAnim>("Game.GameLoadingAnim");
  types.Add<GameCameraAniControl>("Game.GameCameraAniControl");

  types.Add<GameGlodControl>("Game.GameGlodControl");
  types.Add<GameButtonStateControl>("Game.GameButtonStateControl");
  types.Add<GameFansControl>("Game.GameFansControl");
  types.Add<GameFlyNumberControl>("Game.GameFlyNumberControl");
  types.Add<GameCoinButton>("Game.GameCoinButton");
  types.Add<GameRateUsPopup>("Game.GameRateUsPopup");
  types.Add<NeedBuyGoldPopupView>("Game.NeedBuyGoldPopupView");

  types.Add<ZunaMapModule>("Game.ZunaMapModule");
  types.Add<GameMapSceneManage>("Game.GameMapSceneManage");
  types.Add<Street>("Game.Street");
  types.Add<MapHouseButton>("Game.MapHouseButton");
  types.Add<CarController>("Game.CarController");
  types.Add<NPCController>("Game.NPCController");
  types.Add<GiftSymbolControl>("Game.GiftSymbolControl");
  types.Add<GiftClock>("Game.GiftClock");
  types.Add<SpriteAnimation>("Game.SpriteAnimation");
  types.Add<InvitationPopup>("Game.InvitationPopup");

  types.Add<DailyBounsPopupView>("Game.DailyBounsPopupView");
  types.Add<DailyBounsProgressView>("Game.DailyBounsProgressView");
  types.Add<DailyRewardCoinView>("Game.DailyRewardCoinView");
  types.Add<DailyRewardItemView>("Game.DailyRewardItemView");
  types.Add<SpriteAnimaton>("Game.SpriteAnimaton");
  types.Add<RankItemControl>("Game.RankItemControl");
  types.Add<RankPopupControl>("Game.RankPopupControl");

  types.Add<GameAgeGateDragView>("Game.GameAgeGateDragView");
  types.Add<GameAgeGateManagerView>("Game.GameAgeGateManagerView");
  types.Add<GameCenter>("Game.GameCenter");
  types.Add<SettingsDialog>("Game.SettingsDialog")
      .Method("OnPrivacySettingsButtonClicked", &SettingsDialog::OnPrivacySettingsButtonClicked);
  types.Add<TermsOfUseButton>("Game.TermsOfUseButton");

  types.Add<GuideManager>("Game.GuideManager");
  types.Add<QbGuideManager>("Game.QbGuideManager");
  types.Add<QbGuideCircle>("Game.QbGuideCircle");
  types.Add<QbGuideDrag>("Game.QbGuideDrag");
  types.Add<QbGuideArea>("Game.QbGuideArea");
  types.Add<GuideCircle>("Game.GuideCircle");
  types.Add<Guidemove>("Game.Guidemove");
  types.Add<WayOutHint>("Game.WayOutHint");
  types.Add<ParticleAutoDestory>("Game.ParticleAutoDestory");

  Quillo::MergeRules::Add<GameCenterRecordData>();
  Quillo::MergeRules::Add<GameRecordStateData>();

  RegisterPlayLines();
}

}  // namespace Game
