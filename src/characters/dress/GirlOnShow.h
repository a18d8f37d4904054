#pragma once

#include <string>
#include <vector>

#include "engine/world/Component.h"

namespace Brisel {

class ZunaRoleEntity;

// Stands a girl where it is, for scenes that are made to look at her: the wardrobe's, and those of the tests.
//
//   Zuna: { at: [0, 0, 3], turn: [0, 180, 0], GirlOnShow: { role: zuna, wears: [top_001], plays: com_walk } }
class GirlOnShow : public Engine::Component {
 public:
  std::string role = "zuna";
  std::vector<std::string> wears;  // on top of her first outfit
  std::string controller = "contest_player01_animator";
  std::string plays;   // a state of it; empty for the one it begins with
  float from = 0;      // seconds of that state that are over already
  bool still = false;  // holds that moment

  void Wear(const std::string& itemId);
  void WearAlone(const std::string& itemId);  // with her first outfit and nothing else
  void TakeOff(const std::string& itemId);

  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Routine Appear();

  Engine::Ref<ZunaRoleEntity> girl_;
};

}  // namespace Brisel
