#pragma once

#include "engine/render/Camera.h"
#include "engine/world/Transform.h"
#include "framework/util/ZunaRay.h"

namespace Brisel {

// A place as a camera sees it: fixed in the world, or against an object.
struct ZunaInCameraPos {
  Engine::Vector3 m_Pos;
  Engine::Ref<Engine::Transform> m_Trans;  // may be none
  Engine::Ref<Engine::Camera> m_InCamera;  // none: the main one

  ZunaInCameraPos() = default;
  ZunaInCameraPos(float x, float y, float z, Engine::Ref<Engine::Camera> camera, Engine::Ref<Engine::Transform> trans)
      : m_Pos{x, y, z}, m_Trans(std::move(trans)), m_InCamera(std::move(camera)) {}

  const Engine::Vector3& Pos() const { return m_Pos; }
  const Engine::Ref<Engine::Transform>& Trans() const { return m_Trans; }
  Engine::Ref<Engine::Camera> InCamera() const { return m_InCamera ? m_InCamera : Engine::Camera::Main(); }
  Engine::Vector3 WorldPos() const { return m_Trans ? m_Trans->ToWorld(m_Pos) : m_Pos; }
  Engine::Vector3 ScreenPos() const { return InCamera()->WorldToScreen(WorldPos()); }

  // What lies at the same place of the screen under another camera.
  Engine::Vector3 GetPosByCamera(const Engine::Ref<Engine::Camera>& camera) const {
    return ZunaRay::ConvertCameraPos(WorldPos(), InCamera(), camera);
  }

  void Fields(Engine::Archive& fields) { fields("m_Pos", m_Pos)("m_Trans", m_Trans)("m_InCamera", m_InCamera); }
};

}  // namespace Brisel
