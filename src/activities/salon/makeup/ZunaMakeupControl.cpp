/*
 * Turns signals from tabs, item buttons and tools into paint on one girl's face. Init builds
 * executors for the face layers that the categories name; a category click picks the current one,
 * an item drag hands it an item, and the paint, end and clear signals go to it. An executor either
 * paints with a brush or swaps the whole picture, depending on the category's data. Without a
 * current executor the tool signals do nothing. The derived control adds sound, sparkles and a
 * faster brush through virtual methods.
 */
#include "activities/salon/makeup/ZunaMakeupControl.h"

#include <algorithm>

#include "activities/salon/makeup/ZunaMakeupCategoryButton.h"
#include "activities/salon/makeup/ZunaMakeupControlChange.h"
#include "activities/salon/makeup/ZunaMakeupControlPaint.h"
#include "activities/salon/makeup/ZunaMakeupItemButton.h"
#include "activities/salon/makeup/ZunaMakeupUIControl.h"
#include "characters/paint/ZunaMakeupPaintKit.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/wiring/Injector.h"
#include "framework/audio/RubbingSound.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/load/ZunaLoad.h"
#include "framework/util/QbTool.h"
#include "framework/util/ZunaData.h"

namespace Brisel {

using Engine::Make;
using Engine::Ref;
using Game::ZunaAudioID;

namespace {

// Where each part of the face lies.
struct Part {
  ZunaMakeupPaintLayer layer;
  ZunaRoleRendererID renderer;
  const char* property;
  // The texture is laid out by the mesh's second texture coordinates, as for Head_Layer2.
  bool useUV2 = false;
  bool replaces = false;  // paint takes the place of what is there, instead of lying on it
};
constexpr Part Parts[] = {
    {ZunaMakeupPaintLayer::Head, ZunaRoleRendererID::Head, "_MainTex"},
    {ZunaMakeupPaintLayer::Head_Layer1, ZunaRoleRendererID::Head, "_DetailTex1"},
    {ZunaMakeupPaintLayer::Head_Layer2, ZunaRoleRendererID::Head, "_DetailTex2", true},
    {ZunaMakeupPaintLayer::EyeLash, ZunaRoleRendererID::Eyelash, "_MainTex", false, true},
    {ZunaMakeupPaintLayer::EyeBrow, ZunaRoleRendererID::EyeBrow, "_MainTex"},
    {ZunaMakeupPaintLayer::Eye, ZunaRoleRendererID::EyeBall, "_MainTex"},
};

const Part& PartOf(ZunaMakeupPaintLayer layer) {
  for (const Part& part : Parts)
    if (part.layer == layer) return part;
  // A layer without a row falls back to Head, so a new layer needs its own row in Parts or it
  // would be painted on her main face texture.
  return Parts[0];
}

}  // namespace

void ZunaMakeupControl::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(makeupCategoryBtnClickSignal, makeupItemBtnStartDragSignal, makeupPaintSignal, makeupPaintEndSignal,
            makeupClearSignal, MakeupData);
}

void ZunaMakeupControl::AddListeners() {
  GameView::AddListeners();
  makeupCategoryBtnClickSignal->Add(this, &ZunaMakeupControl::OnMakeupCategoryClick);
  makeupItemBtnStartDragSignal->Add(this, &ZunaMakeupControl::OnMakeupItemStartDrag);
  makeupPaintSignal->Add(this, &ZunaMakeupControl::OnPaint);
  makeupPaintEndSignal->Add(this, &ZunaMakeupControl::OnPaintEnd);
  makeupClearSignal->Add(this, &ZunaMakeupControl::OnClear);
}

void ZunaMakeupControl::RemoveListeners() {
  makeupCategoryBtnClickSignal->Remove(this, &ZunaMakeupControl::OnMakeupCategoryClick);
  makeupItemBtnStartDragSignal->Remove(this, &ZunaMakeupControl::OnMakeupItemStartDrag);
  makeupPaintSignal->Remove(this, &ZunaMakeupControl::OnPaint);
  makeupPaintEndSignal->Remove(this, &ZunaMakeupControl::OnPaintEnd);
  makeupClearSignal->Remove(this, &ZunaMakeupControl::OnClear);
  GameView::RemoveListeners();
}

void ZunaMakeupControl::Init(const Body& roleBody) {
  for (const auto& category : MakeupData->CategoryList()) {
    // Categories may share a layer; the first one that yields an executor decides its kind.
    // Executors from an earlier Init are kept too, so Clear must come before Init for another
    // girl, or the tools would still work on the first.
    if (m_ControlExecutorDic.contains(category->PaintLayer)) continue;
    if (const Executor executor = CreateExecutor(*category, roleBody))
      m_ControlExecutorDic[category->PaintLayer] = executor;
  }
  // Nothing is current until a category is clicked. The reset comes before the lists are filled,
  // so that a choice made while they fill would not be lost.
  m_CurrControlExecutor = nullptr;
  if (const auto lists = Get<ZunaMakeupUIControl>()) lists->Init();
}

void ZunaMakeupControl::Clear() {
  for (const auto& [layer, executor] : m_ControlExecutorDic) executor->Clear();
  m_ControlExecutorDic.clear();
  m_CurrControlExecutor = nullptr;
}

ZunaMakeupControl::Executor ZunaMakeupControl::GetExecutor(ZunaMakeupPaintLayer layer) const {
  return ZunaDataExtensions::GetValue(m_ControlExecutorDic, layer);
}

ZunaMakeupControl::Executor ZunaMakeupControl::CreateExecutor(const ZunaMakeupCategoryData& categoryData,
                                                              const Body& body) const {
  const Part& part = PartOf(categoryData.PaintLayer);
  const auto renderer = body->GetRenderer(part.renderer);
  if (!renderer) return nullptr;
  const Ref<Engine::GameObject> target = &renderer->Object();
  const auto data = categoryData.PaintData.As<ZunaMakeupCategoryPaintData_PaintTexture>();
  // Without brush data the picture is exchanged as a whole, and her clean texture goes along for
  // the eraser to bring back.
  if (!data) return Make<ZunaMakeupControlChange>(target, part.property, true, body->CleanTexture(part.renderer));

  // Only the plain brush goes through CreatePaint, so an override of it does not change the
  // categories that blend a colour.
  const Ref<ZunaMakeupControlPaint> paint = data->paintBlendColor
                                                ? Ref<ZunaMakeupControlPaint>(Make<ZunaMakeupControlPaintBlendColor>(
                                                      target, part.property, true, nullptr, part.useUV2))
                                                : CreatePaint(target, part.property, part.useUV2);
  paint->PaintKit()->SetMixMode(part.replaces);
  return paint;
}

bool ZunaMakeupControl::HasMakeup(const Body& body, ZunaMakeupPaintLayer layer) {
  const Part& part = PartOf(layer);
  const auto renderer = body->GetRenderer(part.renderer);
  const auto now = renderer ? renderer->GetMaterial()->GetTexture(part.property) : nullptr;
  if (!now) return false;
  // Compared as text, since comparing two const char pointers would compare addresses.
  if (part.property != std::string("_MainTex"))  // a layer above her skin, clear without paint
    return std::ranges::any_of(now->Pixels(), [](Engine::Color32 pixel) { return pixel.a > 0; });
  // Pixels decide, not the texture object, so a copy with the same pixels still counts as her own.
  return !std::ranges::equal(now->Pixels(), body->CleanTexture(part.renderer)->Pixels());
}

Ref<ZunaMakeupControlPaint> ZunaMakeupControl::CreatePaint(const Ref<Engine::GameObject>& target,
                                                           const std::string& materialProperty, bool useUV2) const {
  return Make<ZunaMakeupControlPaint>(target, materialProperty, true, nullptr, useUV2);
}
Ref<ZunaMakeupControlPaint> ZunaMakeupNewControl::CreatePaint(const Ref<Engine::GameObject>& target,
                                                              const std::string& materialProperty, bool useUV2) const {
  return Make<ZunaMakeupControlPaintModified>(target, materialProperty, true, nullptr, useUV2);
}

Ref<RubbingSound> ZunaMakeupNewControl::Brush() const { return ZunaLoad::GetOrAddComponent<RubbingSound>(&Object()); }

void ZunaMakeupNewControl::PlayFaceEffect() { Brush()->Rub(ZunaAudioID::Spa_Cleanser); }

void ZunaMakeupNewControl::PlayPaintEffect() {
  // An executor that swaps pictures has no kit and stays silent. There must be a current executor,
  // which OnPaint has checked.
  if (CurrControlExecutor()->PaintKit()) Brush()->Rub(ZunaAudioID::Spa_Concealer);
}

void ZunaMakeupNewControl::PlayPaintEndEffect() {
  Brush()->Stop();
  ZunaAudio::PlaySound(ZunaAudioID::Button_Click_07, false);
  if (!m_Sparkles) return;
  Engine::Transform& place = m_Sparkles->GetTransform();
  // The sparkles keep their own screen depth and take only x and y from the last touch, so they
  // stay as near to the camera as they were placed.
  const float depth = QbTool::GetUIToScreenPos(place.Position()).z;
  place.SetPosition(QbTool::GetScreenToUIWorldPos({LastTouch().x, LastTouch().y, depth}));
  m_Sparkles->Play();
}

void ZunaMakeupNewControl::Fields(Engine::Archive& fields) {
  ZunaMakeupControl::Fields(fields);
  fields("m_Sparkles", m_Sparkles);
}

void ZunaMakeupControl::OnMakeupCategoryClick(Ref<ZunaMakeupCategoryButton> button) {
  m_CurrCategoryData = button->MakeupCategoryData();
  // No item is current yet, though the executor gets the first of the list below: the tool can
  // already paint, but OnPaintCallback stays quiet until an item is dragged. An empty list leaves
  // the executor its former item.
  m_CurrItemData = nullptr;
  m_CurrControlExecutor = m_CurrCategoryData ? GetExecutor(m_CurrCategoryData->PaintLayer) : nullptr;
  if (m_CurrControlExecutor && !m_CurrCategoryData->ItemList.empty())
    m_CurrControlExecutor->TakeItem(m_CurrCategoryData->ItemList.front());
}

void ZunaMakeupControl::OnMakeupItemStartDrag(Ref<ZunaMakeupItemButton> button) {
  if (!m_CurrControlExecutor) return;
  m_CurrItemData = button->MakeupItemData();
  m_CurrControlExecutor->TakeItem(m_CurrItemData);
}

void ZunaMakeupControl::OnPaint(Engine::Vector2 pScreenPos, ZunaMakeupCategory) {
  // The executor tells whether the tool met the face. A miss leaves m_LastTouch at the last real
  // contact, where the sparkles later appear.
  if (!m_CurrControlExecutor || !m_CurrControlExecutor->OnPaint(pScreenPos)) return;
  m_LastTouch = pScreenPos;
  PlayPaintEffect();
  if (OnPaintCallback && m_CurrItemData)
    OnPaintCallback(Engine::NameOf(m_CurrItemData->Category) + "_" + std::to_string(m_CurrItemData->m_Index));
}

void ZunaMakeupControl::OnPaintEnd(ZunaMakeupCategory) {
  // True only for a stroke that touched the face, so lifting the tool beside it sets off no
  // effect.
  if (m_CurrControlExecutor && m_CurrControlExecutor->OnPaintEnd()) PlayPaintEndEffect();
}

void ZunaMakeupControl::OnClear(ZunaMakeupCategory) {
  if (!m_CurrControlExecutor) return;
  m_CurrControlExecutor->Erase();
  PlayFaceEffect();
}

}  // namespace Brisel
