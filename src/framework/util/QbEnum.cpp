/*
 * Looks an enumerator's value up in its table and gives the text at index. The first matching row
 * counts; an index outside its texts throws from at(), while a value without a row is logged and
 * gives an empty string.
 */
#include "framework/util/QbEnum.h"

#include "engine/device/Console.h"
#include "engine/values/Format.h"

namespace Brisel {

std::string QbEnum::Get(std::span<const EnumDesc> descs, std::int64_t value, int index, const std::string& name,
                        const std::type_info& type) {
  for (const EnumDesc& desc : descs)
    if (desc.value == value) return desc.DescList.at(static_cast<std::size_t>(index));
  Engine::LogError(
      Engine::Format("Can not found such desc for field `{0}` in type `{1}`", name, Engine::ShortClassName(type)));
  return "";
}

}  // namespace Brisel
