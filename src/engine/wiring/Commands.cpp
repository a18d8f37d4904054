#include "engine/wiring/Commands.h"

#include <algorithm>

#include "engine/device/Console.h"

namespace Engine {

void Command::Release() {
  if (!std::exchange(released_, true)) onRelease_.Raise();
}

void CommandRun::GoOn() {
  for (; next_ < steps_.size(); ++next_) {
    if (order_ == Order::InSequence && !commands_.empty() && commands_.back()->Holds()) {
      commands_.back()->onRelease_.Add(this, &CommandRun::GoOn);
      return;
    }
    try {
      commands_.push_back(steps_[next_].execute());
    } catch (...) {
      LogCaught(*steps_[next_].type);
      if (order_ == Order::InSequence) steps_.resize(next_);  // the later ones build on this one
    }
  }
}

bool CommandRun::Over() const {
  return next_ >= steps_.size() && std::ranges::none_of(commands_, [](auto& command) { return command->Holds(); });
}

bool CommandBinder::IsBusy() const {
  return std::ranges::any_of(runs_, [](const Ref<CommandRun>& run) { return !run->Over(); });
}

void CommandBinder::Run(Order order, std::vector<CommandRun::Step> steps) {
  std::erase_if(runs_, [](const Ref<CommandRun>& run) { return run->Over(); });
  const auto run = Make<CommandRun>(order, std::move(steps));
  runs_.push_back(run);
  run->GoOn();
}

}  // namespace Engine
