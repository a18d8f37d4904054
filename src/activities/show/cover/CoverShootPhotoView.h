#pragma once

#include <future>

#include "framework/util/QbShot.h"
#include "ui/views/GameView.h"

namespace Engine {
class Image;
}

namespace Game {

struct CSCoverShowSingal;

// The three photos of a shoot, in their order.
enum class CoverPhotoID : std::int32_t { CS_Cover_01, CS_Cover_02, CS_Cover_03 };
inline std::span<const Engine::EnumName> NamesOf(CoverPhotoID) { return Engine::ReadNames<CoverPhotoID>(); }

// A frame at the edge of the studio. It takes a photo, which flies from the middle of the screen into it.
class CoverShootPhotoView : public Quillo::GameView {
 public:
  static constexpr float PhotoRatio = 0.6694915f;  // width by height

  CoverPhotoID PhotoID() const { return m_PhotoID; }
  const Engine::Ref<Engine::Image>& Photo() const { return m_Photo; }
  const std::string& SavePath();  // empty before the first photo; else waits until the file is there
  void SetSavePath(const std::string& path) { m_SavePath = path; }

  Engine::Routine TakeShoot();
  void SetSelectedEnable(bool enable);

  static constexpr auto GetScreenShotWithRatio = &Brisel::QbShot::GetScreenShotWithRatio;

  // Photos lie in a folder that nobody else reads. Answers the path, or nothing when it cannot be written.
  static std::string SavePhoto(const Brisel::QbShot::Texture& photo);
  static void DropOldPhotos();  // that a shoot left which did not end well

  void Wire(Engine::Injector& from) override;
  void WhenDisabled() override;
  void Fields(Engine::Archive& fields) override;

 private:
  void CaptureScreenshot();
  Engine::Routine DelayMove();

  CoverPhotoID m_PhotoID = CoverPhotoID::CS_Cover_01;
  Engine::Ref<Engine::GameObject> m_Selected;  // marks the last photo
  Engine::Ref<Engine::Image> m_Photo;
  Engine::Ref<CSCoverShowSingal> m_CoverShowSingal;
  std::string m_SavePath;
  std::future<void> m_Saving;
};

}  // namespace Game
