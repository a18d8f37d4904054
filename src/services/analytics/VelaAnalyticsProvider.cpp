/*
 * Builds game reports as JSON and posts them in coroutines. A report method fills a struct that
 * begins with a common Head, ToJson writes it out through Fields, and Send hands the text to the
 * connection handler. SetUp prepares that handler with the injected database, so Wire comes first,
 * then SetUp, then the reports. CustomReport skips the structs and sends the caller's text to the
 * caller's end point.
 */
#include "services/analytics/VelaAnalyticsProvider.h"

#include "data/db/IGameDB.h"
#include "engine/values/Numbers.h"
#include "engine/wiring/Injector.h"
#include "kernel/app/GameApplication.h"
#include "kernel/wiring/IRoutineRunner.h"
#include "sync/ConnectionHandler.h"
#include "sync/PlayerChange.h"
#include "sync/VelaAnalyticsEventType.h"

namespace Quillo {
namespace {

// What all reports begin with.
struct Head {
  // HeadFor fills these by position, so their order must match the values there.
  std::string playerId, createdDate, configVersion;
  std::string platform = "Android";

  void Fields(Engine::Archive& fields) {
    fields("playerId", playerId)("createdDate", createdDate)("configVersion", configVersion)("platform", platform);
  }
};

// Read anew for each report, so a change of player or configuration shows in the next one. The
// platform is not given here and keeps its default.
Head HeadFor(IGameDB& store) {
  return {PlayerChange::PlayerId(), store.LoadSyncInfo("createdDate"), store.LoadSyncInfo("configVersion")};
}

struct Level {
  Head head;
  std::int32_t level;
  bool win, firstTime, firstWin;
  std::int32_t score;

  void Fields(Engine::Archive& fields) {
    // The head writes into the same archive, so its keys stand beside the level's own and not in
    // an object inside.
    head.Fields(fields);
    fields("level", level)("win", win)("firstTime", firstTime)("firstWin", firstWin)("score", score);
  }
};

struct Revive {
  Head head;
  std::int32_t level;
  bool videoAvailable, lifeAvailable, videoUsed, lifeUsed, nothingUsed;
  std::int32_t counter, popupType;

  void Fields(Engine::Archive& fields) {
    head.Fields(fields);
    fields("level", level)("videoAvailable", videoAvailable)("lifeAvailable", lifeAvailable)("videoUsed", videoUsed);
    // The strings name the keys, not the members: counter goes out as ReviveCounter. Renaming a
    // member leaves the report as it is; changing a string alters what the server receives.
    fields("lifeUsed", lifeUsed)("nothingUsed", nothingUsed)("ReviveCounter", counter)("popupType", popupType);
  }
};

struct Cinema {
  Head head;
  std::string seriesId, episodeId, actionType;
  std::int32_t duration;
  std::string completedStatus;

  void Fields(Engine::Archive& fields) {
    head.Fields(fields);
    fields("seriesId", seriesId)("episodeId", episodeId)("actionType", actionType);
    fields("duration", duration)("completedStatus", completedStatus);
  }
};

}  // namespace

void VelaAnalyticsProvider::Wire(Engine::Injector& from) { from.Into(gameDB, routineRunner); }

void VelaAnalyticsProvider::SetUp() {
  connectionHandler = Engine::Make<ConnectionHandler>();
  connectionHandler->Init(gameDB, GameApplication::Instance()->GetCoroutineFactory());
}

// Returns once the coroutine is started, so the report methods cannot tell whether the sending
// succeeded.
void VelaAnalyticsProvider::Send(VelaAnalyticsEventType type, const std::string& data, const std::string& endPoint) {
  routineRunner->StartCoroutine(connectionHandler->SendAnalyticsReport(type, data, endPoint));
}

void VelaAnalyticsProvider::LevelReport(const std::string& levelConfigId, bool won, bool firstTime, bool firstWin,
                                        std::int32_t score) {
  // The id must parse as an integer: "12" is reported as level 12, while one that does not parse
  // drops the report without a message.
  const auto level = Engine::ParseInt(levelConfigId);
  if (!level) return;
  const Level report{HeadFor(*gameDB), *level, won, firstTime, firstWin, score};
  Send(VelaAnalyticsEventType::LevelReport, Engine::ToJson(report));
}

void VelaAnalyticsProvider::ReviveReport(const std::string& levelConfigId, bool rvAvailable, bool lifeAvailable,
                                         bool videoUsed, bool lifeUsed, std::int32_t reviveCounter,
                                         std::int32_t popupType) {
  const auto level = Engine::ParseInt(levelConfigId);
  if (!level) return;
  // Looks at use, not at offers: a video that was available but not watched, with no life used
  // either, gives true.
  const bool nothingUsed = !videoUsed && !lifeUsed;
  // Filled by position with several bools in a row, so a swapped pair would still compile and send
  // wrong values.
  const Revive report{HeadFor(*gameDB), *level,      rvAvailable,   lifeAvailable, videoUsed,
                      lifeUsed,         nothingUsed, reviveCounter, popupType};
  Send(VelaAnalyticsEventType::ReviveReport, Engine::ToJson(report));
}

void VelaAnalyticsProvider::CinemaReport(const std::string& seriesId, const std::string& episodeId,
                                         const std::string& actionType, std::int32_t duration,
                                         const std::string& completedStatus) {
  // The ids stay text here, so no report is dropped for their form.
  const Cinema report{HeadFor(*gameDB), seriesId, episodeId, actionType, duration, completedStatus};
  Send(VelaAnalyticsEventType::CinemaReport, Engine::ToJson(report));
}

void VelaAnalyticsProvider::CustomReport(const std::string& endPoint, const std::string& data) {
  // The arguments change places: Send takes the data before the end point. Both are strings, so
  // the compiler would not notice a mix-up.
  Send(VelaAnalyticsEventType::CustomReport, data, endPoint);
}

}  // namespace Quillo
