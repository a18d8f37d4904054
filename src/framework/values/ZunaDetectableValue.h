#pragma once

// A value that tells when it has really changed: against the one it told of last, so that many small steps are told of
// once they add up.

#include <cmath>
#include <functional>

#include "engine/values/Archive.h"
#include "framework/util/ZunaMath.h"

namespace Brisel {

template <class T>
class ZunaDetectableValue {
 public:
  std::function<void(const T&)> onValueChanged;

  explicit ZunaDetectableValue(T value) : m_Value(value), m_RecordedValue(std::move(value)) {}
  virtual ~ZunaDetectableValue() = default;

  const T& Value() const { return m_Value; }
  void SetValue(T value) {
    m_Value = std::move(value);
    if (!IsNonNullDifferent(m_Value, m_RecordedValue)) return;
    m_RecordedValue = ValueRecord();
    if (onValueChanged) onValueChanged(m_Value);
  }
  void Fields(Engine::Archive& fields) { fields("m_Value", m_Value); }

 protected:
  virtual T ValueRecord() const { return m_Value; }  // what later ones are compared with
  virtual bool IsNonNullDifferent(const T& value1, const T& value2) const { return !(value1 == value2); }

 private:
  T m_Value;
  T m_RecordedValue;
};

// Differs when a part of it is off by more than the error range.
template <class T>
class ZunaDetectableNearValue : public ZunaDetectableValue<T> {
 public:
  ZunaDetectableNearValue(T value, float errorRange)
      : ZunaDetectableValue<T>(value), m_ErrorRange(std::abs(errorRange)) {}

 protected:
  bool IsNonNullDifferent(const T& value1, const T& value2) const override {
    return !ZunaMath::Approximately(value1, value2, m_ErrorRange);
  }

 private:
  float m_ErrorRange;
};

using ZunaDetectableIntValue = ZunaDetectableValue<std::int32_t>;
using ZunaDetectableBoolValue = ZunaDetectableValue<bool>;
using ZunaDetectableFloatValue = ZunaDetectableNearValue<float>;
using ZunaDetectableVector3Value = ZunaDetectableNearValue<Engine::Vector3>;

}  // namespace Brisel
