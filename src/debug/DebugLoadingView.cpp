#include "debug/DebugLoadingView.h"

#include <algorithm>
#include <sstream>

#include "debug/DebugPanelLogger.h"
#include "engine/device/Console.h"
#include "engine/routine/Finally.h"
#include "engine/values/Format.h"
#include "engine/world/RunState.h"
#include "engine/world/Scenes.h"
#include "engine/world/World.h"
#include "kernel/util/ColorUtils.h"

namespace Quillo {

using Engine::DateTime;
using Engine::Format;

namespace {

Engine::Ref<DebugLoadingView> instance;
const Engine::ResetsWithRun resets([] { instance = nullptr; });

class Reader : public DebugPanelLogger {
 public:
  void HandleLog(Engine::LogKind kind, const Engine::Ref<Engine::Shared>& context, const std::string& format,
                 std::span<const Engine::FormatValue> values) override {
    DebugPanelLogger::HandleLog(kind, context, format, values);
    Tell(kind, Engine::FormatAll(format, values));
  }
  void HandleException(const std::string& error, const Engine::Ref<Engine::Shared>& context) override {
    DebugPanelLogger::HandleException(error, context);
    Tell(Engine::LogKind::Exception, error);
  }

 private:
  // Showing a line may write to the log itself.
  void Tell(Engine::LogKind kind, const std::string& line) {
    if (std::exchange(_isTelling, true)) return;
    const Engine::Finally told([this] { _isTelling = false; });
    DebugLoadingView::Quillo_Logger_MessageLogged(line, "", kind);
  }

  bool _isTelling = false;
};

double SecondsSince(const DateTime& time) { return (DateTime::Now() - time).TotalSeconds(); }

std::string Lower(std::string text) {
  for (char& letter : text)
    if (letter >= 'A' && letter <= 'Z') letter += 'a' - 'A';
  return text;
}

}  // namespace

Engine::Ref<DebugLoadingView> DebugLoadingView::Instance() { return instance; }

void DebugLoadingView::Fields(Engine::Archive& fields) {
  fields("text", text)("currentPageText", currentPageText)("extraInfoText", extraInfoText)("debugPanel", debugPanel);
  fields("button", button)("pageLeft", pageLeft)("pageRight", pageRight)("scrollRect", scrollRect);
  fields("ScrollLockActive", ScrollLockActive)("ColorFilter", ColorFilter)("maxLines", maxLines);
  fields("_debugActive", _debugActive);
}

void DebugLoadingView::WhenCreated() {
  Object().KeepAcrossScenes();
  instance = this;
  ResetDebug();
  Engine::SetLogHandler(Engine::Make<Reader>());
  Engine::TheWorld().GetScenes().onLoaded.Add(
      this, [](const std::string& scene, Engine::SceneMode) { SetText("scene " + scene); });
}

void DebugLoadingView::WhenStarted() { StartRoutine(UpdateTextCoro()); }

void DebugLoadingView::ResetDebug() {
  _firstLogDate = DateTime::Now();
  _refreshText = true;
  AddStringBuilder();
  pageLeft->SetActive(false);
  pageRight->SetActive(false);
  currentPageText->Object().SetActive(false);
}

void DebugLoadingView::LoadAnew(const std::string& scene) {
  ResetDebug();
  Engine::TheWorld().GetScenes().Load(scene);
}

Engine::Routine DebugLoadingView::UpdateTextCoro() {
  while (true) {
    if (std::exchange(_refreshText, false) && !_isFiltering) {
      _visibleData = CurrentDebugData();
      UpdateTextUI();
      if (ScrollLockActive) ScrollTo(0, 1);
    }
    if (extraInfoText && !extraInfo.empty())
      extraInfoText->SetText(extraInfo + Format(" {0:0.00}", SecondsSince(_firstExtraInfoDate)));
    co_await Engine::Seconds(0.5f);
  }
}

void DebugLoadingView::UpdateTextUI() {
  if (debugPanel->IsActive()) text->SetText(_visibleData);
}

void DebugLoadingView::ScrollTo(float x, float y) { scrollRect->SetNormalizedPosition({x, y}); }

// ---- Lines

std::string DebugLoadingView::Colored(const std::string& line, const Engine::Color& color) {
  return "<color=#" + ColorExtensions::ToHex(color) + ">" + line + "</color>";
}

void DebugLoadingView::SetText(const std::string& line, const Engine::Color& color) {
  if (!instance || line.empty()) return;
  const bool isWhite = color.r == 1 && color.g == 1 && color.b == 1 && color.a == 1;
  instance->AppendLine(isWhite ? line : Colored(line, color));
}

void DebugLoadingView::AppendLine(const std::string& line) {
  if (_lineCount > maxLines) AddStringBuilder();
  _debugDataList.back() += Format("{0:0.00}", SecondsSince(_firstLogDate)) + ":" + line + "\n";
  ++_lineCount;
  _refreshText = true;
}

void DebugLoadingView::SetExtraLoadingInfo(const std::string& info) {
  if (!instance || !instance->extraInfoText || !instance->_debugActive) return;
  instance->extraInfo = info;
  instance->extraInfoText->SetText(info);
  instance->_firstExtraInfoDate = DateTime::Now();
}

void DebugLoadingView::Quillo_Logger_MessageLogged(std::string message, const std::string& stackTrace,
                                                   Engine::LogKind logType) {
  if (logType == Engine::LogKind::Warning) return SetWarning(message);
  if (logType != Engine::LogKind::Error && logType != Engine::LogKind::Exception) return;
  const std::size_t error = message.find(":Error:");
  if (logType == Engine::LogKind::Error && error != std::string::npos) message.erase(0, error);
  SetError(stackTrace.empty() ? message : message + ": " + stackTrace);
}

// ---- Pages

void DebugLoadingView::AddStringBuilder() {
  _debugDataList.emplace_back();
  if (_debugDataList.size() > MAX_PAGES) _debugDataList.erase(_debugDataList.begin());
  _lineCount = 0;
  ScrollTo(0, 0);
  if (!_isPaging) SetCurrentPage(static_cast<int>(_debugDataList.size()) - 1);
  if (_debugDataList.size() < 2) return;
  pageLeft->SetActive(true);
  pageRight->SetActive(true);
  currentPageText->Object().SetActive(true);
}

void DebugLoadingView::SetCurrentPage(int index) {
  _currentPage = index;
  currentPageText->SetText(std::to_string(index + 1) + "/" + std::to_string(_debugDataList.size()));
  ScrollTo(0, 1);
}

const std::string& DebugLoadingView::CurrentDebugData() const {
  return _isPaging ? _debugDataList.at(static_cast<std::size_t>(_currentPage)) : _debugDataList.back();
}

void DebugLoadingView::PageLeft() {
  const int pages = static_cast<int>(_debugDataList.size());
  const bool begins = !_isPaging && pages >= 2;
  if (!begins && _currentPage <= 0) return;
  _isPaging = true;
  SetCurrentPage(begins ? pages - 2 : _currentPage - 1);
  _refreshText = true;
}

void DebugLoadingView::PageRight() {
  const int last = static_cast<int>(_debugDataList.size()) - 1;
  if (!_isPaging || _currentPage >= last) return;
  SetCurrentPage(_currentPage + 1);
  _isPaging = _currentPage < last;
  _refreshText = true;
}

void DebugLoadingView::UpdateFilter(std::string filter) {
  _isFiltering = !filter.empty();
  if (!_isFiltering) {
    _filteredArr.reset();
    _visibleData = CurrentDebugData();
    return UpdateTextUI();
  }
  if (!_filteredArr) _filteredArr = _debugDataList.back();
  _visibleData.clear();
  std::istringstream lines(*_filteredArr);
  for (std::string line; std::getline(lines, line);) {
    const bool fits = Lower(line).find(Lower(filter)) != std::string::npos;
    if (ColorFilter)
      _visibleData += (fits ? Colored(line, Yellow) : line) + "\n";
    else if (fits)
      _visibleData += line + "\n";
  }
  UpdateTextUI();
  ScrollTo(0, ColorFilter ? scrollRect->NormalizedPosition().y : 1);
}

void DebugLoadingView::ToggleLogPanel() {
  debugPanel->SetActive(!debugPanel->IsActive());
  button->SetActive(true);
  UpdateTextUI();
}

}  // namespace Quillo
