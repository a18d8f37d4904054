/*
 * Holds what the spa's tools and girls share: the animations, the places on the face that each
 * step works on, and which of them are done. Everyone reaches it through Instance, so a change
 * made by one tool is seen by the others. The places for foam and cucumber are used up as they are
 * reached and have to be filled again by their Init methods. SpaAnimationData picks the idle
 * animations from it.
 */
#include "activities/salon/spa/SpaData.h"

#include <algorithm>
#include <memory>

#include "engine/device/Console.h"
#include "engine/world/RunState.h"
#include "framework/util/QbRandom.h"

namespace Game {

using Engine::Vector2;
using Engine::Vector3;
using Engine::WrapMode;

namespace {

std::unique_ptr<SpaData> instance;
// Drops the object when the run is reset, and the next Instance call makes a new one. References
// to the old one must not be kept beyond that.
const Engine::ResetsWithRun resets([] { instance.reset(); });

SpaData::Animation Act(const char* name, const char* sound = "", WrapMode wrap = WrapMode::Once) {
  return Engine::Make<Brisel::QbAnimationData>(name, sound, wrap);
}

float SquaredDistance(Vector2 a, Vector2 b) {
  const Vector2 way = a - b;
  return way.x * way.x + way.y * way.y;
}

}  // namespace

void SpaItemData::AddFinished(int index) {
  // An index that is already there is not added again, so the list's size is the number of
  // different places done.
  if (!IsFinished(index)) m_FinishedData.push_back(index);
}
bool SpaItemData::IsFinished(int index) const {
  return std::ranges::find(m_FinishedData, index) != m_FinishedData.end();
}

SpaData& SpaData::Instance() {
  if (!instance) instance = std::make_unique<SpaData>();
  return *instance;
}

SpaData::SpaData()
    : CA_Spa_Standby(Act("face_standby")),
      CA_Spa_CloseEyes(Act("face_close_eye")),
      CA_Spa_Openeyes(Act("face_open_eye")),
      CA_Spa_Standby_Loop(Act("face_standby", "", WrapMode::Loop)),
      CA_Spa_Interact01(Act("face_interact01")),
      CA_Spa_Pose(Act("face_pose")),
      CA_Face_Pain(Act("face_pain", "voice/2.44")),
      CA_Face_Perfume(Act("face_perfume", "voice/2.43")),
      m_PimplePos{{0.293f, 0.4688f},  {0.3809f, 0.4238f}, {0.4238f, 0.5273f}, {0.4922f, 0.5977f},
                  {0.4277f, 0.7051f}, {0.5859f, 0.4609f}, {0.4824f, 0.3457f}},
      m_PouchData({{0.3008f, 0.5078f}, {0.627f, 0.506f}}),
      m_ConcealerData({{0.2773f, 0.4648f}, {0.3203f, 0.4805f}, {0.627f, 0.457f}, {0.6797f, 0.4785f}}) {}

void SpaData::InitCleanserData() {
  // Two separate copies of the same eight places: the cleanser button erases from the first, and
  // the second stays whole.
  m_PaintPosList = m_NozzlePos = {{0.3242f, 0.7266f}, {0.6211f, 0.7266f}, {0.459f, 0.7871f}, {0.4668f, 0.5586f},
                                  {0.2871f, 0.4531f}, {0.6348f, 0.4629f}, {0.377f, 0.3633f}, {0.5566f, 0.3633f}};
}

void SpaData::InitMaskData() { m_CucumberPos = {{-368, 357, 0}, {-180, 357, 0}}; }

Vector3 SpaData::GetCucumberNearPos(const Vector3& pos) {
  // On an empty list min_element returns end(), which TakeCucumberPos catches.
  return TakeCucumberPos(
      std::ranges::min_element(m_CucumberPos, {}, [&](const Vector3& place) { return Engine::Distance(place, pos); }));
}

Vector3 SpaData::TakeCucumberPos(std::vector<Vector3>::iterator place) {
  if (place == m_CucumberPos.end()) {
    Engine::LogError(" GetCucumberPos null");
    return {};
  }
  // Copied before the erase, which makes the iterator invalid.
  const Vector3 taken = *place;
  m_CucumberPos.erase(place);
  return taken;
}

// Returns the first point in list order that lies within reach, which need not be the nearest, or
// -1 if there is none. The reach is given squared, so no root is needed, and a point exactly at
// that distance doesn't count.
int SpaData::NearPoint(const Points& points, Vector2 place, float squaredReach) {
  const auto near =
      std::ranges::find_if(points, [&](Vector2 point) { return SquaredDistance(point, place) < squaredReach; });
  return near == points.end() ? -1 : static_cast<int>(near - points.begin());
}

int SpaAnimationData::getRandomIndex() {
  // Draws at random only while oldIndex is negative, then takes turns: after 0 comes 1, and after
  // 1 comes 0.
  return oldIndex = oldIndex < 0 ? Brisel::QbRandom::Range(0, 2) : 1 - oldIndex;
}

SpaData::Animation SpaAnimationData::GetNextAnimData() {
  const SpaData& data = SpaData::Instance();
  if (!data.isSelectionStatus) return data.CA_Spa_Standby;
  // During selection the interact animation comes when the count has run out, then two picks of
  // standby or pose bring it from 2 back to 0, so it returns on every third call.
  if (random_count <= 0) {
    random_count = 2;
    return data.CA_Spa_Interact01;
  }
  --random_count;
  return Brisel::QbRandom::Range(0, 2) == 0 ? data.CA_Spa_Standby : data.CA_Spa_Pose;
}

}  // namespace Game
