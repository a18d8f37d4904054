#include "engine/render/Batch.h"

#include <epoxy/gl.h>

#include <cstddef>
#include <utility>

#include "engine/render/GlDevice.h"

namespace Engine {
namespace {

// Lists of earlier pictures, which need not grow again.
std::vector<std::pair<std::vector<ScreenPoint>, std::vector<std::uint32_t>>> spares;

const Ref<Texture>& Clear() {
  static const Ref<Texture>& clear = *new Ref<Texture>(Texture::Create(1, 1, {0, 0, 0, 0}));  // outlives OpenGL
  return clear;
}

Ref<Texture> TextureFor(const DrawState& state, const std::string& name) {
  if (name == "_MainTex" && state.texture) return state.texture;
  if (state.material)
    if (const Ref<Texture> texture = state.material->GetTexture(name)) return texture;
  return name == "_MainTex" || name == "_Ref" ? Texture::White() : Clear();
}

bool TakesLayers(const Material& material) { return std::string_view(material.GetShader().kind) == "LAYERS"; }

const char* KindOf(const DrawState& state) {
  if (!state.material) return "PLAIN";
  if (state.outline) return HasLayers(*state.material) ? "LAYERED_OUTLINE" : "OUTLINE";
  return TakesLayers(*state.material) && !HasLayers(*state.material) ? "LIT" : state.material->GetShader().kind;
}

unsigned NewSampler(int smaller, int larger) {
  unsigned sampler = 0;
  glGenSamplers(1, &sampler);
  glSamplerParameteri(sampler, GL_TEXTURE_MIN_FILTER, smaller);
  glSamplerParameteri(sampler, GL_TEXTURE_MAG_FILTER, larger);
  for (const GLenum edge : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T}) glSamplerParameteri(sampler, edge, GL_CLAMP_TO_EDGE);
  return sampler;
}

// Costs half as much as finding the copies between which each pixel lies.
unsigned SamplerForCopy(int copy) {
  static unsigned samplers[SmallerCopies + 1] = {};
  unsigned& sampler = samplers[copy];
  if (sampler) return sampler;
  sampler = NewSampler(copy > 0 ? GL_LINEAR_MIPMAP_NEAREST : GL_LINEAR, GL_LINEAR);
  for (const GLenum limit : {GL_TEXTURE_MIN_LOD, GL_TEXTURE_MAX_LOD})
    glSamplerParameterf(sampler, limit, static_cast<float>(copy));
  return sampler;
}

// How texels are mixed where the texture's own way is not the best.
unsigned SamplerFor(const DrawState& state, const Texture& texture) {
  static const unsigned nearest = NewSampler(GL_NEAREST, GL_NEAREST);  // costs half as much as mixing four
  static const unsigned between = NewSampler(GL_LINEAR_MIPMAP_LINEAR, GL_LINEAR);
  if (state.exact) return nearest;
  if (state.copy >= 0) return SamplerForCopy(state.copy);
  // Stripes on clothes would break where one triangle takes the next smaller copy and its neighbour does not.
  const bool isLit = state.material && state.material->GetShader().lit;
  return isLit && !texture.IsRepeating() ? between : 0;
}

void Tell(const Program::Wanted& wanted, const DrawState& state, Vector2 targetSize) {
  if (wanted.unit >= 0) {
    const Ref<Texture> texture = TextureFor(state, wanted.name);
    GlDevice::Bind(wanted.unit, *texture, state.smaller);
    glBindSampler(static_cast<unsigned>(wanted.unit), SamplerFor(state, *texture));
  } else if (wanted.name == "tint") {
    const float a = state.tint.a;
    glUniform4f(wanted.place, state.tint.r * a, state.tint.g * a, state.tint.b * a, a);
  } else if (wanted.name == "targetSize") {
    glUniform2f(wanted.place, targetSize.x, targetSize.y);
  } else if (state.material && wanted.name.ends_with("_Offset")) {
    const Vector2 offset = state.material->GetOffset(wanted.name.substr(0, wanted.name.rfind('_')));
    glUniform2f(wanted.place, offset.x, offset.y);
  } else {
    const Vector4 value = state.material ? state.material->Value(wanted.name) : DefaultOf(wanted.name);
    if (wanted.type == GL_FLOAT)
      glUniform1f(wanted.place, value.x);
    else
      glUniform4f(wanted.place, value.x, value.y, value.z, value.w);
  }
}

void Switch(GLenum ability, bool on) { on ? glEnable(ability) : glDisable(ability); }

void Apply(const DrawState& state, Vector2 targetSize) {
  const Program& program = ProgramFor(KindOf(state));
  glUseProgram(program.gl);
  for (const Program::Wanted& wanted : program.wanted) Tell(wanted, state, targetSize);
  Switch(GL_BLEND, state.blending != Blending::None);
  glBlendFuncSeparate(GL_ONE, state.blending == Blending::Added ? GL_ONE : GL_ONE_MINUS_SRC_ALPHA,
                      state.blending == Blending::Added ? GL_ZERO : GL_ONE,
                      state.blending == Blending::Added ? GL_ONE : GL_ONE_MINUS_SRC_ALPHA);
  Switch(GL_DEPTH_TEST, state.testsDepth || state.writesDepth);
  glDepthFunc(state.testsDepth ? GL_LEQUAL : GL_ALWAYS);
  glDepthMask(state.writesDepth);
  Switch(GL_CULL_FACE, !state.twoSided);
  state.clips ? GlDevice::CutOff(state.clip) : glDisable(GL_SCISSOR_TEST);
}

// One set of buffers, filled anew for each picture.
void Upload(const std::vector<ScreenPoint>& points, const std::vector<std::uint32_t>& indices) {
  static unsigned array = 0, buffers[2] = {};
  if (!array) {
    glGenVertexArrays(1, &array);
    glGenBuffers(2, buffers);
    glBindVertexArray(array);
    glBindBuffer(GL_ARRAY_BUFFER, buffers[0]);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[1]);
    const auto at = [](std::size_t offset) { return reinterpret_cast<const void*>(offset); };
    glVertexAttribPointer(0, 4, GL_FLOAT, false, sizeof(ScreenPoint), at(offsetof(ScreenPoint, place)));
    glVertexAttribPointer(1, 4, GL_FLOAT, false, sizeof(ScreenPoint), at(offsetof(ScreenPoint, texel)));
    glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, true, sizeof(ScreenPoint), at(offsetof(ScreenPoint, light)));
    for (unsigned i = 0; i < 3; ++i) glEnableVertexAttribArray(i);
  }
  glBindVertexArray(array);
  glBindBuffer(GL_ARRAY_BUFFER, buffers[0]);
  const auto size = [](const auto& list) { return static_cast<GLsizeiptr>(list.size() * sizeof list.front()); };
  glBufferData(GL_ARRAY_BUFFER, size(points), points.data(), GL_STREAM_DRAW);
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, size(indices), indices.data(), GL_STREAM_DRAW);
}

}  // namespace

bool HasLayers(const Material& material) {
  return TakesLayers(material) && (material.GetTexture("_DetailTex1") || material.GetTexture("_DetailTex2"));
}

int Batch::drawCalls = 0;

Batch::Batch() {
  if (spares.empty()) return;
  std::tie(points, indices) = std::move(spares.back());
  spares.pop_back();
}

Batch::~Batch() {
  points.clear();
  indices.clear();
  spares.emplace_back(std::move(points), std::move(indices));
}

void Batch::Begin(const DrawState& state) {
  if (runs_.empty() || runs_.back().state != state) runs_.push_back({state, indices.size()});
}

void Batch::Draw(Vector2 targetSize, bool mirrored) {
  if (indices.empty()) return;
  for (const Run& run : runs_) {  // all that is missing is unpacked at the same time
    if (run.state.texture) GlDevice::Announce(*run.state.texture);
    if (run.state.material)
      if (const Ref<Texture> texture = run.state.material->GetTexture()) GlDevice::Announce(*texture);
  }
  Upload(points, indices);
  glFrontFace(mirrored ? GL_CCW : GL_CW);
  for (std::size_t i = 0; i < runs_.size(); ++i) {
    const std::size_t end = i + 1 < runs_.size() ? runs_[i + 1].first : indices.size();
    if (end == runs_[i].first) continue;
    Apply(runs_[i].state, targetSize);
    glDrawElements(GL_TRIANGLES, static_cast<int>(end - runs_[i].first), GL_UNSIGNED_INT,
                   reinterpret_cast<const void*>(runs_[i].first * sizeof(std::uint32_t)));
    ++drawCalls;
  }
  glDisable(GL_SCISSOR_TEST);
}

}  // namespace Engine
