#pragma once

// A sprite on the interface, or a plain coloured rectangle without one.

#include "engine/canvas/Graphic.h"

namespace Engine {

class Sprite;

enum class ImageType { Simple, Sliced, Filled };
constexpr EnumName ImageTypeNames[] = {{"simple", 0}, {"sliced", 1}, {"filled", 2}};
inline std::span<const EnumName> NamesOf(ImageType) { return ImageTypeNames; }

// Where a filled image begins: at one side, or turning clockwise from the top.
enum class FillFrom { Left, Right, Bottom, Top, Clock, CounterClock };
constexpr EnumName FillFromNames[] = {{"left", 0}, {"right", 1}, {"bottom", 2},
                                      {"top", 3},  {"clock", 4}, {"counterclock", 5}};
inline std::span<const EnumName> NamesOf(FillFrom) { return FillFromNames; }

class Image : public Graphic {
 public:
  const Ref<Sprite>& GetSprite() const { return sprite_; }
  void SetSprite(const Ref<Sprite>& sprite);
  void SetNativeSize();  // that of the sprite

  ImageType GetType() const { return type_; }
  FillFrom GetFillFrom() const { return from_; }
  void SetFillFrom(FillFrom from);
  float FillAmount() const { return fill_; }
  void SetFillAmount(float part);  // 0 to 1

  void Fields(Archive& fields) override;
  Ref<Texture> GetTexture() const override;
  bool IsOpaque() const override;

 protected:
  void Build(Shape& shape) override;

 private:
  void BuildSliced(Shape& shape, const Rect& place) const;
  void BuildFilled(Shape& shape, const Rect& place, const Rect& texels) const;
  void BuildRadial(Shape& shape, const Rect& place, const Rect& texels) const;

  Ref<Sprite> sprite_;
  ImageType type_ = ImageType::Sliced;  // simple when the sprite has no borders
  FillFrom from_ = FillFrom::Left;
  float fill_ = 1;
  bool keepAspect_ = false;
};

}  // namespace Engine
