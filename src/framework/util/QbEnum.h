#pragma once

// Texts that belong to enumerators: paths, names. They stand in a table next to the enumeration:
//
//   inline const EnumDesc NailTypeDescs[] = {{NailType::Polish, {"nail/polish", "txt_polish"}}};
//   inline std::span<const EnumDesc> DescsOf(NailType) { return NailTypeDescs; }

#include <span>
#include <string>
#include <vector>

#include "engine/values/Names.h"

namespace Brisel {

struct EnumDesc {
  template <Engine::Enumeration T>
  EnumDesc(T value, std::vector<std::string> descList)
      : value(static_cast<std::int64_t>(value)), DescList(std::move(descList)) {}

  std::int64_t value;
  std::vector<std::string> DescList;
  std::string Desc;  // for tables that want a word besides
};

class QbEnum {
 public:
  // Empty, with a line in the log, when the enumerator has none.
  template <Engine::Enumeration T>
  static std::string Get(T p, int index) {
    return Get(DescsOf(p), static_cast<std::int64_t>(p), index, Engine::NameOf(p), typeid(T));
  }

 private:
  static std::string Get(std::span<const EnumDesc> descs, std::int64_t value, int index, const std::string& name,
                         const std::type_info& type);
};

}  // namespace Brisel
