#pragma once

#include "kernel/tree/DataElement.h"

namespace Quillo {

// The values of the "connection" configuration. "N/A" stands for anything missing.
class ConfigurationService : public Engine::Shared {
 public:
  void SetUp() override;

  std::string GetServerUrl() const { return GetConfigParam("server"); }
  std::string GetConfigParam(const std::string& key) const;

 private:
  DataRef connection_;
};

}  // namespace Quillo
