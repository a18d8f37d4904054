#pragma once

// Words on the interface, in any of the game's languages. Parts may have their own colour: <color=red>stop</color>,
// <color=#FFEB04>. A tag that the text does not know is printed as it stands.

#include <string>

#include "engine/canvas/Graphic.h"
#include "engine/canvas/TextLayout.h"

namespace Engine {

class Text : public Graphic {
 public:
  Text() { SetTakesHits(false); }

  const std::string& GetText() const { return text_; }
  void SetText(const std::string& text);
  float FontSize() const { return size_; }
  void SetOutline(const Color& color, float width);
  void SetRich(bool rich);  // whether tags count

  void SetColor(const Color& color) override;
  void Fields(Archive& fields) override;
  Ref<Texture> GetTexture() const override;
  Color Tint() const override { return {1, 1, 1, Alpha()}; }  // its letters have colours of their own

 protected:
  void Build(Shape& shape) override;
  bool IsStale() const override;

 private:
  TextBlock LaidOut() const;

  std::string text_;
  float size_ = 34;
  Align align_ = Align::Center;
  VerticalAlign vertical_ = VerticalAlign::Middle;
  bool wraps_ = true;
  bool rich_ = true;
  bool fits_ = false;
  float spacing_ = 1;
  Color outlineColor_;
  float outline_ = 0;
  std::uint32_t generation_ = 0;  // of the glyphs it was built from
};

}  // namespace Engine
