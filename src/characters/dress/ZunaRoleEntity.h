#pragma once

#include "characters/dress/ZunaRoleBody.h"
#include "characters/dress/ZunaRoleDress.h"
#include "characters/dress/ZunaRoleShadow.h"

namespace Brisel {

class QbCharacterAnimation;
class ZunaAssetControl;
class ZunaRoleControl;

// A girl: what she wears, her body, her movements and her shadow. `ZunaRoleControl` makes them.
class ZunaRoleEntity : public Quillo::GameView {
 public:
  void Init(const std::string& roleId);
  bool IsReady() const { return m_IsReady; }

  // Also while she is hidden.
  const Engine::Ref<ZunaRoleDress>& Dress();
  const Engine::Ref<ZunaRoleBody>& Body();
  const Engine::Ref<QbCharacterAnimation>& Animation();
  const Engine::Ref<ZunaRoleShadow>& Shadow() const { return m_Shadow; }  // none when she has none

  const std::string& DressRecrodKey() { return Dress()->RecordKey; }
  void SetDressRecrodKey(const std::string& key) { Dress()->RecordKey = key; }
  bool IsDressRecordActive() { return Dress()->IsRecordActive(); }
  void SetIsDressRecordActive(bool active) { Dress()->SetIsRecordActive(active); }

  void Wire(Engine::Injector& from) override;

 private:
  void InitBody(const std::string& roleId);
  void InitShadow();

  Engine::Ref<ZunaAssetControl> assetControl;
  Engine::Ref<ZunaRoleControl> roleControl;

  Engine::Ref<ZunaRoleDress> m_Dress;
  Engine::Ref<ZunaRoleBody> m_Body;
  Engine::Ref<QbCharacterAnimation> m_Animation;
  Engine::Ref<ZunaRoleShadow> m_Shadow;
  bool m_IsReady = false;
};

}  // namespace Brisel
