#pragma once

#include "data/models/SharedStateModel.h"
#include "data/records/AssetData.h"
#include "data/records/ProgressStateData.h"
#include "data/records/SocialNetworkData.h"

namespace Quillo {

class ProgressStateModel;
struct RelationshipsUpdateSignal;

// A friend, as the server knows them.
struct RelationshipStateData : ISharedData {
  std::string id;  // the friend's player id
  std::vector<SocialNetworkData> socialNetworks;
  std::string name;
  ProgressStateData progress;
  AssetData image;
  std::int32_t requestCount = 0;
  std::string timeFromLastRequest;

  std::string GetTableName() const override { return "relationship_state"; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override;
  void Fields(Engine::Archive& fields);
};

// The player's friends. Of one that is not known the answers are empty.
class RelationshipStateModel : public SharedStateModel<RelationshipStateData> {
 public:
  void Wire(Engine::Injector& from) override;

  int GetFriendCount() const { return static_cast<int>(_sharedStateItems.size()); }
  std::string GetFriendName(const std::string& id) const { return Friend(id)->name; }
  std::int32_t GetFriendMaxLevel(const std::string& id) const { return Friend(id)->progress.maxLevel; }
  std::int32_t GetFriendTopScore(const std::string& id) const { return Friend(id)->progress.topScore; }
  std::string GetFriendImage(const std::string& id) const { return Friend(id)->image.value; }
  std::string GetFriendFBNetworkId(const std::string& id) const;

  // The one to beat next: the lowest score from the player's on, or else the best below it.
  Engine::Ref<RelationshipStateData> GetNextFriendByScore() const;

 protected:
  bool ValidateAfterSync() override;

 private:
  Engine::Ref<RelationshipStateData> Friend(const std::string& id) const;

  Engine::Ref<ProgressStateModel> progressStateModel;
  Engine::Ref<RelationshipsUpdateSignal> relationshipsUpdateSignal;
};

}  // namespace Quillo
