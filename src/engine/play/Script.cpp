#include "engine/play/Script.h"

#include <sys/resource.h>

#include <algorithm>
#include <csignal>
#include <filesystem>
#include <set>
#include <sstream>

#include "engine/canvas/PointerInput.h"
#include "engine/canvas/Text.h"
#include "engine/device/Files.h"
#include "engine/motion/Animator.h"
#include "engine/play/Program.h"
#include "engine/play/Stats.h"
#include "engine/render/Room.h"
#include "engine/values/Numbers.h"
#include "engine/values/Types.h"
#include "engine/world/RunState.h"
#include "engine/world/Scenes.h"
#include "engine/world/World.h"

namespace Engine {
namespace {

struct Known {
  std::vector<std::string> name;
  ScriptTurn (*play)(const ScriptCall&);
};

std::filesystem::path shotFolder;  // instead of the one that a line names
const ResetsWithRun resets([] { shotFolder.clear(); });

std::vector<Known>& AllLines() {
  static std::vector<Known> lines;
  return lines;
}

// Words are parted by blanks; those with blanks stand in quotes. # begins a comment.
std::vector<std::string> Split(const std::string& line) {
  std::vector<std::string> words;
  for (std::size_t i = 0; i < line.size();) {
    if (std::isspace(static_cast<unsigned char>(line[i]))) {
      ++i;
    } else if (line[i] == '#') {
      break;
    } else if (line[i] == '"') {
      const std::size_t end = std::min(line.find('"', i + 1), line.size());
      words.push_back(line.substr(i + 1, end - i - 1));
      i = end + 1;
    } else {
      const std::size_t end = std::min(line.find_first_of(" \t\r", i), line.size());
      words.push_back(line.substr(i, end - i));
      i = end;
    }
  }
  return words;
}

const Known* FindLine(const std::vector<std::string>& words) {
  const Known* best = nullptr;
  for (const Known& known : AllLines())
    if (known.name.size() <= words.size() && std::equal(known.name.begin(), known.name.end(), words.begin()) &&
        (!best || known.name.size() > best->name.size()))
      best = &known;
  return best;
}

// "back, expect act, expect object"
std::string AllNames() {
  std::set<std::string> names;
  for (const Known& known : AllLines()) {
    std::string name;
    for (const std::string& word : known.name) name += (name.empty() ? "" : " ") + word;
    names.insert(name);
  }
  std::string all;
  for (const std::string& name : names) all += (all.empty() ? "" : ", ") + name;
  return all;
}

std::string SceneNow() { return "the scene is " + TheWorld().GetScenes().Active(); }

std::string NearestObject(const std::string& wrong) {
  std::vector<std::string> names;
  WalkWorld(Include::Active, [&](GameObject& object) {
    names.push_back(object.Name());
    return false;
  });
  return NearestTo(wrong, names);
}

std::string MissingObject(const std::string& name) {
  return "there is no \"" + name + "\" (" + SceneNow() + "; nearest name: \"" + NearestObject(name) + "\")";
}

// Waits until something holds, at most so many game seconds.
ScriptTurn Until(const ScriptCall& call, bool holds, float most, const std::string& otherwise) {
  if (holds) return ScriptTurn::Done;
  if (call.seconds >= most) throw ScriptFailure(otherwise);
  return ScriptTurn::Again;
}

ScriptTurn WaitSeconds(const ScriptCall& call) {
  return call.seconds >= call.Number(0) ? ScriptTurn::Done : ScriptTurn::Again;
}

ScriptTurn WaitForScene(const ScriptCall& call) {
  return Until(call, SceneHasBegun(call.Word(0)), call.NumberOr(1, 10), SceneNow());
}

bool IsThere(const std::string& name) {
  const Ref<GameObject> object = FindObject(name);
  return object && object->IsActive();
}

ScriptTurn WaitForObject(const ScriptCall& call) {
  if (IsThere(call.Word(0))) return ScriptTurn::Done;
  if (call.seconds < call.NumberOr(1, 10)) return ScriptTurn::Again;
  throw ScriptFailure(MissingObject(call.Word(0)));  // to find the nearest name takes long
}

ScriptTurn ExpectScene(const ScriptCall& call) {
  return Until(call, TheWorld().GetScenes().Active() == call.Word(0), 0, SceneNow());
}

ScriptTurn ExpectObject(const ScriptCall& call) {
  return Until(call, IsThere(call.Word(0)), 0, MissingObject(call.Word(0)));
}

ScriptTurn ExpectNoObject(const ScriptCall& call) {
  return Until(call, !IsThere(call.Word(0)), 0, "\"" + call.Word(0) + "\" is there");
}

// `expect text "Welcome"`: words that stand somewhere on the screen.
ScriptTurn ExpectText(const ScriptCall& call) {
  std::string all;
  for (const Ref<Text>& text : FindComponents<Text>()) all += " \"" + text->GetText() + "\"";
  return Until(call, all.find(call.Word(0)) != all.npos, 0, "one reads" + all);
}

// `expect act face_close_eye`: somebody does that now.
ScriptTurn ExpectAct(const ScriptCall& call) {
  std::string all;
  bool seen = false;
  for (const Ref<Animator>& animator : FindComponents<Animator>()) {
    all += " " + animator->State();
    seen |= animator->State() == call.Word(0);
  }
  return Until(call, seen, 0, "what one sees is" + all);
}

ScriptTurn Shot(const ScriptCall& call) {
  const std::filesystem::path file = call.Word(0);
  SaveScreen(shotFolder.empty() ? file : shotFolder / file.filename());
  return ScriptTurn::Done;
}

// `shots build/narrow`: the pictures to come lie there, whatever their lines say.
ScriptTurn KeepShots(const ScriptCall& call) {
  shotFolder = call.Word(0);
  return ScriptTurn::Done;
}

ScriptTurn Stats(const ScriptCall&) {
  PrintStats();
  return ScriptTurn::Done;
}

ScriptTurn PauseGame(const ScriptCall&) {
  TheWorld().Pause(true);
  ThePointers().CancelAll();
  return ScriptTurn::Done;
}

ScriptTurn ResumeGame(const ScriptCall&) {
  TheWorld().Pause(false);
  return ScriptTurn::Done;
}

ScriptTurn QuitGame(const ScriptCall&) {
  EndProgram(0);
  return ScriptTurn::Done;
}

// The system ends the game, which hears nothing of it.
ScriptTurn Die(const ScriptCall&) {
  std::raise(SIGKILL);
  return ScriptTurn::Done;
}

// No file takes more than its first page. What the game prints needs a pipe meanwhile.
ScriptTurn LimitFiles(rlim_t size) {
  std::signal(SIGXFSZ, SIG_IGN);
  rlimit limit{};
  getrlimit(RLIMIT_FSIZE, &limit);
  limit.rlim_cur = std::min(size, limit.rlim_max);
  setrlimit(RLIMIT_FSIZE, &limit);
  return ScriptTurn::Done;
}
ScriptTurn FillDisk(const ScriptCall&) { return LimitFiles(4096); }
ScriptTurn FreeDisk(const ScriptCall&) { return LimitFiles(RLIM_INFINITY); }

}  // namespace

const std::string& ScriptCall::Word(std::size_t index) const {
  if (index >= words.size()) throw ScriptFailure("the line lacks a word");
  return words[index];
}

float ScriptCall::Number(std::size_t index) const {
  const std::optional<double> number = ParseReal(Word(index));
  if (!number) throw ScriptFailure("\"" + Word(index) + "\" is no number");
  return static_cast<float>(*number);
}

float ScriptCall::NumberOr(std::size_t index, float otherwise) const {
  return index < words.size() ? Number(index) : otherwise;
}

void AddScriptLine(const std::string& name, ScriptTurn (*play)(const ScriptCall& call)) {
  std::vector<std::string> words = Split(name);
  std::erase_if(AllLines(), [&](const Known& known) { return known.name == words; });
  AllLines().push_back({std::move(words), play});
}

void Script::Read(const std::string& file) {
  const std::optional<std::string> text = ReadFile(file);
  if (!text) throw std::runtime_error("there is no script " + file);
  std::istringstream stream(*text);
  std::string line;
  for (int number = 1; std::getline(stream, line); ++number)
    if (std::vector<std::string> words = Split(line); words.size() == 2 && words[0] == "include")
      Read(std::filesystem::path(file).replace_filename(words[1]));
    else if (!words.empty())
      lines_.push_back({file, number, line, std::move(words)});
}

void Script::Step(float gameTime) {
  while (!Over()) {
    const Line& line = lines_[next_];
    if (turn_ == 0) began_ = gameTime;
    try {
      const Known* known = FindLine(line.words);
      if (!known) throw ScriptFailure("no such line; there are " + AllNames());
      const ScriptCall call = {{line.words.begin() + static_cast<std::ptrdiff_t>(known->name.size()), line.words.end()},
                               turn_++,
                               gameTime - began_};
      if (known->play(call) == ScriptTurn::Again) return;
    } catch (const std::exception& failure) {
      throw ScriptFailure(line.file + ":" + std::to_string(line.number) + ": " + line.text + "\n  " + failure.what());
    }
    turn_ = 0;
    ++next_;
    if (ProgramEnds()) return;
  }
}

void RegisterScriptLines() {
  AddScriptLine("wait", WaitSeconds);
  AddScriptLine("wait scene", WaitForScene);
  AddScriptLine("wait object", WaitForObject);
  AddScriptLine("expect scene", ExpectScene);
  AddScriptLine("expect object", ExpectObject);
  AddScriptLine("expect no object", ExpectNoObject);
  AddScriptLine("expect text", ExpectText);
  AddScriptLine("expect act", ExpectAct);
  AddScriptLine("shot", Shot);
  AddScriptLine("shots", KeepShots);
  AddScriptLine("stats", Stats);
  AddScriptLine("pause", PauseGame);
  AddScriptLine("resume", ResumeGame);
  AddScriptLine("quit", QuitGame);
  AddScriptLine("die", Die);
  AddScriptLine("disk full", FillDisk);
  AddScriptLine("disk free", FreeDisk);
}

}  // namespace Engine
