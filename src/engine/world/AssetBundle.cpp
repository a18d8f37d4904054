#include "engine/world/AssetBundle.h"

#include <cctype>
#include <charconv>
#include <filesystem>
#include <fstream>

#include "engine/device/Console.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/device/WebRequest.h"

namespace Engine {
namespace {

constexpr std::size_t Block = 512;

// Where things stand in the header of each file of an archive.
std::string_view Text(std::string_view header, std::size_t at, std::size_t length) {
  const std::string_view field = header.substr(at, length);
  return field.substr(0, field.find('\0'));
}

std::string FileName(const std::string& path) { return path.substr(path.rfind('/') + 1); }

std::string CacheFolder() { return TheDevice().cacheFolder + "/bundles"; }

std::string CachedFile(const std::string& address, int version) {
  std::string name = address;
  for (char& letter : name)
    if (!std::isalnum(static_cast<unsigned char>(letter))) letter = '_';
  const std::string tail = name.size() > 100 ? name.substr(name.size() - 100) : name;
  return CacheFolder() + "/" + tail + "." + std::to_string(std::hash<std::string>()(address)) + "." +
         std::to_string(version);
}

}  // namespace

Ref<AssetBundle> AssetBundle::LoadFile(const std::string& file) {
  std::optional<std::string> archive = ReadFile(file);
  const auto bundle = Make<AssetBundle>();
  bundle->name_ = FileName(file);
  bundle->archive_ = std::make_shared<std::string>(archive ? std::move(*archive) : "");
  if (bundle->ReadEntries()) return bundle;
  LogError(file + (archive ? " is no sound asset bundle" : " is missing"));
  return nullptr;
}

bool AssetBundle::ReadEntries() {
  const std::string_view all = *archive_;
  for (std::size_t at = 0; at + Block <= all.size();) {
    const std::string_view header = all.substr(at, Block);
    if (header[0] == '\0') return true;  // the end
    std::size_t size = 0;
    const std::string_view digits = Text(header, 124, 12);
    const auto read = std::from_chars(digits.data(), digits.data() + digits.size(), size, 8);
    at += Block;
    if (Text(header, 257, 5) != "ustar" || read.ec != std::errc() || size > all.size() - at) return false;
    const char kind = header[156];
    if (kind == '0' || kind == '\0') entries_.push_back({std::string(Text(header, 0, 100)), all.substr(at, size)});
    at += (size + Block - 1) / Block * Block;
  }
  return false;
}

std::vector<std::string> AssetBundle::Names() const {
  std::vector<std::string> names;
  for (const Entry& entry : entries_) names.push_back(entry.path);
  return names;
}

Ref<Shared> AssetBundle::LoadAsset(const std::string& name, const std::type_info& type) {
  const Ref<AssetRequest> request = RequestAsset(name, type);
  while (!request->Done()) request->Step();
  return request->Asset();
}

Ref<AssetRequest> AssetBundle::RequestAsset(const std::string& name, const std::type_info& type) {
  return Make<AssetRequest>(this, name, type);
}

AssetRequest::AssetRequest(Ref<AssetBundle> bundle, const std::string& name, const std::type_info& type)
    : bundle_(std::move(bundle)),
      archive_(bundle_->archive_),
      key_(FileName(name) + '\n' + type.name()),
      type_(type),
      folder_(CacheFolder() + "/open/" + std::to_string(reinterpret_cast<std::uintptr_t>(this))),
      asset_(bundle_->loaded_[key_]) {
  for (const AssetBundle::Entry& entry : bundle_->entries_) {
    const std::string file = FileName(entry.path);
    if (file.substr(0, file.rfind('.')) == FileName(name)) files_.insert(files_.begin(), entry);
  }
}

AssetRequest::~AssetRequest() {
  std::error_code ignored;
  std::filesystem::remove_all(folder_, ignored);
}

// The readers of assets want a file.
void AssetRequest::Step() {
  if (Done()) return;
  constexpr std::size_t Piece = 1 << 20;
  const AssetBundle::Entry& entry = files_.back();
  const std::string file = folder_ + "/" + FileName(entry.path);
  const std::string_view piece = entry.bytes.substr(unpacked_, Piece);
  std::error_code ignored;
  if (unpacked_ == 0) std::filesystem::create_directories(folder_, ignored);
  std::ofstream out(file, std::ios::binary | (unpacked_ == 0 ? std::ios::trunc : std::ios::app));
  out.write(piece.data(), static_cast<std::streamsize>(piece.size()));
  out.close();
  unpacked_ += piece.size();
  if (out && unpacked_ < entry.bytes.size()) return;

  if (out)
    asset_ = bundle_->loaded_[key_] = Resources::LoadFile(file, type_);
  else
    LogError(file + " cannot be written");
  files_.pop_back();
  unpacked_ = 0;
}

float AssetRequest::Progress() const {
  return Done() ? 1 : static_cast<float>(unpacked_) / static_cast<float>(files_.back().bytes.size() + 1);
}

void AssetBundle::Unload() {
  entries_.clear();
  loaded_.clear();
  archive_ = nullptr;
}

Ref<BundleRequest> BundleRequest::Send(const std::string& address, int version) {
  const auto request = Make<BundleRequest>();
  request->file_ = CachedFile(address, version);
  if (!Exists(request->file_)) request->download_ = WebRequest::Send({.address = address});
  return request;
}

bool BundleRequest::Done() const { return !download_ || download_->Done(); }

void BundleRequest::Finish() {
  if (finished_ || !Done()) return;
  finished_ = true;
  if (download_) {
    error_ = download_->Error();
    if (!error_.empty()) return;
    WriteFile(file_, download_->Body());
  }
  bundle_ = AssetBundle::LoadFile(file_);
  if (bundle_) return;
  error_ = "the answer is no asset bundle";
  std::error_code ignored;
  std::filesystem::remove(file_, ignored);  // so that it is asked for again
}

const std::string& BundleRequest::Error() {
  Finish();
  return error_;
}

Ref<AssetBundle> BundleRequest::Bundle() {
  Finish();
  return bundle_;
}

void BundleRequest::EmptyCache() {
  std::error_code ignored;
  std::filesystem::remove_all(CacheFolder(), ignored);
}

}  // namespace Engine
