/*
 * Enters the cover shoot's classes in the engine's table of types, each under a text name that
 * begins with "Game.". The entries share nothing but that table.
 */
#include "activities/show/cover/Room.h"

#include "activities/show/cover/BoaderDragControl.h"
#include "activities/show/cover/CSCoverControl.h"
#include "activities/show/cover/CSResultItem.h"
#include "activities/show/cover/CSStartItem.h"
#include "activities/show/cover/CoverShootCameraControl.h"
#include "activities/show/cover/CoverShootResultPopup.h"
#include "activities/show/cover/CoverShootSceneManager.h"
#include "activities/show/cover/CoverShootStartPopup.h"
#include "activities/show/cover/ImageEditorCategoryButton.h"
#include "activities/show/cover/ImageEditorPopup.h"
#include "activities/show/cover/PhotoItemButton.h"
#include "activities/show/cover/StickerDragButton.h"
#include "activities/show/cover/ZunaCoverShootModule.h"
#include "engine/values/Types.h"

namespace Game {

void RegisterCoverShoot() {
  // Kept as a reference, so that the entries land in the engine's own table and not in a copy.
  Engine::Types& types = Engine::AllTypes();
  // The compiler doesn't compare these strings with the classes, so renaming a class leaves its
  // old name standing here.
  types.Add<ZunaCoverShootModule>("Game.ZunaCoverShootModule");
  types.Add<CoverShootSceneManager>("Game.CoverShootSceneManager");
  types.Add<CoverShootCameraControl>("Game.CoverShootCameraControl");
  // This class has no header of its own name above; it comes in with one of the others.
  types.Add<CoverShootPhotoView>("Game.CoverShootPhotoView");
  types.Add<CSCoverControl>("Game.CSCoverControl");
  types.Add<CoverShootStartPopup>("Game.CoverShootStartPopup");
  types.Add<CSStartItem>("Game.CSStartItem");
  types.Add<CoverShootResultPopup>("Game.CoverShootResultPopup");
  types.Add<CSResultItem>("Game.CSResultItem");
  types.Add<ImageEditorPopup>("Game.ImageEditorPopup");
  types.Add<ImageEditorCategoryButton>("Game.ImageEditorCategoryButton");
  types.Add<PhotoItemButton>("Game.PhotoItemButton");
  // Has its own entry besides its base class, since the one above names `PhotoItemButton` alone.
  types.Add<PhotoStickerItemButton>("Game.PhotoStickerItemButton");
  types.Add<StickerDragButton>("Game.StickerDragButton");
  types.Add<BoaderDragControl>("Game.BoaderDragControl");
}

}  // namespace Game
