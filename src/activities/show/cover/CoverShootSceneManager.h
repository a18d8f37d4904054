#pragma once

// A cover shoot from the choice of its theme to the pay: the girls pose, the player takes three photos, makes a cover
// of the best one, and gets fans and coins for it.

#include <map>
#include <optional>

#include "activities/show/Reward.h"
#include "activities/show/cover/CoverShootData.h"
#include "activities/show/cover/CoverShootPhotoView.h"
#include "framework/analytics/QbFlurry.h"
#include "game/shell/GameGenericSceneBase.h"

namespace Engine {
class Sprite;
}
namespace Brisel {
struct SaveImageSignal;
}

namespace Game {

class CoverShootCameraControl;
class CoverShootResultPopup;
class CoverShootStartPopup;
struct CSHideCharacterSignal;
struct CSStartSelectedSingal;
struct SaveEditSignal;

class CoverShootSceneManager : public GameGenericSceneBase {
 public:
  using Frame = Engine::Ref<CoverShootPhotoView>;

  Engine::Ref<Engine::Sprite> GetPhotoSprite(CoverPhotoID id) const;
  const std::string& GetPhotoPath(CoverPhotoID id) const { return m_ShotViewDict.at(id)->SavePath(); }
  const Frame& GetNextShootView() const;

  void initScene() override;
  void initCharacter() override;
  void cleanCharacter() override;
  void PlayStart() override;
  void PlayEnd() override;
  void OnLoadingFinished() override;
  void OnButtonClickWithButtonName(const Button& button, const std::string& pButtonName) override;

  void Wire(Engine::Injector& from) override;
  void WhenCreated() override;
  void WhenStarted() override;
  void OnUnRegister() override;
  void AddListeners() override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Routine OpenStartPanel();
  Engine::Routine PlayRandomAnim(CoverShootAnimData::Entries poses);
  Engine::Routine TakePhoto();
  void BeginPart(Brisel::CoverShootPart part);
  void EndPart() const;

  void OnClickReadyButton();
  void OnSelectCover(int index, bool lockState);
  void DrawStudio(bool draw);
  void Hidecharacter(bool hide);
  void SetSavePath(std::string path, std::function<void(bool)> callback);
  void OnsaveEditPhoto();

  Engine::Ref<Brisel::SaveImageSignal> m_SavePhotoSingal;
  Engine::Ref<CSHideCharacterSignal> hideCharacterSignal;
  Engine::Ref<CSStartSelectedSingal> m_SelectedSingal;
  Engine::Ref<SaveEditSignal> saveEditSignal;
  Engine::Ref<GenerateStarSingal> m_GenerateStarSingal;

  Brisel::CoverShootPart m_CurPart = Brisel::CoverShootPart::CameraPhoto;
  Engine::Ref<CoverShootStartPopup> startPanel;
  Engine::Ref<CoverShootResultPopup> resultPanel;
  Engine::Ref<Engine::GameObject> flashEffect;  // lights of the set, which go with the girls
  Engine::Ref<Engine::StartedRoutine> RandomAnim;
  Engine::Ref<Engine::Image> m_Camera_White;
  std::map<CoverPhotoID, Frame> m_ShotViewDict;
  Frame m_CurShootView;  // of the last photo
  Engine::Ref<CoverShootCameraControl> m_CameraControl;
  Engine::Ref<Engine::GameObject> m_CameraEffect;  // the viewfinder
  Engine::Ref<Engine::GameObject> m_ShotButton;
  bool canLockScene = false;  // the time of the shoot is recorded when the player leaves
  int needAddCoinNum = 0, needAddFunsNum = 0;
  std::optional<Reward> m_Fans, m_Coins;  // from the moment when the photo goes to the album
};

}  // namespace Game
