#include "activities/show/GameContestData.h"

#include "framework/audio/ZunaAudioID.h"

namespace Game {
namespace {

GameContestData::Entry Once(const char* name, ZunaAudioID sound) {
  return Engine::Make<Brisel::QbAnimationData>(name, sound, Engine::WrapMode::Once);
}
GameContestData::Entry Once(const char* name) {
  return Engine::Make<Brisel::QbAnimationData>(name, "", Engine::WrapMode::Once);
}

}  // namespace

void GameContestData::SetUp() {
  CA_Contest_Standby = Once("com_standby");
  CA_Contest_Walk = Once("com_walk");
  for (Entry* pose : {&CA_Contest_Player01_Pos01, &CA_Contest_Player02_Pos01, &CA_Contest_Player03_Pos01})
    *pose = Once("photo_camera01", ZunaAudioID::player_Photo_camera01);
  for (Entry* pose : {&CA_Contest_Player01_Pos02, &CA_Contest_Player02_Pos02, &CA_Contest_Player03_Pos02})
    *pose = Once("photo_camera02", ZunaAudioID::player_Photo_camera02);
  CA_Contest_Glad = Once("photo_glad", ZunaAudioID::player_Photo_glad);
  CA_Contest_Crown = Once("photo_crown", ZunaAudioID::player_Photo_crown);
  CA_Contest_Crown2 = Once("photo_crown2", ZunaAudioID::player_Photo_crown2);
  CA_Contest_Fall01 = Once("walk_fall01");
  CA_Contest_Fall02 = Once("walk_fall02");
  CA_Contest_Fall01_Right = Once("walk_fall01_right");
  CA_Contest_Fall02_Right = Once("walk_fall02_right");
}

}  // namespace Game
