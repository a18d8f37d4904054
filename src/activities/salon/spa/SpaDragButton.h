#pragma once

// The base of the tools that are dragged over her face. While one is held its picture lies above everything, its tip
// beside the finger, and nothing else takes a touch. Where the tip points is where it works.

#include <optional>

#include "activities/salon/spa/SpaCategory.h"
#include "engine/physics/Collider.h"
#include "framework/TouchLock.h"
#include "framework/buttons/ZunaUIDragButton.h"

namespace Brisel {
class ZunaMakeupPaintKit;
}
namespace Engine {
class Texture;
}

namespace Game {

class SpaCharacterControl;
class SpaPlantControl;
struct SpaNextSignal;

class SpaDragButton : public Brisel::ZunaUIDragButton {
 public:
  Engine::Vector3 Tip() const;  // on the screen

  void OnClick() override;
  void OnQbDragStart(Engine::PointerData eventData) override;
  void OnQbDragMove(Engine::PointerData eventData) override;
  void OnQbDragEnd(Engine::PointerData eventData) override;

  void Wire(Engine::Injector& from) override;
  void WhenStarted() override;
  void WhenDisabled() override;
  void Fields(Engine::Archive& fields) override;

 protected:
  // What a tool does, from the moment it is taken until it is let go.
  virtual void StartWork();
  virtual void Work() {}
  virtual void EndWork();
  virtual bool ClosesEyes() const { return true; }

  static SpaCharacterControl& Girl();
  Engine::RayHit FaceHit() const;
  static void Tilt(const Engine::Ref<Engine::Transform>& icon, const Engine::Vector3& angles);
  void PlayLoop(Game::ZunaAudioID sound);
  void StopLoop();
  void Finish(SpaCategory step);

  Engine::Ref<SpaPlantControl> m_PlantControl;
  Engine::Ref<Engine::GameObject> m_Shadow;
  SpaCategory m_category = SpaCategory::None;

 private:
  void PutIconBack();

  Engine::Ref<SpaNextSignal> m_NextSingal;
  Engine::Ref<Engine::Transform> m_Icon;      // its place is the tip
  Engine::Ref<Engine::Transform> m_DragRoot;  // where the icon lies while it is dragged
  Engine::Ref<Engine::Transform> m_IconPos;   // what it follows there, and how it is held
  Engine::Ref<Engine::Transform> m_IconParent;
  Engine::Vector3 m_IconOriginPos;
  Engine::Vector3 m_IconEulerAngles;
  std::optional<Brisel::TouchLock> m_Working;
};

}  // namespace Game
