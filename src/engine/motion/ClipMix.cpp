#include "engine/motion/ClipMix.h"

#include <algorithm>

#include "engine/motion/Ease.h"

namespace Engine {

void ClipMix::Play(const Ref<ClipState>& state) {
  const bool held = Holds(state);
  std::erase_if(playing_, [&](const Playing& each) {
    if (each.state == state) return false;
    each.state->End();
    return true;
  });
  if (!held) playing_.push_back({state});
  playing_.front().weight = 1;
}

void ClipMix::FadeIn(const Ref<ClipState>& state, float seconds) {
  if (playing_.empty() || seconds <= 0) return Play(state);
  if (!Holds(state)) playing_.push_back({state, 0, 1 / seconds});
}

void ClipMix::Stop(const Ref<ClipState>& state) {
  std::erase_if(playing_, [&](const Playing& each) { return each.state == state; });
  state->End();
}

void ClipMix::Stop() {
  for (const Playing& each : playing_) each.state->End();
  playing_.clear();
}

bool ClipMix::Holds(const Ref<ClipState>& state) const {
  return std::ranges::any_of(playing_, [&](const Playing& each) { return each.state == state; });
}

void ClipMix::Apply(GameObject& top) {
  for (Playing& each : playing_) each.state->Apply(top, Curve(Ease::InOutSine, each.weight));
}

void ClipMix::Step(GameObject& top, float seconds) {
  if (playing_.empty()) return;
  std::vector<Ref<ClipState>> calling;
  for (Playing& each : playing_) {
    if (!std::exchange(each.fresh, false)) {
      each.state->Advance(seconds);
      each.weight = std::min(each.weight + each.rise * seconds, 1.0f);
    }
    if (each.state->Clip() && !each.state->Clip()->events.empty()) calling.push_back(each.state);
  }
  Apply(top);
  Tidy();
  for (const Ref<ClipState>& state : calling) state->CallEvents(top);  // last: they may change all this
}

// What lies wholly under another is over, and so is what has come to its end.
void ClipMix::Tidy() {
  std::size_t lowest = 0;
  for (std::size_t i = 0; i < playing_.size(); ++i)
    if (playing_[i].weight >= 1) lowest = i;
  std::size_t place = 0;
  std::erase_if(playing_, [&](const Playing& each) {
    if (place++ >= lowest && !each.state->Ended()) return false;
    each.state->End();
    return true;
  });
}

}  // namespace Engine
