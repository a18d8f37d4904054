#include "game/shell/PlainScene.h"

#include "framework/animation/QbCharacterAnimation.h"
#include "game/shell/CoverPageData.h"

namespace Game {

void PlainScene::initCharacter() {
  GameGenericSceneBase::initCharacter();
  for (std::size_t i = 0; i < m_Roles.size(); ++i) {
    m_Roles[i]->GetTransform().SetLocalPosition({0.7f * (static_cast<float>(i) - 1), 0, 0});
    m_Roles[i]->Animation()->SetAnimatorController("contest_player0" + std::to_string(i + 1) + "_animator");
    m_Roles[i]->Object().SetActive(true);
    m_Roles[i]->Animation()->Play("com_standby");
  }
}

void PlainScene::OnLoadingFinished() {
  GameGenericSceneBase::OnLoadingFinished();
  StartRoutine(Greet());
}

Engine::Routine PlainScene::Greet() {
  const auto& hello = CoverPageData::Instance().Poses.front();
  for (std::size_t i = 0; i < m_Roles.size(); ++i) m_Roles[i]->Animation()->Play(hello[i]);
  co_await Engine::Seconds(m_Roles.front()->Animation()->GetAnimatinClipLength(hello.front()));
  for (const Role& role : m_Roles) role->Animation()->Play("com_standby");
}

}  // namespace Game
