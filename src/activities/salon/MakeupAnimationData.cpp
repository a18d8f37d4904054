/*
 * Decides what a waiting girl does next. The poses are built once and shared, a standby is made
 * anew for each call, and the counter PlaysNum tells which of the two is due.
 */
#include "activities/salon/MakeupAnimationData.h"

#include "framework/util/QbRandom.h"

namespace Game {

using Brisel::QbAnimationData;
using Brisel::QbRandom;
using Engine::WrapMode;

MakeupAnimationData::MakeupAnimationData() {
  constexpr const char* Poses[][2] = {
      {"face_expression01", "voice/face_expression01"}, {"face_expression02", "voice/face_expression01"},
      {"face_expression03", "voice/face_expression01"}, {"face_sing", "voice/player@face_sing"},
      {"face_happylook", "voice/face_happylook"},       {"face_nod", "voice/player@face_nod"},
  };
  for (const auto& [pose, voice] : Poses)
    m_PoseData.push_back(Engine::Make<QbAnimationData>(pose, voice, WrapMode::Once));
}

Engine::Ref<QbAnimationData> MakeupAnimationData::GetNextAnimData() {
  if (back || PlaysNum > 0) {
    // While she is switched off the counter stands still, so she later goes on where she was.
    if (!back) --PlaysNum;
    return Engine::Make<QbAnimationData>("face_standby", "", WrapMode::Once);
  }
  // The next line relies on Range leaving out its upper end, so 2, 3 or 4 standbys follow this
  // pose.
  PlaysNum = QbRandom::Range(2, 5);
  return m_PoseData[static_cast<std::size_t>(QbRandom::Range(0, static_cast<int>(m_PoseData.size())))];
}

}  // namespace Game
