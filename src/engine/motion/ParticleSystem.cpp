#include "engine/motion/ParticleSystem.h"

#include <algorithm>
#include <cmath>

#include "engine/motion/Room.h"
#include "engine/physics/MeshCollider.h"
#include "engine/physics/Room.h"
#include "engine/render/Camera.h"

namespace Engine {
namespace {

constexpr EnumName shapeNames[] = {{"point", 0}, {"cone", 1}, {"sphere", 2}, {"circle", 3}, {"box", 4}};

// The value at a part of a life from a list that is spread over it evenly.
template <class T>
T Through(const std::vector<T>& values, float part) {
  const float place = std::clamp(part, 0.0f, 1.0f) * static_cast<float>(values.size() - 1);
  const auto index = std::min(static_cast<std::size_t>(place), values.size() - 1);
  return Lerp(values[index], values[std::min(index + 1, values.size() - 1)], place - static_cast<float>(index));
}

Vector3 OnBall(Random& random) {
  const float z = random.Range(-1.0f, 1.0f), turn = random.Range(0.0f, 2 * Pi), flat = std::sqrt(1 - z * z);
  return {flat * std::cos(turn), flat * std::sin(turn), z};
}

const Ref<Texture>& SoftDot() {
  static const Ref<Texture>& dot = *new Ref<Texture>([] {  // outlives OpenGL
    constexpr int size = 32;
    const Ref<Texture> made = Texture::Create(size, size);
    for (int y = 0; y < size; ++y)
      for (int x = 0; x < size; ++x) {
        const float out = Vector2(static_cast<float>(x) - 15.5f, static_cast<float>(y) - 15.5f).Length() / 15.5f;
        const float alpha = std::max(1 - out * out, 0.0f);
        made->SetPixel(x, y, {255, 255, 255, static_cast<std::uint8_t>(alpha * alpha * 255)});
      }
    made->Apply();
    return made;
  }());
  return dot;
}

}  // namespace

std::span<const EnumName> NamesOf(ParticleShape) { return shapeNames; }

void ParticleSystem::Play() {
  for (const Ref<ParticleSystem>& system : GetAllBelow<ParticleSystem>()) {
    if (system->emitting_ || !system->IsActiveAndEnabled()) continue;
    system->emitting_ = true;
    system->time_ = 0;
    system->due_ = static_cast<float>(system->burst);
  }
}

void ParticleSystem::Restart() {
  Clear();
  Stop();
  Play();
}

void ParticleSystem::Stop() {
  for (const Ref<ParticleSystem>& system : GetAllBelow<ParticleSystem>(Include::Inactive)) system->emitting_ = false;
}

void ParticleSystem::Clear() {
  for (const Ref<ParticleSystem>& system : GetAllBelow<ParticleSystem>(Include::Inactive)) system->particles_.clear();
}

bool ParticleSystem::IsAlive() const {
  const auto alive = [](const Ref<ParticleSystem>& each) { return each->emitting_ || !each->particles_.empty(); };
  return std::ranges::any_of(GetAllBelow<ParticleSystem>(), alive);
}

Vector3 ParticleSystem::InWorld(const Vector3& position) const {
  return inWorld ? position : GetTransform().ToWorld(position);
}

Ray ParticleSystem::Born() {
  constexpr Vector3 ahead = {0, 0, 1};
  switch (shape) {
    case ParticleShape::Point:
      return {{}, OnBall(random_)};
    case ParticleShape::Sphere: {
      const Vector3 way = OnBall(random_);
      return {way * radius, way};
    }
    case ParticleShape::Circle: {
      const float turn = random_.Range(0.0f, 2 * Pi);
      const Vector3 way = {std::cos(turn), std::sin(turn), 0};
      return {way * radius, way};
    }
    case ParticleShape::Cone: {
      const float turn = random_.Range(0.0f, 2 * Pi), out = std::sqrt(random_.Part());
      const Vector3 side = {std::cos(turn) * out, std::sin(turn) * out, 0};
      return {side * radius, (side * std::tan(std::min(angle, 89.0f) * Radians) + ahead).Normalized()};
    }
    case ParticleShape::Box:
      return {box * Vector3(random_.Range(-0.5f, 0.5f), random_.Range(-0.5f, 0.5f), random_.Range(-0.5f, 0.5f)), ahead};
  }
  return {{}, ahead};
}

void ParticleSystem::Add() {
  const Ray born = Born();
  Particle made;
  made.startLife = made.life = life.Pick(random_);
  made.rotation = rotation.Pick(random_);
  made.spin = spin.Pick(random_);
  made.size = size.Pick(random_);
  made.position = born.origin;
  made.velocity = born.direction * speed.Pick(random_);
  if (inWorld) {
    const float scale = GetTransform().Scale().x;
    made.position = GetTransform().ToWorld(made.position);
    made.velocity = GetTransform().Rotation() * made.velocity * scale;
    made.size *= scale;
  }
  particles_.push_back(made);
}

void ParticleSystem::Emit(float seconds) {
  if (!emitting_) return;
  time_ += seconds;
  due_ += rate * seconds;
  if (time_ >= duration) {
    emitting_ = looping;
    time_ = duration > 0 ? std::fmod(time_, duration) : 0;
    if (looping) due_ += static_cast<float>(burst);
  }
  for (; due_ >= 1; --due_)
    if (static_cast<int>(particles_.size()) < most) Add();
}

void ParticleSystem::Move(float seconds) {
  const Vector3 pulled = pull * (inWorld ? GetTransform().Scale().x : 1) * seconds;
  const float kept = std::pow(1 - std::clamp(drag, 0.0f, 1.0f), seconds);
  for (Particle& each : particles_) {
    each.life -= seconds;
    each.velocity = (each.velocity + pulled) * kept;
    each.position += each.velocity * seconds;
    each.rotation += each.spin * seconds;
  }
  std::erase_if(particles_, [](const Particle& each) { return each.life <= 0; });
}

void ParticleSystem::FindHits(float seconds) {
  hits_.clear();
  std::vector<Collider*> targets;
  for (Collider* each : CollidersInPlay().All())
    if (each && (hitTarget ? each == hitTarget.Get() : dynamic_cast<MeshCollider*>(each) != nullptr))
      targets.push_back(each);

  std::erase_if(particles_, [&](const Particle& each) {
    const Vector3 to = InWorld(each.position), from = InWorld(each.position - each.velocity * seconds);
    for (Collider* target : targets) {
      const RayHit hit = target->Raycast({from, to - from}, Distance(from, to));
      if (!hit) continue;
      auto known = std::ranges::find(hits_, target, [](const auto& line) { return line.first; });
      if (known == hits_.end()) known = hits_.insert(known, {target, {}});
      known->second.push_back(hit.point);
      return true;
    }
    return false;
  });
  for (const auto& [target, points] : hits_) onHits.Raise(target, points);
}

void ParticleSystem::Step(float seconds) {
  if (!particles_.empty()) Move(seconds);
  Emit(seconds);
  if (reportsHits && !particles_.empty()) FindHits(seconds);
}

void ParticleSystem::WhenCreated() {
  FreshRenderer::WhenCreated();
  if (SharedMaterial()) return;
  const Ref<Material> material = Material::Create(glows ? "Scenery Light" : "Blended");
  material->SetMainTexture(texture ? texture : SoftDot());
  SetSharedMaterial(material);
}

void ParticleSystem::WhenEnabled() {
  FreshRenderer::WhenEnabled();
  ParticlesInPlay().Add(*this);
  if (playsByItself) Play();
}
void ParticleSystem::WhenDisabled() {
  FreshRenderer::WhenDisabled();
  ParticlesInPlay().Remove(*this);
  emitting_ = false;
  particles_.clear();
}

Bounds ParticleSystem::WorldBounds() const {
  const Vector3 middle = GetTransform().Position();
  Bounds bounds = {middle, middle};
  const float scale = Scale();
  for (const Particle& each : particles_) {
    const float out = each.size * scale * (1 + stretch * each.velocity.Length());
    const Vector3 place = InWorld(each.position), all = {out, out, out};
    bounds.Include(place - all);
    bounds.Include(place + all);
  }
  return bounds;
}

void ParticleSystem::Fill(const Quaternion& view, std::vector<UiVertex>& vertices,
                          std::vector<std::uint32_t>& indices) {
  const Vector3 right = view * Vector3(1, 0, 0), up = view * Vector3(0, 1, 0);
  const float scale = Scale();
  const Ref<Camera> eye = aside > 0 ? Camera::Main() : nullptr;
  for (const Particle& each : particles_) {
    const Vector3 place = InWorld(each.position);
    const float share = eye ? std::clamp(Distance(place, eye->GetTransform().Position()) / aside - 1, 0.0f, 1.0f) : 1;
    const float part = each.startLife > 0 ? 1 - each.life / each.startLife : 1;
    const float half = share * each.size * scale / 2 * (sizes.empty() ? 1 : Through(sizes, part));
    if (half <= 0) continue;
    const Color own = each.color.ToColor();
    const std::uint32_t color = PackColor(colors.empty() ? own : own * Through(colors, part));

    float turn = each.rotation * Radians, length = half;
    if (stretch > 0) {
      const Vector3 way = inWorld ? each.velocity : GetTransform().Matrix().Direction(each.velocity);
      const Vector2 seen = {Vector3::Dot(way, right), Vector3::Dot(way, up)};
      turn = std::atan2(-seen.x, seen.y);
      length = std::max(half, seen.Length() * stretch / 2);
    }
    const Vector3 wide = (right * std::cos(turn) + up * std::sin(turn)) * half;
    const Vector3 high = (up * std::cos(turn) - right * std::sin(turn)) * length;
    const auto first = static_cast<std::uint32_t>(vertices.size());
    vertices.push_back({place - wide - high, {0, 0}, color});
    vertices.push_back({place - wide + high, {0, 1}, color});
    vertices.push_back({place + wide + high, {1, 1}, color});
    vertices.push_back({place + wide - high, {1, 0}, color});
    for (const std::uint32_t corner : {0u, 1u, 2u, 0u, 2u, 3u}) indices.push_back(first + corner);
  }
}

void ParticleSystem::Fields(Archive& fields) {
  FreshRenderer::Fields(fields);
  fields("looping", looping)("duration", duration)("rate", rate)("burst", burst)("most", most);
  fields("life", life)("speed", speed)("size", size)("rotation", rotation)("spin", spin);
  fields("shape", shape)("radius", radius)("angle", angle)("box", box);
  fields("pull", pull)("drag", drag)("stretch", stretch)("inWorld", inWorld)("aside", aside);
  fields("colors", colors)("sizes", sizes);
  fields("reportsHits", reportsHits)("hitTarget", hitTarget)("playsByItself", playsByItself);
  fields("texture", texture)("glows", glows);
}

}  // namespace Engine
