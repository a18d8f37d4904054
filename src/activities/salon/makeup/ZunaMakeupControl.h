#pragma once

// Turns what the finger does with the tools of a makeup scene into paint on the girl's face:
//
//   control->Init(girl->Body());    // when she is chosen; it also fills the lists
//   control->Clear();               // when she goes; what is painted stays

#include <functional>
#include <map>

#include "activities/salon/makeup/MakeupSignals.h"
#include "activities/salon/makeup/ZunaMakeupControlExecutorBase.h"
#include "characters/dress/ZunaRoleBody.h"

namespace Engine {
class ParticleSystem;
}
namespace Brisel {

class RubbingSound;
class ZunaMakeupControlPaint;

class ZunaMakeupControl : public Quillo::GameView {
 public:
  using Body = Engine::Ref<ZunaRoleBody>;
  using Executor = Engine::Ref<ZunaMakeupControlExecutorBase>;

  std::function<void(const std::string&)> OnPaintCallback;  // the item that is painted with, "Cheek_3"; may be none

  void Init(const Body& roleBody);
  void Clear();

  // None when she has no such part.
  Executor CreateExecutor(const ZunaMakeupCategoryData& categoryData, const Body& body) const;

  // Whether that part of her face is another than her own: painted, or with another picture.
  static bool HasMakeup(const Body& body, ZunaMakeupPaintLayer layer);

  // None when this scene does not paint there.
  Executor GetExecutor(ZunaMakeupPaintLayer layer) const;
  const Executor& CurrControlExecutor() const { return m_CurrControlExecutor; }
  Engine::Vector2 LastTouch() const { return m_LastTouch; }  // of a tool on her face, in pixels

  // For effects: the face was cleared, touched, or left after a touch.
  virtual void PlayFaceEffect() {}
  virtual void PlayPaintEffect() {}
  virtual void PlayPaintEndEffect() {}

  void Wire(Engine::Injector& from) override;
  void AddListeners() override;
  void RemoveListeners() override;

 protected:
  virtual Engine::Ref<ZunaMakeupControlPaint> CreatePaint(const Engine::Ref<Engine::GameObject>& target,
                                                          const std::string& materialProperty, bool useUV2) const;

 private:
  void OnMakeupCategoryClick(Engine::Ref<ZunaMakeupCategoryButton> button);
  void OnMakeupItemStartDrag(Engine::Ref<ZunaMakeupItemButton> button);
  void OnPaint(Engine::Vector2 pScreenPos, ZunaMakeupCategory pCategory);
  void OnPaintEnd(ZunaMakeupCategory pCategory);
  void OnClear(ZunaMakeupCategory category);

  Engine::Ref<ZunaMakeupCategoryBtnClickSignal> makeupCategoryBtnClickSignal;
  Engine::Ref<ZunaMakeupItemBtnStartDragSignal> makeupItemBtnStartDragSignal;
  Engine::Ref<ZunaMakeupPaintSignal> makeupPaintSignal;
  Engine::Ref<ZunaMakeupPaintEndSignal> makeupPaintEndSignal;
  Engine::Ref<MakeupClearSignal> makeupClearSignal;
  Engine::Ref<IZunaMakeupData> MakeupData;

  std::map<ZunaMakeupPaintLayer, Executor> m_ControlExecutorDic;
  Executor m_CurrControlExecutor;
  Engine::Ref<ZunaMakeupCategoryData> m_CurrCategoryData;
  Engine::Ref<ZunaMakeupItemData> m_CurrItemData;
  Engine::Vector2 m_LastTouch;
};

// The one of the makeup scenes: its brushes cover faster. One hears them on her skin, and it sparkles where a tool has
// left something.
class ZunaMakeupNewControl final : public ZunaMakeupControl {
 public:
  void PlayFaceEffect() override;
  void PlayPaintEffect() override;
  void PlayPaintEndEffect() override;

  void Fields(Engine::Archive& fields) override;

 protected:
  Engine::Ref<ZunaMakeupControlPaint> CreatePaint(const Engine::Ref<Engine::GameObject>& target,
                                                  const std::string& materialProperty, bool useUV2) const override;

 private:
  Engine::Ref<RubbingSound> Brush() const;

  Engine::Ref<Engine::ParticleSystem> m_Sparkles;  // on the interface; may be none
};

}  // namespace Brisel
