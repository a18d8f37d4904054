#pragma once

// The shaders by name, and what OpenGL makes of them. content/README.md tells what each reads.

#include <string>
#include <string_view>
#include <vector>

#include "engine/values/Vector.h"

namespace Engine {

enum class Blending { None, Over, Added };

struct Shader {
  std::string_view name;
  const char* kind;  // which part of the common program it is
  bool lit;          // by the scene's light; others show their texture as it is
  Blending blending;
  int queue;
  std::string_view properties;  // with a blank after each
};

const Shader* FindShader(std::string_view name);
bool Reads(const Shader& shader, std::string_view property);

// What a property is worth that nobody has set.
Vector4 DefaultOf(std::string_view property);

// A compiled program and the places of what it wants to know.
struct Program {
  struct Wanted {
    std::string name;
    int place;
    int unit;       // of a texture, else -1
    unsigned type;  // as OpenGL calls it
  };
  unsigned gl = 0;
  std::vector<Wanted> wanted;
};
const Program& ProgramFor(const char* kind);

}  // namespace Engine
