#pragma once

// Fades, or takes out of the finger's way, everything below its object at once.

#include "engine/world/Component.h"

namespace Engine {

class CanvasGroup : public Component {
 public:
  float alpha = 1;
  bool takesHits = true;     // or lets fingers through to what is behind
  bool interactable = true;  // whether buttons, toggles and fields below answer

  void Fields(Archive& fields) override;
};

// Whether no group above keeps the object's control from answering.
bool GroupsAllow(const GameObject& object);

}  // namespace Engine
