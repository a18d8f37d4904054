#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/values/Vector.h"
#include "engine/world/Component.h"

namespace Quillo {

// What the stand-in shows over the game: plain pages with a text and buttons, and short notes. Texts of the game's
// table come in the player's language. While a page is open the game's own interface hears no finger.
class StandInScreen : public Engine::Component {
 public:
  struct Page {
    std::string text;
    std::vector<std::string> buttons = {"txt_prompt_button_ok"};
    float seconds = 0;  // a count-down
    std::function<void(int button, bool over)> onClosed = {};
    std::string picture = {};  // a template that lies on the card instead of words
    std::function<void(Engine::GameObject& picture)> paint = {};
  };

  static StandInScreen& Get();  // made when it is first needed

  bool IsOpen() const { return open_; }
  void Open(Page page);                   // after the one that is there
  bool Press(const std::string& button);  // whether there is one
  void Leave();                           // the last button's way

  void ShowNote(const std::string& text);

  void Later(float seconds, std::function<void()> action);

  void EachFrame() override;

 private:
  struct Due {
    float time;
    std::function<void()> action;
  };

  void Close(int button);
  void RunDue();
  void ReadFingers();
  void ShowPage();
  void UpdatePage();
  float Left() const;  // of the count-down
  int LastButton() const { return static_cast<int>(page_.buttons.size()) - 1; }
  int ButtonAt(Engine::Vector2 pixel) const;  // -1 where there is none

  bool open_ = false;
  Engine::Ref<Engine::GameObject> view_;  // of the page
  Page page_;
  std::vector<Page> waiting_;
  float openedAt_ = 0;
  Engine::Ref<Engine::GameObject> note_;
  float noteEnd_ = 0;
  std::vector<Due> due_;
};

}  // namespace Quillo
