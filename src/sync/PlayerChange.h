#pragma once

#include <optional>
#include <string>

#include "data/db/SyncUpdates.h"
#include "engine/world/Ref.h"

namespace Quillo {

class IGameDB;
class SentRecords;

// Who plays here, and how another player takes over. The store notes down whose records it holds, in one change with
// them; the preference "playerId", which all requests go by, follows it. Neither ever names somebody else than the
// other one for longer than a moment, whenever the game is killed or a file is lost.
class PlayerChange : public Engine::Shared {
 public:
  PlayerChange(const Engine::Ref<IGameDB>& store, const Engine::Ref<SentRecords>& sent);

  static constexpr const char* NewPlayer = "0";  // whom the server does not know yet
  static std::string PlayerId();

  void Compare();  // at the start

  // The server names whom it lets in. False when that cannot be noted down.
  bool Is(const std::string& playerId) const;
  bool LetIn(const std::string& playerId, const std::string& token);

  // A server that has lost its players gives their numbers to others, who began at another time.
  bool BeganAt(const std::string& createdDate) const;

  // The server knows whoever plays here by another number, or not any more. All that is here comes along, and merges
  // with what is there.
  bool GoOnAs(const std::string& playerId);

  // Answers which records and tables begin anew. None as long as something of the one before has not been sent, or when
  // the store keeps that one, who then plays on.
  bool HasUnsent();
  std::optional<SyncUpdates> ChangeTo(const std::string& playerId);

 private:
  static void Show(const std::string& playerId);
  void NoteNext(const std::string& playerId);

  Engine::Ref<IGameDB> store_;
  Engine::Ref<SentRecords> sent_;
};

}  // namespace Quillo
