#include "game/purse/GameCounterView.h"

#include "engine/canvas/Text.h"
#include "engine/motion/ParticleSystem.h"
#include "framework/util/QbAction.h"
#include "game/purse/GameFlyNumberControl.h"
#include "game/record/SavedRecord.h"

namespace Game {

using Brisel::QbAction;
using Engine::Ease;

namespace {

void Jump(const Engine::Ref<Engine::GameObject>& part, const Engine::Vector3& scale) {
  QbAction::ScaleTo(part, scale, 0.1f, Ease::Linear).Then([part] {
    QbAction::ScaleTo(part, {1, 1, 1}, 0.2f, Ease::Linear);
  });
}

}  // namespace

void GameCounterView::AddListeners() {
  GameView::AddListeners();
  SavedRecord()->onReplaced.Add(this, &GameCounterView::ShowStored);
}

void GameCounterView::WhenStarted() {
  GameView::WhenStarted();
  ShowStored();
}

void GameCounterView::ShowAdded(int count) {
  Jump(m_Icon, {1.3f, 1.3f, 1.3f});
  Jump(&m_Count->Object(), {1, 1.3f, 1});  // wider, it would reach below the icon
  m_IconParticle->Play();
  GameFlyNumberControl::Create(count, m_FlyNumberParent);
  ShowStored();
}

void GameCounterView::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("m_Count", m_Count)("m_Icon", m_Icon)("m_IconParticle", m_IconParticle);
  fields("m_FlyNumberParent", m_FlyNumberParent);
}

}  // namespace Game
