/*
 * Adds sub-holders to the plain asset entries: a model brings a list of materials, a picture at
 * most one. Loading takes the entry's own asset first and then its materials, and unloading goes
 * the other way round. Each material holder keeps its own loaded flag, so it is reached through
 * LoadAsset and its counterparts.
 */
#include "characters/dress/ZunaAssetHolders.h"

namespace Brisel {

using ModelBase = ZunaAssetHolder<Engine::GameObject>;
using SpriteBase = ZunaAssetHolder<Engine::Sprite>;

void ZunaAssetModelHolder::Fields(Engine::Archive& fields) {
  ModelBase::Fields(fields);
  // m_TargetSmrSet is not among the fields, since LinkParent derives it from targetSmrs.
  fields("materialHolders", materialHolders)("targetSmrs", targetSmrs);
}

void ZunaAssetModelHolder::LoadProcess() {
  ModelBase::LoadProcess();
  LoadSubHolderAssets(materialHolders);
}

Engine::Routine ZunaAssetModelHolder::LoadAsyncProcess() {
  co_await ModelBase::LoadAsyncProcess();
  // The materials load side by side, through refs to the elements of materialHolders, so the list
  // must not change until this ends.
  co_await LoadAsyncSubHolderAssets(materialHolders);
}

void ZunaAssetModelHolder::UnloadProcess() {
  UnloadSubHolderAssets(materialHolders);
  ModelBase::UnloadProcess();
}

void ZunaAssetModelHolder::LinkParent(const Engine::Ref<ZunaHolderBase>& parentHolder) {
  ModelBase::LinkParent(parentHolder);
  LinkSubHolders(materialHolders);
  // Built anew on each link, so a second link adds nothing and repeated names collapse: a, b, a
  // gives a and b.
  m_TargetSmrSet = std::set<std::string>(targetSmrs.begin(), targetSmrs.end());
}

std::string ZunaAssetModelHolder::PrintContent(const std::string& indentations) const {
  const std::string deeper = indentations + '\t';
  return ModelBase::PrintContent(indentations) + "\n" + PrintSubHolders("materialHolders", materialHolders, deeper) +
         PrintSubValues("targetSmrs", targetSmrs, deeper) + indentations;
}

void ZunaAssetSpriteHolder::Fields(Engine::Archive& fields) {
  SpriteBase::Fields(fields);
  fields("materialHolder", materialHolder);
}

void ZunaAssetSpriteHolder::LoadProcess() {
  SpriteBase::LoadProcess();
  // HasMaterial guards each step, so a holder without a path is neither loaded, unloaded, linked
  // nor printed.
  if (HasMaterial()) materialHolder.LoadAsset();
}

Engine::Routine ZunaAssetSpriteHolder::LoadAsyncProcess() {
  co_await SpriteBase::LoadAsyncProcess();
  // No end action is needed, as co_await already waits for the material.
  if (HasMaterial()) co_await materialHolder.LoadAssetAsync(nullptr);
}

void ZunaAssetSpriteHolder::UnloadProcess() {
  if (HasMaterial()) materialHolder.UnloadAsset();
  SpriteBase::UnloadProcess();
}

void ZunaAssetSpriteHolder::LinkParent(const Engine::Ref<ZunaHolderBase>& parentHolder) {
  SpriteBase::LinkParent(parentHolder);
  if (HasMaterial()) materialHolder.LinkParent(this);
}

std::string ZunaAssetSpriteHolder::PrintContent(const std::string& indentations) const {
  return SpriteBase::PrintContent(indentations) + "\n" +
         (HasMaterial() ? materialHolder.Print(indentations + '\t') : "") + indentations;
}

}  // namespace Brisel
