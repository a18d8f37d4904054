#pragma once

#include "engine/values/Archive.h"
#include "engine/values/Format.h"

namespace Brisel {

// A setting of one of two kinds: an id or a key. The kind that is not in use reads as nothing and takes no value.
template <class T1, class T2>
class ZunaAlternativeProperty {
 public:
  ZunaAlternativeProperty() = default;
  ZunaAlternativeProperty(T1 value) : m_First(std::move(value)) {}
  ZunaAlternativeProperty(T2 value) : m_FirstUsed(false), m_Second(std::move(value)) {}

  // Switching keeps both values.
  bool FirstUsed() const { return m_FirstUsed; }
  void SetFirstUsed(bool used) { m_FirstUsed = used; }

  T1 First() const { return m_FirstUsed ? m_First : T1(); }
  void SetFirst(T1 value) {
    if (m_FirstUsed) m_First = std::move(value);
  }
  T2 Second() const { return m_FirstUsed ? T2() : m_Second; }
  void SetSecond(T2 value) {
    if (!m_FirstUsed) m_Second = std::move(value);
  }

  bool ValueIsEquals(const ZunaAlternativeProperty& other) const {
    if (m_FirstUsed != other.m_FirstUsed) return false;
    return m_FirstUsed ? m_First == other.m_First : m_Second == other.m_Second;
  }
  // Either may be missing.
  static bool ValueIsEquals(const ZunaAlternativeProperty* p1, const ZunaAlternativeProperty* p2) {
    return p1 && p2 ? p1->ValueIsEquals(*p2) : p1 == p2;
  }
  std::string ToString() const {
    return Engine::Format("[ZunaAlternativeProperty: FirstUsed={0}, {1}]", m_FirstUsed,
                          m_FirstUsed ? Engine::Format("First={0}", m_First) : Engine::Format("Second={0}", m_Second));
  }

  void Fields(Engine::Archive& fields) { fields("m_FirstUsed", m_FirstUsed)("m_First", m_First)("m_Second", m_Second); }

 private:
  bool m_FirstUsed = true;
  T1 m_First = T1();
  T2 m_Second = T2();
};

}  // namespace Brisel
