#pragma once

#include "engine/render/Material.h"
#include "engine/world/Component.h"

namespace Brisel {

// When a material is drawn: in a queue of the engine, a little earlier or later.
class ZunaRenderQueue {
 public:
  ZunaRenderQueue(std::int32_t queue = 3000, std::int32_t offset = 0) : m_Queue(queue), m_Offset(offset) {}

  void Set(std::int32_t queue, std::int32_t offset) { *this = {queue, offset}; }
  std::int32_t Queue() const { return m_Queue; }
  std::int32_t Offset() const { return m_Offset; }
  std::int32_t Value() const { return m_Offset + GetQueueValue(m_Queue); }

  // Background, cut out, transparent and overlay are themselves; everything else is solid.
  static std::int32_t GetQueueValue(std::int32_t queue);

  void Fields(Engine::Archive& fields) { fields("m_Queue", m_Queue)("m_Offset", m_Offset); }

 private:
  std::int32_t m_Queue;
  std::int32_t m_Offset;
};

// Puts a material into its queue: one that is given, or that of its object's renderer.
class ZunaRenderQueueSetter : public Engine::Component {
 public:
  void Execute();
  void SetQueue(std::int32_t queue, std::int32_t offset);

  const Engine::Ref<Engine::Material>& TargetMaterial();
  const ZunaRenderQueue& TargetQueue() const { return m_TargetQueue; }

  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 private:
  bool m_ExecuteOnStart = true;
  Engine::Ref<Engine::Material> m_TargetMaterial;
  ZunaRenderQueue m_TargetQueue;
};

}  // namespace Brisel
