#include "activities/show/cover/CSCoverControl.h"

#include "activities/show/cover/CoverShootSignals.h"
#include "engine/canvas/Image.h"
#include "engine/render/Renderer.h"
#include "engine/render/Sprite.h"
#include "engine/wiring/Injector.h"

namespace Game {

void CSCoverControl::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(m_CoverShowSingal, m_SelectedSingal);
}

void CSCoverControl::AddListeners() {
  GameView::AddListeners();
  m_CoverShowSingal->Add(this, &CSCoverControl::SetCoverEnable);
  m_SelectedSingal->Add(this, &CSCoverControl::SetPhotoCover);
}

void CSCoverControl::RemoveListeners() {
  GameView::RemoveListeners();
  m_CoverShowSingal->Remove(this, &CSCoverControl::SetCoverEnable);
  m_SelectedSingal->Remove(this, &CSCoverControl::SetPhotoCover);
}

void CSCoverControl::WhenStarted() {
  GameView::WhenStarted();
  if (curtainGameobject) curtainGameobject->SetActive(false);
  if (normalCurtain) normalCurtain->SetActive(true);
}

void CSCoverControl::SetPhotoCover(int index, bool) {
  if (index < 0 || index >= static_cast<int>(m_PhotoCoverArray.size())) return;
  const auto theme = static_cast<std::size_t>(index);
  const Engine::Ref<Engine::Sprite>& cover = m_PhotoCoverArray[theme];
  if (m_SelectedCover) m_SelectedCover->SetSprite(cover);
  if (curtainGameobject) {
    curtainGameobject->SetActive(true);
    curtainGameobject->GetBelow<Engine::Renderer>()->GetMaterial()->SetMainTexture(cover->GetTexture());
  }
  if (normalCurtain) normalCurtain->SetActive(false);
  for (std::size_t i = 0; i < m_Things.size(); ++i) m_Things[i]->SetActive(i == theme);
}

void CSCoverControl::SetCoverEnable(bool enable) {
  if (m_SelectedCover) m_SelectedCover->Object().SetActive(enable);
  if (m_Nomal_Bg) m_Nomal_Bg->SetActive(!enable);
}

void CSCoverControl::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("curtainGameobject", curtainGameobject)("normalCurtain", normalCurtain);
  fields("m_PhotoCoverArray", m_PhotoCoverArray)("m_Things", m_Things);
  fields("m_Nomal_Bg", m_Nomal_Bg)("m_SelectedCover", m_SelectedCover);
}

}  // namespace Game
