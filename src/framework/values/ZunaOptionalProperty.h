#pragma once

// A setting that a template may switch on. While it is off it reads as nothing and takes no value, so its user asks one
// flag instead of looking for a special number.

#include "engine/values/Format.h"
#include "engine/values/Vector.h"
#include "framework/values/ZunaRange.h"

namespace Engine {
class Sprite;
}

namespace Brisel {

template <class T>
class ZunaOptionalProperty {
 public:
  ZunaOptionalProperty() = default;
  ZunaOptionalProperty(T value) : m_Used(true), m_Value(std::move(value)) {}
  template <class End>
  ZunaOptionalProperty(End from, End to) requires std::same_as<T, Engine::Ref<ZunaRange<End>>>
      : ZunaOptionalProperty(Engine::Make<ZunaRange<End>>(ZunaRange<End>{from, to})) {}

  // Switching it keeps the value for the next time.
  bool Used() const { return m_Used; }
  void SetUsed(bool used) { m_Used = used; }

  T Value() const { return m_Used ? m_Value : T(); }
  void SetValue(T value) {
    if (m_Used) m_Value = std::move(value);
  }

  bool ValueIsEquals(const ZunaOptionalProperty& other) const {
    return m_Used == other.m_Used && (!m_Used || m_Value == other.m_Value);
  }
  // Either may be missing.
  static bool ValueIsEquals(const ZunaOptionalProperty* p1, const ZunaOptionalProperty* p2) {
    return p1 && p2 ? p1->ValueIsEquals(*p2) : p1 == p2;
  }
  std::string ToString() const {
    return Engine::Format("[ZunaOptionalProperty: Used={0}, Value={1}]", m_Used, Value());
  }
  void Fields(Engine::Archive& fields) { fields("m_Used", m_Used)("m_Value", m_Value); }

 private:
  bool m_Used = false;
  T m_Value = T();
};

// A set of layers, a bit for each.
using LayerMask = std::int32_t;

using ZunaOptionalIntProperty = ZunaOptionalProperty<std::int32_t>;
using ZunaOptionalFloatProperty = ZunaOptionalProperty<float>;
using ZunaOptionalStringProperty = ZunaOptionalProperty<std::string>;
using ZunaOptionalVector2Property = ZunaOptionalProperty<Engine::Vector2>;
using ZunaOptionalVector3Property = ZunaOptionalProperty<Engine::Vector3>;
using ZunaOptionalRectProperty = ZunaOptionalProperty<Engine::Rect>;
using ZunaOptionalSpriteProperty = ZunaOptionalProperty<Engine::Ref<Engine::Sprite>>;
using ZunaOptionalLayerMaskProperty = ZunaOptionalProperty<LayerMask>;

// Ranges are shared: two of them are equal only when they are the same one.
using ZunaOptionalIntRangeProperty = ZunaOptionalProperty<Engine::Ref<ZunaIntRange>>;
using ZunaOptionalFloatRangeProperty = ZunaOptionalProperty<Engine::Ref<ZunaFloatRange>>;
using ZunaOptionalVector3RangeProperty = ZunaOptionalProperty<Engine::Ref<ZunaVector3Range>>;
using ZunaOptionalColorRangeProperty = ZunaOptionalProperty<Engine::Ref<ZunaColorRange>>;

}  // namespace Brisel
