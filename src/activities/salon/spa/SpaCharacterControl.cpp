/*
 * Builds one girl's model on her seat and keeps two paint kits on her head: the main one holds a
 * layer for each step, which the tools wipe away, and the detail one takes what is painted over
 * it. Init has to run first, because InitSpaPaintTextures takes the head it found to make both
 * kits and the collider. After that a tool calls one of the preparing methods to set brush, mask
 * and mode before it paints. The guides work from places in the face's texture, which PlaceOf
 * turns into scene positions so that the rings can follow her each frame.
 */
#include "activities/salon/spa/SpaCharacterControl.h"

#include "activities/salon/spa/SpaData.h"
#include "activities/salon/spa/SpaGuide.h"
#include "characters/dress/ZunaRoleControl.h"
#include "characters/paint/ZunaMakeupPaintKit.h"
#include "engine/motion/Tween.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "engine/wiring/Injector.h"
#include "framework/animation/QbCharacterAnimation.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/load/ZunaLoad.h"
#include "framework/util/QbCollider.h"
#include "framework/util/QbTool.h"
#include "game/shell/GameGlobalData.h"

namespace Game {

using Brisel::ZunaMakeupBrush;
using Brisel::ZunaMakeupMask;
using Brisel::ZunaMakeupPaintKit;
using Brisel::ZunaMakeupPattern;
using Brisel::ZunaRoleRendererID;
using Engine::Make;
using Engine::Ref;
using Engine::Texture;
using Engine::Vector2;
using Engine::Vector3;

namespace {

// Multiplied by the kit's Fineness() before use, like the sizes in EraseWith, so that marks and
// erasers keep the same proportion.
constexpr Vector2 PimpleSize = {16, 16};

Ref<Texture> Picture(const std::string& path) { return Brisel::ResourceManager::Load<Texture>(path); }

Ref<ZunaMakeupMask> Everywhere() { return Make<ZunaMakeupMask>(Texture::White()); }

}  // namespace

void SpaCharacterControl::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(roleControl);
}

void SpaCharacterControl::Init(const Vector3& pos, const std::string& name, GameRoleID roleId) {
  finishList.clear();
  m_RoundBrush = Make<ZunaMakeupBrush>(Picture("brush/brush"));
  InitCharacter(pos, name, roleId);
  // Unpacking starts here so that it can be under way before InitSpaPaintTextures puts a paint kit
  // on the same head.
  m_Head->GetMaterial()->MainTexture()->BeginUnpacking();
}

void SpaCharacterControl::InitCharacter(const Vector3& pos, const std::string& charName, GameRoleID roleId) {
  role = roleControl->CreateTempRole(GameGlobalData::GetRoleConfigID(roleId), charName, &GetTransform(), false);
  role->GetTransform().SetLocalPosition(pos);
  role->GetTransform().SetLocalAngles(oriEulerAngles);
  role->Object().SetActive(true);
  role->Dress()->AddDressItem("towel_" + charName);

  m_Head = role->Body()->GetRenderer(ZunaRoleRendererID::Head);
  const auto material = m_Head->GetMaterial();
  material->SetShader("CUSTOM/Surface/Rim Wrapped Light Detail (3 Layer) SPA");
  material->SetTexture("_DetailTex2", nullptr);
  material->SetFloat("_RimPower", 4);

  const auto& animation = role->Animation();
  animation->SetAnimationData(Make<SpaAnimationData>());
  animation->SetAnimatorController("Spa" + charName + "_Animator");
  animation->Play(SpaData::Instance().CA_Spa_Standby);
  animation->SetAutoSwithEnable(true);
  // SpaData is one object shared by all the girls, so setting up a new girl clears this progress
  // for those already seated too.
  SpaData::Instance().m_PouchData.Clear();
  SpaData::Instance().m_ConcealerData.Clear();
  SpaData::Instance().ClearPimples();
}

// Paints the layers only where they can't be copied. For a later girl the first one must have her
// main kit already, since it is dereferenced here.
void SpaCharacterControl::InitSpaPaintTextures(const SpaCharacterControl& first) {
  m_DetailPaintKit =
      Make<ZunaMakeupPaintKit>(m_Head->GetMaterial(), "_DetailTex1", 512, 512, Engine::Color{1, 1, 1, 0});
  m_MainPaintKit = Make<ZunaMakeupPaintKit>(&m_Head->Object());
  m_MainPaintKit->IsEraseMode = false;
  m_MainPaintKit->CurrentPaintMask = Everywhere();
  // The first girl has nobody to copy from, and the test stops before TakeLayers. If TakeLayers
  // returns false, a later girl is painted from the pictures as well.
  if (&first == this || !m_MainPaintKit->TakeLayers(*first.m_MainPaintKit)) {
    std::vector<SpaCategory> wholeFace = SpaCategoryExtensions::GetCategory();
    // A step without a mask name has no picture to lay over the face, so it is dropped before
    // loading.
    std::erase_if(wholeFace, [](SpaCategory step) { return SpaCategoryExtensions::GetMaskName(step).empty(); });
    std::vector<Ref<Texture>> pictures;  // all unpacked side by side
    // This loop only loads and starts the unpacking; painting waits for the second loop, so one
    // picture need not hold up the start of the next. The vector keeps the references until the
    // painting is over.
    for (const SpaCategory category : wholeFace) {
      pictures.push_back(Picture(SpaCategoryExtensions::GetMaskName(category)));
      pictures.back()->BeginUnpacking();
    }
    // Must come before the whole-face layers: it leaves its brush in the kit, and PaintSpaTextures
    // only resizes that brush and never makes one.
    PaintPimples();
    for (const SpaCategory category : wholeFace) PaintSpaTextures(category);
    m_MainPaintKit->PaintPost();
  }
  m_HeadCollider = m_Head->Get<Engine::MeshCollider>();
  if (!m_HeadCollider) m_HeadCollider = m_Head->Object().Add<Engine::MeshCollider>();
  // Gives the collider its first mesh. PlaceOf dereferences that mesh, so no guide may be shown
  // before this has run.
  NoteFace();
}

// Each place gets a mark in two layers, one for Pimple and one for PimpleSwab, so that the two
// steps can take them away separately.
void SpaCharacterControl::PaintPimples() {
  for (const auto& [category, path] :
       {std::pair(SpaCategory::Pimple, "Spa/pimple_001"), std::pair(SpaCategory::PimpleSwab, "Spa/pimple_002")}) {
    const auto picture = Picture(path);
    m_MainPaintKit->SetCurrentCanvasLayer(SpaCategoryExtensions::GetPaintLayer(category));
    m_MainPaintKit->CurrentBrush =
        Make<ZunaMakeupBrush>(picture, PimpleSize * m_MainPaintKit->Fineness(), ZunaMakeupBrush::Grey);
    m_MainPaintKit->CurrentPattern = Make<ZunaMakeupPattern>(picture, ZunaMakeupPattern::FillMode::BrushArea);
    for (const Vector2 place : SpaData::Instance().m_PimplePos) {
      m_MainPaintKit->Paint(place, false);
      // Ends the stroke at every place, so that each mark stands alone and is not joined to the
      // next.
      m_MainPaintKit->PaintEnd();
    }
  }
}

// One mark of the last pimple's brush lays it over the whole face: the middle of that is solid.
void SpaCharacterControl::PaintSpaTextures(SpaCategory category) {
  m_MainPaintKit->SetCurrentCanvasLayer(SpaCategoryExtensions::GetPaintLayer(category));
  m_MainPaintKit->CurrentPattern = Make<ZunaMakeupPattern>(Picture(SpaCategoryExtensions::GetMaskName(category)),
                                                           ZunaMakeupPattern::FillMode::CanvasArea);
  // Four times the canvas width: on a canvas 512 wide the brush is 2048, and from the centre the
  // canvas takes up only its middle quarter.
  m_MainPaintKit->CurrentBrush->SetSize(m_MainPaintKit->TargetTexture()->Size().x * 4);
  m_MainPaintKit->Paint({0.5f, 0.5f}, false);
  m_MainPaintKit->PaintEnd();
}

// The kits exist only after InitSpaPaintTextures, so both are tested and an earlier call does
// nothing.
void SpaCharacterControl::Clear() {
  if (m_MainPaintKit) m_MainPaintKit->CleanTexture();
  if (m_DetailPaintKit) m_DetailPaintKit->CleanTexture();
}

// The round brush is shared with EraseWith and arrives with the size it last had, so the caller
// sets its own size after this. Layer, pattern and erase mode are also left to the caller.
void SpaCharacterControl::InitCleaner() {
  m_DetailPaintKit->CurrentPaintMask = Everywhere();
  m_DetailPaintKit->CurrentBrush = m_RoundBrush;
}

// Erase mode stays on in the main kit afterwards. The size is scaled by the kit's fineness: 32 at
// a fineness of 2 would give a brush of 64.
void SpaCharacterControl::EraseWith(float brushSize) {
  m_RoundBrush->SetSize(brushSize * m_MainPaintKit->Fineness());
  m_MainPaintKit->IsEraseMode = true;
  m_MainPaintKit->CurrentPaintMask = Everywhere();
  m_MainPaintKit->CurrentBrush = m_RoundBrush;
}

// Unlike InitWiping it selects no layer, so the main kit stays on whichever was current.
void SpaCharacterControl::InitPimple() { EraseWith(32); }
void SpaCharacterControl::InitWiping(SpaCategory step) {
  EraseWith(32);
  m_MainPaintKit->SetCurrentCanvasLayer(SpaCategoryExtensions::GetPaintLayer(step));
}

// Leaves this step's layer current in the main kit, so anything that goes on working there has to
// select its own layer again.
void SpaCharacterControl::EraseTextures(SpaCategory category) {
  m_MainPaintKit->SetCurrentCanvasLayer(SpaCategoryExtensions::GetPaintLayer(category));
  m_MainPaintKit->ResetCurrentLayer();
}

void SpaCharacterControl::SetEyeOpenEnable(bool enable) {
  // Set on every call, even if the eyes are already as wanted; only the animation below is skipped
  // then, so it doesn't start again.
  role->Animation()->SetAutoSwithEnable(enable);
  if (std::exchange(IsEyeOpen, enable) == enable) return;
  const SpaData& data = SpaData::Instance();
  role->Animation()->Play(enable ? data.CA_Spa_Openeyes : data.CA_Spa_CloseEyes);
}

void SpaCharacterControl::FaceToCamera() { Engine::Tween::Rotate(role, {0, 1, 0}, 0.3f); }

void SpaCharacterControl::PlayFaceEffect() {
  // Hangs on the parent and not on the girl, so it stays in place while FaceToCamera turns her.
  const auto sparkle = Brisel::ZunaLoad::Instantiate("particle_spa_face", GetTransform().Parent());
  sparkle->GetTransform().SetLocalPosition({0.284f, 1.148f, 0.306f});
  sparkle->GetTransform().SetLocalAngles({-90, 1, 0});
  Brisel::ZunaAudio::PlaySound(ZunaAudioID::Button_Click_07, false);
}

bool SpaCharacterControl::IsTouchFace(const Vector3& screenPos) const {
  return bool(Brisel::QbCollider::GetColliderHit(m_HeadCollider, screenPos));
}

// Bakes the skinned head in its pose of this moment. The collider doesn't follow later movement of
// the face, so touches and PlaceOf go by this pose until it is called again.
void SpaCharacterControl::NoteFace() { m_HeadCollider->SetMesh(m_Head->Bake()); }

// Looks through the triangles for the first whose texture corners enclose the texel, then applies
// the same weights to its corner points. It goes through the mesh from the start for every place
// asked.
std::optional<Vector3> SpaCharacterControl::PlaceOf(Vector2 texel) const {
  const Engine::Mesh& mesh = *m_HeadCollider->GetMesh();
  for (std::size_t i = 0; i + 2 < mesh.indices.size(); i += 3) {
    const std::uint32_t* corner = &mesh.indices[i];
    const Vector2 a = mesh.texels[corner[0]], b = mesh.texels[corner[1]] - a, c = mesh.texels[corner[2]] - a;
    const Vector2 way = texel - a;
    // Twice the signed area of the triangle in the texture. Zero means it is flat there and would
    // divide by zero; the sign cancels in u and v, so either winding works.
    const float area = b.x * c.y - b.y * c.x;
    if (area == 0) continue;
    // Weights of the second and third corner. With a at 0,0, b = 1,0 and c = 0,1, the texel
    // 0.25,0.5 gives u = 0.25 and v = 0.5; their sum 0.75 is not above 1, so it lies inside.
    const float u = (way.x * c.y - way.y * c.x) / area, v = (b.x * way.y - b.y * way.x) / area;
    if (u < 0 || v < 0 || u + v > 1) continue;
    const Vector3 &from = mesh.points[corner[0]], &one = mesh.points[corner[1]], &two = mesh.points[corner[2]];
    const Engine::Transform& head = m_HeadCollider->GetTransform();
    return head.Position() + head.Rotation() * (from + (one - from) * u + (two - from) * v);
  }
  // No triangle covers the texel. LateEachFrame then leaves that ring where it was.
  return std::nullopt;
}

// Icons and places are paired by index, and icons beyond the last place are switched off. There
// must not be more places than icons, or at() in LateEachFrame throws.
void SpaCharacterControl::ShowMarks(const Ref<SpaGuide>& guide, const std::vector<Vector2>& places,
                                    const std::vector<int>& done) {
  m_ShownGuide = guide;
  // A copy, so the rings keep their places even when the shared list shrinks while they are shown.
  m_ShownPlaces = places;
  guide->InitState(done);
  for (std::size_t spare = places.size(); spare < guide->Icons().size(); ++spare)
    guide->Icons()[spare]->SetActive(false);
  guide->Object().SetActive(true);
}

void SpaCharacterControl::HideMarks(const Ref<SpaGuide>& guide) {
  guide->Object().SetActive(false);
  // Stops LateEachFrame from moving the rings.
  m_ShownGuide = nullptr;
}

// The rings stay on her while she turns.
void SpaCharacterControl::LateEachFrame() {
  if (!m_ShownGuide) return;
  for (std::size_t i = 0; i < m_ShownPlaces.size(); ++i)
    if (const auto place = PlaceOf(m_ShownPlaces[i]))
      m_ShownGuide->Icons().at(i)->GetTransform().SetPosition(Brisel::QbTool::GetSceneToUIWorldPos(*place));
}

void SpaCharacterControl::ShowPimpleGuide(SpaCategory category) {
  ShowMarks(m_PimpleGuide, SpaData::Instance().m_PimplePos,
            category == SpaCategory::PimpleSwab ? m_PimpleSwabData : m_PimpleData);
}
void SpaCharacterControl::ShowBareGuide() {
  const SpaData::Points& bare = SpaData::Instance().m_PaintPosList;
  // Also keeps the places within the number of icons, as ShowMarks needs. With an empty list the
  // guide is shown with all its icons off.
  if (bare.size() > m_PimpleGuide->Icons().size()) return;  // not begun
  ShowMarks(m_PimpleGuide, bare, {});
}
void SpaCharacterControl::ShowConcealerGuide() {
  const SpaItemData& data = SpaData::Instance().m_ConcealerData;
  ShowMarks(m_PimpleGuide, data.Points(), data.Finished());
}
void SpaCharacterControl::HidePimpleGuide() { HideMarks(m_PimpleGuide); }

void SpaCharacterControl::ShowPouchGuide() {
  const SpaItemData& data = SpaData::Instance().m_PouchData;
  ShowMarks(m_PouchGuide, data.Points(), data.Finished());
}
void SpaCharacterControl::HidePouchGuide() { HideMarks(m_PouchGuide); }

void SpaCharacterControl::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("m_PimpleGuide", m_PimpleGuide)("m_PouchGuide", m_PouchGuide);
}

}  // namespace Game
