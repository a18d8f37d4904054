#pragma once

// Textures and targets as OpenGL knows them. Colours lie there multiplied by their alpha, so that edges and smaller
// copies stay clean and one way of blending serves all.

#include <vector>

#include "engine/render/RenderTexture.h"

namespace Engine {

// Smaller copies halve a texture four times; more of them nobody sees.
constexpr int SmallerCopies = 4;

class GlDevice {
 public:
  // Uploads what has not been yet. `smaller`: it is shown smaller than it is.
  static void Bind(int unit, Texture& texture, bool smaller);
  static void Upload(Texture& texture, int x, int y, int width, int height);
  static void Forget(unsigned texture);

  // Starts unpacking what will be bound soon.
  static void Announce(Texture& texture);

  // What is drawn from now on fills these pixels of the target. None is the window: what is drawn there first begins a
  // new frame, if one is wanted, and the one before is shown.
  static void DrawOnto(RenderTexture* target, const Rect& pixels);
  static void CutOff(const Rect& pixels);  // what is drawn outside, until the next picture
  static void WantFrame();
  static std::vector<Color32> Read(RenderTexture* target, int x, int y, int width, int height);

 private:
  static void Create(Texture& texture, bool smaller);
  static void UploadToBound(const Texture& texture, int x, int y, int width, int height);
  static void BindFrame(RenderTexture* target);
  static void BindForReading(RenderTexture& target);
  static int LevelsOf(const Texture& texture);
};

}  // namespace Engine
