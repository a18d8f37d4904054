#pragma once

// What the stand-in server knows of its players, and how it answers them. It speaks no HTTP. Everything it knows is in
// one SQLite file, so several servers may work on the same one.

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace Quillo {
class SqlConnection;
}

namespace Server {

struct Question {
  std::string method;             // GET or POST
  std::vector<std::string> path;  // its parts
  std::map<std::string, std::string> values;
  std::string token;
  std::string body;

  std::string Value(const std::string& key) const;
};

struct Answer {
  int status = 200;  // the game's own, not that of HTTP
  std::string text = "{}";
};

// An answer that tells what went wrong.
Answer Failure(int code, const std::string& message, const std::string& title = "");

using Clock = std::function<std::int64_t()>;  // seconds since 1970
using Tokens = std::function<std::string()>;

class Players {
 public:
  Players(const std::string& file, Clock clock, Tokens tokens);
  ~Players();

  Answer Ask(const Question& question);

 private:
  struct Route;
  static const Route Routes[];

  using Parts = std::vector<std::string>;  // what stood in the place of each "*"

  Answer Find(const Question& question);
  std::int64_t Owner(const std::string& token);  // 0 when nobody has it

  Answer Version(const Question&, const Parts&);
  Answer Time(const Question&, const Parts&);
  Answer Country(const Question&, const Parts&);
  Answer Nothing(const Question&, const Parts&);
  Answer Login(const Question&, const Parts&);
  Answer Load(const Question&, const Parts&);
  Answer Save(const Question&, const Parts&);
  Answer LinkAccount(const Question&, const Parts&);
  Answer FriendsScores(const Question&, const Parts&);
  Answer LookForFriends(const Question&, const Parts&);
  Answer JoinEvent(const Question&, const Parts&);
  Answer EventTop(const Question&, const Parts&);
  Answer EventNeighbours(const Question&, const Parts&);
  Answer MakeTeam(const Question&, const Parts&);
  Answer FindTeams(const Question&, const Parts&);
  Answer TopTeams(const Question&, const Parts&);
  Answer OneTeam(const Question&, const Parts&);
  Answer JoinTeam(const Question&, const Parts&);
  Answer TeamPlayers(const Question&, const Parts&);
  Answer TeamTop(const Question&, const Parts&);
  Answer TeamScore(const Question&, const Parts&);

  // The time of a change. A player's times always rise, so that none is taken for one that was seen before.
  std::int64_t NextTime(const std::string& player);
  void KeepName(const Question& question, const std::string& player);

  std::unique_ptr<Quillo::SqlConnection> file_;
  Clock clock_;
  Tokens tokens_;
};

}  // namespace Server
