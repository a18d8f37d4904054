#pragma once

// Built-in resources by path and type: "icon/home" may be a sprite and a text at once. Paths are exact in case and have
// no ending. A missing one is none, without a line in the log.
//
//   Ref<TextAsset> table = LoadResource<TextAsset>("GameLocalization");
//   Ref<GameObject> popup = LoadResource<GameObject>("popups/Settings");

#include <initializer_list>
#include <string>
#include <vector>

#include "engine/world/Ref.h"

namespace Engine {

// What the rooms load from files: textures, sounds, meshes, controllers.
class Asset : public Shared {
 public:
  const std::string& Name() const { return name_; }
  void SetName(const std::string& name) { name_ = name; }
  const std::string& Path() const { return path_; }  // as it was asked for; empty for one made at run time

 private:
  friend class Resources;
  std::string name_;
  std::string path_;
};

class TextAsset : public Asset {
 public:
  std::string text;  // the file's bytes
};

class Resources {
 public:
  // Which files hold a type, in the order in which they are tried, and who reads one. The reader answers none or throws
  // when the file is not sound; that is one line in the log.
  using Reader = Ref<Shared> (*)(const std::string& file, const std::string& path);
  static void AddKind(const std::type_info& type, std::initializer_list<const char*> endings, Reader read);

  // The folders that are searched, the first one first. Tests add their own.
  static void SetFolders(std::vector<std::string> folders);
  static const std::vector<std::string>& Folders();

  // Asked for a plain Shared it answers whatever bears the name.
  static Ref<Shared> Load(const std::string& path, const std::type_info& type);

  // Loads the same kinds from any file, uncached: an opened asset bundle or a downloaded picture.
  static Ref<Shared> LoadFile(const std::string& file, const std::type_info& type);

  // Drops from the cache what nobody holds any more. Cheap; done once at the end of the frame, however often asked.
  static void UnloadUnused();
  static void UnloadNow();

  // The next time it also gives the memory back to the system. That is slow, and only worth it for a whole scene.
  static void SceneHasGone();

  // The file behind a path, empty when there is none: for streamed sounds and for checks.
  static std::string FindFile(const std::string& path, const std::type_info& type);
};

template <class T>
Ref<T> LoadResource(const std::string& path) {
  return Resources::Load(path, typeid(T)).template As<T>();
}

}  // namespace Engine
