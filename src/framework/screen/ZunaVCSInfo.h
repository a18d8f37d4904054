#pragma once

#include <string>

#include "engine/values/Archive.h"

namespace Brisel {

// Which state of the code a build was made from, and when. The build writes it beside the shipped files.
struct ZunaVCSInfo {
  std::string CommitId;
  std::string LoadTime;  // "dd-MM-yyyy HH:mm", in UTC

  void Fields(Engine::Archive& fields) { fields("CommitId", CommitId)("LoadTime", LoadTime); }
};

}  // namespace Brisel
