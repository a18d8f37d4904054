#pragma once

#include "activities/salon/spa/SpaDragButton.h"

namespace Game {

// The ring that pops the spots, and the swab that cleans what is left of them.
class SpaPimpleButton : public SpaDragButton {
 public:
  void OnButtonPress(bool press) override;
  void Fields(Engine::Archive& fields) override;

 protected:
  void StartWork() override;
  void Work() override;
  void EndWork() override;
  bool ClosesEyes() const override { return false; }

 private:
  bool IsFinished() const;
  std::vector<int>& Done() const;  // by this tool
  void Treat(Engine::Vector2 pTargetPos);

  Engine::Ref<Engine::Texture> canvasMask;
  bool m_Finished = false;
};

}  // namespace Game
