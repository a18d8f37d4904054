#pragma once

#include <cmath>
#include <vector>

#include "engine/device/Console.h"
#include "engine/world/World.h"

namespace Quillo {

// How long the way to somebody takes, from ten ways there and back. Those far off the others do not count.
class LatencyData {
 public:
  static constexpr std::size_t NUM_OF_SAMPLES = 10;

  void Reset() { _samplesList.clear(); }
  void StartSample() { _lastTime = Engine::TheWorld().Time(); }
  void EndSample() { _samplesList.push_back((Engine::TheWorld().Time() - _lastTime) / 2); }
  bool IsFinished() const { return _samplesList.size() == NUM_OF_SAMPLES; }

  float CalcLatency() {
    const float average = CalcAverage(_samplesList);
    std::erase_if(_samplesList, [&](float sample) { return std::abs(sample - average) / average > 0.35f; });
    return CalcAverage(_samplesList);
  }
  static float CalcAverage(const std::vector<float>& list) {
    Engine::Log(" CalcAverage ");
    float sum = 0;
    for (const float sample : list) sum += sample;
    return list.empty() ? 0 : sum / static_cast<float>(list.size());
  }

 private:
  std::vector<float> _samplesList;  // seconds
  float _lastTime = 0;
};

}  // namespace Quillo
