#pragma once

#include <string>

namespace Brisel {

// What a tab shows, selected and not.
struct TabPictures {
  std::string m_IconNormalPath, m_IconSelectedPath;
  std::string m_BGNormalPath, m_BGSelectPath;
};

}  // namespace Brisel
