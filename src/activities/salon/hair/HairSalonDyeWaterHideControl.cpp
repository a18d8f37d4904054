#include "activities/salon/hair/HairSalonDyeWaterHideControl.h"

#include "engine/motion/Tween.h"

namespace Game {

using Engine::Tween;

void HairSalonDyeWaterHideControl::WhenCreated() {
  Component::WhenCreated();
  int group = 0;
  for (const Part& part : {s16, s17, s18, s19, s20, s21, s22, s23, s24, s25}) m_Dict[++group] = {part};
}

void HairSalonDyeWaterHideControl::WhenDestroyed() {
  Component::WhenDestroyed();
  m_Dict.clear();
}

void HairSalonDyeWaterHideControl::Init() {
  for (const auto& [group, parts] : m_Dict)
    for (const Part& part : parts) {
      if (!part) continue;
      Tween::Cancel(part);
      part->SetEnabled(true);
      part->GetMaterial()->SetColor("_Color", {1, 1, 1, 1});
    }
}

void HairSalonDyeWaterHideControl::HideByIndex(int index) {
  if (index == 8) return Hide(10);
  if (index != 7) return Hide(index);
  for (const int group : {7, 8, 9}) Hide(group);
}

void HairSalonDyeWaterHideControl::Hide(int group) {
  const auto found = m_Dict.find(group);
  if (found == m_Dict.end()) return;
  for (const Part& part : found->second)
    if (part)
      Tween::Color(part, {1, 1, 1, 0}, 1).Then([part] {
        part->GetMaterial()->SetColor("_Color", {1, 1, 1, 0});
        part->SetEnabled(false);  // nothing of it is seen, and it costs as much as before
      });
}

void HairSalonDyeWaterHideControl::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("s16", s16)("s17", s17)("s18", s18)("s19", s19)("s20", s20);
  fields("s21", s21)("s22", s22)("s23", s23)("s24", s24)("s25", s25);
}

}  // namespace Game
