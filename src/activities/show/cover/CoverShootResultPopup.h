#pragma once

// The second panel of the cover shoot: the player picks the best of three photos, makes a cover of it in the editor
// below, and saves it.

#include <map>

#include "activities/show/cover/CoverShootPhotoView.h"

namespace Brisel {
class ZunaUINormalButton;
struct SaveImageSignal;
struct ZunaUIButtonClickSignal;
}  // namespace Brisel

namespace Game {

class CSResultItem;
class CoverShootSceneManager;
class ImageEditorPopup;
struct CSHideCharacterSignal;
struct SaveEditSignal;

class CoverShootResultPopup : public Quillo::GameView {
 public:
  void OnUIButtonClick(Engine::Ref<Brisel::ZunaUINormalButton> button);

  void Wire(Engine::Injector& from) override;
  void WhenCreated() override;
  void WhenStarted() override;
  void AddListeners() override;
  void RemoveListeners() override;
  void Fields(Engine::Archive& fields) override;

 private:
  using Item = Engine::Ref<CSResultItem>;
  using Element = Engine::Ref<Engine::GameObject>;

  Engine::Routine Appear();
  Engine::Routine SelectPhoto();
  Engine::Routine SaveImage();
  void OnPhotoClick(Item item);
  void HideTalk();
  void CaptureCover();
  void ShowCover();

  Engine::Ref<Brisel::SaveImageSignal> m_SavePhotoSingal;
  Engine::Ref<CSHideCharacterSignal> hidecharacterSignal;
  Engine::Ref<SaveEditSignal> saveEditSignal;
  Engine::Ref<Brisel::ZunaUIButtonClickSignal> uiButtonClickSignal;
  Engine::Ref<CoverShootSceneManager> m_SceneManager;
  std::map<CoverPhotoID, Item> m_PhotoViewDict;
  Item m_SelectedItem;  // in front of the others
  Element m_Studio;     // behind all
  Element m_Character, mPeopleTalk;
  Element mBtnOk, mNextButton;
  Engine::Ref<Engine::Transform> m_Root_Low, m_Root_High;
  Element shelter;                                    // over all buttons while the cover is saved
  Engine::Ref<Engine::Image> m_FinalPhoto;            // on it: the finished cover
  Engine::Ref<Engine::Transform> saveImageRootPanel;  // above everything: there the camera takes the cover
  Engine::Ref<ImageEditorPopup> imageEditPanel;
  bool issaveImage = false;
  Brisel::QbShot::Texture mFinalTexture;
  std::string mFinalTexturePath;
};

}  // namespace Game
