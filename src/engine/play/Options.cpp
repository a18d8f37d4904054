#include "engine/play/Options.h"

#include <cstdio>
#include <functional>
#include <span>
#include <stdexcept>
#include <vector>

#include "engine/values/Types.h"

namespace Engine {
namespace {

struct Option {
  const char* name;
  const char* value;  // none for a switch
  const char* meaning;
  void (*take)(Options& options, const std::string& value);
};

void TakeSize(Options& options, const std::string& value) {
  if (std::sscanf(value.c_str(), "%dx%d", &options.width, &options.height) != 2 || options.width < 16 ||
      options.height < 16 || options.width > 8192 || options.height > 8192)
    throw std::runtime_error("--size wants a size like 1366x768, not \"" + value + "\"");
}

const Option All[] = {
    {"--offscreen", nullptr, "no window; draws into memory, and only when a shot or stats asks",
     [](Options& o, const std::string&) { o.offscreen = true; }},
    {"--size", "1366x768", "surface size; otherwise a window takes most of the screen", TakeSize},
    {"--data", "DIR", "the player's folder instead of the usual one",
     [](Options& o, const std::string& v) { o.data = v; }},
    {"--steps", nullptr, "every frame lasts exactly 1/30 s on all clocks, without waiting",
     [](Options& o, const std::string&) { o.steps = true; }},
    {"--seed", "N", "random source", [](Options& o, const std::string& v) { o.seed = std::stoll(v); }},
    {"--now", "2026-05-01T10:00:00", "wall clock at the start", [](Options& o, const std::string& v) { o.now = v; }},
    {"--language", "de", "the device's language; a region may follow, as in zh_TW",
     [](Options& o, const std::string& v) { o.language = v; }},
    {"--scene", "NAME", "starts in that scene", [](Options& o, const std::string& v) { o.scene = v; }},
    {"--debug", nullptr, "a debug build's behaviour; the terminal shows the whole log",
     [](Options& o, const std::string&) { o.debug = true; }},
    {"--server", nullptr, "plays with the stand-in game server",
     [](Options& o, const std::string&) { o.server = true; }},
    {"--players", "FILE.db", "with --server: where it keeps its players",
     [](Options& o, const std::string& v) { o.players = v; }},
    {"--script", "FILE", "plays the file's lines; ends with 0 when all held",
     [](Options& o, const std::string& v) { o.script = v; }},
    {"--show", "PATH", "draws one scene, template or model, without a window",
     [](Options& o, const std::string& v) { o.show = v, o.offscreen = true; }},
    {"--clip", "NAME", "with --show: the clip that plays", [](Options& o, const std::string& v) { o.clip = v; }},
    {"--at", "SECONDS", "with --show: the moment", [](Options& o, const std::string& v) { o.at = std::stof(v); }},
    {"--shot", "FILE.png", "with --show: where the picture goes", [](Options& o, const std::string& v) { o.shot = v; }},
    {"--fields", "COMPONENT", "what a template can say of it, with the first values",
     [](Options& o, const std::string& v) { o.fields = v; }},
    {"--help", nullptr, "this list", [](Options& o, const std::string&) { o.help = true; }},
};

}  // namespace

Options ReadOptions(int count, const char* const* words) {
  Options options;
  for (int i = 1; i < count; ++i) {
    const std::string word = words[i];
    const Option* known = nullptr;
    std::vector<std::string> names;
    for (const Option& option : All) {
      if (word == option.name) known = &option;
      names.push_back(option.name);
    }
    if (!known) throw std::runtime_error("unknown option " + word + "; did you mean " + NearestTo(word, names) + "?");
    if (known->value && (i + 1 >= count || !*words[i + 1]))
      throw std::runtime_error(word + " wants a value, like " + known->value);
    try {
      known->take(options, known->value ? words[++i] : "");
    } catch (const std::logic_error&) {
      throw std::runtime_error(word + " wants a value like " + known->value + ", not \"" + words[i] + "\"");
    }
  }
  return options;
}

std::string OptionsHelp() {
  std::string help = "./play starts the game. For playing without hands:\n";
  for (const Option& option : All) {
    std::string line = std::string("  ") + option.name + (option.value ? std::string(" ") + option.value : "");
    line.resize(std::max<std::size_t>(line.size() + 1, 30), ' ');
    help += line + option.meaning + "\n";
  }
  return help;
}

}  // namespace Engine
