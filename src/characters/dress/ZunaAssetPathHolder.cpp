/*
 * Loads the single file that an entry names, at once or one frame later; both ways end in Load.
 * Failures are logged there and go no further, so the entry still gets marked as loaded and its
 * readers have to check AssetEntity for null.
 */
#include "characters/dress/ZunaAssetPathHolder.h"

#include "engine/device/Console.h"
#include "engine/device/LogFile.h"
#include "engine/values/Format.h"

namespace Brisel {

// A dot starts an ending if it comes after the last slash: "icons/hat.png" has them at 9 and 5 and
// becomes "icons/hat", while "v1.2/hat" has them at 2 and 4 and stays whole.
std::string ZunaAssetPathHolder::AssetPathWithoutExtension() const {
  const std::size_t dot = assetPath.rfind('.'), folder = assetPath.rfind('/');
  const bool hasExtension = dot != std::string::npos && (folder == std::string::npos || dot > folder);
  return hasExtension ? assetPath.substr(0, dot) : assetPath;
}

void ZunaAssetPathHolder::Fields(Engine::Archive& fields) {
  ZunaAssetHolderBase::Fields(fields);
  fields("assetPath", assetPath);
}

Engine::Routine ZunaAssetPathHolder::LoadAsyncProcess() {
  co_await Engine::NextFrame();
  Load("LoadAsyncProcess");
}

std::string ZunaAssetPathHolder::PrintContent(const std::string& indentations) const {
  return Engine::Format("{0}, assetPath={1}", ZunaAssetHolderBase::PrintContent(indentations), assetPath);
}

// The rest of the catalogue goes on without a file that cannot be read.
void ZunaAssetPathHolder::Load(const char* method) {
  try {
    // A false result and an exception both reach the last log line; the exception logs its own
    // text first.
    if (LoadEntity()) return;
  } catch (const std::exception& error) {
    Engine::LogMistake(assetPath + ": " + error.what());
  }
  Engine::LogError(
      Engine::Format("{0}->{1}: asset load failed [{2}].", Engine::ShortClassName(typeid(*this)), method, assetPath));
}

}  // namespace Brisel
