/*
 * Fills an alert's title, message and button texts, then decides from the second text whether
 * there are two buttons. A lone button goes to the middle, a pair to either side of it.
 */
#include "framework/device/GameUIAlertViewContentAdjuster.h"

#include "engine/world/Transform.h"

namespace Brisel {

void GameUIAlertViewContentAdjuster::UpdateContent(const std::string& pTitle, const std::string& pMessage,
                                                   const std::string& pButtonOne, const std::string& pButtonTwo) {
  title->SetText(pTitle);
  message->SetText(pMessage);
  buttonOne->SetText(pButtonOne);
  buttonTwo->SetText(pButtonTwo);
  const bool two = !pButtonTwo.empty();
  buttonTwo->Object().Parent()->SetActive(two);
  // The first button is placed in both cases, so a shift from an earlier call does not linger.
  // With the default offset of 112 a pair stands at x -112 and 112, a lone button at 0.
  MoveButton(buttonOne, buttonOne, two ? -buttonOffsetX : 0);
  if (two) MoveButton(buttonTwo, buttonOne, buttonOffsetX);
}

// Takes y and z from `like`, which keeps the second button level with the first; only x is chosen
// by the caller.
void GameUIAlertViewContentAdjuster::MoveButton(const Text& button, const Text& like, float x) {
  const Engine::Vector3 place = like->GetTransform().Parent()->LocalPosition();
  button->GetTransform().Parent()->SetLocalPosition({x, place.y, place.z});
}

void GameUIAlertViewContentAdjuster::Fields(Engine::Archive& fields) {
  fields("title", title)("message", message)("buttonOne", buttonOne)("buttonTwo", buttonTwo);
  fields("buttonOffsetX", buttonOffsetX);
}

}  // namespace Brisel
