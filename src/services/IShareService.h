/*
 * An interface for sharing with an image. The call takes only texts; the image is not among its
 * arguments.
 */
#pragma once

#include <string>

namespace Quillo {

class IShareService {
 public:
  virtual ~IShareService() = default;
  virtual void Init() = 0;
  virtual void ShareWithImage(const std::string& shareSubject, const std::string& shareBodyText,
                              const std::string& appStoreUrl, const std::string& shareHeadLine) = 0;
};

}  // namespace Quillo
