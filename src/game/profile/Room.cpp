/*
 * Makes this folder known to the engine: RegisterProfile adds the two views of the rank list under
 * their type names, the merge rule for the game center record, and a script line that checks the
 * achievement counts.
 */
#include "game/profile/Room.h"

#include <algorithm>

#include "engine/play/Script.h"
#include "engine/values/Types.h"
#include "framework/modules/ZunaRoot.h"
#include "game/profile/GameCenterRecordModel.h"
#include "game/profile/RankItemControl.h"
#include "game/profile/RankPopupControl.h"

namespace Game {
namespace {

// expect counted nails 5: so many for the achievement; or makeup, hair, clothes, bought.
Engine::ScriptTurn ExpectCounted(const Engine::ScriptCall& call) {
  const auto record = Brisel::ZunaRoot::GetInstance<GameCenterRecordModel>();
  // Hair is a number kept by the record; the others are the lengths of its lists.
  const std::pair<std::string, std::size_t> counts[] = {
      {"nails", record->NailFreakAchievementsList().size()},
      {"makeup", record->MakeUpAchievementsList().size()},
      {"hair", static_cast<std::size_t>(record->CompleteHairSclonTime())},
      {"clothes", record->FashionDesignerAchievementsList().size()},
      {"bought", record->ShopAchievementsList().size()},
  };
  const auto count = std::ranges::find(counts, call.Word(0), [](const auto& each) { return each.first; });
  // A misspelt word fails the script here and does not pass unnoticed.
  if (count == std::end(counts)) throw Engine::ScriptFailure("that does not count");
  // The failure names the real count: "expect counted nails 5" with four in the list says "it
  // counts 4".
  if (count->second != static_cast<std::size_t>(call.Number(1)))
    throw Engine::ScriptFailure("it counts " + std::to_string(count->second));
  return Engine::ScriptTurn::Done;
}

}  // namespace

void RegisterProfile() {
  Engine::Types& types = Engine::AllTypes();
  types.Add<RankItemControl>("Game.RankItemControl");
  types.Add<RankPopupControl>("Game.RankPopupControl");

  Quillo::MergeRules::Add<GameCenterRecordData>();
  Engine::AddScriptLine("expect counted", ExpectCounted);
}

}  // namespace Game
