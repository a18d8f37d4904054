#include "server/Players.h"

#include <algorithm>
#include <filesystem>
#include <nlohmann/json.hpp>

#include "data/db/PlayerRows.h"
#include "data/db/SqlConnection.h"
#include "engine/device/Files.h"
#include "engine/values/DateTime.h"
#include "engine/values/Numbers.h"

namespace Server {
namespace {

using Json = nlohmann::ordered_json;
using Quillo::SqlRow;

constexpr const char* Tables[] = {
    "PRAGMA synchronous = OFF",  // a killed server loses nothing, and a power cut may cost this one its players
    "CREATE TABLE IF NOT EXISTS players (id INTEGER PRIMARY KEY, token TEXT DEFAULT '', created INTEGER, "
    "time INTEGER DEFAULT 0, progress INTEGER DEFAULT 0, saved INTEGER DEFAULT 0, looksForFriends INTEGER DEFAULT 0, "
    "name TEXT DEFAULT '', image TEXT DEFAULT '')",
    "CREATE TABLE IF NOT EXISTS records (player INTEGER, kind TEXT, id TEXT, data TEXT, time INTEGER, "
    "PRIMARY KEY (player, kind, id))",
    "CREATE TABLE IF NOT EXISTS accounts (network TEXT, id TEXT, player INTEGER, PRIMARY KEY (network, id))",
    "CREATE TABLE IF NOT EXISTS teams (id INTEGER PRIMARY KEY, name TEXT UNIQUE, country TEXT, assets TEXT DEFAULT "
    "'[]', score INTEGER DEFAULT 0)",
    "CREATE TABLE IF NOT EXISTS members (player INTEGER PRIMARY KEY, team INTEGER, score INTEGER DEFAULT 0)",
    "INSERT OR IGNORE INTO teams (id, name, country) VALUES (1, 'Velvet Stars', 'FR'), (2, 'Golden Needles', 'IT'), "
    "(3, 'Silk Road', 'JP')",
};

constexpr const char* PlayerRecord = "";  // the kind of a player's own records; the others are rows of shared tables
constexpr const char* UnknownPlayer = "User not foundPlayer not found";
constexpr int MostRows = 10;
constexpr int DeepestLevel = 100;

// What comes from outside may be deeper than the stack.
Json Read(const std::string& text) {
  return Json::parse(text, [](int depth, Json::parse_event_t, const Json&) {
    if (depth > DeepestLevel) throw std::invalid_argument("the JSON text has too many levels");
    return true;
  });
}

std::string TimeText(std::int64_t seconds) {
  const Engine::DateTime time = Engine::DateTime::FromUnixSeconds(seconds);
  return time.Text("yyyy-MM-dd") + "T" + time.Text("HH:mm:ss") + "Z";
}

std::int64_t TimeOf(const std::string& text) {
  const auto time = Engine::DateTime::TryParse(text);
  return time ? time->ToUnixSeconds() : 0;
}

std::int64_t WholeOf(const std::string& text) { return Engine::ParseWhole(text).value_or(0); }

std::string TextOf(const Json& value) { return value.is_string() ? value.get<std::string>() : value.dump(); }

int NumberIn(const std::string& record, const char* key) {
  const Json json = Json::parse(record, nullptr, false);
  return json.is_object() && json.contains(key) && json[key].is_number() ? json[key].get<int>() : 0;
}

Answer Good(const Json& json) { return {200, json.dump(-1, ' ', false, Json::error_handler_t::replace)}; }

Json FriendsOf(Quillo::SqlConnection& file, const std::string& player) {
  Json friends = Json::array();
  file.Query({"SELECT id, name, image FROM players WHERE id <> ? AND id IN (SELECT player FROM accounts) ORDER BY id",
              {player}},
             [&](const SqlRow& row) {
               friends.push_back({{"id", row.Text(0)},
                                  {"name", row.Text(1)},
                                  {"image", {{"id", ""}, {"assetType", 0}, {"value", row.Text(2)}}}});
             });
  return friends;
}

}  // namespace

std::string Question::Value(const std::string& key) const {
  const auto value = values.find(key);
  return value == values.end() ? "" : value->second;
}

Answer Failure(int code, const std::string& message, const std::string& title) {
  const Json error = {{"message", message}, {"type", "Error"}, {"code", code}, {"title", title}, {"when", ""}};
  return Good({{"error", error}});
}

struct Players::Route {
  const char* method;
  const char* path;
  enum class For { All, Player, Owner } who;  // Owner: the first part is a player, whose token it has to be
  Answer (Players::*answer)(const Question&, const Parts&);
};

const Players::Route Players::Routes[] = {
    {"GET", "version", Route::For::All, &Players::Version},
    {"GET", "serverTime", Route::For::All, &Players::Time},
    {"GET", "country", Route::For::All, &Players::Country},
    {"POST", "players/login", Route::For::All, &Players::Login},
    {"GET", "players/*/avatar", Route::For::All, &Players::Nothing},
    {"GET", "players/*/pushToken", Route::For::Owner, &Players::Nothing},
    {"GET", "players/*", Route::For::Owner, &Players::Load},
    {"POST", "players/*", Route::For::Owner, &Players::Save},
    {"GET", "players/*/socialstate", Route::For::Owner, &Players::LinkAccount},
    {"POST", "players/*/socialstate", Route::For::Owner, &Players::LinkAccount},
    {"GET", "players/*/realtionshipsScore/*", Route::For::Owner, &Players::FriendsScores},
    {"POST", "players/*/refreshRelationships", Route::For::Owner, &Players::LookForFriends},
    {"POST", "events/*/players/*", Route::For::Player, &Players::JoinEvent},
    {"GET", "events/*/bucket/*/leaderboard/top", Route::For::Player, &Players::EventTop},
    {"GET", "events/*/bucket/*/leaderboard/neighbors", Route::For::Player, &Players::EventNeighbours},
    {"POST", "teams", Route::For::Player, &Players::MakeTeam},
    {"GET", "teams", Route::For::Player, &Players::FindTeams},
    {"GET", "teams/leaderboard", Route::For::Player, &Players::TopTeams},
    {"GET", "teams/*", Route::For::Player, &Players::OneTeam},
    {"POST", "teams/*/players", Route::For::Player, &Players::JoinTeam},
    {"GET", "teams/*/leaderboard", Route::For::Player, &Players::TeamPlayers},
    {"GET", "teams/*/top", Route::For::Player, &Players::TeamTop},
    {"POST", "teams/*/score", Route::For::Player, &Players::TeamScore},
};

Players::Players(const std::string& file, Clock clock, Tokens tokens)
    : clock_(std::move(clock)), tokens_(std::move(tokens)) {
  // A power cut may have damaged it. The games then send all that they know anew.
  if (Engine::Exists(file) && !Quillo::IsSound(file, "sqlite_master"))
    std::filesystem::rename(file, file + ".unreadable");
  if (!Engine::Exists(file)) Engine::WriteFile(file, "");  // an empty file is an empty database
  file_ = std::make_unique<Quillo::SqlConnection>(file);
  for (const char* statement : Tables) file_->Execute({statement, {}});
}

Players::~Players() = default;

Answer Players::Ask(const Question& question) {
  file_->Execute({"BEGIN IMMEDIATE", {}});
  try {
    const Answer answer = Find(question);
    file_->Execute({"COMMIT", {}});
    return answer;
  } catch (const Quillo::SqlError&) {
    file_->Execute({"ROLLBACK", {}});
    throw;
  } catch (const std::exception& error) {
    file_->Execute({"ROLLBACK", {}});
    return {400, error.what()};
  }
}

Answer Players::Find(const Question& question) {
  for (const Route& route : Routes) {
    if (question.method != route.method) continue;
    Parts parts;
    std::string_view left = route.path;
    const bool fits = std::ranges::all_of(question.path, [&](const std::string& part) {
      const std::string_view wanted = left.substr(0, left.find('/'));
      left.remove_prefix(std::min(left.size(), wanted.size() + 1));
      if (wanted == "*") parts.push_back(part);
      return wanted == "*" || wanted == part;
    });
    if (!fits || !left.empty()) continue;
    const std::int64_t owner = route.who == Route::For::All ? 0 : Owner(question.token);
    if (route.who != Route::For::All && owner == 0) return {401, "The token is not valid any more."};
    if (route.who == Route::For::Owner && parts.front() != std::to_string(owner))
      return {401, "The token is another player's."};
    return (this->*route.answer)(question, parts);
  }
  return {};  // reports and whatever else nobody reads an answer to
}

std::int64_t Players::Owner(const std::string& token) {
  std::int64_t owner = 0;
  if (token.empty()) return owner;
  file_->Query({"SELECT id FROM players WHERE token = ?", {token}}, [&](const SqlRow& row) { owner = row.Number(0); });
  return owner;
}

std::int64_t Players::NextTime(const std::string& player) {
  std::int64_t time = clock_();
  file_->Query({"SELECT time FROM players WHERE id = ?", {player}},
               [&](const SqlRow& row) { time = std::max(time, WholeOf(row.Text(0)) + 1); });
  file_->Execute({"UPDATE players SET time = ? WHERE id = ?", {time, player}});
  return time;
}

void Players::KeepName(const Question& question, const std::string& player) {
  if (const std::string name = question.Value("playerName"); !name.empty())
    file_->Execute({"UPDATE players SET name = ? WHERE id = ?", {name, player}});
  if (const std::string image = question.Value("playerImage"); !image.empty())
    file_->Execute({"UPDATE players SET image = ? WHERE id = ?", {image, player}});
}

// ---- For everybody

Answer Players::Version(const Question&, const Parts&) { return {}; }
Answer Players::Time(const Question&, const Parts&) { return Good({{"serverTime", TimeText(clock_())}}); }
Answer Players::Country(const Question&, const Parts&) { return Good({{"country", "FR"}}); }
Answer Players::Nothing(const Question&, const Parts&) { return {}; }

// ---- One player

Answer Players::Login(const Question& question, const Parts&) {
  std::int64_t player = WholeOf(question.Value("playerId"));
  if (player == 0) {
    file_->Execute({"INSERT INTO players (created) VALUES (?)", {clock_()}});
    file_->Query({"SELECT MAX(id) FROM players", {}}, [&](const SqlRow& row) { player = row.Number(0); });
  }
  // No two logins have the same, not even with a server that draws nothing at random.
  std::string token;
  file_->Query(
      {"UPDATE players SET time = time + 1, token = ? || '-' || id || '-' || time WHERE id = ? RETURNING token",
       {tokens_(), player}},
      [&](const SqlRow& row) { token = row.Text(0); });
  if (token.empty()) return Failure(500, UnknownPlayer);
  return Good({{"playerId", player}, {"token", token}});
}

Answer Players::Load(const Question& question, const Parts& parts) {
  const std::string& player = parts[0];
  const std::int64_t records = TimeOf(question.Value("lastStateUpdate"));
  const std::int64_t rows = TimeOf(question.Value("lastSharedUpdate"));
  Json answer;
  // A game that was told a later time than the player's last one has met a newer file than this.
  file_->Query({"SELECT created, progress, saved AND time >= ? FROM players WHERE id = ?", {records, player}},
               [&](const SqlRow& row) {
                 answer["createdDate"] = TimeText(row.Number(0));
                 answer["maxProgress"] = std::max<std::int64_t>(row.Number(1), WholeOf(question.Value("maxProgress")));
                 answer["runFullSync"] = row.Number(2) == 0;
               });
  const std::string time = TimeText(NextTime(player));
  for (const char* key : {"lastStateUpdate", "lastConfigUpdate", "lastSharedStateUpdate"}) answer[key] = time;
  for (const char* none : {"gameData", "sharedData", "listStateData", "playerData"}) answer[none] = Json::object();
  file_->Query({"SELECT kind, id, data FROM records WHERE player = ? AND time > CASE kind WHEN '' THEN ? ELSE ? END "
                "ORDER BY kind, id",
                {player, records, rows}},
               [&](const SqlRow& row) {
                 const Json data = Json::parse(row.Text(2));
                 if (row.Text(0) == PlayerRecord)
                   answer["playerData"][row.Text(1)] = data;
                 else
                   answer["listStateData"][row.Text(0)].push_back(data);
               });
  return Good(answer);
}

Answer Players::Save(const Question& question, const Parts& parts) {
  const std::string& player = parts[0];
  const Json sent = Read(question.body);
  const std::int64_t time = NextTime(player);
  const auto keep = [&](const std::string& kind, const std::string& id, const Json& data) {
    file_->Execute({"INSERT OR REPLACE INTO records VALUES (?, ?, ?, ?, ?)", {player, kind, id, data.dump(), time}});
  };
  for (const auto& [id, record] : sent.at("playerData").items()) keep(PlayerRecord, id, record);
  if (sent.contains("listStateData"))
    for (const auto& [table, rows] : sent["listStateData"].items())
      for (const Json& row : rows) keep(table, TextOf(row.at("id")), row);

  file_->Execute({"UPDATE players SET saved = 1, progress = MAX(progress, ?) WHERE id = ?",
                  {WholeOf(question.Value("maxProgress")), player}});
  Json answer = {
      {"lastStateUpdate", TimeText(time)}, {"lastSharedStateUpdate", TimeText(time)}, {"serverTime", TimeText(time)}};
  bool looksForFriends = false;
  file_->Query({"SELECT progress, looksForFriends FROM players WHERE id = ?", {player}}, [&](const SqlRow& row) {
    answer["maxProgress"] = row.Number(0);
    looksForFriends = row.Number(1) != 0;
  });
  if (!looksForFriends) return Good(answer);

  answer["listStateData"]["relationship_state"] = FriendsOf(*file_, player);
  file_->Execute({"UPDATE players SET looksForFriends = 0 WHERE id = ?", {player}});
  return Good(answer);
}

// ---- Accounts and friends

Answer Players::LinkAccount(const Question& question, const Parts& parts) {
  const std::string network = question.Value("type"), id = question.Value("id");
  KeepName(question, parts[0]);
  file_->Execute({"INSERT OR IGNORE INTO accounts VALUES (?, ?, ?)", {network, id, parts[0]}});
  std::int64_t owner = 0;
  file_->Query({"SELECT player FROM accounts WHERE network = ? AND id = ?", {network, id}},
               [&](const SqlRow& row) { owner = row.Number(0); });
  return Good({{"playerId", owner}});
}

Answer Players::FriendsScores(const Question&, const Parts& parts) {
  Json scores = Json::array();
  file_->Query({"SELECT player, data FROM records WHERE kind = 'level_state' AND id = ? AND player <> ? AND player IN "
                "(SELECT player FROM accounts) ORDER BY player",
                {parts[1], parts[0]}},
               [&](const SqlRow& row) {
                 scores.push_back({{"playerId", row.Text(0)}, {"score", NumberIn(row.Text(1), "score")}});
               });
  return Good(Json::array({{{"id", parts[1]}, {"scores", scores}}}));
}

Answer Players::LookForFriends(const Question&, const Parts& parts) {
  file_->Execute({"UPDATE players SET looksForFriends = 1 WHERE id = ?", {parts[0]}});
  return {};
}

// ---- Timed events

namespace {

// All players of one group, the best first.
Json Ranking(Quillo::SqlConnection& file, const std::string& event, const std::string& bucket) {
  std::vector<Json> players;
  file.Query({"SELECT player, data FROM records WHERE kind = 'event_state' AND id = ? ORDER BY player", {event}},
             [&](const SqlRow& row) {
               const Json data = Json::parse(row.Text(1));
               if (std::to_string(NumberIn(row.Text(1), "bucket")) != bucket) return;
               players.push_back({{"playerId", row.Number(0)},
                                  {"score", NumberIn(row.Text(1), "score")},
                                  {"rank", 0},
                                  {"playerName", data.value("playerName", "")}});
             });
  std::ranges::stable_sort(players, std::greater(), [](const Json& player) { return player["score"].get<int>(); });
  for (std::size_t i = 0; i < players.size(); ++i) players[i]["rank"] = i + 1;
  return players;
}

}  // namespace

Answer Players::JoinEvent(const Question& question, const Parts& parts) {
  if (parts[1] != std::to_string(Owner(question.token))) return {401, "The token is another player's."};
  Json row = {{"id", parts[0]},        {"score", 0},
              {"progressionIndex", 0}, {"playerName", question.Value("playerName")},
              {"bucket", 1},           {"isConcluded", false}};
  file_->Query({"SELECT data FROM records WHERE player = ? AND kind = 'event_state' AND id = ?", {parts[1], parts[0]}},
               [&](const SqlRow& known) { row = Json::parse(known.Text(0)); });
  file_->Execute({"INSERT OR REPLACE INTO records VALUES (?, 'event_state', ?, ?, ?)",
                  {parts[1], parts[0], row.dump(), NextTime(parts[1])}});
  return Good(row);
}

Answer Players::EventTop(const Question&, const Parts& parts) {
  Json top = Ranking(*file_, parts[0], parts[1]);
  if (top.size() > MostRows) top.erase(top.begin() + MostRows, top.end());
  return Good({{"topLeaderboard", top}});
}

Answer Players::EventNeighbours(const Question& question, const Parts& parts) {
  const Json all = Ranking(*file_, parts[0], parts[1]);
  const std::int64_t score = WholeOf(question.Value("score"));
  const auto better =
      std::ranges::count_if(all, [&](const Json& each) { return each["score"].get<std::int64_t>() > score; });
  Json near = Json::array();
  for (std::ptrdiff_t i = std::max<std::ptrdiff_t>(0, better - 2); i < std::min<std::ptrdiff_t>(better + 3, all.size());
       ++i)
    near.push_back(all[static_cast<std::size_t>(i)]);
  return Good({{"neighborsLeaderboard", near}, {"rank", better + 1}});
}

// ---- Teams

namespace {

constexpr const char* TeamColumns =
    "SELECT id, name, country, assets, score, (SELECT COUNT(*) FROM members WHERE team = teams.id) FROM teams ";

Json TeamInfo(const SqlRow& row) {
  return {{"id", row.Text(0)},
          {"name", row.Text(1)},
          {"fansCount", row.Number(5)},
          {"countryId", row.Text(2)},
          {"assets", Json::parse(row.Text(3))}};
}

Json Team(const SqlRow& row) {
  return {{"id", row.Text(0)},      {"teamInfo", TeamInfo(row)}, {"fansCount", row.Number(5)},
          {"score", row.Number(4)}, {"rankChange", 0},           {"properties", Json::array()}};
}

Json Teams(Quillo::SqlConnection& file, const std::string& which, const std::string& value) {
  Json teams = Json::array();
  file.Query({TeamColumns + which, {value}}, [&](const SqlRow& row) { teams.push_back(Team(row)); });
  return teams;
}

// What the members of a team look like to each other, the best first.
Json Members(Quillo::SqlConnection& file, const std::string& team) {
  Json info = Json::object(), members = Json::array();
  file.Query({std::string(TeamColumns) + "WHERE id = ?", {team}}, [&](const SqlRow& row) { info = TeamInfo(row); });
  file.Query({"SELECT player, score, name, image FROM members JOIN players ON players.id = player WHERE team = ? ORDER "
              "BY score DESC, player",
              {team}},
             [&](const SqlRow& row) {
               members.push_back({{"teamInfo", info},
                                  {"id", row.Number(0)},
                                  {"score", row.Number(1)},
                                  {"fansCount", info.value("fansCount", 0)},
                                  {"playerName", row.Text(2)},
                                  {"playerImage", row.Text(3)}});
             });
  return members;
}

}  // namespace

Answer Players::MakeTeam(const Question& question, const Parts&) {
  const Json team = Read(question.body);
  const Json assets = team.contains("assets") ? team["assets"] : Json::array();
  file_->Execute({"INSERT OR IGNORE INTO teams (name, country, assets) VALUES (?, ?, ?)",
                  {team.at("name").get<std::string>(), team.value("countryId", ""), assets.dump()}});
  return {};
}

Answer Players::FindTeams(const Question& question, const Parts&) {
  return Good(Teams(*file_, "WHERE instr(lower(name), lower(?)) = 1 ORDER BY name", question.Value("query")));
}

Answer Players::TopTeams(const Question&, const Parts&) {
  return Good(Teams(*file_, "ORDER BY score DESC, id LIMIT ?", std::to_string(MostRows)));
}

Answer Players::OneTeam(const Question&, const Parts& parts) {
  const Json teams = Teams(*file_, "WHERE id = ?", parts[0]);
  return teams.empty() ? Answer{404, "There is no such team."} : Good(teams[0]);
}

// Who names no team comes into the smallest.
Answer Players::JoinTeam(const Question& question, const Parts& parts) {
  const std::string player = std::to_string(Owner(question.token));
  KeepName(question, player);
  std::string team = parts[0];
  if (team == "0")
    file_->Query({std::string(TeamColumns) + "ORDER BY 6, id LIMIT 1", {}},
                 [&](const SqlRow& row) { team = row.Text(0); });
  if (Teams(*file_, "WHERE id = ?", team).empty()) return {404, "There is no such team."};
  file_->Execute({"INSERT OR REPLACE INTO members (player, team) VALUES (?, ?)", {player, team}});
  for (const Json& member : Members(*file_, team))
    if (std::to_string(member["id"].get<int>()) == player) return Good(member);
  return {500, "She is not among the members."};
}

Answer Players::TeamPlayers(const Question&, const Parts& parts) { return Good(Members(*file_, parts[0])); }

Answer Players::TeamTop(const Question&, const Parts& parts) {
  Json top = {{"topPlayers", Json::array()}, {"topTeams", Json::array()}};
  for (const Json& member : Members(*file_, parts[0])) top["topPlayers"].push_back(TextOf(member["id"]));
  for (const Json& team : Teams(*file_, "ORDER BY score DESC, id LIMIT ?", std::to_string(MostRows)))
    top["topTeams"].push_back(team["id"]);
  return Good(top);
}

Answer Players::TeamScore(const Question& question, const Parts& parts) {
  const std::int64_t score = WholeOf(question.Value("score"));
  if (file_->Execute({"UPDATE teams SET score = score + ? WHERE id = ?", {score, parts[0]}}) == 0)
    return {404, "There is no such team."};
  file_->Execute({"UPDATE members SET score = score + ? WHERE player = ?", {score, Owner(question.token)}});
  Json total;
  file_->Query({"SELECT score FROM teams WHERE id = ?", {parts[0]}}, [&](const SqlRow& row) { total = row.Number(0); });
  return Good({{"score", total}});
}

}  // namespace Server
