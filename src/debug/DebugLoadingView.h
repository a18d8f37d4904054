#pragma once

// A log on the screen for what happens while the game loads: lines with their time and colour, in pages, with a filter.
// It tells of each scene that has come, and of warnings and errors in the game's log. Any code may write to it, too;
// without a view on the screen the lines are gone.
//
//   DebugLoadingView::SetWarning("the server takes long");

#include <optional>

#include "engine/canvas/ScrollView.h"
#include "engine/canvas/Text.h"
#include "engine/values/DateTime.h"

namespace Engine {
enum class LogKind;
}

namespace Quillo {

class DebugLoadingView : public Engine::Component {
 public:
  static constexpr std::size_t MAX_PAGES = 8;

  static Engine::Ref<DebugLoadingView> Instance();
  static void SetText(const std::string& text) { SetText(text, {1, 1, 1, 1}); }
  static void SetWarning(const std::string& text) { SetText(text, Yellow); }
  static void SetError(const std::string& text) { SetText(text, {1, 0, 0, 1}); }
  static void SetText(const std::string& text, const Engine::Color& color);
  static void SetExtraLoadingInfo(const std::string& text);  // the step that takes its time, with its seconds
  static void Quillo_Logger_MessageLogged(std::string message, const std::string& stackTrace, Engine::LogKind logType);
  static std::string GetDefaultParams() { return ""; }

  bool ScrollLockActive = false;  // the end of the list stays in sight
  bool ColorFilter = false;       // a filter marks lines instead of hiding the others

  void PageLeft();
  void PageRight();
  void UpdateFilter(std::string filter);
  void ToggleLogPanel();
  void SetLoading() { ResetDebug(); }
  void LoadInitScene() { LoadAnew("Init"); }
  void LoadSplashScene() { LoadAnew("SplashScreen"); }
  void ResetDebug();
  const std::string& CurrentDebugData() const;

  void WhenCreated() override;
  void WhenStarted() override;
  void Fields(Engine::Archive& fields) override;

 private:
  static constexpr Engine::Color Yellow = {1, 0.92156863f, 0.015686275f, 1};
  static std::string Colored(const std::string& text, const Engine::Color& color);

  void LoadAnew(const std::string& scene);
  Engine::Routine UpdateTextCoro();
  void AppendLine(const std::string& text);
  void AddStringBuilder();
  void SetCurrentPage(int index);
  void UpdateTextUI();
  void ScrollTo(float x, float y);

  Engine::Ref<Engine::Text> text, currentPageText, extraInfoText;
  Engine::Ref<Engine::GameObject> debugPanel, button, pageLeft, pageRight;
  Engine::Ref<Engine::ScrollView> scrollRect;
  std::int32_t maxLines = 100;  // of a page
  bool _debugActive = false;

  std::string extraInfo;
  Engine::DateTime _firstExtraInfoDate, _firstLogDate;
  std::vector<std::string> _debugDataList;  // the pages; the last one is being written
  int _lineCount = 0;
  int _currentPage = -1;
  bool _isPaging = false;
  bool _isFiltering = false;
  std::optional<std::string> _filteredArr;  // what the filter looks through
  std::string _visibleData;
  bool _refreshText = false;
};

}  // namespace Quillo
