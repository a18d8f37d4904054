#pragma once

// How the members of a record merge when two devices have changed it. A record says it beside its fields, and its room
// makes it known with `MergeRules::Add<Purse>()`:
//
//   void Fields(Archive& fields) { fields("coins", coins)("items", items)("worn", worn)("since", since); }
//   static void Merging(MergeRules& members) {
//     members.Sum("coins").Owned("items").Whole("worn/*", "since/*").Most("since/*");
//   }
//
// "a/b" is the member b of the member a, which may be a text that holds JSON; "*" stands for any name, and "" for the
// record as a whole. What only one device has changed is that one's, whatever the rule. Where there is none, maps merge
// member by member; of anything else that both have changed the server's counts.

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace Engine {
class JsonNode;
}

namespace Quillo {

class MergeRules {
 public:
  // An amount: what both have earned and spent counts. It never falls below zero, and begins with `first`.
  MergeRules& Sum(const std::string& member, std::int32_t first = 0);

  // A list: it gets what either has added, and loses what either has removed.
  MergeRules& Owned(const std::string& member);

  // A record of its own in a list: `key` tells it from the others, and its members are "list/*/member".
  MergeRules& Keyed(const std::string& list, const std::string& key);

  MergeRules& Most(const std::string& member);  // the best result, or the latest moment

  // What belongs together comes from one device: from the one that has more of `measure`, or else as the server has it.
  MergeRules& Whole(const std::string& member, const std::string& measure = "");

  // Rules of others for what lies in one member.
  MergeRules& Within(const std::string& member, void (*rules)(MergeRules&));

  // `before` is what both began with, none when that is not known any more. All are maps.
  Engine::JsonNode Merged(const std::optional<Engine::JsonNode>& before, const Engine::JsonNode& mine,
                          const Engine::JsonNode& theirs) const;

  // A record with nothing left but its amounts; none when no rule names any. In the place of a `before` that nobody has
  // any more, it is enough for what has been earned and spent since to count once.
  Engine::JsonNode Amounts(const Engine::JsonNode& record) const;

  // For a record's name or a shared table.
  static const MergeRules& Of(const std::string& name);
  template <class T>
  static void Add() {
    MergeRules rules;
    T::Merging(rules);
    if constexpr (requires(const T& record) { record.GetStateName(); })
      Add(T().GetStateName(), rules);
    else
      Add(T().GetTableName(), rules);
  }

 private:
  enum class Way { None, Sum, Owned, Keyed, Most, Whole };
  struct Rule {
    std::vector<std::string> place;
    Way way = Way::None;
    std::int32_t first = 0;
    std::string key;  // or the measure
  };
  struct Merge;
  struct Reduction;

  static Rule RuleAt(const std::vector<Rule>& rules, const std::vector<std::string>& place);
  static void Add(const std::string& name, const MergeRules& rules);
  MergeRules& Add(const std::string& member, Rule rule);

  std::vector<Rule> rules_;
  std::string within_;
};

}  // namespace Quillo
