/*
 * Joins the elements of a list with commas between brackets, with ElementText choosing how each
 * type is written; an empty list gives [].
 */
#pragma once

// A list as log lines show it: "[first,second]".

#include <string>
#include <vector>

#include "engine/world/Ref.h"

namespace Quillo {

// These overloads must stand above ArrayString, since for a string or an int a template finds just
// those declared before it.
inline std::string ElementText(const std::string& text) { return text; }
inline std::string ElementText(int number) { return std::to_string(number); }
template <class T>
std::string ElementText(const T& element) {
  return element.ToString();
}

template <class T>
std::string ElementText(const Engine::Ref<T>& element) {
  return element->ToString();
}

template <class T>
std::string ArrayString(const std::vector<T>& list) {
  std::string text = "[";
  for (const T& element : list) text.append(text.size() > 1 ? "," : "").append(ElementText(element));
  return text + "]";
}

}  // namespace Quillo
