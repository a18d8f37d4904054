/*
 * Compares two controllers state by state. Pairs matches the states by name and sets the two clips
 * side by side; GetDump writes out each pair, while GetActivePairs keeps just those that change
 * something.
 */
#include "kernel/util/AnimatorOverrideControllerExtensions.h"

namespace Quillo {
namespace {

using Extensions = AnimatorOverrideControllerExtensions;

// Follows the order of the original's states; a state found only in the other controller does not
// appear.
std::vector<Extensions::ClipPair> Pairs(const Extensions::Controller& original, const Extensions::Controller& other) {
  std::vector<Extensions::ClipPair> pairs;
  for (const Extensions::Controller::State& state : original.states) {
    const Extensions::Controller::State* instead = other.Find(state.name);
    // A null means that the other controller has no such state or that its state has no clip; the
    // callers treat both alike.
    pairs.push_back({state.clip, instead ? instead->clip : nullptr});
  }
  return pairs;
}

std::string NameOf(const Engine::Ref<Engine::AnimationClip>& clip) { return clip ? clip->Name() : "null"; }

}  // namespace

std::string Extensions::GetDump(const Controller& original, const Controller& overriding) {
  std::string text;
  for (const ClipPair& pair : Pairs(original, overriding))
    text += NameOf(pair.originalClip) + " => " + NameOf(pair.overrideClip) + "\n";
  return text;
}

std::vector<Extensions::ClipPair> Extensions::GetActivePairs(const Controller& original, const Controller& overriding) {
  std::vector<ClipPair> pairs = Pairs(original, overriding);
  std::erase_if(pairs,
                [](const ClipPair& pair) { return !pair.overrideClip || pair.overrideClip == pair.originalClip; });
  return pairs;
}

}  // namespace Quillo
