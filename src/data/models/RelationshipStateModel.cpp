/*
 * Answers questions about the player's friends from the rows of the shared state, and picks the
 * friend whose top score is the next to beat. Lookups by id go through Friend, which puts an empty
 * row in place of an unknown friend, so its callers need no null check. After a sync a signal
 * announces the new data.
 */
#include "data/models/RelationshipStateModel.h"

#include "data/models/ProgressStateModel.h"
#include "engine/values/Format.h"
#include "kernel/signals/SocialSignals.h"
#include "kernel/util/ArrayString.h"

namespace Quillo {

std::string RelationshipStateData::ToLogString() const {
  return Engine::Format(
      "[RelationshipStateData: id={0}, socialNetworks={1}, name={2}, progress={3}, image={4}, requestCount={5}, "
      "timeFromLastRequest={6}]",
      id, ArrayString(socialNetworks), name, progress.ToLogString(), image.ToString(), requestCount,
      timeFromLastRequest);
}

void RelationshipStateData::Fields(Engine::Archive& fields) {
  fields("id", id)("socialNetworks", socialNetworks)("name", name)("progress", progress)("image", image);
  fields("requestCount", requestCount)("timeFromLastRequest", timeFromLastRequest);
}

void RelationshipStateModel::Wire(Engine::Injector& from) {
  SharedStateModel::Wire(from);
  from.Into(progressStateModel, relationshipsUpdateSignal);
}

Engine::Ref<RelationshipStateData> RelationshipStateModel::Friend(const std::string& id) const {
  const Engine::Ref<RelationshipStateData> row = Find(id);
  if (row) return row;
  Engine::LogError("RelationshipStateModel: there is no such friend");
  return Engine::Make<RelationshipStateData>();
}

std::string RelationshipStateModel::GetFriendFBNetworkId(const std::string& id) const {
  const Engine::Ref<RelationshipStateData> row = Friend(id);
  // Takes the first network in the list; a friend without one gives an empty string.
  const std::string networkId = row->socialNetworks.empty() ? "" : row->socialNetworks[0].id;
  if (_gameDB->ShowsData()) Engine::Log("Friend State " + networkId);
  return networkId;
}

Engine::Ref<RelationshipStateData> RelationshipStateModel::GetNextFriendByScore() const {
  const std::int32_t own = progressStateModel->GetTopScore();
  Engine::Ref<RelationshipStateData> above, below;
  for (const Engine::Ref<RelationshipStateData>& row : _sharedStateItems) {
    const std::int32_t score = row->progress.topScore;
    // One pass keeps the closest score on each side. With an own score of 500 and friends at 300,
    // 450, 500 and 700, the friend at 500 is chosen; with only the first two, the one at 450.
    // Among equal scores the later row wins above and the earlier one below. Without friends the
    // result is null.
    if (score >= own && (!above || score <= above->progress.topScore)) above = row;
    if (score < own && (!below || score > below->progress.topScore)) below = row;
  }
  if (!above && !below) Engine::Log("RelationshipStateModel.GetNextFriendByScore - Could not find any friends");
  return above ? above : below;
}

bool RelationshipStateModel::ValidateAfterSync() {
  Engine::Log("Received new relationship data");
  relationshipsUpdateSignal->Dispatch();
  return true;
}

}  // namespace Quillo
