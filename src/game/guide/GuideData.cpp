#include "game/guide/GuideData.h"

#include "framework/data/ZunaGlobalRecordModel.h"
#include "game/record/SavedRecord.h"

namespace Game {
namespace {

constexpr const char* RecordCurGuideKey = "CurrentGuideIndex";

}  // namespace

GuideData& GuideData::Instance() {
  static GuideData instance;
  return instance;
}

void GuideData::Merging(Quillo::MergeRules& bag) { bag.Most(RecordCurGuideKey); }

int GuideData::CurGuide() const { return SavedRecord()->GetOrSetInt(RecordCurGuideKey, 0); }

void GuideData::SetCurGuide(int step) {
  SavedRecord()->SaveTogether([&] {
    SavedRecord()->SetData(RecordCurGuideKey, step);
    if (GuideOver()) Brisel::ZunaRoot::GetInstance<Brisel::ZunaGlobalRecordModel>()->SetFirstTimeFlowOver(true);
  });
}

}  // namespace Game
