#pragma once

#include "activities/show/cover/CoverShootPhotoView.h"
#include "framework/buttons/ZunaUINormalButton.h"

namespace Game {

// One of the three photos to pick from.
class CSResultItem : public Brisel::ZunaUINormalButton {
 public:
  std::function<void(Engine::Ref<CSResultItem>)> onPhotoClick = [](const auto&) {};

  CoverPhotoID PhotoID() const { return m_PhotoID; }
  const Engine::Ref<Engine::Image>& Photo() const { return m_Photo; }
  void SetSprite(const Engine::Ref<Engine::Sprite>& sprite);
  void setBoardEnable(bool enable);

  void OnClick() override;
  void Fields(Engine::Archive& fields) override;

 private:
  CoverPhotoID m_PhotoID = CoverPhotoID::CS_Cover_01;
  Engine::Ref<Engine::GameObject> m_Normal;  // its white rim
  Engine::Ref<Engine::Image> m_Photo;
};

}  // namespace Game
