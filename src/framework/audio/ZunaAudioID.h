#pragma once

#include "engine/values/Names.h"

namespace Game {

// Every sound of the game: effects from 1001, voices from 2001, music from 3001, the spa's tools from 8101. Number and
// name say which file it is, see GameAudioData.
enum class ZunaAudioID : std::int32_t {
  None = 0,

  Button_Click_01 = 1001,
  Button_Click_02 = 1002,
  Button_Click_03 = 1003,
  Button_Click_04 = 1004,
  Button_Click_05 = 1005,
  Button_Click_06 = 1006,
  Button_Click_07 = 1007,
  Box_Click = 1008,
  Box_Open = 1009,
  Coins_Bling = 1010,
  Contest_Applause = 1011,
  Contest_Cards_In = 1012,
  Contest_Cheering = 1013,
  Contest_Counting_Down = 1014,
  Contest_Fireworks = 1015,
  Contest_Lighting_Up_Stars = 1016,
  Contest_Miss = 1017,
  Contest_Not_Winning = 1018,
  Contest_Picturing = 1019,
  Contest_Plosive = 1020,
  Contest_Score_Raising = 1021,
  Contest_VS_In = 1022,
  Hair_Salon_Blower = 1023,
  Hair_Salon_Catching_Louse_01 = 1024,
  Hair_Salon_Catching_Louse_02 = 1025,
  Hair_Salon_Catching_Louse_03 = 1026,
  Hair_Salon_Catching_Louse_04 = 1027,
  Hair_Salon_Changing_Color = 1028,
  Hair_Salon_Comb = 1029,
  Hair_Salon_Shampoo = 1030,
  Hair_Salon_Shower_Head = 1031,
  Contest_Result = 1032,
  Coins_Fall = 1033,
  Car_Horn = 1034,
  Girl_Turning = 1035,
  Wheel_Tick = 1036,

  Player01_Clothes_pose01 = 2001,
  Player01_Clothes_pose02 = 2002,
  Player01_Du_jacket = 2003,
  Player01_Du_sleeve = 2004,
  player02_Clothes_pose01 = 2005,
  player02_Clothes_pose02 = 2006,
  player02_Du_jacket = 2007,
  player02_Du_sleeve = 2008,
  player03_Clothes_pose01 = 2009,
  player03_Clothes_pose02 = 2010,
  player03_Du_jacket = 2011,
  player03_Du_sleeve = 2012,
  player_Photo_camera01 = 2013,
  player_Photo_camera02 = 2014,
  player_Photo_camera03 = 2015,
  player_Photo_crown = 2016,
  player_Photo_crown2 = 2017,
  player_Photo_glad = 2018,

  velvet_line_activities_1_music = 3001,
  velvet_line_activities_2_music = 3002,
  velvet_line_map_music = 3003,
  velvet_line_runway_1_music = 3004,
  velvet_line_runway_2_music = 3005,

  Spa_Cleanser = 8101,
  Spa_Pimple = 8102,
  Spa_PimpleSwab = 8103,
  Spa_NosestripUp = 8104,
  Spa_NosestripDown = 8105,
  Spa_Steam = 8106,
  Spa_Pouch = 8107,
  Spa_Concealer = 8108,
  Spa_Perfume = 8109,
};
std::span<const Engine::EnumName> NamesOf(ZunaAudioID);

}  // namespace Game
