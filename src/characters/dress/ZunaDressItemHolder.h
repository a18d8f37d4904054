#pragma once

// Something a girl can wear: hair, a top, a necklace, also her head and body. Its models are put on her skeleton.

#include "characters/dress/ZunaAssetHolders.h"

namespace Engine {
class Image;
}

namespace Brisel {

class ZunaRoleDressItemHolder;

class ZunaDressItemHolder : public ZunaAssetHolderBase {
 public:
  std::vector<ZunaAssetModelHolder> modelHolders;
  std::vector<ZunaAssetSpriteHolder> spriteHolders;  // the first one shows in the shops

  // Its own, or else its category's.
  ZunaDressCoverLayer CoverLayer() const override;
  std::string CategoryId() const { return ParentHolder()->id; }
  bool IsMain() const;  // of a category that is always worn

  // The offers of the shops that point at it, each once.
  const std::vector<Engine::Ref<ZunaRoleDressItemHolder>>& LinkedRoleDressItemHolders() const {
    return m_LinkedRoleDressItemHolders;
  }
  void LinkRoleDressItemHolder(const Engine::Ref<ZunaRoleDressItemHolder>& entry);

  void Fields(Engine::Archive& fields) override;
  void LoadProcess() override { LoadSubHolderAssets(modelHolders); }
  Engine::Routine LoadAsyncProcess() override { return LoadAsyncSubHolderAssets(modelHolders); }
  void UnloadProcess() override { UnloadSubHolderAssets(modelHolders); }
  void LinkParent(const Engine::Ref<ZunaHolderBase>& parentHolder) override;
  std::string PrintContent(const std::string& indentations) const override;

  // Shows its picture. Without one the image stays as it is.
  void LoadIconImage(const Engine::Ref<Engine::Image>& image, bool nativeSize);
  Engine::Routine LoadAsyncIconImage(Engine::Ref<Engine::Image> image, bool nativeSize);
  void LoadIconAssets();
  void UpdateIconImage(const Engine::Ref<Engine::Image>& image, bool nativeSize);
  void UnloadIconAssets();

 private:
  std::vector<Engine::Ref<ZunaRoleDressItemHolder>> m_LinkedRoleDressItemHolders;
  bool m_IconIsLoaded = false;
};

using ZunaDressItemDic = Engine::OrderedMap<std::string, Engine::Ref<ZunaDressItemHolder>>;
using ZunaDressItemHolders = std::vector<Engine::Ref<ZunaDressItemHolder>>;

}  // namespace Brisel
