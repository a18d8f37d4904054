/*
 * Works out a render queue number and sets it on a material, at start if so configured and again
 * on each SetQueue.
 */
#include "characters/paint/ZunaRenderQueueSetter.h"

#include "engine/render/Renderer.h"

namespace Brisel {

std::int32_t ZunaRenderQueue::GetQueueValue(std::int32_t queue) {
  // An unlisted queue counts as 2000 before the offset is added: 2500 with offset 5 ends up as
  // 2005, not 2505.
  return queue == 1000 || queue == 2450 || queue == 3000 || queue == 4000 ? queue : 2000;
}

const Engine::Ref<Engine::Material>& ZunaRenderQueueSetter::TargetMaterial() {
  // The renderer is asked only while no material is held; a failed lookup is tried again on the
  // next call.
  const auto renderer = m_TargetMaterial ? nullptr : Get<Engine::Renderer>();
  if (renderer) m_TargetMaterial = renderer->GetMaterial();
  return m_TargetMaterial;
}

void ZunaRenderQueueSetter::Execute() {
  if (TargetMaterial()) m_TargetMaterial->SetRenderQueue(m_TargetQueue.Value());
}

void ZunaRenderQueueSetter::SetQueue(std::int32_t queue, std::int32_t offset) {
  m_TargetQueue.Set(queue, offset);
  Execute();
}

void ZunaRenderQueueSetter::WhenStarted() {
  Component::WhenStarted();
  if (m_ExecuteOnStart) Execute();
}

void ZunaRenderQueueSetter::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("m_ExecuteOnStart", m_ExecuteOnStart)("m_TargetMaterial", m_TargetMaterial)("m_TargetQueue", m_TargetQueue);
}

}  // namespace Brisel
