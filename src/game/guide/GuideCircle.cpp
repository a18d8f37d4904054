#include "game/guide/GuideCircle.h"

#include <algorithm>

#include "engine/canvas/Image.h"
#include "engine/device/Console.h"
#include "engine/motion/Tween.h"
#include "engine/world/World.h"

namespace Game {

using Engine::Tween;

void GuideCircle::WhenEnabled() {
  Component::WhenEnabled();
  Engine::Log("GuideCircle " + ObjectName());
  if (!m_Playing) m_Playing = StartRoutine(Play());
}

void GuideCircle::WhenDisabled() {
  Component::WhenDisabled();
  StopRoutine(m_Playing);
  m_Playing = nullptr;
  Tween::Cancel(*this);
  GetTransform().SetLocalScale(StartScale);
}

Engine::Routine GuideCircle::Play() {
  const Engine::Ref<Engine::Image> ring = Get<Engine::Image>();
  Tween::Cancel(*this);
  while (true) {
    GetTransform().SetLocalScale(StartScale);
    Tween::Scale(*this, EndScale, m_time).Ease(Engine::Ease::Linear).Unscaled();
    if (ring) ring->SetColor(m_StartColor);
    for (float t = 0; t < m_time;) {
      co_await Engine::NextFrame();
      t = std::min(t + Engine::TheWorld().UnscaledFrameTime(), m_time);
      if (ring) ring->SetColor({1, 1, 1, Engine::Lerp(m_StartColor.a, m_EndAlpha.a, t / m_time)});
    }
    co_await Engine::RealSeconds(m_delaytime);
  }
}

void GuideCircle::Fields(Engine::Archive& fields) {
  Component::Fields(fields);
  fields("StartScale", StartScale)("EndScale", EndScale)("m_time", m_time)("m_delaytime", m_delaytime);
  fields("m_StartColor", m_StartColor)("m_EndAlpha", m_EndAlpha);
}

}  // namespace Game
