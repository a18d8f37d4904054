#pragma once

// What the parts of the spa share while it is open: who is treated, what is still to do on her face, and where. Places
// on a face are those of its texture.

#include <vector>

#include "activities/salon/spa/SpaPimpleRecord.h"
#include "engine/values/Vector.h"
#include "framework/animation/QbAnimationData.h"

namespace Game {

class SpaCharacterControl;
class SpaParticleControl;

// How far a tool has come with a fixed list of places.
class SpaItemData {
 public:
  explicit SpaItemData(std::vector<Engine::Vector2> points) : m_PosData(std::move(points)) {}

  const std::vector<Engine::Vector2>& Points() const { return m_PosData; }
  const std::vector<int>& Finished() const { return m_FinishedData; }
  void Clear() { m_FinishedData.clear(); }
  void AddFinished(int index);
  bool IsFinished(int index) const;
  bool IsAllFinished() const { return m_FinishedData.size() == m_PosData.size(); }

 private:
  std::vector<Engine::Vector2> m_PosData;
  std::vector<int> m_FinishedData;
};

class SpaData : public SpaPimpleRecord {
 public:
  using Animation = Engine::Ref<Brisel::QbAnimationData>;
  using Points = std::vector<Engine::Vector2>;

  static SpaData& Instance();

  SpaData();

  const Animation CA_Spa_Standby, CA_Spa_CloseEyes, CA_Spa_Openeyes, CA_Spa_Standby_Loop, CA_Spa_Interact01,
      CA_Spa_Pose, CA_Face_Pain, CA_Face_Perfume;

  Engine::Ref<SpaCharacterControl> m_CharacterControl;  // the girl who is treated
  Engine::Ref<SpaParticleControl> m_Particle;

  bool canDrag = true;             // a finger on the scene turns her
  bool isPasteMask = false;        // a slice of cucumber is in hand or on her face
  bool isSelectionStatus = false;  // no girl is chosen
  bool isOneFinished = false;      // one has had all steps in this visit

  const Points m_PimplePos;
  SpaItemData m_PouchData;
  SpaItemData m_ConcealerData;
  Points m_PaintPosList;                       // still without foam or cream
  Points m_NozzlePos;                          // still to be rinsed
  std::vector<Engine::Vector3> m_CucumberPos;  // free places on her eyes, among the tools

  void InitCleanserData();
  void InitMaskData();
  // They answer a free place and take it: the nearest, or just the first.
  Engine::Vector3 GetCucumberNearPos(const Engine::Vector3& pos);
  Engine::Vector3 GetCucumberPos() { return TakeCucumberPos(m_CucumberPos.begin()); }
  bool InCucumberState() const { return m_CucumberPos.size() != 2; }
  bool InCucumberFinished() const { return m_CucumberPos.empty(); }
  bool IsCleaserFinished() const { return m_PaintPosList.empty(); }

  // The first of the places that is near enough; -1 for none. By the square of the distance.
  static int NearPoint(const Points& points, Engine::Vector2 place, float squaredReach);

 private:
  Engine::Vector3 TakeCucumberPos(std::vector<Engine::Vector3>::iterator place);
};

// What a girl does by herself: in the line she acts, in the chair she holds still.
class SpaAnimationData : public Engine::Shared, public Brisel::ISceneAnimationData {
 public:
  Engine::Ref<Brisel::QbAnimationData> GetNextAnimData() override;
  int getRandomIndex();  // of what she does between her poses, another than last time

 private:
  int oldIndex = -1;
  int random_count = 0;
};

}  // namespace Game
