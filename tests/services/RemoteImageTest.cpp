// Pictures from the web stay on the disk, but nothing else that a network may answer with.

#include "engine/device/Files.h"
#include "engine/device/WebRequest.h"
#include "engine/render/Texture.h"
#include "services/RemoteImageService.h"
#include "tests/engine/WebServer.h"
#include "tests/services/StartedGame.h"

using namespace Quillo;

namespace {

// Fetches pictures from a small local web server and checks what the image service keeps on the
// disk. Load gives the outcome as one text, the width or the error, so "3" stands for the picture
// of 3 by 2 made in the test. The requests that the server counts show what came from the disk.
struct RemoteImages : StartedGame {
  // Its width, or why there is none.
  std::string Load(const std::string& address) {
    const auto image = Get<RemoteImageService>()->getCachedDownload(address);
    // The image is handed out before its content is there, so the requests must finish and two
    // frames pass before it is read.
    Engine::FinishRequests();
    Frames(2);
    return image->Error().empty() ? std::to_string(image->GetTexture()->Width()) : image->Error();
  }
};

TEST_F(RemoteImages, AreKeptWhenTheyArePictures) {
  const std::string picture = Engine::Texture::Create(3, 2)->ToPng();
  const auto answer = [](const std::string& status, const std::string& body) {
    return "HTTP/1.1 " + status + "\r\nContent-Length: " + std::to_string(body.size()) + "\r\n\r\n" + body;
  };
  Start();
  WebServer server({{"/moved", answer("302 Found\r\nLocation: /banner", "<html>gone</html>")},
                    {"/banner", answer("200 OK", picture)},
                    {"/hotspot", answer("200 OK", "<html>Please log in</html>")}});
  // The first round costs three requests: /moved, /banner and /hotspot. In the second the picture
  // comes from the disk and only /hotspot is asked again, which makes four.
  for (int i = 0; i < 2; ++i) {
    EXPECT_EQ(Load(server.Address("/moved")), "3");
    EXPECT_EQ(Load(server.Address("/hotspot")), "the answer is no picture");
  }
  EXPECT_EQ(server.Received().size(), 4u) << "the picture came once, by two requests";

  // An older game has kept such a page.
  for (const auto& file : std::filesystem::directory_iterator(Engine::TheDevice().dataFolder))
    if (file.is_regular_file() && *Engine::ReadFile(file.path()) == picture)
      Engine::WriteFile(file.path(), "<html>Please log in</html>");
  // The spoilt file is reported once and not used again: the next call fetches the picture anew.
  EXPECT_EQ(Load(server.Address("/moved")), "the answer is no picture");
  EXPECT_EQ(Load(server.Address("/moved")), "3");
}

}  // namespace
