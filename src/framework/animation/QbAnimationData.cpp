#include "framework/animation/QbAnimationData.h"

#include "framework/audio/IZunaAudioData.h"
#include "framework/modules/ZunaRoot.h"

namespace Brisel {

QbAnimationData::QbAnimationData(std::string name, Game::ZunaAudioID audioId, Engine::WrapMode wrapMode)
    : QbAnimationData(std::move(name), ZunaRoot::GetInstance<IZunaAudioData>()->GetAudioName(audioId), wrapMode) {}

}  // namespace Brisel
