#include "activities/show/cover/CoverShootPhotoView.h"

#include <cmath>
#include <filesystem>

#include "activities/show/cover/CoverShootSignals.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/device/Console.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/device/Workers.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/render/PictureFile.h"
#include "engine/render/Sprite.h"
#include "engine/wiring/Injector.h"
#include "framework/TouchLock.h"
#include "framework/audio/ZunaAudio.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/util/QbAction.h"
#include "framework/util/QbTool.h"

namespace Game {

using Brisel::QbAction;
using Brisel::QbShot;
using Brisel::QbTool;
using Engine::Ease;
using Engine::Routine;
using Engine::Seconds;

namespace {

constexpr const char* Folder = "photos";  // below that for files that may go at any time

std::string NameForPhoto() { return std::string(Folder) + "/shot_" + std::to_string(QbTool::GetTime()) + ".png"; }

}  // namespace

void CoverShootPhotoView::Wire(Engine::Injector& from) {
  GameView::Wire(from);
  from.Into(m_CoverShowSingal);
}

Routine CoverShootPhotoView::TakeShoot() {
  CaptureScreenshot();
  co_await DelayMove();
}

const std::string& CoverShootPhotoView::SavePath() {
  try {
    if (m_Saving.valid()) m_Saving.get();
  } catch (const std::exception& error) {
    Engine::LogError(error.what());
    m_SavePath.clear();
  }
  return m_SavePath;
}

// Packing takes longer than a picture may, so it happens aside.
void CoverShootPhotoView::CaptureScreenshot() {
  m_CoverShowSingal->Dispatch(true);
  const QbShot::Texture shot = GetScreenShotWithRatio(PhotoRatio, nullptr, Brisel::TextureFormat::RGB24);
  m_Photo->SetSprite(QbTool::TextureToSprite(shot));
  m_SavePath = Engine::TheDevice().cacheFolder + "/" + NameForPhoto();
  m_Saving = Engine::Aside([path = m_SavePath, width = shot->Width(), height = shot->Height(),
                            pixels = std::vector(shot->Pixels().begin(), shot->Pixels().end())] {
    Engine::WriteFile(path, Engine::PackPng(width, height, pixels));
  });
  m_CoverShowSingal->Dispatch(false);
}

Routine CoverShootPhotoView::DelayMove() {
  const Brisel::TouchLock lock;
  const Engine::Ref<Engine::GameObject> photo = &m_Photo->Object();
  const auto scaleTo = [&](float scale, float seconds) {
    QbAction::ScaleTo(photo, {scale, scale, scale}, seconds, Ease::Linear);
  };
  GetTransform().SetAsLast();  // over the other frames
  const Engine::Vector2 screen = Engine::ScreenSize();
  const float depth = QbTool::GetUIToScreenPos(GetTransform().Position()).z;
  photo->GetTransform().SetPosition(
      QbTool::GetScreenToUIWorldPos({std::floor(screen.x / 2), std::floor(screen.y / 2), depth}));
  photo->GetTransform().SetLocalScale({1.5f, 1.5f, 1.5f});
  photo->SetActive(true);
  scaleTo(2, 0.3f);
  co_await Seconds(0.3f);
  scaleTo(1.5f, 0.3f);
  co_await Seconds(0.3f);
  QbAction::MoveLocal(photo, {}, 0.5f, Ease::Linear);
  scaleTo(0.4f, 0.5f);
  for (const float angle : {180.0f, 360.0f}) {
    QbAction::RotateToZ(photo, angle, 0.25f, Ease::Linear);
    co_await Seconds(0.25f);
  }
  GetBelow<Engine::ParticleSystem>()->Play();
  Brisel::ZunaAudio::PlaySound(ZunaAudioID::Contest_Lighting_Up_Stars, false);
  SetSelectedEnable(true);
}

void CoverShootPhotoView::SetSelectedEnable(bool enable) { m_Selected->SetActive(enable); }

void CoverShootPhotoView::WhenDisabled() {
  GameView::WhenDisabled();
  if (m_Photo) m_Photo->SetSprite(nullptr);
}

std::string CoverShootPhotoView::SavePhoto(const QbShot::Texture& photo) {
  try {
    return QbShot::SaveTexture(NameForPhoto(), photo);
  } catch (const std::exception& error) {
    Engine::LogError(error.what());
    return "";
  }
}

void CoverShootPhotoView::DropOldPhotos() {
  const std::filesystem::path folder = std::filesystem::path(Engine::TheDevice().cacheFolder) / Folder;
  std::error_code ignored;
  std::filesystem::remove_all(folder, ignored);
  std::filesystem::create_directories(folder, ignored);
  std::filesystem::permissions(folder, std::filesystem::perms::owner_all, ignored);
}

void CoverShootPhotoView::Fields(Engine::Archive& fields) {
  GameView::Fields(fields);
  fields("m_PhotoID", m_PhotoID)("m_Selected", m_Selected)("m_Photo", m_Photo);
}

}  // namespace Game
