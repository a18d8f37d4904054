#pragma once

#include "data/models/StateModel.h"

namespace Game {

// What counts for the achievements.
struct GameCenterRecordData : Quillo::IStateData {
  using Texts = std::vector<std::string>;
  Texts nailFreakAchievementsList;        // nail items finished
  Texts shopAchievementsList;             // items bought with gold
  Texts fashionDesignerAchievementsList;  // shop items put on
  Texts makeUpAchievementsList;           // makeup items applied
  std::int32_t winTimes = 0;              // contests
  std::int32_t completeHairSclonTime = 0;

  std::string GetStateName() const override { return "GameCenterRecord"; }
  std::string ToLogString() const override {
    return "nailFreakAchievementsListCount:" + std::to_string(nailFreakAchievementsList.size());
  }
  void Fields(Engine::Archive& fields) {
    fields("nailFreakAchievementsList", nailFreakAchievementsList)("shopAchievementsList", shopAchievementsList);
    fields("fashionDesignerAchievementsList", fashionDesignerAchievementsList);
    fields("makeUpAchievementsList", makeUpAchievementsList)("winTimes", winTimes);
    fields("completeHairSclonTime", completeHairSclonTime);
  }
  static void Merging(Quillo::MergeRules& members) {
    members.Owned("nailFreakAchievementsList").Owned("shopAchievementsList").Owned("fashionDesignerAchievementsList");
    members.Owned("makeUpAchievementsList").Sum("winTimes").Sum("completeHairSclonTime");
  }
};

class GameCenterRecordModel : public Quillo::StateModel<GameCenterRecordData> {
 public:
  using Texts = GameCenterRecordData::Texts;

  const Texts& NailFreakAchievementsList() const { return _data->nailFreakAchievementsList; }
  void SetNailFreakAchievementsList(const Texts& list) { Store(_data->nailFreakAchievementsList, list); }
  const Texts& ShopAchievementsList() const { return _data->shopAchievementsList; }
  void SetShopAchievementsList(const Texts& list) { Store(_data->shopAchievementsList, list); }
  const Texts& FashionDesignerAchievementsList() const { return _data->fashionDesignerAchievementsList; }
  void SetFashionDesignerAchievementsList(const Texts& list) { Store(_data->fashionDesignerAchievementsList, list); }
  const Texts& MakeUpAchievementsList() const { return _data->makeUpAchievementsList; }
  void SetMakeUpAchievementsList(const Texts& list) { Store(_data->makeUpAchievementsList, list); }
  int WinTimes() const { return _data->winTimes; }
  void SetWinTimes(int times) { Store(_data->winTimes, times); }
  int CompleteHairSclonTime() const { return _data->completeHairSclonTime; }
  void SetCompleteHairSclonTime(int times) { Store(_data->completeHairSclonTime, times); }

 private:
  template <class T>
  void Store(T& field, const T& value) {
    field = value;
    Save();
  }
};

}  // namespace Game
