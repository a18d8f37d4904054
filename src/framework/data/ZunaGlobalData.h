#pragma once

#include "engine/world/Ref.h"
#include "framework/scenes/ZunaSceneID.h"

namespace Engine {
class Injector;
}

namespace Brisel {

class ZunaGlobalRecordModel;

// What all scenes share during a run: where the player is and has been. The game's own data derive from it and are
// bound under both classes.
class ZunaGlobalData : public Engine::Shared {
 public:
  static bool m_GamePlayIsStarted;  // the player has left the title once

  void Wire(Engine::Injector& from) override;
  void SetUp() override { Init(); }

  virtual void Init();
  virtual bool CanShowInterstitialBetweenScene(ZunaSceneID prevSceneId, ZunaSceneID nextSceneId) const;
  virtual void ClearRvRelease() {}  // takes back what rewarded videos have opened for now

  // The one that was current becomes the front one.
  ZunaSceneID CurSceneID() const { return curSceneID; }
  void SetCurSceneID(ZunaSceneID id);
  ZunaSceneID FrontSceneID() const { return frontSceneID; }

  // The run begins in that scene: there is none before it.
  void StartIn(ZunaSceneID id);

  // Where a scene wants to return to.
  ZunaSceneID BackToSceneID() const { return m_BackToSceneID; }
  void SetBackToSceneID(ZunaSceneID id) { m_BackToSceneID = id; }

 protected:
  Engine::Ref<ZunaGlobalRecordModel> globalRecordModel;

 private:
  ZunaSceneID curSceneID = ZunaSceneID::None;
  ZunaSceneID frontSceneID = ZunaSceneID::None;
  ZunaSceneID m_BackToSceneID = ZunaSceneID::None;
};

}  // namespace Brisel
