#pragma once

#include <string>

namespace Quillo {

// What views ask of the player's friends.
class ISocialSync {
 public:
  virtual ~ISocialSync() = default;
  virtual void RefreshRelationsScores(const std::string& levelConfigId) = 0;  // what friends reached in that level
  virtual void RefreshRelationships() = 0;
};

}  // namespace Quillo
