/*
 * Each class pairs a range with the two steps that ZunaTweenBase asks for: TweenInit sets an end
 * at once, TweenRun moves to one. Timing, loops and end actions stay in the base, so a new
 * property needs a range, these two steps and its entry in Fields.
 */
#pragma once

// The tween components that templates put on scene objects, one for each property.

#include "framework/tweens/ZunaTweenBase.h"
#include "framework/values/ZunaRange.h"

namespace Brisel {

// Of the object's image, text or material; nothing happens without any of them.
class ZunaTweenAlpha : public ZunaTweenBase {
 public:
  // Both ends are clamped to 0 to 1 when they are used, not when they are set.
  ZunaFloatRange alphaRange = {0, 1};
  void Fields(Engine::Archive& fields) override;

 protected:
  void TweenInit(bool reversed) override;
  Engine::Tween TweenRun(bool reversed, float time) override;
};

// Moves all four parts of the colour, so the default also fades in from an alpha of 0.
class ZunaTweenColor : public ZunaTweenBase {
 public:
  ZunaColorRange colorRange = {{0, 0, 0, 0}, {1, 1, 1, 1}};
  void Fields(Engine::Archive& fields) override;

 protected:
  void TweenInit(bool reversed) override;
  Engine::Tween TweenRun(bool reversed, float time) override;
};

// Of a rectangle against its anchors.
class ZunaTweenAnchoredPosition : public ZunaTweenBase {
 public:
  ZunaVector3Range positionRange = {{0, 0, 0}, {1, 1, 1}};
  void Fields(Engine::Archive& fields) override;

 protected:
  void TweenInit(bool reversed) override;
  Engine::Tween TweenRun(bool reversed, float time) override;
};

class ZunaTweenPosition : public ZunaTweenBase {
 public:
  ZunaVector3Range positionRange = {{0, 0, 0}, {1, 1, 1}};
  // Decides for both steps whether the range is measured against the parent or the world.
  bool isLocal = true;
  void Fields(Engine::Archive& fields) override;

 protected:
  void TweenInit(bool reversed) override;
  Engine::Tween TweenRun(bool reversed, float time) override;
};

class ZunaTweenRotate : public ZunaTweenBase {
 public:
  ZunaVector3Range angleRange = {{0, 0, 0}, {1, 1, 1}};  // degrees
  bool isLocal = true;
  void Fields(Engine::Archive& fields) override;

 protected:
  void TweenInit(bool reversed) override;
  Engine::Tween TweenRun(bool reversed, float time) override;
};

class ZunaTweenScale : public ZunaTweenBase {
 public:
  // By default the object grows by a tenth from its plain size.
  ZunaVector3Range scaleRange = {{1, 1, 1}, {1.1f, 1.1f, 1.1f}};
  void Fields(Engine::Archive& fields) override;

 protected:
  void TweenInit(bool reversed) override;
  Engine::Tween TweenRun(bool reversed, float time) override;
};

}  // namespace Brisel
