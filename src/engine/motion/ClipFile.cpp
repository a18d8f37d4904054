// Reads the clips that people write:
//
//   wrap: Loop            # Once unless named; also PingPong, ClampForever
//   ease: Linear          # between two values; else it runs smoothly through all of them
//   .:                    # the object that plays it
//     scale: { 0: 0, 0.3: 1.1, 0.5: 1 }
//   Panel/Coin:           # an object below it
//     anchored: { 0: [0, 300], 0.5: [0, 0] }
//     ease: OutBounce
//   events: { 0.5: OnLanded, 0.6: { call: Pay, with: 3 } }

#include <yaml-cpp/yaml.h>

#include <algorithm>
#include <stdexcept>

#include "engine/motion/AnimatorController.h"
#include "engine/values/Types.h"

namespace Engine {
namespace {

using Change = AnimationClip::Change;

struct Word {
  const char* name;
  Change change;
  std::size_t width;
};
constexpr Word words[] = {{"position", Change::Position, 3}, {"angles", Change::Angles, 3}, {"scale", Change::Scale, 3},
                          {"anchored", Change::Anchored, 2}, {"size", Change::Size, 2},     {"color", Change::Color, 4},
                          {"alpha", Change::Alpha, 1},       {"fade", Change::Fade, 1}};

[[noreturn]] void Fail(const YAML::Node& node, const std::string& reason) {
  throw std::runtime_error("line " + std::to_string(node.Mark().line + 1) + ": " + reason);
}

Ease ReadEase(const YAML::Node& node, Ease otherwise) {
  if (!node) return otherwise;
  const std::optional<Ease> ease = ParseEnum<Ease>(node.as<std::string>());
  if (!ease) Fail(node, "there is no ease \"" + node.as<std::string>() + "\"");
  return *ease;
}

// One number stands for all of a scale; a colour may leave out its alpha.
void AddValue(AnimationClip::Track& track, const YAML::Node& node) {
  std::vector<float> value = node.IsSequence() ? node.as<std::vector<float>>() : std::vector{node.as<float>()};
  if (value.size() == 1) value.resize(track.width, value.front());
  if (track.change == Change::Color && value.size() == 3) value.push_back(1);
  if (value.size() != track.width) Fail(node, "expected " + std::to_string(track.width) + " numbers");
  track.numbers.insert(track.numbers.end(), value.begin(), value.end());
}

AnimationClip::Track ReadTrack(const std::string& object, const YAML::Node& name, const YAML::Node& keys, Ease ease) {
  const auto word = std::ranges::find(words, name.Scalar(), &Word::name);
  if (word == std::end(words)) {
    std::vector<std::string> names;
    for (const Word& each : words) names.emplace_back(each.name);
    Fail(name,
         "nothing is called \"" + name.Scalar() + "\"; did you mean \"" + NearestTo(name.Scalar(), names) + "\"?");
  }
  if (!keys.IsMap() || keys.size() == 0) Fail(name, "expected values by their times: { 0: 1, 0.5: 2 }");
  AnimationClip::Track track;
  track.object = object;
  track.change = word->change;
  track.width = word->width;
  track.ease = ease;
  for (const auto& key : keys) {
    track.times.push_back(key.first.as<float>());
    if (track.times.size() > 1 && track.times.end()[-1] <= track.times.end()[-2]) Fail(key.first, "times have to rise");
    AddValue(track, key.second);
  }
  track.FindSlopes();
  return track;
}

AnimationClip::Event ReadEvent(const YAML::Node& time, const YAML::Node& node) {
  if (node.IsScalar()) return {time.as<float>(), node.Scalar(), ""};
  return {time.as<float>(), node["call"].as<std::string>(), node["with"].as<std::string>("")};
}

}  // namespace

Ref<Shared> ReadClipFile(const std::string& file, const std::string&) {
  const YAML::Node top = YAML::LoadFile(file);
  const Ref<AnimationClip> clip = Make<AnimationClip>();
  if (const YAML::Node wrap = top["wrap"]) {
    const std::optional<WrapMode> mode = ParseEnum<WrapMode>(wrap.as<std::string>());
    if (!mode) Fail(wrap, "there is no wrap \"" + wrap.as<std::string>() + "\"");
    clip->wrapMode = *mode;
  }
  const Ease ease = ReadEase(top["ease"], Ease::None);
  for (const auto& event : top["events"]) clip->events.push_back(ReadEvent(event.first, event.second));
  std::ranges::stable_sort(clip->events, {}, &AnimationClip::Event::time);

  for (const auto& line : top) {
    const std::string object = line.first.as<std::string>();
    if (object == "wrap" || object == "ease" || object == "events" || object == "length") continue;
    if (!line.second.IsMap()) Fail(line.first, "expected what changes on \"" + object + "\"");
    const Ease own = ReadEase(line.second["ease"], ease);
    for (const auto& track : line.second)
      if (track.first.Scalar() != "ease")
        clip->tracks.push_back(ReadTrack(object == "." ? "" : object, track.first, track.second, own));
  }

  for (const AnimationClip::Track& track : clip->tracks) clip->length = std::max(clip->length, track.times.back());
  for (const AnimationClip::Event& event : clip->events) clip->length = std::max(clip->length, event.time);
  clip->length = top["length"].as<float>(clip->length);
  return clip;
}

}  // namespace Engine
