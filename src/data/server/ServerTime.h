#pragma once

#include <optional>

#include "engine/values/DateTime.h"
#include "engine/world/Ref.h"

namespace Quillo {

class ISyncService;
struct GamePausedSignal;
struct GameQuitSignal;

// The game clock: the last time that the server told, and how long the game has run since then. It shows local time.
// Time while the game is closed does not count. Until a server has told the time, it is the device's.
class ServerTime : public Engine::Shared {
 public:
  void Set(const std::string& serverTimeStr);
  void Refresh();       // asks the server
  void FollowDevice();  // there is no server

  Engine::DateTime GetLocalTime() const;
  Engine::DateTime GetDateStart(const Engine::DateTime& date) const;  // a game day starts in the morning
  std::string GetTodayStart() const { return ServerText(GetDateStart(GetLocalTime())); }
  std::string GetAsServerString() const { return ServerText(GetLocalTime()); }

  // Counts back to the last time that the server told.
  std::string ToServerString(const Engine::DateTime& localTime) const { return ServerText(localTime - TimeDiff()); }

  Engine::DateTime ToLocal(const std::string& serverTime) const;  // throws when it is no date
  Engine::DateTime ToLocal(const Engine::DateTime& serverTime) const { return TruncateMillisecs(serverTime); }
  Engine::DateTime TruncateMillisecs(const Engine::DateTime& time) const;
  Engine::DateTime TruncateTime(const Engine::DateTime& time) const;  // noon of that day

  bool IsNewDay(const std::string& lastStoredDay) const;

  Engine::DateTime GetPersistedServerTime() const;  // the first moment of year 1 when none is kept
  void OnGamePausedOrQuit();
  void ReCalculateTimeDiffFromServer();  // counts on from this moment

  // Until the next start.
  Engine::TimeSpan SkipTimeForDebug() const { return _skipTimeForDebug; }
  void SetSkipTimeForDebug(Engine::TimeSpan skip) { _skipTimeForDebug = skip; }

  void Wire(Engine::Injector& from) override;
  void SetUp() override;

 private:
  static std::string ServerText(const Engine::DateTime& localTime);
  Engine::TimeSpan TimeDiff() const;  // how long the game has run since the server's time, in whole seconds

  Engine::Ref<ISyncService> syncService;
  Engine::Ref<GamePausedSignal> gamePausedSignal;
  Engine::Ref<GameQuitSignal> gameQuitSignal;
  std::optional<Engine::DateTime> _serverTime;
  Engine::TimeSpan _timeDiff;  // at the moment from which it counts
  double since_ = 0;           // that moment on the real clock, in seconds
  Engine::TimeSpan _skipTimeForDebug;
};

}  // namespace Quillo
