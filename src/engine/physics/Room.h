#pragma once

// Picking: colliders, rays, and the bodies that fall.

#include "engine/world/EnabledList.h"

namespace Engine {

class Collider;
class Rigidbody;

void RegisterPhysics();

EnabledList<Collider>& CollidersInPlay();
EnabledList<Rigidbody>& BodiesInPlay();

}  // namespace Engine
