#include "game/map/MapHouseButton.h"

#include "engine/canvas/Image.h"

namespace Game {

void MapHouseButton::AddListeners() {
  ZunaUINormalButton::AddListeners();
  SetScenceUnClick(false);
}

void MapHouseButton::SetScenceUnClick(bool unClick) {
  constexpr Engine::Color maskColor = {0.502f, 0.502f, 0.502f, 1}, normalColor = {1, 1, 1, 1};
  mScenceUnClick = unClick;
  Get<Engine::Image>()->SetColor(unClick ? maskColor : normalColor);
}

void MapHouseButton::OnClick() {
  PlayClickAudio(AudioPlayType::Click);
  if (OnbuttonClick) OnbuttonClick(this);
}

void MapHouseButton::Fields(Engine::Archive& fields) {
  ZunaUINormalButton::Fields(fields);
  fields("m_SceneID", m_SceneID);
}

}  // namespace Game
