// Pictures and models as they come from outside: cut off, out of range, or made to do harm.

#include <cmath>
#include <cstring>
#include <filesystem>
#include <limits>
#include <regex>

#include "engine/device/Files.h"
#include "engine/render/Model.h"
#include "engine/render/Texture.h"
#include "tests/engine/EngineTest.h"

using namespace Engine;

namespace {

std::string Bytes(const std::vector<float>& numbers) {
  return std::string(reinterpret_cast<const char*>(numbers.data()), numbers.size() * sizeof(float));
}
std::string Whole(std::size_t number) {
  const auto part = static_cast<std::uint32_t>(number);
  return std::string(reinterpret_cast<const char*>(&part), sizeof part);
}

std::string Replaced(std::string text, const std::string& from, const std::string& to) {
  if (!from.empty()) text.replace(text.find(from), from.size(), to);
  return text;
}

// One triangle: its three points, then the numbers of its corners. The third list has the last of both.
const std::string Triangle = R"({"asset": {"version": "2.0"}, "scene": 0, "scenes": [{"nodes": [0]}],
  "nodes": [{"mesh": 0}], "meshes": [{"primitives": [{"attributes": {"POSITION": 0}, "indices": 1}]}],
  "buffers": [{"byteLength": 48}],
  "bufferViews": [{"buffer": 0, "byteLength": 36}, {"buffer": 0, "byteOffset": 36, "byteLength": 12}],
  "accessors": [{"bufferView": 0, "componentType": 5126, "count": 3, "type": "VEC3"},
                {"bufferView": 1, "componentType": 5126, "count": 3, "type": "SCALAR"},
                {"bufferView": 0, "byteOffset": 32, "componentType": 5126, "count": 1, "type": "VEC4"}]})";

class ModelTest : public EngineTest {
 protected:
  Ref<ModelFile> Load(std::string json, std::vector<float> corners = {0, 1, 2}) {
    json.resize((json.size() + 3) / 4 * 4, ' ');
    std::vector<float> numbers = {0, 0, 0, 1, 0, 0, 0, 1, 0};
    numbers.insert(numbers.end(), corners.begin(), corners.end());
    const std::string file = testing::TempDir() + "velvet-model-" + std::to_string(++loaded) + ".glb";
    WriteFile(file, "glTF" + Whole(2) + Whole(28 + json.size() + 48) + Whole(json.size()) + "JSON" + json + Whole(48) +
                        std::string("BIN\0", 4) + Bytes(numbers));
    return ModelFile::Load(file);
  }
  static inline int loaded = 0;
};

TEST_F(ModelTest, RefusesWhatIsNotSound) {
  std::string chain = "[{\"mesh\": 0, \"children\": [1]}";
  for (int i = 2; i < 60000; ++i) chain += ", {\"children\": [" + std::to_string(i) + "]}";
  const std::string deep(60000, '['), deepEnd(60000, ']');
  const float nan = std::numeric_limits<float>::quiet_NaN();
  const struct {
    const char* reason;
    std::string from, to;
    std::vector<float> corners = {0, 1, 2};
  } cases[] = {
      {"", "", ""},
      {"a triangle without its points", "", "", {0, 1, 3}},
      {"a triangle without its points", "", "", {0, 1, -1}},
      {"a triangle without its points", "", "", {0, 1, nan}},
      {"a list reaches beyond", R"("byteOffset": 36)", R"("byteOffset": 18446744073709551612)"},
      {"a list reaches beyond", R"("count": 3)", R"("count": 1537228672809129303)"},
      {"a list of an unknown kind", "\"buffer\": 0,", "\"buffer\": 0, \"byteStride\": 4,"},
      {"a picture reaches beyond", "\"byteLength\": 12}]",
       R"("byteLength": 9999}], "images": [{"bufferView": 1, "mimeType": "image/png"}], "textures": [{"source": 0}],
          "materials": [{"pbrMetallicRoughness": {"baseColorTexture": {"index": 0}}}])"},
      {"has too many levels", "[{\"mesh\": 0}", chain + ", {}"},
      {"has too many levels", "{\"mesh\": 0}", "{\"mesh\": 0, \"extras\": " + deep + deepEnd + "}"},
      {"hangs on a joint that is not there",
       "\"POSITION\": 0",
       R"("POSITION": 0, "JOINTS_0": 2, "WEIGHTS_0": 2)",
       {-1, 1, 2}},
  };
  for (const auto& test : cases) {
    SCOPED_TRACE(test.reason);
    lines.clear();
    const Ref<ModelFile> model = Load(Replaced(Triangle, test.from, test.to), test.corners);
    EXPECT_EQ(bool(model), !*test.reason);
    EXPECT_EQ(lines.size(), *test.reason ? 1u : 0u);
    if (!lines.empty()) EXPECT_NE(lines[0].find(test.reason), std::string::npos) << lines[0];
  }
}

TEST_F(ModelTest, PartsKeepTheirOwnNormalsAndColours) {
  const std::string part = R"({"attributes": {"POSITION": 0}, "indices": 1})";
  const std::string lit = R"({"attributes": {"POSITION": 0, "NORMAL": 0, "COLOR_0": 0}, "indices": 1})";
  const auto model = Load(Replaced(Triangle, part, part + ", " + lit + ", " + part));
  ASSERT_TRUE(model);
  const Mesh& mesh = *model->meshes[0];
  ASSERT_EQ(mesh.normals.size(), 9u);
  ASSERT_EQ(mesh.colors.size(), 9u);
  const Vector3 none;
  for (const std::size_t plain : {0, 1, 2, 6, 7, 8}) {
    EXPECT_EQ(mesh.normals[plain], none) << plain;
    EXPECT_EQ(mesh.colors[plain], (Color32{255, 255, 255, 255})) << plain;
  }
  EXPECT_EQ(mesh.normals[4], (Vector3{-1, 0, 0}));
  EXPECT_EQ(mesh.colors[4], (Color32{255, 0, 0, 255}));
}

// Its head promises 65500 by 65500 points, which would be 17 GB.
TEST_F(ModelTest, RefusesAPictureThatNoTextureCouldHold) {
  std::string bytes = "\xff\xd8\xff\xc0";
  bytes += std::string("\0\x11\x08\xff\xdc\xff\xdc\x03\x01\x11\0\x02\x11\x01\x03\x11\x01", 17);
  EXPECT_FALSE(Texture::FromPicture(bytes + std::string(22, '\0')));
}

// A table of a JPEG has 256 codes at most. The second one of this segment has 16 times 255.
TEST_F(ModelTest, RefusesAPictureWithTooManyCodes) {
  const std::string sound = std::string("\0\1", 2) + std::string(15, '\0') + "\5";
  const std::string head = std::string("\xff\xd8\xff\xc4\0\x26", 6) + sound;
  const std::string frame = std::string("\xff\xc0\0\x0b\x08\0\1\0\1\1\1\x11\0", 13);
  EXPECT_TRUE(Texture::FromPicture(head + sound + frame));
  const std::string bad = head + '\0' + std::string(16, '\xff') + std::string(5000, '\1') + frame;
  EXPECT_FALSE(Texture::FromPicture(bad));
  EXPECT_FALSE(Texture::FromPicture('\xff' + bad));
}

// Many share a picture that lies beside them, and nothing but the model names it.
TEST(Models, FindTheirPictures) {
  const std::regex picture(R"re("uri": ?"([^"]+\.png)")re");
  int found = 0;
  for (const auto& file : std::filesystem::recursive_directory_iterator("content/resources")) {
    if (file.path().extension() != ".glb") continue;
    const std::string bytes = ReadFile(file.path().string()).value();
    std::uint32_t length = 0;
    std::memcpy(&length, bytes.data() + 12, sizeof length);
    const std::string json = bytes.substr(20, length);
    for (std::sregex_iterator name(json.begin(), json.end(), picture), end; name != end; ++name, ++found)
      EXPECT_TRUE(std::filesystem::exists(file.path().parent_path() / name->str(1)))
          << file.path() << ": " << name->str(1);
  }
  EXPECT_GT(found, 1);
}

}  // namespace
