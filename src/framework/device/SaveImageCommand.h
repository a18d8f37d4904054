#pragma once

// Copies a picture file into the player's album, tells how it went, and drops the file when it is safe there.

#include <functional>

#include "engine/routine/Routine.h"
#include "kernel/commands/GameCommand.h"

namespace Brisel {

class SaveImageCommand : public Quillo::GameCommand {
 public:
  using EndAction = std::function<void(bool)>;  // may be none

  void Execute(const std::string& ImagePath, const EndAction& endAction);

 protected:
  // Whether the game may write into the album, as `mMayWrite`.
  virtual Engine::Routine AskPermission();

  static void ShowPromptMessage(const std::string& pMsg, float pDuration);  // as long as the device shows its notes

  bool mMayWrite = true;
  int mProcessResult = 0;          // 1: it is in the album, 2: it is not
  std::string mProcessResultInfo;  // what the player can do then

 private:
  Engine::Routine Save(std::string ImagePath, EndAction endAction);
};

// Asks for the permission first. A player who refuses keeps the picture in the game.
class SaveImageCommandCustom : public SaveImageCommand {
 protected:
  Engine::Routine AskPermission() override;
};

}  // namespace Brisel
