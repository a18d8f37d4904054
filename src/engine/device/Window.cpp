#include "engine/device/Window.h"

#include <SDL.h>
#include <dlfcn.h>
#include <epoxy/egl.h>
#include <epoxy/gl.h>

#include <algorithm>
#include <optional>
#include <stdexcept>
#include <string_view>
#include <utility>

#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/render/PictureFile.h"

namespace Engine {
namespace {

SDL_Window* window = nullptr;
EGLContext offscreenContext = nullptr;
unsigned frameBuffer = 0;  // 0 is the window itself
unsigned buffers[2] = {};
int width = 1366;  // until a window is open, everything is measured as if it had this size
int height = 768;
int below = 0;            // the rows of a higher window that stay black there
bool isFinished = false;  // a frame that is not shown yet
bool isHidden = false;
bool wasFullScreen = false;

struct Placed {
  SDL_Rect place;
  bool maximized;
};
std::optional<Placed> before;  // where the window was when F11 filled the screen

SDL_Rect PlaceOfWindow() {
  SDL_Rect place;
  SDL_GetWindowPosition(window, &place.x, &place.y);
  SDL_GetWindowSize(window, &place.w, &place.h);
  return place;
}

// Popups need a picture of 4:3. A window that is higher, as on half a screen, stays black above and below it.
void TakeSize(int wide, int high) {
  width = wide;
  height = std::min(high, wide * 3 / 4);
}
void TakeSizeOfWindow() {
  int wide = 0, high = 0;
  SDL_GL_GetDrawableSize(window, &wide, &high);
  TakeSize(wide, high);
  below = (high - height) / 2;
}

// Nine tenths of the height that a picture of 16:9 can have between the screen's bars.
SDL_Point SizeOnScreen() {
  SDL_Rect free;
  if (SDL_GetDisplayUsableBounds(0, &free) != 0) return {width, height};
  const int high = std::min(free.h, free.w * 9 / 16) * 9 / 10;
  return {high * 16 / 9, high};
}

// Within the part of the screen that bars and its own frame leave free.
void FitToScreen() {
  SDL_PumpEvents();  // brings the news how wide the frame is
  SDL_Rect free;
  if (SDL_GetDisplayUsableBounds(SDL_GetWindowDisplayIndex(window), &free) != 0) return;
  int top = 0, left = 0, bottom = 0, right = 0;
  SDL_GetWindowBordersSize(window, &top, &left, &bottom, &right);
  const SDL_Rect game = PlaceOfWindow();
  const int mostWide = free.w - left - right, mostHigh = free.h - top - bottom;
  if (game.w <= mostWide && game.h <= mostHigh && SDL_HasIntersection(&game, &free)) return;
  SDL_SetWindowSize(window, std::min(game.w, mostWide), std::min(game.h, mostHigh));
  SDL_SetWindowPosition(window, free.x + left, free.y + top);
}

void ShowIcon(const std::string& file) {
  const auto bytes = ReadFile(file);
  const auto picture = bytes ? PictureFile::Open(*bytes) : nullptr;
  if (!picture) return;
  std::vector<Color32> pixels = picture->Unpack();
  for (int low = 0, high = picture->height - 1; low < high; ++low, --high)  // SDL begins at the top
    std::swap_ranges(&pixels[low * picture->width], &pixels[(low + 1) * picture->width],
                     &pixels[high * picture->width]);
  SDL_Surface* icon = SDL_CreateRGBSurfaceWithFormatFrom(pixels.data(), picture->width, picture->height, 32,
                                                         picture->width * 4, SDL_PIXELFORMAT_RGBA32);
  SDL_SetWindowIcon(window, icon);
  SDL_FreeSurface(icon);
}

void OpenWindow(const Window::Options& options) {
  SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");  // the tap that brings the window back counts, too
  // The mouse's left button is a finger, too. As a button, a press is lost when the release before it went elsewhere.
  // Where SDL 2 is a layer over SDL 3, only the button comes. What is told twice counts once.
  SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "1");
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
  // Without a screen some systems offer one that nobody sees.
  const std::string_view driver = SDL_Init(SDL_INIT_VIDEO) == 0 ? SDL_GetCurrentVideoDriver() : "";
  if (driver.empty() || driver == "offscreen" || driver == "dummy")
    throw std::runtime_error("There is no screen to play on. Please start the game on a desktop.");
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
  SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
  const SDL_Point size = options.width ? SDL_Point{options.width, options.height} : SizeOnScreen();
  window = SDL_CreateWindow(options.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.x, size.y,
                            SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
  if (!window || !SDL_GL_CreateContext(window))
    throw std::runtime_error(std::string("cannot draw in a window: ") + SDL_GetError());
  SDL_GL_SetSwapInterval(0);  // the game keeps its own pace
  SDL_SetWindowMinimumSize(window, 640, 360);
  ShowIcon(options.icon);
  FitToScreen();
  TakeSizeOfWindow();
  float dots = 0;
  if (SDL_GetDisplayDPI(SDL_GetWindowDisplayIndex(window), &dots, nullptr, nullptr) == 0)
    TheDevice().dotsPerInch = dots;
}

void OpenOffscreen() {
  const EGLDisplay display = eglGetPlatformDisplayEXT(EGL_PLATFORM_SURFACELESS_MESA, EGL_DEFAULT_DISPLAY, nullptr);
  const EGLint wanted[] = {EGL_RENDERABLE_TYPE, EGL_OPENGL_ES3_BIT, EGL_SURFACE_TYPE, EGL_PBUFFER_BIT, EGL_NONE};
  const EGLint version[] = {EGL_CONTEXT_CLIENT_VERSION, 3, EGL_NONE};
  EGLConfig config = nullptr;
  EGLint found = 0;
  if (!eglInitialize(display, nullptr, nullptr) || !eglBindAPI(EGL_OPENGL_ES_API) ||
      !eglChooseConfig(display, wanted, &config, 1, &found) || found == 0)
    throw std::runtime_error("no way to draw without a window: OpenGL ES 3 through EGL is missing");
  offscreenContext = eglCreateContext(display, config, EGL_NO_CONTEXT, version);
  if (!offscreenContext || !eglMakeCurrent(display, EGL_NO_SURFACE, EGL_NO_SURFACE, offscreenContext))
    throw std::runtime_error("no way to draw without a window: the context cannot be made");
  glGenFramebuffers(1, &frameBuffer);
  glGenRenderbuffers(2, buffers);
}

void SizeOffscreen(int newWidth, int newHeight) {
  TakeSize(newWidth, newHeight);
  glBindFramebuffer(GL_FRAMEBUFFER, frameBuffer);
  const GLenum formats[] = {GL_RGBA8, GL_DEPTH_COMPONENT24};
  const GLenum places[] = {GL_COLOR_ATTACHMENT0, GL_DEPTH_ATTACHMENT};
  for (int i = 0; i < 2; ++i) {
    glBindRenderbuffer(GL_RENDERBUFFER, buffers[i]);
    glRenderbufferStorage(GL_RENDERBUFFER, formats[i], width, height);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, places[i], GL_RENDERBUFFER, buffers[i]);
  }
}

// SDL counts places from the upper left, in points that may be larger than pixels.
Vector2 ToPixels(float x, float y) {
  int pointsWide = 0, pointsHigh = 0;
  SDL_GetWindowSize(window, &pointsWide, &pointsHigh);
  const float pixels = static_cast<float>(width) / static_cast<float>(pointsWide);
  return {x * pixels, (static_cast<float>(pointsHigh) - y) * pixels - static_cast<float>(below)};
}

WindowEvent MouseEvent(WindowEvent::Kind kind, int x, int y) {
  return {.kind = kind, .at = ToPixels(static_cast<float>(x), static_cast<float>(y)), .text = ""};
}

bool IsMouse(const SDL_TouchFingerEvent& finger) { return finger.touchId == SDL_MOUSE_TOUCHID; }

WindowEvent FingerEvent(WindowEvent::Kind kind, const SDL_TouchFingerEvent& finger) {
  int pointsWide = 0, pointsHigh = 0;
  SDL_GetWindowSize(window, &pointsWide, &pointsHigh);
  const Vector2 at = ToPixels(finger.x * static_cast<float>(pointsWide), finger.y * static_cast<float>(pointsHigh));
  return {.kind = kind, .pointer = IsMouse(finger) ? 0 : static_cast<int>(finger.fingerId), .at = at, .text = ""};
}

// The window manager's own key fills the screen and leaves it, too, though SDL does not know of it. Nor does SDL always
// notice that the screen was turned.
bool IsFullScreen() {
  const SDL_Rect game = PlaceOfWindow();
  SDL_Rect screen;
  if (SDL_GetDisplayBounds(SDL_GetWindowDisplayIndex(window), &screen) == 0 && SDL_RectEquals(&game, &screen))
    return true;
  const bool isBack = before && game.w == before->place.w && game.h == before->place.h;
  return (SDL_GetWindowFlags(window) & SDL_WINDOW_FULLSCREEN) && !isBack;
}

// A thumb on the rim of a tablet holds it, and plays nothing. What it does later is no finger's that is down.
bool HoldsTheTablet(const SDL_TouchFingerEvent& finger) {
  const SDL_Rect game = PlaceOfWindow();
  SDL_Rect screen;
  // SDL does not always notice that the screen was turned: fingers may come from outside of the bounds it knows.
  if (IsFullScreen())
    screen = game;
  else if (SDL_GetDisplayBounds(SDL_GetWindowDisplayIndex(window), &screen) != 0)
    return false;
  const float x = static_cast<float>(game.x - screen.x) + finger.x * static_cast<float>(game.w);
  const float y = static_cast<float>(game.y - screen.y) + finger.y * static_cast<float>(game.h);
  const float inside = std::min({x, y, static_cast<float>(screen.w) - x, static_cast<float>(screen.h) - y});
  constexpr float Rim = 0.4f / 2.54f;  // 4 mm in inches
  return inside >= 0 && inside * static_cast<float>(width) / static_cast<float>(game.w) < Rim * TheDevice().dotsPerInch;
}

// Without a window manager nobody else gives the window its size.
void TakeWholeScreen() {
  int frame = 0;
  SDL_Rect screen;
  SDL_GetWindowBordersSize(window, &frame, nullptr, nullptr, nullptr);
  if (frame > 0 || SDL_GetDisplayBounds(SDL_GetWindowDisplayIndex(window), &screen) != 0) return;
  SDL_SetWindowPosition(window, screen.x, screen.y);
  SDL_SetWindowSize(window, screen.w, screen.h);
}

void FillScreen() {
  before = {PlaceOfWindow(), (SDL_GetWindowFlags(window) & SDL_WINDOW_MAXIMIZED) != 0};
  if (!before->maximized) TakeWholeScreen();
  SDL_SetWindowFullscreen(window, SDL_WINDOW_FULLSCREEN_DESKTOP);
}

void LeaveFullScreen() {
  SDL_SetWindowFullscreen(window, SDL_WINDOW_FULLSCREEN_DESKTOP);  // SDL leaves only what it entered itself
  SDL_SetWindowFullscreen(window, 0);
  if (!IsFullScreen() || (before && before->maximized)) return;
  const SDL_Point size = before ? SDL_Point{before->place.w, before->place.h} : SizeOnScreen();
  SDL_SetWindowSize(window, size.x, size.y);  // without a window manager nobody else does
}

// SDL forgets that the window was maximized, and with some window managers brings it back further down each time, by
// the width of its frame. When the window manager's own key was used, it still takes the screen for full.
void ComeBackFromFullScreen() {
  SDL_SetWindowFullscreen(window, 0);
  if (const auto last = std::exchange(before, {}))
    last->maximized ? SDL_MaximizeWindow(window) : SDL_SetWindowPosition(window, last->place.x, last->place.y);
  FitToScreen();  // the screen may have become smaller meanwhile, or the one where the window was is gone
}

// Escape leaves the full screen, as everywhere; only in a window it is the back key.
bool SwitchesScreen(const SDL_KeyboardEvent& key) {
  return key.keysym.sym == SDLK_F11 || (key.keysym.sym == SDLK_ESCAPE && IsFullScreen());
}

void HandleWindowEvent(const SDL_WindowEvent& event, const std::function<void(const WindowEvent&)>& handle) {
  using Kind = WindowEvent::Kind;
  const auto tell = [&](Kind kind, bool down) { handle({.kind = kind, .text = "", .down = down}); };
  const auto hide = [&](bool hidden) {
    if (std::exchange(isHidden, hidden) != hidden) tell(Kind::Hidden, hidden);
  };
  switch (event.event) {
    case SDL_WINDOWEVENT_SIZE_CHANGED:
      if (std::exchange(wasFullScreen, IsFullScreen()) && !wasFullScreen) ComeBackFromFullScreen();
      TakeSizeOfWindow();
      return tell(Kind::Resized, true);
    case SDL_WINDOWEVENT_FOCUS_GAINED:
      return tell(Kind::Focused, true);
    case SDL_WINDOWEVENT_FOCUS_LOST:
      return tell(Kind::Focused, false);
    case SDL_WINDOWEVENT_MINIMIZED:
    case SDL_WINDOWEVENT_HIDDEN:
      return hide(true);
    case SDL_WINDOWEVENT_RESTORED:
    case SDL_WINDOWEVENT_SHOWN:
      return hide(false);
    default:
      return;
  }
}

void Handle(const SDL_Event& event, const std::function<void(const WindowEvent&)>& handle) {
  using Kind = WindowEvent::Kind;
  switch (event.type) {
    case SDL_MOUSEMOTION:
      return handle(MouseEvent(Kind::PointerMove, event.motion.x, event.motion.y));
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
      if (event.button.button != SDL_BUTTON_LEFT || event.button.which == SDL_TOUCH_MOUSEID) return;
      return handle(MouseEvent(event.type == SDL_MOUSEBUTTONDOWN ? Kind::PointerDown : Kind::PointerUp, event.button.x,
                               event.button.y));
    case SDL_MOUSEWHEEL:
      return handle({.kind = Kind::Wheel, .at = {event.wheel.preciseX, event.wheel.preciseY}, .text = ""});
    case SDL_FINGERDOWN:
      if (!IsMouse(event.tfinger) && HoldsTheTablet(event.tfinger)) return;
      return handle(FingerEvent(Kind::PointerDown, event.tfinger));
    case SDL_FINGERMOTION:
      return handle(FingerEvent(Kind::PointerMove, event.tfinger));
    case SDL_FINGERUP:
      return handle(FingerEvent(Kind::PointerUp, event.tfinger));
    case SDL_KEYDOWN:
      if (event.key.repeat && event.key.keysym.sym == SDLK_ESCAPE) return;
      if (!event.key.repeat && SwitchesScreen(event.key)) return IsFullScreen() ? LeaveFullScreen() : FillScreen();
      [[fallthrough]];
    case SDL_KEYUP:
      return handle({.kind = event.type == SDL_KEYDOWN ? Kind::KeyDown : Kind::KeyUp,
                     .text = SDL_GetKeyName(event.key.keysym.sym)});
    case SDL_TEXTINPUT:
      return handle({.kind = Kind::Text, .text = event.text.text});
    case SDL_WINDOWEVENT:
      return HandleWindowEvent(event.window, handle);
    case SDL_QUIT:
      return handle({.kind = Kind::Closed, .text = ""});
    default:
      return;
  }
}

}  // namespace

void Window::Open(const Options& options) {
  const int wide = options.width ? options.width : 1366, high = options.height ? options.height : 768;
  if (IsOpen()) return Resize(wide, high);
  dlopen("libGL.so.1", RTLD_LAZY);  // each function is looked for there first, which takes long while it is not loaded
  if (!options.offscreen) return OpenWindow(options);
  OpenOffscreen();
  SizeOffscreen(wide, high);
}

bool Window::IsHidden() { return isHidden; }
bool Window::IsOpen() { return window || offscreenContext; }
int Window::Width() { return width; }
int Window::Height() { return height; }
int Window::Bottom() { return below; }
unsigned Window::FrameBuffer() { return frameBuffer; }

void Window::Resize(int newWidth, int newHeight) {
  if (newWidth == width && newHeight == height) return;
  if (window)
    SDL_SetWindowSize(window, newWidth, newHeight);
  else
    SizeOffscreen(newWidth, newHeight);
}

void Window::PollEvents(const std::function<void(const WindowEvent&)>& handle) {
  if (!window) return;
  for (SDL_Event event; SDL_PollEvent(&event);) Handle(event, handle);
}

void Window::Present() { isFinished = true; }

void Window::Show() {
  if (std::exchange(isFinished, false) && window) SDL_GL_SwapWindow(window);
}

void Window::ShowKeyboard(bool shown) {
  if (!window) return;
  shown ? SDL_StartTextInput() : SDL_StopTextInput();
}

}  // namespace Engine
