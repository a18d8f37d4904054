#include "data/Room.h"

#include "data/UploadConfig.h"
#include "engine/values/Types.h"

namespace Quillo {

void RegisterData() {
  Engine::AllTypes().Add<UploadConfig>("Quillo.UploadConfig").Method("UploadAll", &UploadConfig::UploadAll);
}

}  // namespace Quillo
