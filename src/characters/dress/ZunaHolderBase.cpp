/*
 * Renders a catalogue entry as an indented tree of text. Print frames what PrintContent gives with
 * the class name of the actual object, so a derived entry overrides the content alone and appends
 * its collections there. Lists and maps end up in PrintCollection, which expects lines that are
 * already indented.
 */
#include "characters/dress/ZunaHolderBase.h"

#include "engine/device/Console.h"
#include "engine/values/Format.h"

namespace Brisel {

using Engine::Format;

std::string ZunaHolderBase::Print(const std::string& indentations) const {
  return Format("{0}[{1}: {2}]\n", indentations, Engine::ShortClassName(typeid(*this)), PrintContent(indentations));
}

std::string ZunaHolderBase::PrintContent(const std::string&) const { return Format("id={0} order={1} ", id, order); }

std::string ZunaHolderBase::PrintSubValues(const std::string& name, const std::vector<std::string>& values,
                                           const std::string& indentations) {
  std::string entries;
  for (const std::string& value : values) entries += indentations + "\t" + value + "\n";
  return PrintCollection(name, ListOf(typeid(std::string)), values.size(), entries, indentations);
}

std::string ZunaHolderBase::PrintSubValues(const std::string& name,
                                           const Engine::OrderedMap<std::string, std::string>& values,
                                           const std::string& indentations) {
  std::string entries;
  for (const auto& [key, value] : values) entries += indentations + "\t" + key + ": " + value + "\n";
  return PrintCollection(name, DictionaryOf(typeid(std::string)), values.size(), entries, indentations);
}

std::string ZunaHolderBase::ListOf(const std::type_info& type) {
  return "List(" + (type == typeid(std::string) ? "string" : Engine::ShortClassName(type)) + ")";
}
std::string ZunaHolderBase::DictionaryOf(const std::type_info& type) {
  return "Dictionary(string, " + (type == typeid(std::string) ? "string" : Engine::ShortClassName(type)) + ")";
}

std::string ZunaHolderBase::PrintCollection(const std::string& name, const std::string& kind, std::size_t count,
                                            const std::string& entries, const std::string& indentations) {
  // An empty collection prints nothing at all, so an override can append each of its own without a
  // check.
  if (count == 0) return "";
  // Two bones in "bodyBones" give `[bodyBones<Dictionary(string, string)>], count=[2]: {`, then
  // their lines one tab deeper, then the closing brace under the opening bracket.
  return Format("{0}[{1}<{2}>], count=[{3}]: {{\n", indentations, name, kind, count) + entries + indentations + "}\n";
}

}  // namespace Brisel
