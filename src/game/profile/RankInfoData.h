#pragma once

// The rank list: 99 rivals, whose fans never change, and the player among them. The rivals are made once and saved.

#include <string>
#include <vector>

#include "engine/world/Ref.h"
#include "game/profile/CharacterData.h"

namespace Engine {
class Texture;
}
namespace Brisel {
class ZunaRoleEntity;
}

namespace Game {

class RankInfoData : public Engine::Shared {
 public:
  using Roles = std::vector<Engine::Ref<Brisel::ZunaRoleEntity>>;
  using Textures = std::vector<Engine::Ref<Engine::Texture>>;

  static Engine::Ref<RankInfoData> Instacne();

  const std::vector<CharacterData>& CharacterIncludeMeDatas() const { return characterIncludeMeDatas; }  // best first
  int CurRankLevel() const { return m_CurRankLevel; }  // the player's place in it; 0 is the first
  int LastRank() const;                                // that the player has seen
  void SetLastRank(int rank);
  bool RankChange() const { return m_CurRankLevel != LastRank(); }
  void ResetLastRank() { SetLastRank(m_CurRankLevel); }

  void InitData();
  void UpdateMyRank();  // after each change of the fans
  void SaveNewVideosData() const;

  // Pictures of the girls' heads, for the player's own row.
  void UpdateHeadPis(const Roles& roles);
  void UpdateHeadPic(std::size_t place, Brisel::ZunaRoleEntity& girl);  // one alone, where the game must not pause
  const Textures& HeadPics() const { return headPics; }
  void Clear() { headPics.clear(); }

  // A random outfit, as item ids with a comma after each.
  std::string GetRandomCloth() const;
  // A copy as wide as that, and as high as it then has to be.
  static Engine::Ref<Engine::Texture> changeTextureSize(const Engine::Texture& sourceTexture, int targetWidth);

 private:
  bool ReadRivals();
  void MakeRivals();
  void InitWithMeData();

  std::vector<CharacterData> recordCharacterDatas;
  std::vector<CharacterData> characterIncludeMeDatas;
  int m_CurRankLevel = 0;
  Textures headPics;
};

}  // namespace Game
