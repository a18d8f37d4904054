/*
 * Handles an item whose two kinds of assets live apart: the models follow LoadAsset and
 * UnloadAsset, while the pictures have their own load, show and unload steps with m_IconIsLoaded
 * as their flag. An icon can thus be shown without loading a model. LinkParent has to run before
 * the cover layer, the category id or IsMain is asked for, because these may come from the parent.
 */
#include "characters/dress/ZunaDressItemHolder.h"

#include <algorithm>

#include "characters/dress/ZunaDressCategoryHolder.h"
#include "characters/dress/ZunaRoleDressItemHolder.h"
#include "engine/canvas/Image.h"

namespace Brisel {

using Engine::Image;
using Engine::Ref;

// An item without a layer of its own needs to be linked to a category by now, as the parent is not
// checked here.
ZunaDressCoverLayer ZunaDressItemHolder::CoverLayer() const {
  const ZunaDressCoverLayer own = ZunaAssetHolderBase::CoverLayer();
  return own != ZunaDressCoverLayer::None ? own : ParentHolder().As<ZunaDressCategoryHolder>()->CoverLayer();
}

bool ZunaDressItemHolder::IsMain() const {
  const auto category = ParentHolder().As<ZunaDressCategoryHolder>();
  // An item that is not linked to a category counts as not main.
  return category && category->isMain;
}

void ZunaDressItemHolder::LinkRoleDressItemHolder(const Ref<ZunaRoleDressItemHolder>& entry) {
  if (std::ranges::find(m_LinkedRoleDressItemHolders, entry) == m_LinkedRoleDressItemHolders.end())
    m_LinkedRoleDressItemHolders.push_back(entry);
}

void ZunaDressItemHolder::Fields(Engine::Archive& fields) {
  ZunaAssetHolderBase::Fields(fields);
  fields("modelHolders", modelHolders)("spriteHolders", spriteHolders);
}

void ZunaDressItemHolder::LinkParent(const Ref<ZunaHolderBase>& parentHolder) {
  ZunaAssetHolderBase::LinkParent(parentHolder);
  LinkSubHolders(modelHolders);
  LinkSubHolders(spriteHolders);
}

std::string ZunaDressItemHolder::PrintContent(const std::string& indentations) const {
  const std::string deeper = indentations + '\t';
  return ZunaAssetHolderBase::PrintContent(indentations) + "\n" +
         PrintSubHolders("modelHolders", modelHolders, deeper) +
         PrintSubHolders("spriteHolders", spriteHolders, deeper) + indentations;
}

void ZunaDressItemHolder::LoadIconImage(const Ref<Image>& image, bool nativeSize) {
  if (spriteHolders.empty()) return;
  LoadIconAssets();
  UpdateIconImage(image, nativeSize);
  // The holders keep no picture after it is shown, so the next call loads it anew.
  UnloadIconAssets();
}

// The image is taken by value, since the routine goes on after the caller has returned.
Engine::Routine ZunaDressItemHolder::LoadAsyncIconImage(Ref<Image> image, bool nativeSize) {
  if (spriteHolders.empty()) co_return;
  // Once this is done, LoadIconImage finds the holders loaded and can show the picture without
  // waiting for a file.
  co_await LoadAsyncSubHolderAssets(spriteHolders);
  if (image)  // its list may have been closed meanwhile
    LoadIconImage(image, nativeSize);
  else
    UnloadIconAssets();
}

void ZunaDressItemHolder::LoadIconAssets() {
  if (m_IconIsLoaded) return;
  LoadSubHolderAssets(spriteHolders);
  m_IconIsLoaded = true;
}

void ZunaDressItemHolder::UpdateIconImage(const Ref<Image>& image, bool nativeSize) {
  if (spriteHolders.empty()) return;
  const ZunaAssetSpriteHolder& icon = spriteHolders.front();
  // After a failed load the entity is null and is passed on as such.
  image->SetSprite(icon.AssetEntity());
  if (icon.HasMaterial()) image->SetMaterial(icon.materialHolder.AssetEntity());
  if (nativeSize) image->SetNativeSize();
}

void ZunaDressItemHolder::UnloadIconAssets() {
  UnloadSubHolderAssets(spriteHolders);
  // Must fall together with the holders' own flags, or LoadIconAssets would return early and the
  // next image would get a null sprite.
  m_IconIsLoaded = false;
}

}  // namespace Brisel
