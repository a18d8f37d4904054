#pragma once

// What the entries that name a file have in common.

#include "characters/dress/ZunaAssetHolderBase.h"
#include "engine/values/Json.h"
#include "engine/world/Resources.h"

namespace Brisel {

class ZunaAssetPathHolder : public ZunaAssetHolderBase {
 public:
  std::string assetPath;  // of a built-in resource; an ending is left out

  std::string AssetPathWithoutExtension() const;

  void Fields(Engine::Archive& fields) override;
  void LoadProcess() override { Load("LoadProcess"); }
  Engine::Routine LoadAsyncProcess() override;  // one frame later
  std::string PrintContent(const std::string& indentations) const override;

 protected:
  virtual bool LoadEntity() = 0;  // whether there is one afterwards

 private:
  void Load(const char* method);
};

// One that holds what its file became.
template <class T>
class ZunaAssetEntityHolder : public ZunaAssetPathHolder {
 public:
  const Engine::Ref<T>& AssetEntity() const { return m_AssetEntity; }
  void SetAssetEntity(const Engine::Ref<T>& entity) { m_AssetEntity = entity; }
  void UnloadProcess() override { m_AssetEntity = nullptr; }

 private:
  Engine::Ref<T> m_AssetEntity;
};

// One that stands for an asset of the engine.
template <class T>
class ZunaAssetHolder : public ZunaAssetEntityHolder<T> {
 protected:
  bool LoadEntity() override {
    this->SetAssetEntity(Engine::LoadResource<T>(this->AssetPathWithoutExtension()));
    return bool(this->AssetEntity());
  }
};

// None when the text holds nothing. Throws when it is no JSON.
template <class T>
Engine::Ref<T> ReadCatalogueFile(const std::string& text) {
  if (Engine::HoldsNothing(text)) return nullptr;
  const auto read = Engine::Make<T>();
  Engine::FromJson(text, *read);
  return read;
}

// One whose file holds a further part of the catalogue.
template <class T>
class ZunaAssetJsonHolder : public ZunaAssetEntityHolder<T> {
 protected:
  bool LoadEntity() override {
    if (const auto file = Engine::LoadResource<Engine::TextAsset>(this->AssetPathWithoutExtension()))
      this->SetAssetEntity(ReadCatalogueFile<T>(file->text));
    return bool(this->AssetEntity());
  }
};

}  // namespace Brisel
