#pragma once

// What all visible elements share: a colour, whether they catch the finger, and triangles that are kept until something
// changes.

#include "engine/canvas/RectTransform.h"
#include "engine/canvas/Shape.h"
#include "engine/motion/Tinted.h"

namespace Engine {

class Canvas;

class Graphic : public Component, public Tinted {
 public:
  // As good as invisible: still catches the finger, is never drawn.
  static constexpr float LeastAlpha = 0.004f;

  Color GetColor() const override { return color_; }
  void SetColor(const Color& color) override;
  float Alpha() const { return color_.a; }
  void SetAlpha(float alpha) { SetColor(color_.WithAlpha(alpha)); }

  // Whether a finger on it goes to it, and to the elements that it lies in, instead of to what is behind.
  bool TakesHits() const { return hits_; }
  void SetTakesHits(bool hits) { hits_ = hits; }

  const Ref<Material>& GetMaterial() const { return material_; }
  void SetMaterial(const Ref<Material>& material) { material_ = material; }

  RectTransform& Rectangle() const;
  Ref<Canvas> GetCanvas() const;

  void Fields(Archive& fields) override;

  // What the canvas asks when it draws the element.
  virtual Ref<Texture> GetTexture() const { return nullptr; }
  virtual bool IsOpaque() const { return false; }  // covers its whole rectangle, so that nothing behind it shows
  virtual Color Tint() const { return color_; }    // of the whole shape

 protected:
  // In the element's own space, without its tint.
  virtual void Build(Shape& shape) = 0;
  virtual bool IsStale() const { return false; }  // what the shape was built from has changed
  void Redraw() { built_ = false; }

 private:
  friend class CanvasDrawer;

  // Does what is due of building the shape, placing it in the world and tinting it. Answers whether it moved or
  // changed.
  bool Settle(const Color& tint);
  void Measure(const Matrix4& toCanvas);

  Color color_;
  bool hits_ = true;
  Ref<Material> material_;

  bool built_ = false;
  Shape shape_;
  Vector2 builtSize_;
  std::vector<UiVertex> placed_;  // the shape in the world, tinted
  std::uint32_t placedVersion_ = 0;
  std::uint32_t placedTint_ = 0;
  Rect bounds_;            // on the canvas
  bool straight_ = false;  // not turned, so that it fills its bounds
};

}  // namespace Engine
