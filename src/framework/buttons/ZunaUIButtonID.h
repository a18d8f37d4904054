#pragma once

#include "engine/values/Names.h"

namespace Brisel {

// The buttons that many scenes and popups share. All others have a key of their own.
enum class ZunaUIButtonID : std::int32_t {
  None = 0,
  Common_Back = 1,
  Common_Ok = 2,
  Common_Complete = 3,
  Common_Return = 4,
  Dress_Romdom = 50,
  Popup_Close = 100,
  Popup_Save = 101,
};
inline std::span<const Engine::EnumName> NamesOf(ZunaUIButtonID) { return Engine::ReadNames<ZunaUIButtonID>(); }

}  // namespace Brisel
