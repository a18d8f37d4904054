/*
 * Places touchable spheres on the left hand and wrist and finds the one that a screen position
 * means. The constructor prepares the bone paths; SetNailControl must then supply the skeleton and
 * the nail control before InitColliderDict looks the bones up and hangs a tagged sphere on each.
 * The lookups all read the resulting lists per category, so they find nothing before
 * InitColliderDict or after Clear. Ring bones are kept for both hands, but spheres are made for
 * the left only.
 */
#include "activities/salon/nail/NailColliderControl.h"

#include <algorithm>

#include "activities/salon/nail/QbNailControl.h"
#include "engine/canvas/Canvas.h"
#include "engine/device/Console.h"
#include "engine/physics/SphereCollider.h"
#include "engine/render/Camera.h"
#include "engine/values/Format.h"

namespace Game {

using Engine::Format;
using Engine::GameObject;
using Engine::Vector3;

namespace {

constexpr float NailRadius = 0.01f, WristRadius = 0.02f;

// Of the left or the right arm, down to the joint that holds the wrist.
std::string Forearm(const char* side) {
  return Format(
      "Bip001 Pelvis/Bip001 Spine/Bip001 Spine1/Bip001 Spine2/Bip001 Neck/Bip001 {0} Clavicle/Bip001 {0} UpperArm/"
      "Bip001 {0} Forearm",
      side);
}
std::string Finger(const char* side, int number) {
  return Format("Bip001/{0}/Bip001 {1} Hand/Bip001 {1} Finger{2}", Forearm(side), side, number);
}

}  // namespace

// Fingers count from 0 in the bone names and from 1 in the nail and ring names. The thumb's nail
// path thus ends in "Finger0/Bip001 L Finger01/Bip001 L Finger02/nail_001". Left rings fill places
// 0 to 4 as ring_001 to ring_005, right rings places 5 to 9 as ring_006 to ring_010.
NailColliderControl::NailColliderControl() : accessory_path(Forearm("L") + "/accessories_01") {
  for (int i = 0; i < 5; ++i) {
    const auto place = static_cast<std::size_t>(i);
    nail_pathlist[place] = Finger("L", i) + Format("/Bip001 L Finger{0}1/Bip001 L Finger{0}2/nail_{1:D3}", i, i + 1);
    const char* thumb = i == 0 ? "/Bip001 {0} Finger01" : "";  // its ring sits one joint further
    ring_pathlist[place] = Finger("L", i) + Format(thumb, "L") + Format("/ring_{0:D3}", i + 1);
    ring_pathlist[place + 5] = Finger("R", i) + Format(thumb, "R") + Format("/ring_{0:D3}", i + 6);
  }
}

void NailColliderControl::SetNailControl(const Engine::Ref<QbNailControl>& nail, const Bone& bone) {
  m_NailControl = nail;
  m_BoneRoot = bone;
}

NailColliderControl::Bone NailColliderControl::FindBone(const std::string& path) const {
  const auto bone = m_BoneRoot->Object().Child(path);
  // A missing bone is logged and returned as null, so one gap in a skeleton costs only the places
  // that hang on it.
  if (!bone) Engine::LogError("lost : " + path);
  return bone ? &bone->GetTransform() : nullptr;
}

void NailColliderControl::InitRingDict() {
  m_RingDict.clear();
  for (int i = 1; i <= 10; ++i)
    if (const Bone ring = FindBone(ring_pathlist[static_cast<std::size_t>(i) - 1])) m_RingDict[i] = ring;
  // The accessory path starts below "Bip001", so that bone is fetched first. If either is missing,
  // the transform is null and nothing is logged.
  const auto hips = m_BoneRoot->Object().Child("Bip001");
  const auto wrist = hips ? hips->Child(accessory_path) : nullptr;
  m_AccessoryTransform = wrist ? &wrist->GetTransform() : nullptr;
}

void NailColliderControl::InitColliderDict(const Bone& braceletsColliderRoot) {
  // The rings come first because the loop below asks GetRingRoot for their bones.
  InitRingDict();
  // This empties the lists but leaves the sphere objects on the bones; Clear is what destroys
  // them.
  m_ColliderDict.clear();
  for (int finger = 1; finger <= 5; ++finger) {
    const Bone nail = FindBone(nail_pathlist[static_cast<std::size_t>(finger) - 1]);
    if (!nail) continue;
    // The three kinds share the nail's bone, but each gets a sphere and tag of its own. Polish and
    // Sticker get none, so lookups with those categories find nothing.
    for (const auto category : {NailCategory::Shape, NailCategory::Pattern, NailCategory::Rhinestone})
      AddColliderTag(nail, category, finger, NailRadius);
    if (const Bone ring = GetRingRoot(finger)) AddColliderTag(ring, NailCategory::Ring, finger, NailRadius);
  }
  AddColliderTag(braceletsColliderRoot, NailCategory::Bracelets, 1, WristRadius);
}

void NailColliderControl::AddColliderTag(const Bone& root, NailCategory category, int index, float radius) {
  const auto place = GameObject::Create(NailCategoryExtensions::GetRVKey(category, index), root);
  place->Add<Engine::SphereCollider>()->radius = radius;
  const Tag tag = place->Add<NailItemTag>();
  tag->category = category;
  tag->index = index;
  // The tag takes over what is already worn at this place; otherwise it keeps its own initial
  // texture index.
  if (const Tag worn = m_NailControl->GetItem(category, index)) tag->texture_index = worn->texture_index;
  m_ColliderDict[category].push_back(tag);
}

void NailColliderControl::Clear() {
  for (const auto& [category, places] : m_ColliderDict)
    for (const Tag& place : places)
      if (place) place->Object().Destroy();
  m_ColliderDict.clear();
}

std::vector<NailColliderControl::Tag> NailColliderControl::GetColliderList(NailCategory category) const {
  const auto found = m_ColliderDict.find(category);
  return found == m_ColliderDict.end() ? std::vector<Tag>() : found->second;
}

NailColliderControl::Tag NailColliderControl::GetTouchCollider(NailCategory category, const Vector3& screenPos) const {
  // The places are tried in the order they were added, so where spheres overlap on screen the
  // lower finger wins.
  for (const Tag& place : GetColliderList(category))
    if (place->GetTouchEnable(screenPos)) return place;
  return nullptr;
}

// Measures how far the position is from the line between ring joint and nail, and takes the
// nearest finger within reach. Seen from the joint, let the nail be at (0, 40) and the position at
// (30, 80): along is 3200 / 1600 = 2, clamped to 1, so the distance is taken from the nail and is
// 50. On a screen 1080 high the reach is 54, so this finger counts.
NailColliderControl::Tag NailColliderControl::GetRingPlaceOfFinger(const Vector3& screenPos) const {
  // Depth is dropped so that only distances in pixels enter the result.
  const auto flat = [](const Vector3& pixel) { return Vector3(pixel.x, pixel.y, 0); };
  const auto onScreen = [&](const Tag& place) {
    return flat(Engine::Camera::Main()->WorldToScreen(place->GetTransform().Position()));
  };
  Tag nearest;
  float reach = Engine::ScreenSize().y / 20;  // a little more than half a finger
  for (const Tag& ring : GetColliderList(NailCategory::Ring)) {
    const Tag nail = GetColliderTag(NailCategory::Shape, ring->index);
    if (!nail) continue;
    const Vector3 joint = onScreen(ring), way = onScreen(nail) - joint, thing = flat(screenPos) - joint;
    const float along = Vector3::Dot(thing, way) / Vector3::Dot(way, way);
    const float distance = Distance(thing, way * std::clamp(along, 0.0f, 1.0f));
    if (distance >= reach) continue;
    // Shrinking the reach makes later fingers beat this one; at equal distance the earlier finger
    // stays.
    reach = distance;
    nearest = ring;
  }
  return nearest;
}

NailColliderControl::Tag NailColliderControl::GetColliderTag(NailCategory category, int index) const {
  for (const Tag& place : GetColliderList(category))
    if (place->index == index) return place;
  return nullptr;
}

void NailColliderControl::ClearNailTextureIndex(NailCategory category, int index) {
  if (const Tag place = GetColliderTag(category, index)) place->texture_index = 0;
}

NailColliderControl::Bone NailColliderControl::GetRingRoot(int index) const {
  const auto found = m_RingDict.find(index);
  return found == m_RingDict.end() ? nullptr : found->second;
}

}  // namespace Game
