#pragma once

// Sparkles, steam, water, confetti: many small pictures that fly a moment. A template says how they come out and how
// they live; code may also hand over a list of them whole. Those below its object play, stop and live together with it.

#include <span>

#include "engine/physics/Collider.h"
#include "engine/render/FreshRenderer.h"
#include "engine/values/Color32.h"
#include "engine/values/Random.h"
#include "engine/wiring/Event.h"

namespace Engine {

struct Particle {
  Vector3 position;
  Vector3 velocity;
  float startLife = 1;  // seconds, of which `life` are left
  float life = 1;
  float size = 1;
  float rotation = 0;  // degrees
  float spin = 0;      // degrees a second
  Color32 color = {255, 255, 255, 255};
};

// A value between both, anew for each particle.
struct Spread {
  float from = 0, to = 0;
  float Pick(Random& random) const { return random.Range(from, to); }
  void Fields(Archive& fields) { fields("from", from)("to", to); }
};

enum class ParticleShape { Point, Cone, Sphere, Circle, Box };  // cones and boxes send them along the object's z
std::span<const EnumName> NamesOf(ParticleShape);

class ParticleSystem final : public FreshRenderer {
 public:
  // Starts sending them out; after its end from the beginning.
  void Play();
  void Restart();
  void Stop();   // those in the air live on
  void Clear();  // takes them out of the air
  bool IsEmitting() const { return emitting_; }
  bool IsAlive() const;  // sends them out, or has some in the air

  const std::vector<Particle>& Particles() const { return particles_; }
  void SetParticles(std::span<const Particle> particles) { particles_.assign(particles.begin(), particles.end()); }

  // Whom they hit in the last step, and where; the particle is gone. Asked of one collider, or of every mesh.
  bool reportsHits = false;
  Ref<Collider> hitTarget;
  Event<Ref<Collider>, const std::vector<Vector3>&> onHits;

  // Lengths, speeds and sizes are in units of the object, and grow with its scale.
  bool looping = false;
  float duration = 1;  // seconds of sending out
  float rate = 10;     // a second
  int burst = 0;       // at once, as each round begins
  int most = 200;
  Spread life = {1, 1};
  Spread speed = {1, 1};
  Spread size = {0.1f, 0.1f};
  Spread rotation = {0, 0};
  Spread spin = {0, 0};
  ParticleShape shape = ParticleShape::Cone;
  float radius = 0.1f;
  float angle = 25;  // of a cone, from its middle
  Vector3 box = {1, 1, 1};
  Vector3 pull;               // speeds them up all the while: [0, -9.8, 0] lets them fall
  float drag = 0;             // the part of its speed that one loses in a second
  float stretch = 0;          // draws them as long as they fly in so many seconds
  bool inWorld = true;        // else they move along with the object
  float aside = 0;            // none is seen nearer to the main camera; up to twice as far they are smaller
  std::vector<Color> colors;  // through its life, evenly
  std::vector<float> sizes;   // the same, times its size
  bool playsByItself = true;

  // How they look, unless a material says it: a picture, or a soft dot, laid over what is behind or glowing in it.
  Ref<Texture> texture;
  bool glows = false;

  void WhenCreated() override;
  void WhenEnabled() override;
  void WhenDisabled() override;
  void Fields(Archive& fields) override;

  Bounds WorldBounds() const override;
  void Fill(const Quaternion& view, std::vector<UiVertex>& vertices, std::vector<std::uint32_t>& indices) override;

  void Step(float seconds);  // once a frame

 private:
  void Emit(float seconds);
  Ray Born();  // where one begins, and which way it flies
  void Add();
  void Move(float seconds);
  void FindHits(float seconds);
  Vector3 InWorld(const Vector3& position) const;
  float Scale() const { return inWorld ? 1 : GetTransform().Scale().x; }

  std::vector<Particle> particles_;
  bool emitting_ = false;
  float time_ = 0;  // of the present round
  float due_ = 0;   // particles still owed
  Random random_;
  std::vector<std::pair<Collider*, std::vector<Vector3>>> hits_;
};

}  // namespace Engine
