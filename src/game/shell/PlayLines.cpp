/*
 * Gives play scripts their words for this game: lines that set the state, lines that check it, and
 * a tap target for things in lists. RegisterPlayLines ties each word to a function, which reads
 * its arguments from the call, works on the live models and answers Done. A check that does not
 * hold, or an argument that names nothing known, throws ScriptFailure with a text for whoever
 * reads the script's result.
 */
#include "game/shell/PlayLines.h"

#include <algorithm>
#include <cstdio>
#include <filesystem>

#include "characters/dress/GirlOnShow.h"
#include "characters/dress/ZunaDressStateModel.h"
#include "characters/dress/ZunaRoleControl.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/play/Hands.h"
#include "engine/play/Script.h"
#include "engine/world/World.h"
#include "framework/ZunaMainController.h"
#include "framework/lists/ZunaScrollDragButton.h"
#include "framework/scenes/Places.h"
#include "game/guide/GuideData.h"
#include "game/profile/CharacterProfileData.h"
#include "game/profile/GameCenterRecordModel.h"
#include "game/purse/GoldSignals.h"
#include "game/shell/GameGlobalData.h"

namespace Game {

using Brisel::ZunaMainController;
using Engine::ScriptCall;
using Engine::ScriptFailure;
using Engine::ScriptTurn;

namespace {

ScriptTurn Enter(const ScriptCall& call) {
  // Without a main controller there is nothing that could change scenes.
  if (!ZunaMainController::Instance) throw ScriptFailure("the game has not begun");
  // Compares the scene's name exactly, letter case included, and takes the first row that fits.
  for (const auto& [id, place] : Brisel::Places().Rows()) {
    if (place.scene != call.Word(0)) continue;
    ZunaMainController::EnterScene(id);
    return ScriptTurn::Done;
  }
  throw ScriptFailure("the game has no such scene");
}

ScriptTurn SetGuide(const ScriptCall& call) {
  constexpr int Over = 4;
  // "over" stands for step 4. Another word is read as a number and loses its fraction, so 2.5 sets
  // step 2.
  GuideData::Instance().SetCurGuide(call.Word(0) == "over" ? Over : static_cast<int>(call.Number(0)));
  return ScriptTurn::Done;
}

ScriptTurn SetGold(const ScriptCall& call) {
  CharacterProfileData::Instance().SetGoldNum(static_cast<int>(call.Number(0)));
  // Setting the number alone tells nobody; the signal lets its listeners know of the new amount.
  Brisel::ZunaRoot::GetInstance<GoldUpdateSignal>()->Dispatch(0, true);
  return ScriptTurn::Done;
}

// Unlike the gold line, this one only stores the number and sends no signal.
ScriptTurn SetFans(const ScriptCall& call) {
  CharacterProfileData::Instance().SetFunsNum(static_cast<int>(call.Number(0)));
  return ScriptTurn::Done;
}

// Prints what she has.
ScriptTurn Tell(const ScriptCall&) {
  const CharacterProfileData& profile = CharacterProfileData::Instance();
  std::printf("she has %d coins and %d fans\n", profile.GoldNum(), profile.FunsNum());
  return ScriptTurn::Done;
}

// The word is the item's ID, as the dress state model knows it.
ScriptTurn ExpectOwned(const ScriptCall& call) {
  if (!Brisel::ZunaRoot::GetInstance<Brisel::ZunaDressStateModel>()->IsItemPurchased(call.Word(0)))
    throw ScriptFailure("she does not own it");
  return ScriptTurn::Done;
}

// A thing in a list. What a girl wears may have the same name.
Engine::Ref<Engine::GameObject> FindItem(const std::string& name) {
  // Searching below the UI canvas alone keeps worn clothes out of the result. Without a canvas, or
  // without a match, the answer is null.
  const auto canvas = ZunaMainController::Canvas_UI();
  if (canvas)
    for (const auto& item : canvas->GetAllBelow<Brisel::ZunaScrollDragButton>())
      if (item->ObjectName() == name) return &item->Object();
  return nullptr;
}

bool SheWears(const ScriptCall& call) {
  // The second word is optional. With it the girl is found by name, and created if she does not
  // exist yet; without it the current role is asked.
  const auto girl = call.words.size() > 1 ? GirlNamed(call.words[1])
                                          : Brisel::ZunaRoot::GetInstance<Brisel::ZunaRoleControl>()->CurRole;
  return girl->Dress()->ItemIsDressed(call.Word(0));
}
ScriptTurn ExpectWorn(const ScriptCall& call) {
  if (!SheWears(call)) throw ScriptFailure("she does not wear it");
  return ScriptTurn::Done;
}
// The reverse of ExpectWorn with the same arguments, so an unknown girl fails here too instead of
// passing as not wearing it.
ScriptTurn ExpectNotWorn(const ScriptCall& call) {
  if (SheWears(call)) throw ScriptFailure("she wears it");
  return ScriptTurn::Done;
}

// What she did for the achievements.
ScriptTurn ExpectCounted(const ScriptCall& call) {
  const auto record = Brisel::ZunaRoot::GetInstance<GameCenterRecordModel>();
  // Built anew for each call, so the numbers are current. Hair is kept as a plain count, the
  // others as lists whose length counts.
  const std::pair<std::string, std::size_t> counts[] = {
      {"nails", record->NailFreakAchievementsList().size()},
      {"makeup", record->MakeUpAchievementsList().size()},
      {"hair", static_cast<std::size_t>(record->CompleteHairSclonTime())},
      {"clothes", record->FashionDesignerAchievementsList().size()},
      {"bought", record->ShopAchievementsList().size()},
  };
  // Looks only at the names. An unknown one fails by itself and is not taken for a count of zero.
  const auto count = std::ranges::find(counts, call.Word(0), [](const auto& each) { return each.first; });
  if (count == std::end(counts)) throw ScriptFailure("that does not count");
  // The number must match exactly: "expect counted nails 5" with four in the list fails and says
  // "it counts 4".
  if (count->second != static_cast<std::size_t>(call.Number(1)))
    throw ScriptFailure("it counts " + std::to_string(count->second));
  return ScriptTurn::Done;
}

ScriptTurn ExpectPhotos(const ScriptCall& call) {
  const std::string& album = Engine::TheDevice().albumFolder;
  // A missing folder counts as no photos; the directory iterator would throw on it. Otherwise each
  // entry directly in the folder counts, whatever its kind.
  const auto photos = Engine::Exists(album) ? std::distance(std::filesystem::directory_iterator(album), {}) : 0;
  if (photos != static_cast<std::ptrdiff_t>(call.Number(0)))
    throw ScriptFailure("in the album are " + std::to_string(photos));
  return ScriptTurn::Done;
}

// All who are on show.
ScriptTurn DressGirls(const ScriptCall& call) {
  // Each girl found is given the same item, and finding none is no failure.
  for (const auto& girl : Engine::FindComponents<Brisel::GirlOnShow>()) girl->WearAlone(call.Word(0));
  return ScriptTurn::Done;
}

}  // namespace

// Goes from the shown name to the role ID, and from there to the configuration ID that the role
// control needs. A girl who has not been made yet is made here, so the result does not depend on
// the scene having shown her.
Engine::Ref<Brisel::ZunaRoleEntity> GirlNamed(const std::string& name) {
  for (const auto& [id, known] : GameGlobalData::MainRoleNames())
    if (known == name)
      return Brisel::ZunaRoot::GetInstance<Brisel::ZunaRoleControl>()->GetOrCreateMainRole(
          GameGlobalData::GetRoleConfigID(id), name);
  throw ScriptFailure("no girl is called \"" + name + "\"");
}

// Must run before a script that uses these words. The words after a line's name are its arguments:
// in "expect worn hat_001" the item is word 0.
void RegisterPlayLines() {
  Engine::AddScriptLine("enter", Enter);
  Engine::AddScriptLine("guide", SetGuide);
  Engine::AddScriptLine("gold", SetGold);
  Engine::AddScriptLine("fans", SetFans);
  Engine::AddScriptLine("tell", Tell);
  Engine::AddScriptLine("expect owned", ExpectOwned);
  // Not a line of its own but a kind of target for "tap": the name after "item" goes to FindItem.
  Engine::AddTapTarget("item", FindItem);
  Engine::AddScriptLine("expect worn", ExpectWorn);
  Engine::AddScriptLine("expect not worn", ExpectNotWorn);
  Engine::AddScriptLine("expect counted", ExpectCounted);
  Engine::AddScriptLine("expect photos", ExpectPhotos);
  Engine::AddScriptLine("girls wear", DressGirls);
}

}  // namespace Game
