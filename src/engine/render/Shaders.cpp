#include "engine/render/Shaders.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <map>
#include <stdexcept>

namespace Engine {
namespace {

constexpr std::string_view Lit = "_MainTex _Color _Wrap _Rim _RimPower _Gloss _GlossPower _Shade ";
constexpr std::string_view Layered =
    "_MainTex _DetailTex1 _DetailTex2 _Color _Wrap _Rim _RimPower _Gloss _GlossPower _Shade ";
constexpr std::string_view Plain = "_MainTex _Color ";
constexpr std::string_view CutOut = "_MainTex _Color _Cutoff ";

constexpr Shader Shaders[] = {
    {"Character", "LIT", true, Blending::None, 2000, Lit},
    {"Character Layers", "LAYERS", true, Blending::None, 2000, Layered},
    {"Character Sheer", "LIT", true, Blending::Over, 3000, Lit},
    {"Character CutOut", "LIT_CUT", true, Blending::None, 2450, "_MainTex _Color _Cutoff _Wrap _Rim _Shade "},
    {"CUSTOM/Surface/Rim Wrapped Light Detail (3 Layer) SPA", "LAYERS", true, Blending::None, 2000, Layered},
    {"CUSTOM/Toon/Transparent", "LIT", true, Blending::Over, 3000, Lit},
    {"CUSTOM/Toon/Transparent (Queue Deferred)", "LIT", true, Blending::Over, 3100, Lit},
    {"CUSTOM/Toon/Transparent_Cutout", "LIT_CUT", true, Blending::Over, 2450, "_MainTex _Color _Cutoff "},
    // Solid scenery comes after the girls, who cover much of it.
    {"Scenery", "PLAIN", false, Blending::None, 2400, Plain},
    {"Scenery CutOut", "PLAIN_CUT", false, Blending::Over, 2450, CutOut},
    {"Scenery Light", "PLAIN", false, Blending::Added, 3500, Plain},
    {"Blended", "PLAIN", false, Blending::Over, 3000, Plain},
    {"Interface", "PLAIN", false, Blending::Over, 3000, Plain},
    {"Light Cone", "CONE", false, Blending::Added, 3500, "_MainTex _Color _ConeColor _ConeFalloff "},
    {"Mirror", "MIRROR", false, Blending::None, 2300, "_MainTex _Color _Ref "},
    {"Transition", "TRANSITION", false, Blending::None, 4000, "_MainTex _tex1 _startTime _endTime _now "},
};

constexpr struct {
  std::string_view name;
  Vector4 value;
} Defaults[] = {
    {"_Color", {1, 1, 1, 1}},
    {"_Wrap", {0.45f}},
    {"_Rim", {0.25f}},
    {"_RimPower", {3}},
    {"_Gloss", {0}},
    {"_GlossPower", {20}},
    {"_Shade", {0.66f, 0.58f, 0.64f, 1}},
    {"_Cutoff", {0.35f}},
    {"_ConeColor", {1, 1, 1, 1}},
    {"_endTime", {1}},
    {"_now", {1}},
    {"_DstBlend", {-1}},
    {"_ZWrite", {-1}},
};

// Points come ready for the screen, with their light: that costs a tenth of what a driver without a graphics card needs
// to work them out itself.
constexpr const char* VertexCode = R"(
#ifdef LAYERED_OUTLINE
#define LAYERS
#endif
layout(location = 0) in vec4 place;
layout(location = 1) in vec4 texels;
layout(location = 2) in vec4 light;
out vec2 at;
out vec4 lit;
#if defined(LAYERS) || defined(OUTLINE)
out vec2 at2;
#endif
void main() {
  at = texels.xy;
#if defined(LAYERS) || defined(OUTLINE)
  at2 = texels.zw;
#endif
  lit = light;
  gl_Position = place;
})";

// Textures and colours are multiplied by their alpha.
constexpr const char* FragmentCode = R"(
precision highp float;
#ifdef LAYERED_OUTLINE
#define LAYERS
#endif
in vec2 at;
in vec4 lit;
uniform sampler2D _MainTex;
uniform vec4 tint;
out vec4 result;

#if defined(LIT_CUT) || defined(LAYERS) || defined(OUTLINE)
#define LIT
#endif

#ifdef LIT
#define SHARP -0.8  // the driver picks smaller copies too early where a surface turns away
#else
#define SHARP 0.0
#endif

#if defined(LAYERS) || defined(OUTLINE)
in vec2 at2;
#endif

#ifdef LAYERS
uniform sampler2D _DetailTex1;
uniform sampler2D _DetailTex2;
vec3 Over(vec3 below, vec4 layer) { return below * (1.0 - layer.a) + layer.rgb; }
#endif

#if defined(LIT_CUT) || defined(PLAIN_CUT)
uniform float _Cutoff;
#endif

void main() {
  vec4 base = texture(_MainTex, at, SHARP);
#ifdef LIT
#ifdef LAYERS
  base.rgb = Over(Over(base.rgb, texture(_DetailTex1, at)), texture(_DetailTex2, at2));
#endif
#ifdef LAYERED_OUTLINE
  result = vec4(base.rgb * tint.rgb * lit.rgb * 2.0, base.a * tint.a) * lit.a;
#else
#ifdef OUTLINE
  vec3 light = lit.rgb * at2.y;
#else
  vec3 light = lit.rgb * (gl_FrontFacing ? 2.0 : 1.44);  // darker inside skirts and hair
#endif
  result = vec4(base.rgb * tint.rgb * light + lit.a * base.a * tint.a, base.a * tint.a);
#ifdef OUTLINE
  result *= at2.x;
#endif
#endif
#else
  result = base * tint * vec4(lit.rgb * lit.a, lit.a);
#endif
#if defined(LIT_CUT) || defined(PLAIN_CUT)
  if (result.a < _Cutoff) discard;
#endif
})";

struct Special {
  std::string_view kind;
  const char* fragment;
};
constexpr Special Specials[] = {
    // Bands of light run down the cone.
    {"CONE", R"(
precision highp float;
in vec2 at;
in vec4 lit;
uniform sampler2D _MainTex;
uniform vec4 _ConeColor;
uniform vec2 _ConeFalloff_Offset;
uniform vec4 tint;
out vec4 result;
void main() {
  float band = 0.75 + 0.25 * cos(6.2832 * (at.y * 2.0 + _ConeFalloff_Offset.y));
  result = vec4(_ConeColor.rgb * _ConeColor.a * texture(_MainTex, at).rgb * lit.a * at.y * band, 0.0) * tint;
})"},
    {"MIRROR", R"(
precision highp float;
in vec2 at;
in vec4 lit;
uniform sampler2D _MainTex;
uniform sampler2D _Ref;
uniform vec2 targetSize;
uniform vec4 tint;
out vec4 result;
void main() { result = texture(_Ref, gl_FragCoord.xy / targetSize) * texture(_MainTex, at) * tint * lit; })"},
    {"TRANSITION", R"(
precision highp float;
in vec2 at;
in vec4 lit;
uniform sampler2D _MainTex;
uniform sampler2D _tex1;
uniform float _startTime;
uniform float _endTime;
uniform float _now;
out vec4 result;
void main() {
  float part = clamp((_now - _startTime) / max(_endTime - _startTime, 0.0001), 0.0, 1.0);
  result = mix(texture(_tex1, at), texture(_MainTex, at), part) * lit;
})"},
};

const char* FragmentFor(std::string_view kind) {
  for (const Special& special : Specials)
    if (special.kind == kind) return special.fragment;
  return FragmentCode;
}

unsigned Compile(GLenum stage, const char* kind, const char* code) {
  const std::string text = std::string("#version 300 es\n#define ") + kind + "\n" + code;
  const char* start = text.c_str();
  const unsigned shader = glCreateShader(stage);
  glShaderSource(shader, 1, &start, nullptr);
  glCompileShader(shader);
  int fine = 0;
  glGetShaderiv(shader, GL_COMPILE_STATUS, &fine);
  if (fine) return shader;
  char log[1000] = "";
  glGetShaderInfoLog(shader, sizeof log, nullptr, log);
  throw std::runtime_error(std::string("shader ") + kind + ": " + log);
}

Program Link(const char* kind) {
  Program program;
  program.gl = glCreateProgram();
  glAttachShader(program.gl, Compile(GL_VERTEX_SHADER, kind, VertexCode));
  glAttachShader(program.gl, Compile(GL_FRAGMENT_SHADER, kind, FragmentFor(kind)));
  glLinkProgram(program.gl);
  glUseProgram(program.gl);

  int count = 0, units = 0;
  glGetProgramiv(program.gl, GL_ACTIVE_UNIFORMS, &count);
  for (int i = 0; i < count; ++i) {
    char name[64] = "";
    int size = 0;
    GLenum type = 0;
    glGetActiveUniform(program.gl, static_cast<unsigned>(i), sizeof name, nullptr, &size, &type, name);
    const int unit = type == GL_SAMPLER_2D ? units++ : -1;
    program.wanted.push_back({name, glGetUniformLocation(program.gl, name), unit, type});
    if (unit >= 0) glUniform1i(program.wanted.back().place, unit);
  }
  return program;
}

}  // namespace

const Shader* FindShader(std::string_view name) {
  const auto* found = std::ranges::find(Shaders, name, &Shader::name);
  return found == std::end(Shaders) ? nullptr : found;
}

bool Reads(const Shader& shader, std::string_view property) {
  const std::size_t at = shader.properties.find(std::string(property) + ' ');
  return at != std::string_view::npos && (at == 0 || shader.properties[at - 1] == ' ');
}

Vector4 DefaultOf(std::string_view property) {
  for (const auto& line : Defaults)
    if (line.name == property) return line.value;
  return {};
}

const Program& ProgramFor(const char* kind) {
  static std::map<std::string_view, Program> programs;
  const auto known = programs.find(kind);
  return known != programs.end() ? known->second : programs.emplace(kind, Link(kind)).first->second;
}

}  // namespace Engine
