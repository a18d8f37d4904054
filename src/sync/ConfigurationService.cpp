#include "sync/ConfigurationService.h"

#include "kernel/app/GameApplication.h"

namespace Quillo {

void ConfigurationService::SetUp() { connection_ = GameApplication::GetConfiguration("connection"); }

std::string ConfigurationService::GetConfigParam(const std::string& key) const {
  return connection_ && connection_->ContainsKey(key) ? connection_[key].To<std::string>() : "N/A";
}

}  // namespace Quillo
