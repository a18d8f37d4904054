#pragma once

// One entry of the dress catalogue, read from its JSON files. Entries hold those below them by value; linking the root
// tells each its parent.

#include "engine/values/Archive.h"
#include "engine/values/OrderedMap.h"
#include "engine/world/Ref.h"

namespace Brisel {

class ZunaHolderBase : public Engine::Shared {
 public:
  std::string id;
  std::int32_t order = -1;

  virtual void Fields(Engine::Archive& fields) { fields("id", id)("order", order); }

  // None of the root.
  Engine::Ref<ZunaHolderBase> ParentHolder() const { return static_cast<ZunaHolderBase*>(m_ParentHolder.Get()); }
  virtual void LinkParent(const Engine::Ref<ZunaHolderBase>& parentHolder) {
    m_ParentHolder = parentHolder ? Engine::Watch(*parentHolder) : Engine::Watch();
  }

  // The entry with all below it, to read in the log.
  std::string Print(const std::string& indentations = "") const;
  virtual std::string PrintContent(const std::string& indentations) const;

 protected:
  // Each takes a list of entries, or a map of references to them.
  template <class Holders>
  void LinkSubHolders(Holders& holders) {
    for (auto& each : holders) HolderOf(each).LinkParent(this);
  }
  template <class Holders>
  static std::string PrintSubHolders(const std::string& name, const Holders& holders, const std::string& indentations) {
    std::string entries;
    for (const auto& each : holders) entries += PrintEntry(each, indentations + '\t');
    return PrintCollection(name, KindOf(holders), holders.size(), entries, indentations);
  }

  // The same for texts.
  static std::string PrintSubValues(const std::string& name, const std::vector<std::string>& values,
                                    const std::string& indentations);
  static std::string PrintSubValues(const std::string& name, const Engine::OrderedMap<std::string, std::string>& values,
                                    const std::string& indentations);

  template <class T>
  static T& HolderOf(T& holder) {
    return holder;
  }
  template <class T>
  static T& HolderOf(const std::pair<const std::string, Engine::Ref<T>>& entry) {
    return *entry.second;
  }

 private:
  static std::string PrintEntry(const ZunaHolderBase& holder, const std::string& indentations) {
    return holder.Print(indentations);
  }
  template <class T>
  static std::string PrintEntry(const std::pair<const std::string, Engine::Ref<T>>& entry,
                                const std::string& indentations) {
    return indentations + entry.first + ":\n" + entry.second->Print(indentations) + "\n";
  }
  template <class T>
  static std::string KindOf(const std::vector<T>&) {
    return ListOf(typeid(T));
  }
  template <class T>
  static std::string KindOf(const Engine::OrderedMap<std::string, Engine::Ref<T>>&) {
    return DictionaryOf(typeid(T));
  }
  static std::string ListOf(const std::type_info& type);
  static std::string DictionaryOf(const std::type_info& type);
  static std::string PrintCollection(const std::string& name, const std::string& kind, std::size_t count,
                                     const std::string& entries, const std::string& indentations);

  Engine::Watch m_ParentHolder;  // which owns this one
};

}  // namespace Brisel
