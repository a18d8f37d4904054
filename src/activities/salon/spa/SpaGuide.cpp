/*
 * Switches all icons on and then those at the given indexes off, so each call needs the complete
 * list; an index out of range throws.
 */
#include "activities/salon/spa/SpaGuide.h"

#include "engine/world/GameObject.h"

namespace Game {

void SpaGuide::InitState(const std::vector<int>& done) {
  for (const auto& icon : m_Icons) icon->SetActive(true);
  for (const int index : done) m_Icons.at(static_cast<std::size_t>(index))->SetActive(false);
}

void SpaGuide::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("m_Icons", m_Icons);
}

}  // namespace Game
