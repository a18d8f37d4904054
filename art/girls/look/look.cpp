// Draws girls from their .glb files as the game does: one skeleton, wearables bound to it by
// joint name, one clip, the game's light. Runs without a screen or a graphics card.
//
//   look OUT.png|jpg WIDTH HEIGHT [view ...] {girl ...}
//   view:  --look YAW PITCH DISTANCE X Y Z   (degrees, metres; one column of the picture each)
//          --lens DEGREES   --ground R G B|none (transparent)   --floor 0|1   --time N (measures N frames)
//          --samples 1|4
//   girl:  --girl X YAW CLIP SECONDS player_01.glb item.glb ...
//          (clip "rest": as modelled; item.glb#FFC46C: in that colour)
#include <epoxy/egl.h>
#include <epoxy/gl.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <glm/glm.hpp>
#include <glm/gtc/matrix_transform.hpp>
#include <glm/gtc/quaternion.hpp>
#include <glm/gtc/type_ptr.hpp>
#include <map>
#include <string>
#include <vector>
#define TINYGLTF_IMPLEMENTATION
#define STB_IMAGE_IMPLEMENTATION
#define STB_IMAGE_WRITE_IMPLEMENTATION
#include <tiny_gltf.h>

using Matrix = glm::mat4;
using Vector = glm::vec3;

static const char* kVertex = R"(#version 300 es
layout(location=0) in vec3 place; layout(location=1) in vec3 normal; layout(location=2) in vec2 uv;
layout(location=3) in vec4 joints; layout(location=4) in vec4 weights;
layout(std140) uniform Bones { mat3x4 bones[120]; };      // three rows of each matrix: a quarter less to fetch
uniform mat4 toScreen;
out vec3 vNormal; out vec3 vPlace; out vec2 vUv;
void main() {
  mat3x4 m = bones[int(joints.x)] * weights.x + bones[int(joints.y)] * weights.y
         + bones[int(joints.z)] * weights.z + bones[int(joints.w)] * weights.w;
  vPlace = vec4(place, 1.0) * m;
  vNormal = vec4(normal, 0.0) * m;
  vUv = uv;
  gl_Position = toScreen * vec4(vPlace, 1.0);
})";

// The game's light: a soft key light that wraps round the form, warm shade instead of black,
// a cool light from the sky, a thin rim and a soft shine.
static const char* kFragment = R"(#version 300 es
precision highp float;
in vec3 vNormal; in vec3 vPlace; in vec2 vUv;
uniform sampler2D mainTex; uniform vec4 colour; uniform vec3 eye;
uniform vec4 look;      // wrap, rim, gloss, gloss power
uniform vec3 shade;     // what the unlit side is multiplied with
out vec4 result;
void main() {
  vec4 base = texture(mainTex, vUv) * colour;
  vec3 n = normalize(vNormal), v = normalize(eye - vPlace);
  if (!gl_FrontFacing) { n = -n; base.rgb *= 0.72; }      // inside of skirts and hair
  const vec3 key = vec3(0.40, 0.56, 0.73);
  float lit = clamp((dot(n, key) + look.x) / (1.0 + look.x), 0.0, 1.0);
  lit = lit * (2.0 - lit);
  float sky = 0.5 + 0.5 * n.y;
  vec3 light = mix(shade, vec3(1.03, 1.01, 0.98), lit) + vec3(0.030, 0.035, 0.055) * sky;
  float rim = pow(1.0 - clamp(dot(n, v), 0.0, 1.0), 3.0) * look.y * (0.35 + 0.65 * sky);
  float shine = pow(clamp(dot(n, normalize(key + v)), 0.0, 1.0), look.w) * look.z;
  result = vec4(base.rgb * light + (rim * (0.35 + 0.65 * base.rgb)) + shine, base.a);
})";

// Backdrop and the soft shadow under each girl.
static const char* kStageVertex = R"(#version 300 es
uniform mat4 toScreen; uniform vec4 spot; out vec2 at;
void main() {
  vec2 c = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0 - 1.0; at = c;
  gl_Position = spot.w > 0.0 ? toScreen * vec4(spot.x + c.x * spot.w, 0.002, spot.z + c.y * spot.w * 0.8, 1.0) : vec4(c, 0.9999, 1.0);
})";
static const char* kStageFragment = R"(#version 300 es
precision highp float;
uniform vec4 spot; uniform vec3 ground; in vec2 at; out vec4 result;
void main() {
  if (spot.w > 0.0) { float r = 1.0 - smoothstep(0.0, 1.0, length(at)); result = vec4(ground * 0.45, r * r * 0.75); return; }
  float glow = exp(-dot(at * vec2(0.8, 1.0) - vec2(0.0, 0.15), at * vec2(0.8, 1.0) - vec2(0.0, 0.15)) * 0.9);
  result = vec4(mix(ground * vec3(0.90, 0.86, 0.95), min(ground * 1.07 + 0.02, vec3(1.0)), glow), 1.0);
})";

struct Node {
  std::string name;
  int parent;
  Vector at;
  glm::quat turn;
  Vector size;
};

struct Part {
  GLuint vao = 0, texture = 0;
  int count = 0;
  glm::vec4 colour{1}, look{.45f, .25f, .0f, 20.f};
  Vector shade{.66f, .58f, .64f};
  bool blend = false, doubleSided = false;
  int slot = 0;
  GLuint order = 0;
  std::vector<uint32_t> indices;
  std::map<std::string, std::pair<int, int>> regions;
  std::map<std::string, std::string> instead;
  std::vector<std::string> joints;
  std::vector<Matrix> binds;
};

struct Girl {
  float x = 0, yaw = 0, seconds = 0;
  std::string clip;
  std::vector<Node> nodes;
  std::map<std::string, int> byName;
  std::vector<Matrix> world;
  std::vector<Part> parts;
  std::vector<std::string> hidden;
};

static tinygltf::Model Load(const std::string& path) {
  tinygltf::Model model;
  tinygltf::TinyGLTF loader;
  std::string error, warning;
  if (!loader.LoadBinaryFromFile(&model, &error, &warning, path)) {
    std::fprintf(stderr, "%s: %s\n", path.c_str(), error.c_str());
    std::exit(1);
  }
  return model;
}

static std::vector<float> Floats(const tinygltf::Model& m, int index) {
  const auto& a = m.accessors[index];
  const auto& view = m.bufferViews[a.bufferView];
  const unsigned char* data = m.buffers[view.buffer].data.data() + view.byteOffset + a.byteOffset;
  std::vector<float> out(a.count * tinygltf::GetNumComponentsInType(a.type));
  for (size_t i = 0; i < out.size(); ++i) switch (a.componentType) {
      case 5126:
        out[i] = reinterpret_cast<const float*>(data)[i];
        break;
      case 5123:
        out[i] = reinterpret_cast<const uint16_t*>(data)[i];
        break;
      case 5125:
        out[i] = float(reinterpret_cast<const uint32_t*>(data)[i]);
        break;
      default:
        out[i] = data[i];
    }
  return out;
}

static std::vector<Node> Nodes(const tinygltf::Model& m) {
  std::vector<Node> nodes;
  for (const auto& n : m.nodes) {
    Node node{n.name, -1, {0, 0, 0}, {1, 0, 0, 0}, {1, 1, 1}};
    if (n.translation.size() == 3) node.at = {n.translation[0], n.translation[1], n.translation[2]};
    if (n.rotation.size() == 4) node.turn = glm::quat(n.rotation[3], n.rotation[0], n.rotation[1], n.rotation[2]);
    nodes.push_back(node);
  }
  for (size_t i = 0; i < m.nodes.size(); ++i)
    for (int child : m.nodes[i].children) nodes[child].parent = int(i);
  return nodes;
}

// Puts the clip's values at `seconds` (held at its ends) on the nodes.
static void Pose(const tinygltf::Model& m, Girl& girl) {
  for (const auto& clip : m.animations) {
    if (clip.name != girl.clip) continue;
    for (const auto& channel : clip.channels) {
      const auto& sampler = clip.samplers[channel.sampler];
      auto times = Floats(m, sampler.input), values = Floats(m, sampler.output);
      size_t next = 1;
      while (next + 1 < times.size() && times[next] < girl.seconds) ++next;
      size_t last = times.size() > 1 ? next - 1 : 0;
      if (times.size() == 1) next = 0;
      float span = times[next] - times[last],
            t = span > 0 ? glm::clamp((girl.seconds - times[last]) / span, 0.f, 1.f) : 0;
      Node& node = girl.nodes[channel.target_node];
      if (channel.target_path == "rotation") {
        auto q = [&](size_t k) {
          return glm::quat(values[k * 4 + 3], values[k * 4], values[k * 4 + 1], values[k * 4 + 2]);
        };
        node.turn = glm::slerp(q(last), q(next), t);
      } else {
        auto p = [&](size_t k) { return Vector(values[k * 3], values[k * 3 + 1], values[k * 3 + 2]); };
        (channel.target_path == "scale" ? node.size : node.at) = glm::mix(p(last), p(next), t);
      }
    }
    return;
  }
  if (girl.clip != "rest") std::fprintf(stderr, "no clip %s\n", girl.clip.c_str());
}

static GLuint Texture(const tinygltf::Model& m, int index) {
  static std::map<std::string, GLuint> known;
  unsigned char white[4] = {255, 255, 255, 255};
  const unsigned char* data = white;
  int w = 1, h = 1;
  if (index >= 0) {
    const auto& image = m.images[m.textures[index].source];
    data = image.image.data();
    w = image.width;
    h = image.height;
  }
  GLuint name;
  glGenTextures(1, &name);
  glBindTexture(GL_TEXTURE_2D, name);
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, w, h, 0, GL_RGBA, GL_UNSIGNED_BYTE, data);
  glGenerateMipmap(GL_TEXTURE_2D);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  return name;
}

static void AddItem(Girl& girl, const std::string& name) {
  const size_t mark = name.find('#');
  tinygltf::Model m = Load(name.substr(0, mark));
  for (const auto& node : m.nodes) {
    if (node.mesh < 0) continue;
    for (const auto& shape : m.meshes[node.mesh].primitives) {
      Part part;
      const auto& skin = m.skins[node.skin];
      for (int joint : skin.joints) part.joints.push_back(m.nodes[joint].name);
      auto binds = Floats(m, skin.inverseBindMatrices);
      for (size_t i = 0; i < part.joints.size(); ++i) part.binds.push_back(glm::make_mat4(&binds[i * 16]));
      glGenVertexArrays(1, &part.vao);
      glBindVertexArray(part.vao);
      const char* names[] = {"POSITION", "NORMAL", "TEXCOORD_0", "JOINTS_0", "WEIGHTS_0"};
      int sizes[] = {3, 3, 2, 4, 4};
      for (int i = 0; i < 5; ++i) {
        auto data = Floats(m, shape.attributes.at(names[i]));
        GLuint buffer;
        glGenBuffers(1, &buffer);
        glBindBuffer(GL_ARRAY_BUFFER, buffer);
        glBufferData(GL_ARRAY_BUFFER, data.size() * 4, data.data(), GL_STATIC_DRAW);
        glEnableVertexAttribArray(i);
        glVertexAttribPointer(i, sizes[i], GL_FLOAT, GL_FALSE, 0, nullptr);
      }
      auto order = Floats(m, shape.indices);
      part.indices.assign(order.begin(), order.end());
      glGenBuffers(1, &part.order);
      glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, part.order);
      const auto& extras = m.meshes[node.mesh].extras;
      if (extras.IsObject() && extras.Has("hides"))
        for (size_t i = 0; i < extras.Get("hides").ArrayLen(); ++i)
          girl.hidden.push_back(extras.Get("hides").Get(int(i)).Get<std::string>());
      if (extras.IsObject() && extras.Has("regions"))
        for (const auto& name : extras.Get("regions").Keys()) {
          const auto& range = extras.Get("regions").Get(name);
          part.regions[name] = {range.Get(0).GetNumberAsInt(), range.Get(1).GetNumberAsInt()};
        }
      if (extras.IsObject() && extras.Has("instead"))
        for (const auto& name : extras.Get("instead").Keys())
          part.instead[name] = extras.Get("instead").Get(name).Get<std::string>();
      const auto& material = m.materials[shape.material];
      const auto& surface = material.pbrMetallicRoughness;
      for (int i = 0; i < 4; ++i) part.colour[i] = float(surface.baseColorFactor[i]);
      if (mark != std::string::npos)
        for (int i = 0; i < 3; ++i) part.colour[i] = std::stoi(name.substr(mark + 1 + i * 2, 2), nullptr, 16) / 255.f;
      part.texture = Texture(m, surface.baseColorTexture.index);
      part.blend = material.alphaMode == "BLEND";
      part.doubleSided = material.doubleSided;
      auto number = [&](const char* key, float& into) {
        if (material.extras.IsObject() && material.extras.Has(key))
          into = float(material.extras.Get(key).GetNumberAsDouble());
      };
      number("wrap", part.look.x);
      number("rim", part.look.y);
      number("gloss", part.look.z);
      number("power", part.look.w);
      if (material.extras.IsObject() && material.extras.Has("shade"))
        for (int i = 0; i < 3; ++i) part.shade[i] = float(material.extras.Get("shade").Get(i).GetNumberAsDouble());
      girl.parts.push_back(part);
    }
  }
}

// Sends the triangles to the card, without the parts of the body and the hair that clothes hide.
static int Finish(Girl& girl) {
  int triangles = 0;
  auto hidden = [&](const std::string& region) {
    return std::find(girl.hidden.begin(), girl.hidden.end(), region) != girl.hidden.end();
  };
  for (Part& part : girl.parts) {
    std::vector<uint32_t> seen = part.indices;
    if (!part.regions.empty()) seen.clear();
    for (const auto& [name, range] : part.regions)
      if (!hidden(name) && (!part.instead.contains(name) || hidden(part.instead.at(name))))
        seen.insert(seen.end(), part.indices.begin() + range.first, part.indices.begin() + range.first + range.second);
    glBindVertexArray(part.vao);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, part.order);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, seen.size() * 4, seen.data(), GL_STATIC_DRAW);
    part.count = int(seen.size());
    triangles += part.count / 3;
  }
  return triangles;
}

static GLuint Program(const char* vertex, const char* fragment) {
  GLuint program = glCreateProgram();
  for (auto [kind, text] : {std::pair<GLenum, const char*>{GL_VERTEX_SHADER, vertex}, {GL_FRAGMENT_SHADER, fragment}}) {
    GLuint shader = glCreateShader(kind);
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    GLint fine;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &fine);
    char log[2000];
    if (!fine) {
      glGetShaderInfoLog(shader, 2000, nullptr, log);
      std::fprintf(stderr, "%s\n", log);
      std::exit(1);
    }
    glAttachShader(program, shader);
  }
  glLinkProgram(program);
  return program;
}

// A place to draw in, without a window.
static bool OpenDrawing() {
  auto getDisplay = reinterpret_cast<PFNEGLGETPLATFORMDISPLAYEXTPROC>(eglGetProcAddress("eglGetPlatformDisplayEXT"));
  EGLDisplay display = getDisplay(EGL_PLATFORM_SURFACELESS_MESA, EGL_DEFAULT_DISPLAY, nullptr);
  eglInitialize(display, nullptr, nullptr);
  eglBindAPI(EGL_OPENGL_ES_API);
  EGLint wanted[] = {EGL_RENDERABLE_TYPE, EGL_OPENGL_ES3_BIT, EGL_SURFACE_TYPE, EGL_PBUFFER_BIT, EGL_NONE};
  EGLConfig config;
  EGLint found;
  eglChooseConfig(display, wanted, &config, 1, &found);
  EGLint version[] = {EGL_CONTEXT_CLIENT_VERSION, 3, EGL_NONE};
  EGLContext context = eglCreateContext(display, config, EGL_NO_CONTEXT, version);
  const bool open = eglMakeCurrent(display, EGL_NO_SURFACE, EGL_NO_SURFACE, context);
  if (!open) std::fprintf(stderr, "no drawing context\n");
  return open;
}

// Takes "CLIP SECONDS player_01.glb item.glb ..." from the words after `at`. Answers how many triangles she has.
static int Dress(Girl& girl, const Matrix& top, int& at, int count, char** words) {
  girl.clip = words[++at];
  girl.seconds = float(std::atof(words[++at]));
  tinygltf::Model base = Load(words[++at]);
  girl.nodes = Nodes(base);
  Pose(base, girl);
  girl.world.resize(girl.nodes.size());
  for (size_t n = 0; n < girl.nodes.size(); ++n) {  // parents come first in our files
    const Node& node = girl.nodes[n];
    girl.byName[node.name] = int(n);
    Matrix local = glm::translate(Matrix(1), node.at) * glm::mat4_cast(node.turn) * glm::scale(Matrix(1), node.size);
    girl.world[n] = (node.parent < 0 ? top : girl.world[node.parent]) * local;
  }
  while (at + 1 < count && std::strncmp(words[at + 1], "--", 2)) AddItem(girl, words[++at]);
  return Finish(girl);
}

int main(int argc, char** argv) {
  if (argc < 5) {
    std::fprintf(stderr, "look OUT.png WIDTH HEIGHT --look ... --girl ...\n");
    return 1;
  }
  if (!OpenDrawing()) return 1;

  struct View {
    float yaw, pitch, distance;
    Vector at;
  };
  std::vector<View> views;
  std::vector<Girl> girls;
  float lens = 20;
  Vector ground{.94f, .88f, .95f};
  bool floor = true, clear = false;
  int measure = 0, triangles = 0, samples = 4;
  int width = std::atoi(argv[2]), height = std::atoi(argv[3]);
  for (int i = 4; i < argc; ++i) {
    auto number = [&] { return float(std::atof(argv[++i])); };
    if (!std::strcmp(argv[i], "--look")) {
      View v;
      v.yaw = number();
      v.pitch = number();
      v.distance = number();
      v.at.x = number();
      v.at.y = number();
      v.at.z = number();
      views.push_back(v);
    } else if (!std::strcmp(argv[i], "--lens"))
      lens = number();
    else if (!std::strcmp(argv[i], "--floor"))
      floor = number() > 0;
    else if (!std::strcmp(argv[i], "--samples"))
      samples = int(number());
    else if (!std::strcmp(argv[i], "--time"))
      measure = int(number());
    else if (!std::strcmp(argv[i], "--ground") && !std::strcmp(argv[i + 1], "none")) {
      clear = true;
      floor = false;
      ++i;
    } else if (!std::strcmp(argv[i], "--ground")) {
      ground.x = number();
      ground.y = number();
      ground.z = number();
    } else if (!std::strcmp(argv[i], "--girl")) {
      Girl girl;
      girl.x = number();
      girl.yaw = number();
      Matrix top = glm::rotate(glm::translate(Matrix(1), {girl.x, 0, 0}), glm::radians(girl.yaw), Vector(0, 1, 0));
      triangles += Dress(girl, top, i, argc, argv);
      girls.push_back(std::move(girl));
    } else {
      std::fprintf(stderr, "what is %s?\n", argv[i]);
      return 1;
    }
  }

  const int scale = 2;
  int w = width * scale, h = height * scale;  // drawn twice as large, four samples each, then averaged
  GLuint buffers[2], colour, depth, plain;
  glGenFramebuffers(2, buffers);
  glGenRenderbuffers(1, &colour);
  glGenRenderbuffers(1, &depth);
  glGenRenderbuffers(1, &plain);
  glBindFramebuffer(GL_FRAMEBUFFER, buffers[0]);
  glBindRenderbuffer(GL_RENDERBUFFER, colour);
  glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples > 1 ? samples : 0, GL_RGBA8, w, h);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, colour);
  glBindRenderbuffer(GL_RENDERBUFFER, depth);
  glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples > 1 ? samples : 0, GL_DEPTH_COMPONENT24, w, h);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, depth);
  glBindFramebuffer(GL_FRAMEBUFFER, buffers[1]);
  glBindRenderbuffer(GL_RENDERBUFFER, plain);
  glRenderbufferStorage(GL_RENDERBUFFER, GL_RGBA8, w, h);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, plain);

  GLuint program = Program(kVertex, kFragment), stage = Program(kStageVertex, kStageFragment), none;
  glGenVertexArrays(1, &none);
  auto place = [&](const char* name) { return glGetUniformLocation(program, name); };
  GLuint bones;
  glGenBuffers(1, &bones);
  glBindBufferBase(GL_UNIFORM_BUFFER, 0, bones);
  glUniformBlockBinding(program, glGetUniformBlockIndex(program, "Bones"), 0);

  // All joints of all parts go up in one piece; each draw call then takes its slot.
  constexpr int kSlot = 120 * sizeof(glm::mat3x4) + 128;  // a multiple of 256
  int slots = 0;
  for (Girl& girl : girls)
    for (Part& part : girl.parts) part.slot = slots++;
  std::vector<unsigned char> poses(size_t(slots) * kSlot);

  auto draw = [&] {
    for (const Girl& girl : girls)
      for (const Part& part : girl.parts) {
        auto* skin = reinterpret_cast<glm::mat3x4*>(&poses[size_t(part.slot) * kSlot]);
        for (size_t j = 0; j < part.joints.size(); ++j) {
          auto found = girl.byName.find(part.joints[j]);
          if (found == girl.byName.end()) {
            std::fprintf(stderr, "missing bone %s\n", part.joints[j].c_str());
            continue;
          }
          skin[j] = glm::mat3x4(glm::transpose(girl.world[found->second] * part.binds[j]));
        }
      }
    glBindBuffer(GL_UNIFORM_BUFFER, bones);
    glBufferData(GL_UNIFORM_BUFFER, poses.size(), poses.data(), GL_STREAM_DRAW);
    glBindFramebuffer(GL_FRAMEBUFFER, buffers[0]);
    glViewport(0, 0, w, h);
    clear ? glClearColor(0, 0, 0, 0) : glClearColor(ground.x, ground.y, ground.z, 1);
    glDepthMask(GL_TRUE);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
    glEnable(GL_DEPTH_TEST);
    glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA, GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    int column = w / int(views.size());
    for (size_t v = 0; v < views.size(); ++v) {
      const View& view = views[v];
      glViewport(int(v) * column, 0, column, h);
      float yaw = glm::radians(view.yaw), pitch = glm::radians(view.pitch);
      Vector eye = view.at + view.distance * Vector(std::sin(yaw) * std::cos(pitch), std::sin(pitch),
                                                    std::cos(yaw) * std::cos(pitch));
      Matrix camera =
          glm::perspective(glm::radians(lens), float(column) / h, .05f, 50.f) * glm::lookAt(eye, view.at, {0, 1, 0});
      glUseProgram(stage);
      glBindVertexArray(none);
      glDepthMask(GL_FALSE);
      glDisable(GL_CULL_FACE);
      glEnable(GL_BLEND);
      glUniformMatrix4fv(glGetUniformLocation(stage, "toScreen"), 1, GL_FALSE, &camera[0][0]);
      glUniform3fv(glGetUniformLocation(stage, "ground"), 1, &ground[0]);
      glUniform4f(glGetUniformLocation(stage, "spot"), 0, 0, 0, 0);
      if (!clear) glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
      if (floor)
        for (const Girl& girl : girls) {
          glUniform4f(glGetUniformLocation(stage, "spot"), girl.x, 0, .02f, .34f);
          glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
        }
      glUseProgram(program);
      glUniformMatrix4fv(place("toScreen"), 1, GL_FALSE, &camera[0][0]);
      glUniform3fv(place("eye"), 1, &eye[0]);
      for (int pass = 0; pass < 2; ++pass)
        for (const Girl& girl : girls)
          for (const Part& part : girl.parts) {
            if (part.blend != (pass == 1)) continue;
            glBindBufferRange(GL_UNIFORM_BUFFER, 0, bones, part.slot * kSlot, kSlot);
            glUniform4fv(place("colour"), 1, &part.colour[0]);
            glUniform4fv(place("look"), 1, &part.look[0]);
            glUniform3fv(place("shade"), 1, &part.shade[0]);
            glBindTexture(GL_TEXTURE_2D, part.texture);
            pass ? glEnable(GL_BLEND) : glDisable(GL_BLEND);
            glDepthMask(pass == 0);
            part.doubleSided ? glDisable(GL_CULL_FACE) : glEnable(GL_CULL_FACE);
            glBindVertexArray(part.vao);
            glDrawElements(GL_TRIANGLES, part.count, GL_UNSIGNED_INT, nullptr);
          }
    }
    glBindFramebuffer(GL_READ_FRAMEBUFFER, buffers[0]);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, buffers[1]);
    glBlitFramebuffer(0, 0, w, h, 0, 0, w, h, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    glBindFramebuffer(GL_FRAMEBUFFER, buffers[1]);
  };
  draw();
  const int channels = clear ? 4 : 3;
  std::vector<unsigned char> pixels(size_t(w) * h * 4), small(size_t(width) * height * channels);
  glReadPixels(0, 0, w, h, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
  for (int y = 0; y < height; ++y)
    for (int x = 0; x < width; ++x) {
      int sum[4] = {};
      for (int dy = 0; dy < scale; ++dy)
        for (int dx = 0; dx < scale; ++dx)
          for (int c = 0; c < 4; ++c)
            sum[c] += pixels[(size_t((height - 1 - y) * scale + dy) * w + x * scale + dx) * 4 + c];
      unsigned char* out = &small[(size_t(y) * width + x) * channels];
      for (int c = 0; c < 3; ++c)
        out[c] = (unsigned char)(clear ? std::min(255, sum[c] * 255 / std::max(sum[3], 1))
                                       : sum[c] / (scale * scale));  // colours were laid on black: take that out again
      if (clear) out[3] = (unsigned char)(sum[3] / (scale * scale));
    }
  std::string name = argv[1];
  if (name.size() > 4 && name.substr(name.size() - 4) == ".jpg")
    stbi_write_jpg(argv[1], width, height, channels, small.data(), 88);
  else
    stbi_write_png(argv[1], width, height, channels, small.data(), width * channels);
  std::printf("%s: %d triangles\n", argv[1], triangles);
  if (measure) {
    auto start = std::chrono::steady_clock::now();
    for (int i = 0; i < measure; ++i) {
      draw();
      glFinish();
    }
    std::printf("%.1f ms a frame at %d x %d, %d samples (%s)\n",
                std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count() / measure,
                w, h, samples, glGetString(GL_RENDERER));
  }
}
