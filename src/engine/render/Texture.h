#pragma once

// A picture that can be drawn. Its pixels can be read and written at any time; rows count from the bottom. Writing and
// applying are two steps: what is drawn changes with Apply.

#include <memory>
#include <span>
#include <string>
#include <vector>

#include "engine/values/Color32.h"
#include "engine/world/Resources.h"

namespace Engine {

class PictureFile;

class Texture : public Asset {
 public:
  // Of the bytes of a PNG or JPEG file. None when they are not sound.
  static Ref<Texture> FromPicture(std::string bytes);
  static Ref<Texture> Create(int width, int height, const Color& color = {1, 1, 1, 0});
  static const Ref<Texture>& White();

  Texture(int width, int height) : width_(width), height_(height) {}  // for those that make textures
  ~Texture() override;

  int Width() const { return width_; }
  int Height() const { return height_; }
  Vector2 Size() const { return {static_cast<float>(width_), static_cast<float>(height_)}; }

  std::span<const Color32> Pixels() const;
  void BeginUnpacking() const;  // aside, for those who want them soon
  Color32 GetPixel(int x, int y) const;
  Color GetColor(Vector2 texel) const;  // between the nearest four; 0 to 1 over the picture

  // Replaces all, or a rectangle. Apply uploads no more than what was written since the last time.
  void SetPixels(std::span<const Color32> pixels);
  void SetPixels(int x, int y, int width, int height, std::span<const Color32> pixels);
  void SetPixel(int x, int y, Color32 color);

  // All pixels, to be written directly; `Touch` tells which ones were.
  std::span<Color32> EditPixels();
  void Touch(int x, int y, int width, int height);
  void Apply();

  Ref<Texture> Copy() const;
  std::string ToPng() const;

  // Repeats beyond its edges instead of going on with the last pixel.
  bool IsRepeating() const { return repeating_; }
  void SetRepeating(bool repeating) { repeating_ = repeating; }

  // Whether no pixel lets anything through, as far as it is known without unpacking the picture.
  bool IsOpaque() const { return opaque_; }

 protected:
  friend class GlDevice;

  virtual std::vector<Color32> ReadBack() const { return {}; }

  int width_;
  int height_;
  mutable bool opaque_ = false;
  bool repeating_ = false;
  unsigned gl_ = 0;  // what OpenGL calls it
  bool hasSmaller_ = false;
  mutable std::vector<Color32> pixels_;  // those of a file are dropped when they are uploaded and nobody asked for them
  mutable bool kept_ = true;

 private:
  void Unpack() const;

  std::shared_ptr<PictureFile> file_;
  struct {
    int left = 0, bottom = 0, right = 0, top = 0;
  } touched_;
};

}  // namespace Engine
