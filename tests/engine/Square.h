#pragma once

// Something to look at: a square of one metre in one colour, seen by who looks along its z axis.

#include "engine/render/Material.h"
#include "engine/render/Mesh.h"
#include "engine/render/MeshRenderer.h"
#include "engine/world/Transform.h"

inline Engine::Ref<Engine::MeshRenderer> AddSquare(const std::string& shader, const Engine::Color& color,
                                                   const Engine::Vector3& at) {
  const auto mesh = Engine::Make<Engine::Mesh>();
  mesh->points = {{-0.5f, -0.5f}, {-0.5f, 0.5f}, {0.5f, 0.5f}, {0.5f, -0.5f}};
  mesh->texels = {{0, 0}, {0, 1}, {1, 1}, {1, 0}};
  mesh->indices = {0, 1, 2, 0, 2, 3};
  const auto square = Engine::GameObject::Create("Square")->Add<Engine::MeshRenderer>();
  square->SetMesh(mesh);
  const auto material = Engine::Material::Create(shader);
  material->SetMainColor(color);
  square->SetSharedMaterial(material);
  square->GetTransform().SetPosition(at);
  return square;
}
