#pragma once

#include <map>
#include <vector>

#include "engine/render/SkinnedMeshRenderer.h"

namespace Game {

// The water in her hair, in ten parts that dry one after the other.
class HairSalonDyeWaterHideControl : public Engine::Component {
 public:
  void Init();                  // all wet
  void HideByIndex(int index);  // what dries with that place of her hair

  void WhenCreated() override;
  void WhenDestroyed() override;
  void Fields(Engine::Archive& fields) override;

 private:
  using Part = Engine::Ref<Engine::SkinnedMeshRenderer>;

  void Hide(int group);

  Part s16, s17, s18, s19, s20, s21, s22, s23, s24, s25;
  std::map<int, std::vector<Part>> m_Dict;
};

}  // namespace Game
