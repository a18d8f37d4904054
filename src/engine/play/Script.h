#pragma once

// Plays the game from a text file, line by line, through the same events as a player's finger. Rooms add lines of their
// own:
//
//   AddScriptLine("ads ready", [](const ScriptCall& call) { StandIn().SetReady(call.Word(0)); return ScriptTurn::Done;
//   });

#include <functional>
#include <stdexcept>
#include <string>
#include <vector>

namespace Engine {

class World;

enum class ScriptTurn { Done, Again };  // Again: the line goes on in the next frame

// What a line asked for did not hold. The text says what was there instead.
struct ScriptFailure : std::runtime_error {
  using std::runtime_error::runtime_error;
};

struct ScriptCall {
  std::vector<std::string> words;  // behind the line's name
  int turn = 0;                    // how often the line had its turn before
  float seconds = 0;               // game time since its first turn

  const std::string& Word(std::size_t index) const;  // fails with a clear text when there is none
  float Number(std::size_t index) const;
  float NumberOr(std::size_t index, float otherwise) const;
};

// The line's first words name it; the longest name that fits counts.
void AddScriptLine(const std::string& name, ScriptTurn (*play)(const ScriptCall& call));

class Script {
 public:
  // A line `include FILE` stands for the lines of another script, beside this one.
  explicit Script(const std::string& file) { Read(file); }

  // One frame's turn. Lines that are done at once follow each other within it. Throws ScriptFailure with file and line.
  void Step(float gameTime);
  bool Over() const { return next_ >= lines_.size(); }

 private:
  struct Line {
    std::string file;
    int number;
    std::string text;
    std::vector<std::string> words;
  };

  void Read(const std::string& file);

  std::vector<Line> lines_;
  std::size_t next_ = 0;
  int turn_ = 0;
  float began_ = 0;
};

void RegisterScriptLines();

}  // namespace Engine
