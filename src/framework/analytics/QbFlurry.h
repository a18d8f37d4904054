#pragma once

// Tells of what happens in the game's scenes, in events by name.

#include "engine/values/Names.h"
#include "framework/scenes/ZunaSceneID.h"
#include "services/IAnalyticsService.h"

namespace Brisel {

enum class SceneEntryFrom : std::int32_t {
  From_Done_Click,
  From_Map_Click,
  From_Phone_Click,
  From_Thought_Bubble_Click,
  From_Other,
  None,
};
enum class SceneProgressType : std::int32_t { Progress_0, Progress_1, Progress_2, Progress_3 };
enum class CoverShootPart : std::int32_t { CameraPhoto, EditingPhoto };

class QbFlurry {
 public:
  // How the player came into the scene. Scenes read and set them.
  static SceneEntryFrom m_CurSceneEntryFrom;
  static SceneProgressType m_CurProgressType;
  static SceneEntryFrom m_SpecialSceneEntryFrom;  // for the next entry alone

  static void LogEvent(const std::string& pEventName, const Quillo::EventParams& eventParams = {});
  static void TimeStart(const std::string& pEventName);
  static void TimeEnd(const std::string& pEventName);

  static std::string GetFlurrySceneName(ZunaSceneID sceneID);
  static std::string GetSceneNameLock(ZunaSceneID backSceneID, ZunaSceneID curSceneID, bool isLock);
  static std::string GetCoverShootPartFlurryName(CoverShootPart part);
  static std::string GetCoinsBallance(int coins);  // "600_650": between which steps it lies
};

}  // namespace Brisel
