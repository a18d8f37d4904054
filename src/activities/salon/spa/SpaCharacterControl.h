#pragma once

// One girl of the spa in her towel: what is to be done on her face, how far she is, and what the tools ask of her.

#include <optional>
#include <vector>

#include "activities/salon/spa/SpaCategory.h"
#include "activities/salon/spa/SpaPimpleRecord.h"
#include "characters/dress/ZunaRoleEntity.h"
#include "engine/physics/MeshCollider.h"
#include "ui/views/GameView.h"

namespace Brisel {
class ZunaMakeupBrush;
class ZunaMakeupPaintKit;
class ZunaRoleControl;
}  // namespace Brisel

namespace Game {

class SpaGuide;
enum class GameRoleID : std::int32_t;

class SpaCharacterControl : public Quillo::GameView, public SpaPimpleRecord {
 public:
  using Kit = Engine::Ref<Brisel::ZunaMakeupPaintKit>;

  Engine::Vector3 oriEulerAngles;       // how she stands in the line
  std::vector<SpaCategory> finishList;  // in this visit

  void Init(const Engine::Vector3& pos, const std::string& name, GameRoleID roleId);
  // All the little things that the steps take away. Later girls copy them from the first.
  void InitSpaPaintTextures(const SpaCharacterControl& first);
  void Clear();

  const Engine::Ref<Brisel::ZunaRoleEntity>& Character() const { return role; }
  const Kit& MainPaintKit() const { return m_MainPaintKit; }      // her face, a layer for each step
  const Kit& DetailPaintKit() const { return m_DetailPaintKit; }  // foam, cream and water over it
  Engine::Ref<Engine::MeshCollider> HeadCollider() const { return m_HeadCollider; }

  // Her face is ready for a tool.
  void InitCleaner();
  void InitPimple();
  void InitWiping(SpaCategory step);

  void EraseTextures(SpaCategory category);  // that is gone from her face
  void SetEyeOpenEnable(bool enable);
  void FaceToCamera();
  void PlayFaceEffect();
  bool IsTouchFace(const Engine::Vector3& screenPos) const;

  void ShowPimpleGuide(SpaCategory category);
  void ShowBareGuide();  // where foam or cream is missing
  void ShowConcealerGuide();
  void HidePimpleGuide();  // and those two
  void ShowPouchGuide();
  void HidePouchGuide();

  // Where a place of her face's texture lies in the scene, as she holds it now.
  std::optional<Engine::Vector3> PlaceOf(Engine::Vector2 texel) const;
  void NoteFace();  // fingers find it as it is now

  void Wire(Engine::Injector& from) override;
  void LateEachFrame() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void InitCharacter(const Engine::Vector3& pos, const std::string& charName, GameRoleID roleId);
  void PaintPimples();
  void PaintSpaTextures(SpaCategory category);
  void ShowMarks(const Engine::Ref<SpaGuide>& guide, const std::vector<Engine::Vector2>& places,
                 const std::vector<int>& done);
  void HideMarks(const Engine::Ref<SpaGuide>& guide);
  void EraseWith(float brushSize);

  Engine::Ref<Brisel::ZunaRoleControl> roleControl;
  Engine::Ref<Brisel::ZunaRoleEntity> role;
  Kit m_MainPaintKit;
  Kit m_DetailPaintKit;
  Engine::Ref<Brisel::ZunaMakeupBrush> m_RoundBrush;
  Engine::Ref<Engine::SkinnedMeshRenderer> m_Head;
  Engine::Ref<Engine::MeshCollider> m_HeadCollider;
  Engine::Ref<SpaGuide> m_PimpleGuide;
  Engine::Ref<SpaGuide> m_PouchGuide;
  Engine::Ref<SpaGuide> m_ShownGuide;
  std::vector<Engine::Vector2> m_ShownPlaces;
  bool IsEyeOpen = true;
};

}  // namespace Game
