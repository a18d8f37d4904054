#pragma once

#include <functional>

#include "framework/buttons/ZunaUINormalButton.h"
#include "framework/scenes/ZunaSceneID.h"

namespace Game {

// A house of the street. The town decides what a tap does.
class MapHouseButton : public Brisel::ZunaUINormalButton {
 public:
  std::function<void(const Engine::Ref<MapHouseButton>&)> OnbuttonClick;

  Brisel::ZunaSceneID sceneId() const { return m_SceneID; }  // of its activity
  void SetSceneId(Brisel::ZunaSceneID id) { m_SceneID = id; }

  // A dark house can not be entered now.
  bool scenceUnClick() const { return mScenceUnClick; }
  void SetScenceUnClick(bool unClick);

  void OnClick() override;
  void AddListeners() override;
  void Fields(Engine::Archive& fields) override;

 private:
  Brisel::ZunaSceneID m_SceneID = Brisel::ZunaSceneID::None;
  bool mScenceUnClick = false;
};

}  // namespace Game
