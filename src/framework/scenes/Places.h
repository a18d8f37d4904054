#pragma once

// The places of the game: the title, the town, and what is behind its doors. All that the game knows of one stands in
// its row of content/resources/tables/places.yaml, where the columns are told.

#include "engine/world/Table.h"
#include "framework/audio/ZunaAudioID.h"
#include "framework/scenes/SceneStatusType.h"
#include "framework/scenes/ZunaSceneID.h"

namespace Brisel {

struct Place {
  std::string scene;
  std::string module;
  Game::SceneStatusType kind = Game::SceneStatusType::None;
  std::string shop;
  Game::ZunaAudioID music = Game::ZunaAudioID::velvet_line_activities_2_music;
  std::string report = "Map";
  std::string house;
  float stairs = 0;

  void Fields(Engine::Archive& fields);
};

const Engine::Table<ZunaSceneID, Place>& Places();

}  // namespace Brisel
