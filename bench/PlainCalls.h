/*
 * Turns renderers into fixed OpenGL buffers and draws them with one call each, as a lower bound
 * for the engine's own drawing. Add places the points by the camera's matrix on the processor and
 * stores one vertex array, index count and texture for each piece. Draw then only walks through
 * those pieces, so poses, places and the camera are frozen at the time of adding. An OpenGL
 * context must be current for adding and drawing.
 */
#pragma once

// The same triangles as the engine's, drawn by nothing but OpenGL calls: they stand still in buffers that never change.
// What the engine costs is the difference.

#include <epoxy/gl.h>

#include <vector>

#include "engine/device/Window.h"
#include "engine/render/Camera.h"
#include "engine/render/GlDevice.h"
#include "engine/render/Shaders.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "engine/world/Transform.h"

class PlainCalls {
 public:
  // The matrix is taken once, so moving the camera later changes nothing here. Points go through
  // the camera's view first and the projection second.
  explicit PlainCalls(const Engine::Camera& camera) : toScreen_(camera.Projection() * camera.WorldToCamera()) {}

  // `lighter`: its version for small pictures.
  void Add(const Engine::Renderer& renderer, bool lighter = false) {
    const auto* skinned = dynamic_cast<const Engine::SkinnedMeshRenderer*>(&renderer);
    // A skinned mesh is baked in its present pose, so the girls must be posed before they are
    // added.
    const Engine::Ref<Engine::Mesh> mesh = skinned ? skinned->Bake() : renderer.GetMesh();
    if (!mesh || mesh->texels.empty() || !renderer.SharedMaterial()) return;
    std::vector<float> points;
    for (std::size_t i = 0; i < mesh->points.size(); ++i) {
      const Engine::Vector3 p = renderer.GetTransform().ToWorld(mesh->points[i]);
      // The fourth value is kept undivided, since OpenGL needs it for clipping and for textures in
      // right perspective.
      const Engine::Vector4 place = toScreen_ * Engine::Vector4{p.x, p.y, p.z, 1};
      for (const float part : {place.x, place.y, place.z, place.w, mesh->texels[i].x, mesh->texels[i].y})
        points.push_back(part);
    }
    // Only the triangle list comes from the lighter mesh; the points stay those of the full one.
    // Its indices must therefore fit the full mesh, and a caller who asks for it must know that it
    // exists.
    const Engine::Ref<Engine::Mesh> drawn = lighter ? renderer.GetMesh()->lighter : mesh;
    Add(points, drawn->indices, renderer.SharedMaterial()->MainTexture());
  }

  // Behind all else.
  void AddPicture(const Engine::Ref<Engine::Texture>& picture) {
    // Four corners of six numbers each: four for the place, two for the texture. Places at -1 and
    // 1 with a fourth value of 1 span the whole view, so the camera's matrix is not needed.
    Add({-1, -1, 1, 1, 0, 0, 1, -1, 1, 1, 1, 0, -1, 1, 1, 1, 0, 1, 1, 1, 1, 1, 1, 1}, {0, 1, 2, 2, 1, 3}, picture);
  }

  void Draw() const {
    const Engine::Vector2 size = Engine::Window::Size();
    Engine::GlDevice::DrawOnto(nullptr, {0, 0, size.x, size.y});
    // Must come before the clear, because glClear leaves the depth buffer alone while depth
    // writing is off.
    glDepthMask(true);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
    glEnable(GL_DEPTH_TEST);
    glDisable(GL_BLEND);
    glDisable(GL_CULL_FACE);
    const Engine::Program& program = Engine::ProgramFor("PLAIN");
    glUseProgram(program.gl);
    // The pieces have no array for attribute 2, so this one white value holds for all their
    // corners.
    glVertexAttrib4f(2, 1, 1, 1, 1);
    for (const Engine::Program::Wanted& wanted : program.wanted)
      if (wanted.name == "tint") glUniform4f(wanted.place, 1, 1, 1, 1);
    for (const Piece& piece : pieces_) {
      Engine::GlDevice::Bind(0, *piece.texture, true);
      glBindVertexArray(piece.array);
      // The null is an offset into the index buffer that the vertex array remembers.
      glDrawElements(GL_TRIANGLES, piece.count, GL_UNSIGNED_INT, nullptr);
    }
    // Waits until the drawing is done; without it the loop would time little more than handing
    // over the commands.
    glFinish();
  }

  int Triangles() const { return triangles_; }

 private:
  struct Piece {
    unsigned array;
    int count;
    Engine::Ref<Engine::Texture> texture;
  };

  void Add(const std::vector<float>& points, const std::vector<std::uint32_t>& indices,
           const Engine::Ref<Engine::Texture>& texture) {
    if (!texture) return;
    unsigned array = 0, buffers[2] = {};
    glGenVertexArrays(1, &array);
    glGenBuffers(2, buffers);
    glBindVertexArray(array);
    glBindBuffer(GL_ARRAY_BUFFER, buffers[0]);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(points.size() * 4), points.data(), GL_STATIC_DRAW);
    // The vertex array records this binding, so it has to be bound already.
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[1]);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(indices.size() * 4), indices.data(), GL_STATIC_DRAW);
    glVertexAttribPointer(0, 4, GL_FLOAT, false, 24, nullptr);
    // Each corner takes 24 bytes: four floats of place, then two of texture, which begin at byte
    // 16.
    glVertexAttribPointer(1, 2, GL_FLOAT, false, 24, reinterpret_cast<void*>(16));
    glEnableVertexAttribArray(0);
    glEnableVertexAttribArray(1);
    pieces_.push_back({array, int(indices.size()), texture});
    triangles_ += int(indices.size() / 3);
  }

  Engine::Matrix4 toScreen_;
  std::vector<Piece> pieces_;
  int triangles_ = 0;
};
