#pragma once

// The base of the rooms where the player chooses one of the girls. They stand in a line, each with a capsule that takes
// the tap. Whoever is chosen comes forward until she goes back to the others. A room says who stands there and how they
// move; this says who was chosen, tells analytics, and shows one advertisement a visit after two different girls:
//
//   void SpaScene::initCharacter() {
//     GameLineUpSceneBase::initCharacter();
//     LineUp({&left->Object(), &middle->Object(), &right->Object()});
//   }
//   void SpaScene::OnLoadingFinished()      { ...; WaitForChoice(); }
//   void SpaScene::OnGirlChosen(int index)  { StartRoutine(Treat(index)); }
//   void SpaScene::OnReturnToLineUp()       { StartRoutine(SendBack()); }
//
// Each of the two routines holds a `TouchLock`, sets the scene's status (Normal, SelectCharacter), and the second one
// ends with `WaitForChoice` and `OfferInterstitial`.
//
// Whoever is tapped answers, also where nobody is to be chosen, as on the title.
//
// When the contest has sent the player, the way out shows an arrow and leads back there.

#include <set>

#include "framework/buttons/ZunaUINormalButton.h"
#include "framework/gestures/GestureSignals.h"
#include "game/shell/GameGenericSceneBase.h"
#include "game/shell/MoveButton.h"

namespace Engine {
class CapsuleCollider;
}

namespace Game {

class GameLineUpSceneBase : public GameGenericSceneBase {
 public:
  using Girl = Engine::Ref<Engine::GameObject>;

  // The capsule that a tap on a girl hits.
  static Engine::Ref<Engine::CapsuleCollider> AddTapCapsule(const Girl& girl);

  // Who can be chosen. Where two overlap, the earlier one takes the tap. Their capsules go with the scene.
  void LineUp(const std::vector<Girl>& girls);
  int GetTouchRole(Engine::Vector2 screenPosition) const;  // none: -1

  // From now on a tap chooses, once.
  void WaitForChoice() { m_Waits = true; }

  // By her place in the line. `Choose` is what a tap does, for rooms that also have buttons with names.
  void Choose(int index);
  virtual void OnGirlChosen(int /*index*/) {}
  virtual void OnReturnToLineUp() {}  // the back button, or key, while a girl is busy here

  // The answer to a tap: she has heard it. While nobody can be chosen, a room says who answers at all.
  virtual void Answer(int index);
  virtual bool Hears(int /*index*/) const { return false; }

  // A hand that taps one of the girls, by chance, until one is chosen: over that bone of hers.
  void ShowTapHint(const std::string& bone = "Bip001 Neck");
  void HideTapHint();

  // One of the three comes to the middle, the others go aside, out of sight.
  void BringToMiddle(const Role& girl);

  void NoteReturn() const;   // for analytics, when she begins to go back
  void OfferInterstitial();  // when she is back

  void SetCurSceneStatus(GenericSceneStatus status) { m_CurSceneStatus = status; }
  GenericSceneStatus CurSceneStatus() const { return m_CurSceneStatus; }

  void initUI() override;
  void cleanCharacter() override;
  void AddListeners() override;
  void OnBackButtonClick() override;
  void OnButtonClickWithButtonId(const Button& button, Brisel::ZunaUIButtonID buttonID) override;

  void Wire(Engine::Injector& from) override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 protected:
  // When another activity has sent the player here: the way out leads back to it.
  bool IsDetour() const;
  void ShowWayBack();

  Engine::Ref<Brisel::TapGestureSignal> tapSignal;
  Button m_MapButton;  // the way out; by itself the one with the id Common_Back

 private:
  void OnSceneTap(Engine::TapGesture tap);
  std::string AnalyticsName() const;

  std::vector<Girl> m_Girls;
  std::vector<Engine::Ref<Engine::CapsuleCollider>> m_Capsules;
  Girl m_TapHint;
  bool m_Waits = false;
  std::set<int> m_SelectedRoleList;  // in this visit
  bool m_InterstitialPlayed = false;
};

}  // namespace Game
