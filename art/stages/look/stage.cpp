// Draws stages with girls on them, as the game does: the girls first, then the set behind them, then
// what lets light through. Runs without a screen or a graphics card. Builds on the girls' own viewer.
//
//   stage OUT.png|jpg WIDTH HEIGHT --eye X Y Z --at X Y Z [--lens DEGREES] {stage} {girl ...}
//   stage:  --hide NODE ... --wear MATERIAL FILE.png --stage FILE.glb (what to hide and wear comes first)
//   girl:   --girl X Y Z YAW SIZE CLIP SECONDS player_01.glb item.glb ...
//   --time N measures N frames at this size, one sample a pixel;  --only stage|girls   --samples 1|4
#define main GirlsMain
#include "../../girls/look/look.cpp"
#undef main

static const char* kSetVertex = R"(#version 300 es
layout(location=0) in vec3 place; layout(location=1) in vec2 uv; layout(location=2) in vec3 tint;
uniform mat4 toScreen; out vec2 vUv; out vec3 vTint;
void main() { vUv = uv; vTint = tint; gl_Position = toScreen * vec4(place, 1.0); })";

static const char* kSetFragment = R"(#version 300 es
precision mediump float;
in vec2 vUv; in vec3 vTint; uniform sampler2D mainTex; out vec4 result;
void main() { result = texture(mainTex, vUv) * vec4(vTint, 1.0); })";

// Cut-outs write depth and drop their clear texels, so that they need no sorting.
static const char* kCutFragment = R"(#version 300 es
precision mediump float;
in vec2 vUv; in vec3 vTint; uniform sampler2D mainTex; out vec4 result;
void main() { result = texture(mainTex, vUv) * vec4(vTint, 1.0); if (result.a < 0.35) discard; })";

enum Kind { kSolid, kCutOut, kLight };
struct Piece {
  GLuint vao = 0, texture = 0;
  int count = 0;
  Kind kind = kSolid;
};

struct Stage {
  std::vector<Piece> pieces;
  Vector light{1}, shade{1};
  int triangles = 0;
};

static std::vector<std::string> hidden;
static std::string worn, picture;

static void AddStage(Stage& stage, const std::string& path) {
  tinygltf::Model m = Load(path);
  std::map<int, GLuint> textures;
  for (const auto& node : m.nodes) {
    if (node.mesh < 0 ||
        std::any_of(hidden.begin(), hidden.end(), [&](const auto& name) { return node.name.starts_with(name); }))
      continue;
    for (const auto& shape : m.meshes[node.mesh].primitives) {
      Piece piece;
      glGenVertexArrays(1, &piece.vao);
      glBindVertexArray(piece.vao);
      const char* names[] = {"POSITION", "TEXCOORD_0", "COLOR_0"};
      int sizes[] = {3, 2, 3};
      for (int i = 0; i < 3; ++i) {
        auto data = Floats(m, shape.attributes.at(names[i]));
        GLuint buffer;
        glGenBuffers(1, &buffer);
        if (i == 2)
          for (float& value : data) value /= 255.f;
        int width = int(data.size() / m.accessors[shape.attributes.at("POSITION")].count);
        glBindBuffer(GL_ARRAY_BUFFER, buffer);
        glBufferData(GL_ARRAY_BUFFER, data.size() * 4, data.data(), GL_STATIC_DRAW);
        glEnableVertexAttribArray(i);
        glVertexAttribPointer(i, sizes[i], GL_FLOAT, GL_FALSE, width * 4, nullptr);
      }
      auto order = Floats(m, shape.indices);
      std::vector<uint16_t> indices(order.begin(), order.end());
      GLuint buffer;
      glGenBuffers(1, &buffer);
      glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffer);
      glBufferData(GL_ELEMENT_ARRAY_BUFFER, indices.size() * 2, indices.data(), GL_STATIC_DRAW);
      piece.count = int(indices.size());
      stage.triangles += piece.count / 3;
      const auto& material = m.materials[shape.material];
      int texture = material.pbrMetallicRoughness.baseColorTexture.index;
      if (material.name == worn) {
        auto& image = m.images[m.textures[texture].source];
        int channels;
        unsigned char* data = stbi_load(picture.c_str(), &image.width, &image.height, &channels, 4);
        image.image.assign(data, data + size_t(image.width) * image.height * 4);
        stbi_image_free(data);
      }
      if (!textures.contains(texture)) textures[texture] = Texture(m, texture);
      piece.texture = textures[texture];
      glBindTexture(GL_TEXTURE_2D, piece.texture);
      if (texture >= 0)
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, m.samplers[m.textures[texture].sampler].minFilter);
      piece.kind = material.alphaMode == "OPAQUE" ? kSolid : material.alphaMode == "MASK" ? kCutOut : kLight;
      stage.pieces.push_back(piece);
    }
  }
  const auto& extras = m.scenes[0].extras;
  for (auto [key, into] : {std::pair{"light", &stage.light}, std::pair{"shade", &stage.shade}})
    if (extras.IsObject() && extras.Has(key))
      for (int i = 0; i < 3; ++i) (*into)[i] = float(extras.Get(key).Get(i).GetNumberAsDouble());
}

int main(int argc, char** argv) {
  if (argc < 5) {
    std::fprintf(stderr, "stage OUT.png WIDTH HEIGHT --eye ... --at ... --stage ... --girl ...\n");
    return 1;
  }
  if (!OpenDrawing()) return 1;

  Stage stage;
  std::vector<Girl> girls;
  std::vector<glm::vec4> feet;
  Vector eye{0, 1.5f, 4}, at{0, 1, 0};
  float lens = 50;
  int width = std::atoi(argv[2]), height = std::atoi(argv[3]), measure = 0, samples = 4, girlTriangles = 0;
  std::string only;
  for (int i = 4; i < argc; ++i) {
    auto number = [&] { return float(std::atof(argv[++i])); };
    auto point = [&] {
      Vector p;
      p.x = number();
      p.y = number();
      p.z = number();
      return p;
    };
    if (!std::strcmp(argv[i], "--eye"))
      eye = point();
    else if (!std::strcmp(argv[i], "--at"))
      at = point();
    else if (!std::strcmp(argv[i], "--lens"))
      lens = number();
    else if (!std::strcmp(argv[i], "--samples"))
      samples = int(number());
    else if (!std::strcmp(argv[i], "--time"))
      measure = int(number());
    else if (!std::strcmp(argv[i], "--only"))
      only = argv[++i];
    else if (!std::strcmp(argv[i], "--hide"))
      hidden.push_back(argv[++i]);
    else if (!std::strcmp(argv[i], "--wear")) {
      worn = argv[++i];
      picture = argv[++i];
    } else if (!std::strcmp(argv[i], "--stage"))
      AddStage(stage, argv[++i]);
    else if (!std::strcmp(argv[i], "--girl")) {
      Girl girl;
      Vector place = point();
      girl.yaw = number();
      float size = number();
      Matrix top = glm::scale(glm::rotate(glm::translate(Matrix(1), place), glm::radians(girl.yaw), Vector(0, 1, 0)),
                              Vector(size));
      girlTriangles += Dress(girl, top, i, argc, argv);
      girls.push_back(std::move(girl));
      feet.push_back({place, .34f * size});
    } else {
      std::fprintf(stderr, "what is %s?\n", argv[i]);
      return 1;
    }
  }

  GLuint people = Program(kVertex, kFragment), set = Program(kSetVertex, kSetFragment),
         cut = Program(kSetVertex, kCutFragment), spot = Program(kStageVertex, kStageFragment), none;
  glGenVertexArrays(1, &none);
  constexpr int kSlot = 120 * sizeof(glm::mat3x4) + 128;
  int slots = 0;
  for (Girl& girl : girls)
    for (Part& part : girl.parts) part.slot = slots++;
  std::vector<unsigned char> poses(size_t(std::max(slots, 1)) * kSlot);
  for (const Girl& girl : girls)
    for (const Part& part : girl.parts)
      for (size_t j = 0; j < part.joints.size(); ++j)
        reinterpret_cast<glm::mat3x4*>(&poses[size_t(part.slot) * kSlot])[j] =
            glm::mat3x4(glm::transpose(girl.world[girl.byName.at(part.joints[j])] * part.binds[j]));
  GLuint bones;
  glGenBuffers(1, &bones);
  glBindBuffer(GL_UNIFORM_BUFFER, bones);
  glBufferData(GL_UNIFORM_BUFFER, poses.size(), poses.data(), GL_STATIC_DRAW);
  glUniformBlockBinding(people, glGetUniformBlockIndex(people, "Bones"), 0);

  Matrix camera =
      glm::perspective(glm::radians(lens), float(width) / height, .1f, 80.f) * glm::lookAt(eye, at, {0, 1, 0});
  auto drawGirls = [&](bool blend) {
    glUseProgram(people);
    auto place = [&](const char* name) { return glGetUniformLocation(people, name); };
    glUniformMatrix4fv(place("toScreen"), 1, GL_FALSE, &camera[0][0]);
    glUniform3fv(place("eye"), 1, &eye[0]);
    for (const Girl& girl : girls)
      for (const Part& part : girl.parts) {
        if (part.blend != blend) continue;
        glm::vec4 colour = part.colour * glm::vec4(stage.light, 1);
        Vector shade = part.shade * stage.shade;
        glBindBufferRange(GL_UNIFORM_BUFFER, 0, bones, part.slot * kSlot, kSlot);
        glUniform4fv(place("colour"), 1, &colour[0]);
        glUniform4fv(place("look"), 1, &part.look[0]);
        glUniform3fv(place("shade"), 1, &shade[0]);
        glBindTexture(GL_TEXTURE_2D, part.texture);
        part.doubleSided ? glDisable(GL_CULL_FACE) : glEnable(GL_CULL_FACE);
        glBindVertexArray(part.vao);
        glDrawElements(GL_TRIANGLES, part.count, GL_UNSIGNED_INT, nullptr);
      }
  };
  auto drawSet = [&](Kind kind) {
    GLuint program = kind == kCutOut ? cut : set;
    glUseProgram(program);
    glUniformMatrix4fv(glGetUniformLocation(program, "toScreen"), 1, GL_FALSE, &camera[0][0]);
    glEnable(GL_CULL_FACE);
    for (const Piece& piece : stage.pieces) {
      if (piece.kind != kind) continue;
      glBindTexture(GL_TEXTURE_2D, piece.texture);
      glBindVertexArray(piece.vao);
      glDrawElements(GL_TRIANGLES, piece.count, GL_UNSIGNED_SHORT, nullptr);
    }
  };
  auto draw = [&] {
    glDepthMask(GL_TRUE);
    glClearColor(.3f, .2f, .3f, 1);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
    glEnable(GL_DEPTH_TEST);
    glDisable(GL_BLEND);
    if (only != "stage") drawGirls(false);
    if (only != "girls") drawSet(kSolid);
    glEnable(GL_BLEND);
    glBlendFunc(GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA);
    if (only != "girls") drawSet(kCutOut);
    glDepthMask(GL_FALSE);
    if (only != "stage") {  // the soft shadow under each girl
      glUseProgram(spot);
      glBindVertexArray(none);
      glDisable(GL_CULL_FACE);
      Vector ground(.62f, .30f, .52f);
      for (const auto& foot : feet) {
        Matrix lifted = glm::translate(camera, {0, foot.y + .004f, 0});
        glUniformMatrix4fv(glGetUniformLocation(spot, "toScreen"), 1, GL_FALSE, &lifted[0][0]);
        glUniform3fv(glGetUniformLocation(spot, "ground"), 1, &ground[0]);
        glUniform4f(glGetUniformLocation(spot, "spot"), foot.x, 0, foot.z, foot.w);
        glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
      }
    }
    if (only != "stage") drawGirls(true);
    if (only != "girls") {
      glBlendFunc(GL_SRC_ALPHA, GL_ONE);
      drawSet(kLight);
    }
  };

  auto target = [&](int w, int h, int many) {
    GLuint frame, colour, depth;
    glGenFramebuffers(1, &frame);
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    glGenRenderbuffers(1, &colour);
    glGenRenderbuffers(1, &depth);
    glBindRenderbuffer(GL_RENDERBUFFER, colour);
    glRenderbufferStorageMultisample(GL_RENDERBUFFER, many > 1 ? many : 0, GL_RGBA8, w, h);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, colour);
    glBindRenderbuffer(GL_RENDERBUFFER, depth);
    glRenderbufferStorageMultisample(GL_RENDERBUFFER, many > 1 ? many : 0, GL_DEPTH_COMPONENT24, w, h);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, depth);
    glViewport(0, 0, w, h);
    return frame;
  };
  GLuint drawn = target(width, height, samples);
  draw();
  GLuint plain = target(width, height, 1);
  glBindFramebuffer(GL_READ_FRAMEBUFFER, drawn);
  glBindFramebuffer(GL_DRAW_FRAMEBUFFER, plain);
  glBlitFramebuffer(0, 0, width, height, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
  glBindFramebuffer(GL_FRAMEBUFFER, plain);
  std::vector<unsigned char> pixels(size_t(width) * height * 4), out(size_t(width) * height * 3);
  glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
  for (int y = 0; y < height; ++y)
    for (int x = 0; x < width; ++x)
      std::memcpy(&out[(size_t(y) * width + x) * 3], &pixels[(size_t(height - 1 - y) * width + x) * 4], 3);
  std::string name = argv[1];
  if (name.ends_with(".jpg"))
    stbi_write_jpg(argv[1], width, height, 3, out.data(), 88);
  else if (name != "none")
    stbi_write_png(argv[1], width, height, 3, out.data(), width * 3);
  if (!measure) return 0;

  // The same picture laid once over the whole screen, measured in turn with the frame: a yardstick on a busy machine.
  const float corners[] = {-1, -1, 0, 0, 1, 1, 1, 1, 1, -1, 0, 1, 1, 1, 1, 1,
                           -1, 1,  0, 0, 0, 1, 1, 1, 1, 1,  0, 1, 0, 1, 1, 1};
  GLuint sheet, buffer;
  glGenVertexArrays(1, &sheet);
  glBindVertexArray(sheet);
  glGenBuffers(1, &buffer);
  glBindBuffer(GL_ARRAY_BUFFER, buffer);
  glBufferData(GL_ARRAY_BUFFER, sizeof corners, corners, GL_STATIC_DRAW);
  for (int i = 0, at = 0; i < 3; at += i == 1 ? 2 : 3, ++i) {
    glEnableVertexAttribArray(i);
    glVertexAttribPointer(i, i == 1 ? 2 : 3, GL_FLOAT, GL_FALSE, 32, reinterpret_cast<void*>(size_t(at) * 4));
  }
  auto drawLayer = [&] {
    glDepthMask(GL_TRUE);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
    glDisable(GL_BLEND);
    glDisable(GL_CULL_FACE);
    glUseProgram(set);
    Matrix flat(1);
    glUniformMatrix4fv(glGetUniformLocation(set, "toScreen"), 1, GL_FALSE, &flat[0][0]);
    glBindVertexArray(sheet);
    glBindTexture(GL_TEXTURE_2D, stage.pieces.front().texture);
    glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
  };
  target(width, height, 1);
  for (int i = 0; i < 10; ++i) draw();
  glFinish();
  std::vector<double> frames, layers;
  auto clock = [](auto&& what, std::vector<double>& into) {
    auto start = std::chrono::steady_clock::now();
    what();
    glFinish();
    into.push_back(std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count());
  };
  for (int i = 0; i < measure; ++i) {
    clock(draw, frames);
    clock(drawLayer, layers);
  }
  std::sort(frames.begin(), frames.end());
  std::sort(layers.begin(), layers.end());
  std::printf("%.1f ms (one plain layer: %.1f), set %d triangles\n", frames[measure / 5], layers[measure / 5],
              stage.triangles);
}
