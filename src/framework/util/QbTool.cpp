/*
 * Static helpers for interface and scene work: places carried between cameras, colours and
 * opacity, pictures loaded and fitted, text turned into values and back, and child objects
 * searched or removed. They keep no state of their own, but the conversions between cameras take
 * theirs from ZunaMainController. Text that is no valid colour or vector gives a default value,
 * whereas a bad time throws.
 */
#include "framework/util/QbTool.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/device/Console.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/motion/Animation.h"
#include "engine/motion/ParticleSystem.h"
#include "engine/render/Camera.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Sprite.h"
#include "engine/values/Format.h"
#include "engine/values/Numbers.h"
#include "engine/world/World.h"
#include "framework/ZunaMainController.h"
#include "framework/util/QbRandom.h"
#include "kernel/util/ColorUtils.h"

namespace Brisel {

using Engine::Color;
using Engine::Ref;

Engine::Vector3 QbTool::GetUIToScreenPos(const Vector3& WorldPosition) {
  return ZunaMainController::UICamera()->WorldToScreen(WorldPosition);
}
Engine::Vector3 QbTool::GetSceneToScreenPos(const Vector3& WorldPosition) {
  return ZunaMainController::MainCamera()->WorldToScreen(WorldPosition);
}
Engine::Vector3 QbTool::GetScreenToUIWorldPos(const Vector3& ScreenPos) {
  return ZunaMainController::UICamera()->ScreenToWorld(ScreenPos);
}
// The main camera projects the place to the screen, and the interface camera turns that point back
// into a world place. The z is set to 0 because what comes back still depends on the depth in the
// scene.
Engine::Vector3 QbTool::GetSceneToUIWorldPos(const Vector3& SceneWorldPos) {
  const Vector3 place = GetScreenToUIWorldPos(GetSceneToScreenPos(SceneWorldPos));
  return {place.x, place.y, 0};
}

Engine::Vector2 QbTool::GetSceneSize(float z) { return GetSceneSize(*ZunaMainController::MainCamera(), z); }
Engine::Vector2 QbTool::GetSceneSize(const Engine::Camera& camera, float z) {
  // ScreenToWorld wants the distance from the camera, not a world z, so z is projected first: a
  // camera at z -10 looking along +z sees z 0 at depth 10. Two opposite screen corners at that
  // depth then span the visible size.
  const float depth = camera.WorldToScreen({0, 0, z}).z;
  const Vector2 screen = Engine::ScreenSize();
  const Vector3 low = camera.ScreenToWorld({0, 0, depth}), high = camera.ScreenToWorld({screen.x, screen.y, depth});
  return {std::abs(high.x - low.x), std::abs(high.y - low.y)};
}

Engine::Vector2 QbTool::GetWindowSize() { return Engine::FindComponent<Engine::Canvas>()->Rectangle().Size(); }

// Changes the named colour in each material of the object's own renderer and keeps its red, green
// and blue. An object without a MeshRenderer is left alone.
void QbTool::SetOpacity(const Object& obj, const std::string& colorName, float opacity) {
  if (const auto renderer = obj->Get<Engine::MeshRenderer>())
    for (const Ref<Engine::Material>& material : renderer->Materials())
      material->SetColor(colorName, material->GetColor(colorName).WithAlpha(opacity));
}
void QbTool::SetColor(const Object& obj, const Color& color) {
  if (const auto renderer = obj->Get<Engine::MeshRenderer>())
    for (const Ref<Engine::Material>& material : renderer->Materials()) material->SetMainColor(color);
}

void QbTool::SetImageOpacity(const Object& obj, float opacity) {
  if (const auto image = obj->Get<Engine::Image>()) SetImageOpacity(image, opacity);
}
void QbTool::SetImageOpacity(const Ref<Engine::Image>& img, float opacity) { img->SetAlpha(opacity); }
// Unlike SetImageOpacity, this accepts a missing image, with a line in the log, and replaces an
// alpha of 0 or below with LeastAlpha.
void QbTool::SetImageAlpha(const Ref<Engine::Image>& pImg, float pAlpha) {
  if (!pImg) return Engine::LogError("找不到图片");
  pImg->SetAlpha(pAlpha > 0 ? pAlpha : Engine::Graphic::LeastAlpha);
}
void QbTool::SetMaterialAlpha(const Ref<Engine::Material>& pMat, float pAlpha) {
  pMat->SetMainColor(pMat->MainColor().WithAlpha(std::clamp(pAlpha, 0.f, 1.f)));
}

Color QbTool::Color255To1(const Color& pColor) {
  return {pColor.r / 255, pColor.g / 255, pColor.b / 255, pColor.a / 255};
}
Color QbTool::Color1To255(const Color& pColor) {
  // Rounds to the nearest whole number, so that a colour from Color255To1 gets its whole parts
  // back instead of values slightly off.
  const auto byte = [](float part) { return std::nearbyint(part * 255); };
  return {byte(pColor.r), byte(pColor.g), byte(pColor.b), byte(pColor.a)};
}
bool QbTool::ColorEqual(const Color& p1, const Color& p2) {
  // One step of 255 is about 0.0039, so colours one step apart still count as equal and those two
  // steps apart do not. Alpha is not compared.
  const auto near = [](float one, float other) { return std::abs(one - other) <= 0.004f; };
  return near(p1.r, p2.r) && near(p1.g, p2.g) && near(p1.b, p2.b);
}

// Takes 3, 4, 6 or 8 hex digits without a leading #. "f80" becomes "ff8800" and "f80c" becomes
// "ff8800cc"; anything else gives a default Color.
Color QbTool::StringToColor(const std::string& str) {
  std::string digits = str;
  if (str.size() == 3 || str.size() == 4) {  // one digit stands for two
    digits.clear();
    for (const char digit : str) digits.append(2, digit);
  }
  if (digits.size() != 6 && digits.size() != 8) return {};
  // The unsigned char matters: isxdigit is undefined for negative values, which a plain char may
  // hold for bytes outside ASCII.
  if (!std::ranges::all_of(digits, [](unsigned char digit) { return std::isxdigit(digit); })) return {};
  return Quillo::ColorUtils::HexToColor(digits);
}
std::string QbTool::ColorToString(const Color& color) { return Quillo::ColorExtensions::ToHex(color, true); }

Ref<Engine::Sprite> QbTool::TextureToSprite(const Ref<Engine::Texture>& texture) {
  return texture ? Engine::Sprite::Create(texture) : nullptr;
}
Ref<Engine::Sprite> QbTool::GetSprite(const std::string& pPath, bool nonReandable) {
  // A file that cannot be read turns into a null picture and then a null sprite, which is what
  // SetImageSprite tests for.
  const std::optional<std::string> bytes = Engine::ReadFile(pPath);
  const Ref<Engine::Texture> picture = bytes ? Engine::Texture::FromPicture(*bytes) : nullptr;
  if (picture && !nonReandable) picture->Pixels();  // once read they are kept
  return TextureToSprite(picture);
}
bool QbTool::SetImageSprite(const Ref<Engine::Image>& pImg, const std::string& pPath, Vector2 pSize) {
  const Ref<Engine::Sprite> sprite = pImg ? GetSprite(pPath, true) : nullptr;
  if (!sprite) return false;
  const Vector2 picture = sprite->NativeSize();
  // The smaller factor keeps the whole picture inside pSize without distortion: 400 by 200 into
  // 200 by 200 gives 0.5, so 200 by 100. When the image or sprite is missing, the function has
  // already returned with nothing changed.
  const float scale = std::min(pSize.x / picture.x, pSize.y / picture.y);
  pImg->SetSprite(sprite);
  pImg->Rectangle().SetSize(picture * scale);
  return true;
}
// Gives the middle part of the picture, in shares of its size, that fills the place without
// distortion. A 200 by 100 place and a 100 by 100 picture give factors 2 and 1, so the part is 1
// by 0.5 and starts at 0, 0.25.
Engine::Rect QbTool::AutoAdaptImage(const Engine::RectTransform& pRect, const Engine::Texture& pTargetImage) {
  const Vector2 place = pRect.Size(), picture = pTargetImage.Size();
  const float across = place.x / picture.x, up = place.y / picture.y;
  const Vector2 part = across > up ? Vector2{1, up / across} : Vector2{across / up, 1};
  return {(1 - part.x) / 2, (1 - part.y) / 2, part.x, part.y};
}

// Empty text gives the start of 1970 as it stands, without the change to local time that parsed
// seconds go through. Text that is no whole number throws std::invalid_argument.
Engine::DateTime QbTool::StringConverToDateTime(const std::string& unixTime) {
  if (unixTime.empty()) return {1970, 1, 1};
  const std::optional<std::int64_t> seconds = Engine::ParseWhole(unixTime);
  if (!seconds) throw std::invalid_argument("\"" + unixTime + "\" is no count of seconds");
  return Engine::DateTime::FromUnixSeconds(*seconds).ToLocal();
}
std::string QbTool::DateToStirng(const Engine::DateTime& pTime) {
  return Engine::Format("{0}年{1}月{2}日{3}时{4}分{5}秒", pTime.Year(), pTime.Month(), pTime.Day(), pTime.Hour(),
                        pTime.Minute(), pTime.Second());
}

std::string QbTool::Vector3ToString(const Vector3& pos) {
  return Engine::Format("({0}, {1}, {2})", pos.x, pos.y, pos.z);
}
// Drops the first and last characters, whatever they are, and splits the rest at commas: "(1,2,3)"
// gives 1, 2, 3. A part that is no number, or a count other than three, gives the default vector.
Engine::Vector3 QbTool::CreateVecotr3(const std::string& str) {
  if (str.size() < 2) return {};
  const std::string inner = str.substr(1, str.size() - 2);
  std::vector<float> parts;
  // With <= an empty part after a trailing comma is still looked at. After the last part, from is
  // one past the size, which ends the loop.
  for (std::size_t from = 0; from <= inner.size();) {
    const std::size_t to = std::min(inner.find(',', from), inner.size());
    const std::optional<double> part = Engine::ParseReal(inner.substr(from, to - from));
    if (!part) return {};
    parts.push_back(static_cast<float>(*part));
    from = to + 1;
  }
  return parts.size() == 3 ? Vector3(parts[0], parts[1], parts[2]) : Vector3();
}

std::string QbTool::RankSuffix(int pIndex) {
  static constexpr const char* Suffixes[] = {"th", "st", "nd", "rd", "th", "th", "th", "th", "th", "th"};
  const bool teen = pIndex >= 11 && pIndex <= 20;
  // The remainder of a negative number is negative in C++, so abs keeps the index inside the
  // table.
  return Engine::Format("{0}{1}", pIndex, teen ? "th" : Suffixes[std::abs(pIndex % 10)]);
}

// Looks at active objects alone; the result is empty when no name matches.
QbTool::Object QbTool::GetGameobjectInChildren(const Object& obj, const std::string& name) {
  Object found;
  obj->Walk(Engine::Include::Active, [&](Engine::GameObject& each) {
    if (each.Name() == name) found = &each;
    return bool(found);
  });
  return found;
}
void QbTool::RemoveAllChildren(const Object& obj) {
  // Inactive children are left in place.
  for (Engine::Transform* child : obj->GetTransform().Children())
    if (child->Object().IsActive()) child->Object().Destroy();
}

void QbTool::PlayParticle(const Object& obj) {
  for (const auto& particles : obj->GetAllBelow<Engine::ParticleSystem>()) particles->Play();
}
void QbTool::StopParticle(const Object& obj) {
  for (const auto& particles : obj->GetAllBelow<Engine::ParticleSystem>()) particles->Stop();
}

// Gives 0 both for an object without an Animation and for an unknown clip name.
float QbTool::GetAnimLength(const Object& obj, const std::string& anim) {
  const auto player = obj->Get<Engine::Animation>();
  const Ref<Engine::AnimationClip> clip = player ? player->GetClip(anim) : nullptr;
  return clip ? clip->length : 0;
}

bool QbTool::RandomBool() { return Engine::Random::Shared().Range(0.f, 2.f) >= 1; }
int QbTool::RandomByWeight(const std::vector<int>& weightList) { return QbRandom::RandomByWeight(weightList); }

// Exactly 600 already counts as enough.
bool QbTool::IsLowDevice() {
  constexpr int EnoughMb = 600;
  return Engine::TheDevice().memoryMb < EnoughMb;
}

}  // namespace Brisel
