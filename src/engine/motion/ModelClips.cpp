#include "engine/motion/ModelClips.h"

#include <algorithm>
#include <cstring>
#include <nlohmann/json.hpp>

#include "engine/device/Files.h"

namespace Engine {
namespace {

using Json = nlohmann::json;
using Change = AnimationClip::Change;

// A .glb file is a header, a text that describes, and the numbers that it describes.
class ClipReader {
 public:
  explicit ClipReader(std::string bytes) : bytes_(std::move(bytes)) {
    const std::size_t text = Whole(12);
    if (bytes_.compare(0, 4, "glTF") != 0 || 20 + text > bytes_.size()) throw std::runtime_error("is no sound model");
    json_ = Json::parse(bytes_.begin() + 20, bytes_.begin() + 20 + static_cast<std::ptrdiff_t>(text));
    numbers_ = 20 + text + 8;
  }

  void Read(std::vector<Ref<AnimationClip>>& clips) const {
    const auto animations = json_.find("animations");
    if (animations == json_.end()) return;
    for (const Json& clip : *animations) clips.push_back(ReadClip(clip));
  }

 private:
  std::size_t Whole(std::size_t at) const {
    std::uint32_t number = 0;
    if (at + sizeof number <= bytes_.size()) std::memcpy(&number, &bytes_[at], sizeof number);
    return number;
  }

  std::vector<float> Floats(const Json& index, std::size_t width) const {
    const Json& list = json_.at("accessors").at(index.get<std::size_t>());
    const Json& view = json_.at("bufferViews").at(list.at("bufferView").get<std::size_t>());
    if (list.at("componentType") != 5126 || view.contains("byteStride")) throw std::runtime_error("clips need floats");
    const std::size_t start = numbers_ + view.value("byteOffset", 0u) + list.value("byteOffset", 0u);
    const std::size_t count = list.at("count").get<std::size_t>() * width;
    if (start > bytes_.size() || count > (bytes_.size() - start) / sizeof(float))
      throw std::runtime_error("a clip reaches beyond the file's end");
    std::vector<float> floats(count);
    if (count) std::memcpy(floats.data(), &bytes_[start], count * sizeof(float));
    return floats;
  }

  Ref<AnimationClip> ReadClip(const Json& from) const {
    const Ref<AnimationClip> clip = Make<AnimationClip>();
    clip->SetName(from.value("name", ""));
    for (const Json& channel : from.at("channels")) {
      const Json& sampler = from.at("samplers").at(channel.at("sampler").get<std::size_t>());
      const Json& target = channel.at("target");
      const std::string& path = target.at("path").get_ref<const std::string&>();
      AnimationClip::Track track;
      track.object = json_.at("nodes").at(target.at("node").get<std::size_t>()).value("name", "");
      track.change = path == "rotation" ? Change::Rotation : path == "scale" ? Change::Scale : Change::Position;
      track.width = path == "rotation" ? 4 : 3;
      track.ease = Ease::Linear;
      track.steps = sampler.value("interpolation", "LINEAR") == "STEP";
      track.times = Floats(sampler.at("input"), 1);
      track.numbers = Floats(sampler.at("output"), track.width);
      if (track.times.empty() || track.numbers.size() != track.times.size() * track.width)
        throw std::runtime_error("the clip \"" + clip->Name() + "\" lacks values");
      Mirror(track);
      clip->length = std::max(clip->length, track.times.back());
      clip->tracks.push_back(std::move(track));
    }
    return clip;
  }

  // Files are right-handed, the game's world is left-handed.
  static void Mirror(AnimationClip::Track& track) {
    if (track.change == Change::Rotation)
      for (std::size_t i = 0; i < track.numbers.size(); i += 4) track.numbers[i + 1] *= -1, track.numbers[i + 2] *= -1;
    if (track.change == Change::Position)
      for (std::size_t i = 0; i < track.numbers.size(); i += 3) track.numbers[i] *= -1;
  }

  std::string bytes_;
  Json json_;
  std::size_t numbers_ = 0;
};

}  // namespace

Ref<AnimationClip> ModelClips::Find(const std::string& name) const {
  const auto clip = std::ranges::find_if(clips, [&](const auto& each) { return each->Name() == name; });
  return clip == clips.end() ? nullptr : *clip;
}

Ref<Shared> ReadModelClips(const std::string& file, const std::string&) {
  const Ref<ModelClips> result = Make<ModelClips>();
  ClipReader(ReadFile(file).value()).Read(result->clips);
  return result;
}

}  // namespace Engine
