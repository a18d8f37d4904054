#pragma once

// Rays against the colliders of the scene. They follow their objects at any time, so an answer is right within the
// frame in which something moved, came or went.

#include <limits>
#include <vector>

#include "engine/physics/Collider.h"

namespace Engine {

constexpr float Endless = std::numeric_limits<float>::infinity();
constexpr std::uint32_t AllLayers = ~0u;
constexpr std::uint32_t RayLayers = AllLayers & ~(1u << 2);  // all but "NoRays"

// The nearest one; without a collider when there is none. The ray's direction may have any length but zero.
RayHit Raycast(const Ray& ray, float length = Endless, std::uint32_t layers = RayLayers);

// One for each collider, the nearest first.
std::vector<RayHit> RaycastAll(const Ray& ray, float length = Endless, std::uint32_t layers = RayLayers);

}  // namespace Engine
