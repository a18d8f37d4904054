// What becomes of a record that two devices have changed, by the rules that each record gives.

#include <gtest/gtest.h>

#include "Rooms.h"
#include "data/db/MergeRules.h"
#include "engine/values/JsonNode.h"

using Engine::JsonNode;
using Quillo::MergeRules;

namespace {

// Runs one merge and gives the result as JSON text. The cases compare this text literally, so the
// order of members and list entries counts: what the server has comes first, and what only this
// device added follows, as in "b", "there", "here".
std::string Merged(const char* record, const char* before, const char* mine, const char* theirs) {
  // An empty text stands for no known common state, which is not the same as an empty record "{}".
  // With "{}", 640 gold here and 0 there become 40; with no state at all, 640 and 700 stay the
  // server's 700, as no difference can be worked out.
  const auto known = *before ? std::optional(JsonNode::Parse(before)) : std::nullopt;
  return MergeRules::Of(record).Merged(known, JsonNode::Parse(mine), JsonNode::Parse(theirs)).ToJson();
}

// Lists are merged by difference: "a" was there before and is gone on the server, so it stays away
// although this device still has it. Amounts are too: 2600 - 600 = 2000 earned here, added to the
// server's 500, gives 2500. A missing amount within "{}" counts as 600 for the gold, hence 640 -
// 600 + 0 = 40.
TEST(Merge, EachRecordByItsRules) {
  StartRooms();
  // Some rows hold where a plain sum would not. 50 - 500 gold stops at 0, and 2147483647 stays as
  // it is although 4 + 2147483642 would be one less. The score of teamState takes the higher 9,
  // not 5 + 8. A dress goes by its own wornSince: zov 9 against 8 is ours, zuna 2 against 4 the
  // server's. In level_state the better score 90 brings its whole record, so the server's status 1
  // is lost with its 11.
  const struct {
    const char *record, *before, *mine, *theirs, *merged;
  } cases[] = {
      // What the player owns: bought here, bought there, and given away there.
      {"zunaDressState", R"({"purchasedItemIds":["a","b"]})", R"({"purchasedItemIds":["a","b","here"]})",
       R"({"purchasedItemIds":["b","there"]})", R"({"purchasedItemIds":["b","there","here"]})"},
      {"nailStateData", "{}", R"({"purchasedItemIds":["a"]})", R"({"purchasedItemIds":["b","a"]})",
       R"({"purchasedItemIds":["b","a"]})"},
      {"rewardState", R"({"rewards":[]})", R"({"rewards":[{"rewardDate":"1"}]})", R"({"rewards":[{"rewardDate":"2"}]})",
       R"({"rewards":[{"rewardDate":"2"},{"rewardDate":"1"}]})"},
      // Amounts: both differences, never below zero. Who begins on a new device brings no second first gold.
      {"GameRecordState", R"({"SaveStr":"{\"Character_goldNum\":600,\"Character_funsNum\":5}"})",
       R"({"SaveStr":"{\"Character_goldNum\":2600,\"Character_funsNum\":7}"})",
       R"({"SaveStr":"{\"Character_goldNum\":500,\"Character_funsNum\":9}"})",
       R"({"SaveStr":"{\"Character_goldNum\":2500,\"Character_funsNum\":11}"})"},
      {"GameRecordState", R"({"SaveStr":"{\"Character_goldNum\":600}"})",
       R"({"SaveStr":"{\"Character_goldNum\":100}"})", R"({"SaveStr":"{\"Character_goldNum\":50}"})",
       R"({"SaveStr":"{\"Character_goldNum\":0}"})"},
      {"GameRecordState", "{}", R"({"SaveStr":"{\"Character_goldNum\":640}"})",
       R"({"SaveStr":"{\"Character_goldNum\":0}"})", R"({"SaveStr":"{\"Character_goldNum\":40}"})"},
      {"GameRecordState", "", R"({"SaveStr":"{\"Character_goldNum\":640}"})",
       R"({"SaveStr":"{\"Character_goldNum\":700}"})", R"({"SaveStr":"{\"Character_goldNum\":700}"})"},
      {"GameCenterRecord", R"({"winTimes":2})", R"({"winTimes":3,"shopAchievementsList":["a"]})",
       R"({"winTimes":4,"shopAchievementsList":["b"]})", R"({"winTimes":5,"shopAchievementsList":["b","a"]})"},
      {"currencyState", R"({"currencies":[{"key":"energy","value":5}]})",
       R"({"currencies":[{"key":"energy","value":3},{"key":"stars","value":1}]})",
       R"({"currencies":[{"key":"energy","value":4}]})",
       R"({"currencies":[{"key":"energy","value":2},{"key":"stars","value":1}]})"},
      {"zunaCurrencyState", R"({"dataDic":{"gold":{"Value":5}}})", R"({"dataDic":{"gold":{"Value":2147483647}}})",
       R"({"dataDic":{"gold":{"Value":4}}})", R"({"dataDic":{"gold":{"Value":2147483647}}})"},
      // What belongs together comes whole from where it was changed last.
      {"zunaDressState", R"({"roleDressItemIds":{"zov":["a"],"zuna":["a"],"vovez":["a"]},"wornSince":{"zov":1}})",
       R"({"roleDressItemIds":{"zov":["b","c"],"zuna":["b"],"vovez":["b"]},"wornSince":{"zov":9,"zuna":2,"vovez":3}})",
       R"({"roleDressItemIds":{"zov":["d"],"zuna":["d"],"vovez":["a"]},"wornSince":{"zov":8,"zuna":4}})",
       R"({"roleDressItemIds":{"zov":["b","c"],"zuna":["d"],"vovez":["b"]},"wornSince":{"zov":9,"zuna":4,"vovez":3}})"},
      {"teamState", R"({"teamInfo":{"id":"1","name":"one"},"score":1})",
       R"({"teamInfo":{"id":"2","name":"two","fansCount":7},"score":9})",
       R"({"teamInfo":{"id":"3","name":"three"},"score":5})", R"({"teamInfo":{"id":"3","name":"three"},"score":9})"},
      {"GameRecordState", R"({"SaveStr":"{\"Daily_Progress\":2,\"Last_RecordTime\":\"100\"}"})",
       R"({"SaveStr":"{\"Daily_Progress\":4,\"Last_RecordTime\":\"300\"}"})",
       R"({"SaveStr":"{\"Daily_Progress\":3,\"Last_RecordTime\":\"200\"}"})",
       R"({"SaveStr":"{\"Daily_Progress\":4,\"Last_RecordTime\":\"300\"}"})"},
      // Best results.
      {"level_state", R"({"id":"3","score":10,"status":0})", R"({"id":"3","score":90,"status":0,"xpGained":4})",
       R"({"id":"3","score":11,"status":1})", R"({"id":"3","score":90,"status":0,"xpGained":4})"},
      {"event_state", R"({"score":1,"bucket":1})", R"({"score":5,"bucket":1})", R"({"score":4,"bucket":2})",
       R"({"score":5,"bucket":2})"},
      {"progressState", R"({"maxLevel":3,"xp":10})", R"({"maxLevel":5,"xp":30})", R"({"maxLevel":4,"xp":15})",
       R"({"maxLevel":5,"xp":35})"},
  };
  for (const auto& test : cases)
    EXPECT_EQ(Merged(test.record, test.before, test.mine, test.theirs), test.merged) << test.record;
}

// Where a record says nothing, the server's counts for what both have changed.
TEST(Merge, MemberByMemberAlsoWithinAText) {
  // A text that holds JSON is merged inside, so gold 8 from here and day 2 from there both
  // survive. A member removed here and unchanged there is gone, like b in the second row. A list
  // changed on both sides comes whole from the server. Where the member was not known before, a 0,
  // an empty text or an empty list gives way to the other side's value, as b does in the last row.
  const struct {
    const char *before, *mine, *theirs, *merged;
  } cases[] = {
      {R"({"bag":"{\"gold\":7,\"day\":1}"})", R"({"bag":"{\"gold\":8,\"day\":1}"})",
       R"({"bag":"{\"gold\":7,\"day\":2}"})", R"({"bag":"{\"gold\":8,\"day\":2}"})"},
      {R"({"a":1,"b":1})", R"({"a":1,"c":3})", R"({"a":2,"b":1,"d":4})", R"({"a":2,"d":4,"c":3})"},
      {R"({"a":[1]})", R"({"a":[1,2]})", R"({"a":[3]})", R"({"a":[3]})"},
      {"{}", R"({"a":1,"b":"","c":[]})", R"({"a":0,"b":"x","c":[2]})", R"({"a":1,"b":"x","c":[2]})"},
      {"", R"({"a":1,"b":1,"c":1})", R"({"a":2,"b":0})", R"({"a":2,"b":1,"c":1})"},
  };
  for (const auto& test : cases) EXPECT_EQ(Merged("none", test.before, test.mine, test.theirs), test.merged);
}

}  // namespace
