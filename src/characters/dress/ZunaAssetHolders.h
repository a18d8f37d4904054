#pragma once

// The things that an item of the dress catalogue is made of: models, the materials that replace theirs, and pictures.

#include <set>

#include "characters/dress/ZunaAssetPathHolder.h"
#include "engine/render/Material.h"
#include "engine/render/Sprite.h"
#include "engine/world/GameObject.h"

namespace Brisel {

class ZunaAssetMaterialHolder : public ZunaAssetHolder<Engine::Material> {};
class ZunaAssetTextureHolder : public ZunaAssetHolder<Engine::Texture> {};
class ZunaAssetTextHolder : public ZunaAssetHolder<Engine::TextAsset> {};

// A model, as an object template.
class ZunaAssetModelHolder : public ZunaAssetHolder<Engine::GameObject> {
 public:
  std::vector<ZunaAssetMaterialHolder> materialHolders;  // none: the model's own materials stay
  std::vector<std::string> targetSmrs;                   // names of the renderers that are kept; none: all

  const std::set<std::string>& TargetSmrSet() const { return m_TargetSmrSet; }

  void Fields(Engine::Archive& fields) override;
  void LoadProcess() override;
  Engine::Routine LoadAsyncProcess() override;
  void UnloadProcess() override;
  void LinkParent(const Engine::Ref<ZunaHolderBase>& parentHolder) override;
  std::string PrintContent(const std::string& indentations) const override;

 private:
  std::set<std::string> m_TargetSmrSet;
};

// A picture for the lists of the shops.
class ZunaAssetSpriteHolder : public ZunaAssetHolder<Engine::Sprite> {
 public:
  ZunaAssetMaterialHolder materialHolder;  // without a path there is none

  bool HasMaterial() const { return !materialHolder.assetPath.empty(); }

  void Fields(Engine::Archive& fields) override;
  void LoadProcess() override;
  Engine::Routine LoadAsyncProcess() override;
  void UnloadProcess() override;
  void LinkParent(const Engine::Ref<ZunaHolderBase>& parentHolder) override;
  std::string PrintContent(const std::string& indentations) const override;
};

}  // namespace Brisel
