#include "services/standin/StandIn.h"

#include <optional>

#include "engine/device/Console.h"
#include "engine/device/Native.h"
#include "engine/play/Script.h"
#include "engine/values/Json.h"
#include "engine/values/JsonNode.h"
#include "engine/world/RunState.h"
#include "kernel/app/GameApplication.h"
#include "kernel/tree/DataElement.h"
#include "services/standin/StandInKit.h"
#include "services/standin/StandInScreen.h"

namespace Quillo {
namespace {

std::optional<StandInSettings> settings;
const Engine::ResetsWithRun resets([] { settings.reset(); });

StandInSettings Configured() {
  StandInSettings configured;
  const DataRef configuration = GameApplication::GetConfiguration("standin");
  // Without a configuration the defaults of StandInSettings hold. One that does not read is logged
  // and does not stop the game.
  if (configuration->IsNull()) return configured;
  try {
    Engine::FromJson(configuration->ToString(), configured);
  } catch (const std::exception& error) {
    Engine::LogError(std::string("the configuration \"standin\" does not read: ") + error.what());
  }
  return configured;
}

// kit interstitials true
Engine::ScriptTurn ChangeSetting(const Engine::ScriptCall& call) {
  const std::string& key = call.Word(0);
  const std::string& value = call.Word(1);
  // The present settings, written out as JSON, show which keys exist and whether a value is text
  // and needs quotes. For "kit interstitials true" the line below reads {"interstitials":true}.
  const Engine::JsonNode known = Engine::JsonNode::Parse(Engine::ToJson(TheStandIn()));
  if (!known.Has(key)) throw Engine::ScriptFailure("the stand-in has no setting \"" + key + "\"");
  const bool isText = !known[key].AsText().empty();
  Engine::FromJson("{\"" + key + "\":" + (isText ? "\"" + value + "\"" : value) + "}", TheStandIn());
  TellWhatIsReady();
  return Engine::ScriptTurn::Done;
}

// kit press Close
Engine::ScriptTurn PressButton(const Engine::ScriptCall& call) {
  if (StandInScreen::Get().Press(call.Word(0))) return Engine::ScriptTurn::Done;
  // The button may not be on the screen yet, so the line is tried again until more than 2 seconds
  // have passed, and only then fails.
  if (call.seconds > 2) throw Engine::ScriptFailure("the stand-in shows no button \"" + call.Word(0) + "\"");
  return Engine::ScriptTurn::Again;
}

}  // namespace

// The reference points into the optional, so it must not be kept beyond a reset; ask again
// instead.
StandInSettings& TheStandIn() {
  if (!settings) settings = Configured();
  return *settings;
}

void RegisterStandIn() {
  Engine::AddNativeClass("com.quillo.qoplugins.qopcore.QOPCommunicationInterface", MakeStandInKit);
  Engine::AddNativeClass("com.brisel.zunacommonplugin.ZunaCommonPlugin", MakeStandInMakerPlugin);
  Engine::AddNativeClass("velvet.line.Device", MakeStandInDevice);
  Engine::AddScriptLine("kit", ChangeSetting);
  Engine::AddScriptLine("kit press", PressButton);
}

}  // namespace Quillo
