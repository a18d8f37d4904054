/*
 * Merges two devices' changes of one JSON record by rules registered under the record's name. The
 * rules are paths in a table that the whole program shares, and a lookup hands out a reference
 * into it. A merge walks both records together, keeps the path it has reached and asks at each
 * step for the rule that fits there, which picks one side or combines the two. A similar walk over
 * a single record strips it down to its amounts. The table has no lock, so registration has to be
 * over before other threads merge.
 */
#include "data/db/MergeRules.h"

#include <algorithm>
#include <map>
#include <set>
#include <utility>

#include "data/records/Sums.h"
#include "engine/values/JsonNode.h"
#include "engine/values/Numbers.h"

namespace Quillo {
namespace {

using Json = Engine::JsonNode;
using Place = std::vector<std::string>;

std::map<std::string, MergeRules>& AllRules() {
  static std::map<std::string, MergeRules> rules;
  return rules;
}

// An empty path gives no parts, and a slash at the end adds none: "bag/" gives bag alone. Thus a
// rule for "" inside Within("bag", ...) means the bag itself.
Place Parts(const std::string& path) {
  Place parts;
  for (std::size_t begin = 0; begin < path.size();) {
    const std::size_t end = std::min(path.find('/', begin), path.size());
    parts.push_back(path.substr(begin, end - begin));
    begin = end + 1;
  }
  return parts;
}

// A new record has all its members, most of them as they begin.
bool HoldsNothing(const Json& value) {
  const std::string text = value.ToJson();
  return text == "null" || text == "\"\"" || text == "0" || text == "false" || text == "[]" || text == "{}";
}
bool IsStill(const Json& before, const Json& now) { return before == now || (before.IsNone() && HoldsNothing(now)); }

// Records keep bags of values as a text within the text.
Json Opened(const Json& value) { return value.If<std::string>() ? Json::TryParse(value.AsText()) : value; }

// Moments are stored as texts of seconds.
double Amount(const Json& value) {
  return value.If<std::string>() ? static_cast<double>(Engine::ParseWhole(value.AsText()).value_or(0)) : value.AsReal();
}

// With 100 before, 130 here and 80 there the answer is 130 + 80 - 100 = 110. An absent amount
// stands for `first` on any of the three sides. The sum is made in 64 bits, as two large amounts
// would overflow 32.
Json SumOf(std::int32_t first, const Json& before, const Json& mine, const Json& theirs) {
  const auto amount = [first](const Json& value) { return value.IsNone() ? first : Clamped(value.AsWhole()); };
  constexpr std::int32_t WithoutEnd = std::numeric_limits<std::int32_t>::max();
  if (std::max(amount(mine), amount(theirs)) == WithoutEnd) return WithoutEnd;
  return std::max(0, Clamped(std::int64_t{amount(mine)} + amount(theirs) - amount(before)));
}

// In the server's order, and what is new here behind that.
Json Union(const Json& before, const Json& mine, const Json& theirs) {
  const auto texts = [](const Json& list) {
    std::set<std::string> set;
    for (const Json& item : list.Items()) set.insert(item.ToJson());
    return set;
  };
  const auto were = texts(before), here = texts(mine), there = texts(theirs);
  Json::List both;
  // An item of the server's is dropped only if it was there before and is missing here. With a, b
  // before, a, c here and a, b, d there the answer is a, d, c. Without a known beginning nothing
  // counts as removed.
  for (const Json& item : theirs.Items())
    if (const std::string text = item.ToJson(); here.contains(text) || !were.contains(text)) both.push_back(item);
  for (const Json& item : mine.Items())
    if (const std::string text = item.ToJson(); !there.contains(text) && !were.contains(text)) both.push_back(item);
  return both;
}

Json ByKey(const Json& list, const std::string& key) {
  Json map = Json::Map();
  for (const Json& item : list.Items())
    if (const std::string name = item[key].ToText(); !map.Has(name)) map[name] = item;
  return map;
}
Json Values(const Json& map) {
  Json list = Json::List();
  for (const auto& [key, value] : map.Members()) list.Add(value);
  return list;
}

}  // namespace

// One record on its way; `place` is where in it the merge has come.
struct MergeRules::Merge {
  const std::vector<Rule>& rules;
  const bool knowsBefore;
  const Json& mine;
  const Json& theirs;
  Place place;

  Json Both(const Json& before, const Json& here, const Json& there) {
    const Rule rule = RuleAt(rules, place);
    // Amounts have to come before the checks for unchanged members. With `first` 50, no amount in
    // a known `before`, 70 here and 0 there, the other device has spent 50 and 20 are left;
    // IsStill would take that 0 for untouched, and 70 would stay.
    if (rule.way == Way::Sum && !(here.IsNone() && there.IsNone())) {
      if (knowsBefore || here.IsNone() || there.IsNone()) return SumOf(rule.first, before, here, there);
      return Amount(here) > Amount(there) ? here : there;  // nothing counts twice, and nobody falls back
    }
    // A removal passes through here too: a member gone here and unchanged there becomes none, and
    // Members leaves it out.
    if (IsStill(before, there)) return here;
    // Without a known beginning an empty value here may have been cleared on purpose, so it goes
    // on to the rule; under Whole it can still win by its measure.
    if (knowsBefore && IsStill(before, here)) return there;
    switch (rule.way) {
      case Way::Owned:
        return Union(before, here, there);
      case Way::Keyed:
        return Values(Members(ByKey(before, rule.key), ByKey(here, rule.key), ByKey(there, rule.key)));
      case Way::Most:
        return Amount(here) > Amount(there) ? here : there;
      case Way::Whole:
        return MeasureOf(mine, rule) > MeasureOf(theirs, rule) ? here : there;
      default:
        break;
    }
    const Json opened = Opened(here), others = Opened(there);
    if (!opened.IsMap() || !others.IsMap()) return there;
    Json merged = Members(Opened(before), opened, others);
    return there.IsMap() ? merged : Json(merged.ToJson());
  }

  Json Members(const Json& before, const Json& here, const Json& there) {
    Json::Map merged;
    const auto add = [&](const std::string& key) {
      place.push_back(key);
      if (Json both = Both(before[key], here[key], there[key]); !both.IsNone())
        merged.emplace_back(key, std::move(both));
      place.pop_back();
    };
    for (const auto& [key, value] : there.Members()) add(key);
    for (const auto& [key, value] : here.Members())
      if (!there.Has(key)) add(key);
    return merged;
  }

  // Any name in the measure's place is the one that stands there here.
  double MeasureOf(const Json& record, const Rule& rule) const {
    Json value = record;
    const Place parts = Parts(rule.key);
    for (std::size_t i = 0; i < parts.size(); ++i) {
      const Json opened = Opened(value);
      value = opened[parts[i] == "*" && i < place.size() ? place[i] : parts[i]];
    }
    return Amount(value);
  }
};

// One record of which the amounts are left; `place` is as above.
struct MergeRules::Reduction {
  const std::vector<Rule>& rules;
  Place place;

  Json AmountsIn(const Json& value) {
    const Rule rule = RuleAt(rules, place);
    if (rule.way == Way::Sum) return value;
    const bool isKeyed = rule.way == Way::Keyed;
    const Json opened = isKeyed ? ByKey(value, rule.key) : Opened(value);
    Json amounts;
    for (const auto& [key, member] : opened.Members()) {
      place.push_back(key);
      if (Json amount = AmountsIn(member); !amount.IsNone()) {
        // The key is no amount, but without it ByKey could not match the entry when this record
        // serves as `before`.
        if (isKeyed) amount[rule.key] = member[rule.key];
        amounts[key] = std::move(amount);
      }
      place.pop_back();
    }
    if (amounts.IsNone() || value.IsMap()) return amounts;
    return isKeyed ? Values(amounts) : Json(amounts.ToJson());
  }
};

Json MergeRules::Merged(const std::optional<Json>& before, const Json& mine, const Json& theirs) const {
  return Merge{rules_, before.has_value(), mine, theirs, {}}.Both(before.value_or(nullptr), mine, theirs);
}

Json MergeRules::Amounts(const Json& record) const {
  Json amounts = Reduction{rules_, {}}.AmountsIn(record);
  const bool hasAny = std::ranges::any_of(rules_, [](const Rule& rule) { return rule.way == Way::Sum; });
  // An empty map can still serve as a known beginning, in which each amount starts from its
  // `first`.
  return amounts.IsNone() && hasAny ? Json::Map() : amounts;
}

MergeRules::Rule MergeRules::RuleAt(const std::vector<Rule>& rules, const Place& place) {
  const auto fits = [&](const Rule& rule) {
    return std::ranges::equal(rule.place, place, [](const std::string& wanted, const std::string& name) {
      return wanted == "*" || wanted == name;
    });
  };
  const auto rule = std::ranges::find_if(rules, fits);
  return rule == rules.end() ? Rule() : *rule;
}

const MergeRules& MergeRules::Of(const std::string& name) {
  static const MergeRules none;
  const auto rules = AllRules().find(name);
  return rules == AllRules().end() ? none : rules->second;
}

void MergeRules::Add(const std::string& name, const MergeRules& rules) { AllRules()[name] = rules; }

MergeRules& MergeRules::Add(const std::string& member, Rule rule) {
  rule.place = Parts(within_ + member);
  rules_.push_back(std::move(rule));
  return *this;
}

MergeRules& MergeRules::Sum(const std::string& member, std::int32_t first) {
  return Add(member, {.way = Way::Sum, .first = first});
}
MergeRules& MergeRules::Owned(const std::string& member) { return Add(member, {.way = Way::Owned}); }
MergeRules& MergeRules::Keyed(const std::string& list, const std::string& key) {
  return Add(list, {.way = Way::Keyed, .key = key});
}
MergeRules& MergeRules::Most(const std::string& member) { return Add(member, {.way = Way::Most}); }
// The measure gets the prefix too, because MeasureOf starts at the root of the record. An empty
// one stays empty, or it would name the enclosing member.
MergeRules& MergeRules::Whole(const std::string& member, const std::string& measure) {
  return Add(member, {.way = Way::Whole, .key = measure.empty() ? "" : within_ + measure});
}

// Calls may nest, as in "bag/left/"; putting the old prefix back keeps later rules of the chain at
// the outer level.
MergeRules& MergeRules::Within(const std::string& member, void (*rules)(MergeRules&)) {
  const std::string before = std::exchange(within_, within_ + member + "/");
  rules(*this);
  within_ = before;
  return *this;
}

}  // namespace Quillo
