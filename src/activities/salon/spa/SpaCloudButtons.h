#pragma once

// The tools that let out a cloud and are done when they have been held long enough.

#include "activities/salon/spa/SpaDragButton.h"

namespace Engine {
class Image;
class Sprite;
}  // namespace Engine

namespace Game {

class SpaCloudButton : public SpaDragButton {
 public:
  void EachFrame() override;
  void Fields(Engine::Archive& fields) override;

 protected:
  virtual void ShowCloud(const Engine::Vector3& screenPos) = 0;
  virtual bool Charges(const Engine::Vector3& screenPos) const = 0;
  virtual void Charged() = 0;

  void StartWork() override;
  void EndWork() override;
  bool IsFull() const { return m_Amount == 1; }

 private:
  Engine::Ref<Engine::Image> m_Progress;
  float m_Amount = 0;
  bool m_IsOn = false;
};

// Opens her pores. Only over her face it counts.
class SpaSteamButton : public SpaCloudButton {
 public:
  void Fields(Engine::Archive& fields) override;

 protected:
  void ShowCloud(const Engine::Vector3& screenPos) override;
  bool Charges(const Engine::Vector3& screenPos) const override;
  void Charged() override;
  void StartWork() override;
  void EndWork() override;

 private:
  Engine::Ref<Engine::Sprite> m_Spirte_Normal;
  Engine::Ref<Engine::Sprite> m_Spirte_Drag;
  Engine::Ref<Engine::Image> m_IconImage;
};

// The last step: anywhere in the air.
class SpaPerfumeButton : public SpaCloudButton {
 protected:
  void ShowCloud(const Engine::Vector3& screenPos) override;
  bool Charges(const Engine::Vector3&) const override { return true; }
  void Charged() override;
  void StartWork() override;
  void EndWork() override;
};

}  // namespace Game
