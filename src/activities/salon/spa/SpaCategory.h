#pragma once

#include <string>
#include <vector>

#include "engine/values/Names.h"

namespace Game {

// The steps of the facial. The swab is the second tool of the third one. A step that no code speaks of needs only its
// row in tables/spa_steps.
enum class SpaCategory : std::int32_t {
  None,
  Cleanser,
  Mask,
  Pimple,
  Nosestrip,
  Steam,
  Pouch,
  Concealer,
  Perfume,
  PimpleSwab = 20
};
std::span<const Engine::EnumName> NamesOf(SpaCategory);  // those of the table, too

struct SpaCategoryExtensions {
  static std::string GetPlantName(SpaCategory category);          // the template with its tools
  static std::string GetSpriteName_Normal(SpaCategory category);  // on its button
  static std::string GetMaskName(SpaCategory category);           // what the step finds on a face
  static int GetPaintLayer(SpaCategory category) { return static_cast<int>(category) + 300; }
  static std::vector<SpaCategory> GetCategory();     // all steps, in their order
  static SpaCategory GetNext(SpaCategory category);  // the last one stays
};

}  // namespace Game
