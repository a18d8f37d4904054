#pragma once

// Short helpers that scenes and popups share: places between the interface, the screen and the scene, colours, pictures
// from files, moments as texts, and objects by name.
//
// Screen places are pixels from the lower left; their z is the distance from the camera. Places of the interface are
// those in the world of its camera.

#include <string>
#include <vector>

#include "engine/values/DateTime.h"
#include "engine/values/JsonNode.h"
#include "engine/values/Names.h"
#include "engine/values/Vector.h"
#include "engine/world/GameObject.h"
#include "framework/modules/ZunaRoot.h"

namespace Engine {
class Camera;
class Image;
class Material;
class RectTransform;
class Sprite;
class Texture;
}  // namespace Engine

namespace Brisel {

class QbTool {
 public:
  using Object = Engine::Ref<Engine::GameObject>;
  using Vector2 = Engine::Vector2;
  using Vector3 = Engine::Vector3;

  // Places and sizes.
  static Vector3 GetUIToScreenPos(const Vector3& WorldPosition);
  static Vector3 GetSceneToScreenPos(const Vector3& WorldPosition);
  static Vector3 GetScreenToUIWorldPos(const Vector3& ScreenPos);
  static Vector3 GetSceneToUIWorldPos(const Vector3& SceneWorldPos);  // on the plane z = 0
  static Vector2 GetSceneSize(float z);                               // what the main camera sees at that depth
  static Vector2 GetSceneSize(const Engine::Camera& camera, float z);
  static Vector2 GetWindowSize();  // of the first canvas

  // Colours. Those of objects are of every material of their mesh.
  static void SetOpacity(const Object& obj, const std::string& colorName, float opacity);
  static void SetColor(const Object& obj, const Engine::Color& color);
  static void SetImageOpacity(const Object& obj, float opacity);
  static void SetImageOpacity(const Engine::Ref<Engine::Image>& img, float opacity);
  static void SetImageAlpha(const Engine::Ref<Engine::Image>& pImg, float pAlpha);  // never quite gone
  static void SetMaterialAlpha(const Engine::Ref<Engine::Material>& pMat, float pAlpha);
  static Engine::Color Color255To1(const Engine::Color& pColor);
  static Engine::Color Color255To1(float r, float g, float b, float a) { return Color255To1({r, g, b, a}); }
  static Engine::Color Color1To255(const Engine::Color& pColor);
  static bool ColorEqual(const Engine::Color& p1, const Engine::Color& p2);  // but for their alpha
  static Engine::Color StringToColor(const std::string& str);                // white when it is none
  static std::string ColorToString(const Engine::Color& color);              // "FF8000FF"

  // Pictures. Files may be PNG or JPEG. One whose pixels nobody will read needs no memory for them.
  static Engine::Ref<Engine::Sprite> TextureToSprite(const Engine::Ref<Engine::Texture>& texture);
  static Engine::Ref<Engine::Sprite> GetSprite(const std::string& pPath, bool nonReandable);
  static bool SetImageSprite(const Engine::Ref<Engine::Image>& pImg, const std::string& pPath, Vector2 pSize);
  // The part of the texture that covers the rectangle undistorted.
  static Engine::Rect AutoAdaptImage(const Engine::RectTransform& pRect, const Engine::Texture& pTargetImage);

  // Moments as whole seconds since 1970.
  static std::int32_t GetTime() { return static_cast<std::int32_t>(ConvertDateTime(Engine::DateTime::Now())); }
  static std::int64_t ConvertDateTime(const Engine::DateTime& time) { return time.ToUnixSeconds(); }
  static std::string RecordCurTime() { return std::to_string(ConvertDateTime(Engine::DateTime::Now())); }
  static Engine::DateTime StringConverToDateTime(const std::string& unixTime);  // the player's time
  static std::string DateToStirng(const Engine::DateTime& pTime);

  // Texts.
  static std::string Vector3ToString(const Vector3& pos);
  static Vector3 CreateVecotr3(const std::string& str);  // nothing when it is none
  static std::string RankSuffix(int pIndex);             // "3rd"
  static bool JSContainsKey(const Engine::JsonNode& data, const std::string& key) { return data.Has(key); }
  template <Engine::Enumeration T>
  static T GetEnmu(const std::string& str) {
    return Engine::ParseEnum<T>(str).value();  // throws when there is no such one
  }
  template <Engine::Enumeration T>
  static T TrunEnum(const std::string& str) {
    return GetEnmu<T>(str);
  }

  // Objects.
  static Object GetGameobjectInChildren(const Object& obj, const std::string& name);  // itself or an active one below
  static void RemoveAllChildren(const Object& obj);                                   // the active ones
  static void PlayParticle(const Object& obj);                                        // with those below
  static void StopParticle(const Object& obj);
  static float GetAnimLength(const Object& obj, const std::string& anim);  // without a name of the default clip
  template <class T>
  static void DestroyObject(const Engine::Ref<T>& obj) {
    if (obj) obj->Destroy();
  }
  template <class T>
  static void Destroy(Engine::Ref<T>& obj) {
    DestroyObject(obj);
    obj = nullptr;
  }
  static void DestroyGameObject(Object& pObj) { Destroy(pObj); }
  template <std::derived_from<Engine::Component> T>
  static void DestroyGameObject(Engine::Ref<T>& com) {
    if (com) com->Object().Destroy();
    com = nullptr;
  }
  template <class T>
  static Engine::Ref<T> GetInstance() {
    return ZunaRoot::GetInstance<T>();
  }

  // Chance and device.
  static bool RandomBool();
  static int RandomByWeight(const std::vector<int>& weightList);
  static bool IsLowDevice();
  static bool GetKeyDown(int /*code*/) { return false; }
};

}  // namespace Brisel
