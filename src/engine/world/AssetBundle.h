#pragma once

// Assets that come apart from the game: a tar archive of the same files as in content/resources. An asset is found by
// the last part of its path, and by its type.

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/routine/Routine.h"
#include "engine/world/Resources.h"

namespace Engine {

class AssetRequest;

class AssetBundle : public Shared {
 public:
  // None, with a line in the log, when the file is missing or no archive.
  static Ref<AssetBundle> LoadFile(const std::string& file);

  const std::string& Name() const { return name_; }
  std::vector<std::string> Names() const;  // of all its files

  template <class T>
  Ref<T> LoadAsset(const std::string& name) {
    return LoadAsset(name, typeid(T)).template As<T>();
  }
  Ref<Shared> LoadAsset(const std::string& name, const std::type_info& type);

  // The same over frames, for large ones.
  Ref<AssetRequest> RequestAsset(const std::string& name, const std::type_info& type);

  // It gives out nothing any more. What was loaded lives as long as somebody holds it.
  void Unload();

 private:
  friend AssetRequest;

  struct Entry {
    std::string path;
    std::string_view bytes;
  };
  bool ReadEntries();

  std::string name_;
  std::shared_ptr<std::string> archive_;
  std::vector<Entry> entries_;
  std::map<std::string, Ref<Shared>> loaded_;
};

// An asset on its way out of its bundle, a piece with each step, so that a large one holds no frame up.
class AssetRequest : public Shared {
 public:
  AssetRequest(Ref<AssetBundle> bundle, const std::string& name, const std::type_info& type);
  ~AssetRequest() override;

  void Step();
  bool Done() const { return asset_ || files_.empty(); }
  float Progress() const;                              // 0 to 1
  const Ref<Shared>& Asset() const { return asset_; }  // none when the bundle does not have it

 private:
  Ref<AssetBundle> bundle_;
  std::shared_ptr<const std::string> archive_;  // the bundle may be unloaded meanwhile
  std::string key_;
  const std::type_info& type_;
  std::vector<AssetBundle::Entry> files_;  // that may hold it; the last one is being unpacked
  std::size_t unpacked_ = 0;
  std::string folder_;  // where it is unpacked
  Ref<Shared> asset_;
};

// Downloaded bundles are kept on the disk, each version by itself, and come from there the next time.
class BundleRequest : public Operation {
 public:
  static Ref<BundleRequest> Send(const std::string& address, int version);

  bool Done() const override;
  const std::string& Error();
  Ref<AssetBundle> Bundle();  // none after an error

  static void EmptyCache();

 private:
  void Finish();

  std::string file_;
  Ref<class WebRequest> download_;  // none when the disk has it
  bool finished_ = false;
  std::string error_;
  Ref<AssetBundle> bundle_;
};

}  // namespace Engine
