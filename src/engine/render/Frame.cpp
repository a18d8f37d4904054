// One drawn frame: the pictures for textures first, then the cameras of the screen over one another, then overlays.

#include <epoxy/gl.h>

#include "engine/device/Files.h"
#include "engine/device/Window.h"
#include "engine/render/Batch.h"
#include "engine/render/Camera.h"
#include "engine/render/CameraPicture.h"
#include "engine/render/GlDevice.h"
#include "engine/render/PictureFile.h"
#include "engine/render/Room.h"

namespace Engine {
namespace {

bool drawsEveryFrame = true;

void DrawScreen() {
  Batch::drawCalls = 0;
  GlDevice::WantFrame();
  const std::vector<Ref<Camera>> cameras = Camera::All();
  for (const bool ontoTextures : {true, false})
    for (const Ref<Camera>& camera : cameras)
      if (camera && bool(camera->TargetTexture()) == ontoTextures) DrawCamera(*camera);
  DrawOverlays();
}

// The driver finishes a frame while the next one is prepared. Never more than that one: nothing may pile up.
void WaitForFrameBefore() {
  static GLsync before = nullptr;
  const GLsync now = glFenceSync(GL_SYNC_GPU_COMMANDS_COMPLETE, 0);
  glFlush();
  if (before) {
    glClientWaitSync(before, 0, 1'000'000'000);
    glDeleteSync(before);
  }
  before = now;
}

}  // namespace

void SetDrawing(bool everyFrame) { drawsEveryFrame = everyFrame; }

void DrawFrame() {
  if (!Window::IsOpen()) return;
  DrawScreen();
  WaitForFrameBefore();
  Window::Present();
}

void DrawFrameIfWanted() {
  if (drawsEveryFrame && !Window::IsHidden()) DrawFrame();
}

std::vector<Color32> DrawnScreen() {
  DrawScreen();
  std::vector<Color32> pixels = GlDevice::Read(nullptr, 0, 0, Window::Width(), Window::Height());
  for (Color32& pixel : pixels) pixel.a = 255;
  return pixels;
}

void SaveScreen(const std::string& file) { WriteFile(file, PackPng(Window::Width(), Window::Height(), DrawnScreen())); }

int DrawCallCount() { return Batch::drawCalls; }

}  // namespace Engine
