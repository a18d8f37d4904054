#include "engine/motion/AnimatorController.h"

#include <yaml-cpp/yaml.h>

#include <algorithm>

#include "engine/device/LogFile.h"
#include "engine/motion/ModelClips.h"

namespace Engine {
namespace {

std::string Place(const YAML::Node& node) { return "line " + std::to_string(node.Mark().line + 1) + ": "; }

Ref<AnimationClip> FindInModel(const std::string& path, const std::string& clip, AnimatorController& controller) {
  const Ref<ModelClips> model = LoadResource<ModelClips>(path);
  if (model && std::ranges::find(controller.models, model) == controller.models.end())
    controller.models.push_back(model);
  return model ? model->Find(clip) : nullptr;
}

AnimatorController::State ReadState(const std::string& file, const std::string& name, const YAML::Node& node,
                                    AnimatorController& controller) {
  AnimatorController::State state;
  state.name = name;
  if (!node.IsMap()) return state;
  const std::string clip = node["clip"].as<std::string>("");
  if (const YAML::Node model = node["model"])
    state.clip = FindInModel(model.as<std::string>(), clip.empty() ? name : clip, controller);
  else if (!clip.empty())
    state.clip = LoadResource<AnimationClip>(clip);
  for (const auto& line : node["by"])
    state.by[line.first.as<std::string>()] =
        FindInModel(line.second.as<std::string>(), clip.empty() ? name : clip, controller);
  if ((!state.clip && (node["model"] || !clip.empty())) ||
      std::ranges::any_of(state.by, [](auto& own) { return !own.second; }))
    LogMistake(file + ": " + Place(node) + "a clip of the state \"" + name + "\" is missing");
  state.length = node["length"].as<float>(state.clip ? state.clip->length : 0);
  state.loop = node["loop"].as<bool>(state.clip && state.clip->wrapMode == WrapMode::Loop);
  for (const auto& line : node["on"]) state.on[line.first.as<std::string>()] = line.second.as<std::string>();
  return state;
}

// What a walk shows on the spot are other states of the same file.
void ReadWalk(const YAML::Node& node, const AnimatorController& controller, AnimatorController::State& walk) {
  if (!node.IsMap() || !node["pace"]) return;
  const auto clip = [&](const YAML::Node& name) {
    const AnimatorController::State* state = controller.Find(name.as<std::string>());
    if (!state) throw std::runtime_error(Place(name) + "there is no state \"" + name.as<std::string>() + "\"");
    return state->clip;
  };
  walk.pace = node["pace"].as<float>();
  walk.rests = clip(node["rests"]);
  if (const YAML::Node turns = node["turns"]) {
    walk.turnsLeft = clip(turns[0]);
    walk.turnsRight = clip(turns[1]);
  }
}

}  // namespace

const AnimatorController::State* AnimatorController::Find(const std::string& name) const {
  const auto state = std::ranges::find(states, name, &State::name);
  return state == states.end() ? nullptr : &*state;
}

Ref<Shared> ReadAnimatorController(const std::string& file, const std::string&) {
  const YAML::Node node = YAML::LoadFile(file);
  const Ref<AnimatorController> controller = Make<AnimatorController>();
  for (const auto& line : node["states"])
    controller->states.push_back(ReadState(file, line.first.as<std::string>(), line.second, *controller));
  if (controller->states.empty()) throw std::runtime_error("a controller needs at least one state");
  for (AnimatorController::State& state : controller->states) ReadWalk(node["states"][state.name], *controller, state);
  controller->defaultState = node["default"].as<std::string>(controller->states.front().name);

  const auto check = [&](const std::string& name) {
    if (!controller->Find(name)) throw std::runtime_error("there is no state \"" + name + "\"");
  };
  check(controller->defaultState);
  for (const AnimatorController::State& state : controller->states)
    for (const auto& [trigger, next] : state.on) check(next);
  return controller;
}

}  // namespace Engine
