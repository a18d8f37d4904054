#include <curl/curl.h>
#include <dlfcn.h>
#include <gtest/gtest.h>
#include <netdb.h>
#include <unistd.h>

#include <chrono>
#include <filesystem>

#include "engine/Engine.h"
#include "engine/device/Files.h"
#include "engine/device/TcpClient.h"
#include "engine/device/WebRequest.h"
#include "engine/world/RunState.h"
#include "engine/world/World.h"
#include "tests/engine/WebServer.h"

using namespace Engine;

// Every look-up of a host in this program comes through here. The name server of one host stays silent.
extern "C" int getaddrinfo(const char* host, const char* service, const addrinfo* hints, addrinfo** found) {
  if (host && std::string_view(host) == "silent.example") return sleep(3), EAI_AGAIN;
  static const auto systems = reinterpret_cast<decltype(&getaddrinfo)>(dlsym(RTLD_NEXT, "getaddrinfo"));
  return systems(host, service, hints, found);
}

namespace {

class WebRequestTest : public testing::Test {
 protected:
  WebRequestTest() { StartEngine(); }
  ~WebRequestTest() override { ResetRun(); }

  // Draws frames until all are done, and answers how many it took.
  int Finish() {
    int frames = 0;
    for (; RequestsUnderWay(); ++frames) {
      WaitForRequests(5);
      world_.Frame(TicksPerSecond / 30);
    }
    return frames;
  }

  World world_;
};

TEST_F(WebRequestTest, TellsHowEachAnswerEnded) {
  WebServer server({
      {"/good", "HTTP/1.1 200 OK\r\nqostatus: 17\r\nContent-Length: 5\r\n\r\nhello"},
      {"/odd", "HTTP/1.0 201 Done\r\nX-A: 1\r\nx-a: 2\r\n\r\nmade"},
      {"/missing", "HTTP/1.1 404 Gone fishing\r\nContent-Length: 4\r\n\r\nnope"},
      {"/interim", "HTTP/1.1 103 Early Hints\r\nLink: a\r\n\r\nHTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\nok"},
      {"/moved", "HTTP/1.1 301 Moved Permanently\r\nLocation: /good\r\nConnection: close\r\n\r\n"},
      {"/moved-to-file", "HTTP/1.1 302 Found\r\nLocation: file:///etc/passwd\r\nContent-Length: 0\r\n\r\n"},
      {"/empty", ""},
      {"/silent", "silent"},
      {"/cut", "HTTP/1.1 200 OK\r\nContent-Length: 50\r\n\r\nhel"},
      {"/endless", "HTTP/1.1 200 OK\r\n\r\n" + std::string(2000, 'x')},
  });
  SetRequestLimits({.connectMs = 1000, .silenceMs = 300, .answer = 1000});
  const std::string refused = [] { return WebServer().Address("/"); }();  // nobody listens there any more

  const struct {
    std::string address;
    bool follow;
    const char* error;
    const char* body;
    const char* status;
    std::size_t headers;
  } cases[] = {
      {server.Address("/good"), false, "", "hello", "HTTP/1.1 200 OK", 3},
      {server.Address("/odd"), false, "", "made", "HTTP/1.1 201 Created", 2},
      {server.Address("/missing"), false, "404 Not Found", "nope", "HTTP/1.1 404 Not Found", 2},
      {server.Address("/interim"), false, "", "ok", "HTTP/1.1 200 OK", 2},
      {server.Address("/moved"), false, "", "", "HTTP/1.1 301 Moved Permanently", 3},
      {server.Address("/moved"), true, "", "hello", "HTTP/1.1 200 OK", 3},
      {server.Address("/moved-to-file"), true, curl_easy_strerror(CURLE_UNSUPPORTED_PROTOCOL), "", "HTTP/1.1 302 Found",
       3},
      {server.Address("/empty"), false, curl_easy_strerror(CURLE_GOT_NOTHING), "", "", 0},
      {server.Address("/silent"), false, curl_easy_strerror(CURLE_OPERATION_TIMEDOUT), "", "", 0},
      {server.Address("/cut"), false, curl_easy_strerror(CURLE_PARTIAL_FILE), "hel", "HTTP/1.1 200 OK", 2},
      {server.Address("/endless"), false, curl_easy_strerror(CURLE_FILESIZE_EXCEEDED), "", "HTTP/1.1 200 OK", 1},
      {refused, false, curl_easy_strerror(CURLE_COULDNT_CONNECT), "", "", 0},
      {"file:///etc/passwd", false, curl_easy_strerror(CURLE_UNSUPPORTED_PROTOCOL), "", "", 0},
      {"no address", false, curl_easy_strerror(CURLE_URL_MALFORMAT), "", "", 0},
  };
  std::vector<Ref<WebRequest>> requests;
  for (const auto& test : cases)
    requests.push_back(WebRequest::Send({.address = test.address, .followRedirects = test.follow}));
  EXPECT_GT(Finish(), 1) << "frames go on meanwhile";

  for (std::size_t i = 0; i < requests.size(); ++i) {
    SCOPED_TRACE(cases[i].address);
    EXPECT_TRUE(requests[i]->Done());
    EXPECT_EQ(requests[i]->Error(), cases[i].error);
    EXPECT_EQ(requests[i]->Body(), cases[i].body);
    EXPECT_EQ(requests[i]->ResponseHeader("status"), cases[i].status);
    EXPECT_EQ(requests[i]->ResponseHeaders().size(), cases[i].headers);
  }
  EXPECT_EQ(requests[0]->ResponseHeader("QOSTATUS"), "17");
  EXPECT_EQ(requests[1]->ResponseHeader("X-A"), "1,2");
}

TEST_F(WebRequestTest, SendsWhatItWasGiven) {
  WebServer server({{"/", "HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n"}});
  const std::string big(2000, 'x');  // where an "Expect" header would come in
  WebRequest::Send({.address = server.Address("/"),
                    .headers = {{"token", ""}, {"Content-Length", "2000"}, {"clientVersion", "1.0\r\nEvil: yes"}},
                    .body = big});
  FinishRequests();
  WebRequest::Send({.address = server.Address("/"), .headers = {{"Content-Length", "0"}}});
  FinishRequests();

  const std::vector<std::string> received = server.Received();
  ASSERT_EQ(received.size(), 2u);
  const std::string host = "Host: 127.0.0.1:" + std::to_string(server.Port()) + "\r\nAccept: */*\r\n";
  EXPECT_EQ(received[0], "POST / HTTP/1.1\r\n" + host +
                             "token:\r\nContent-Length: 2000\r\nclientVersion: 1.0Evil: yes\r\n"
                             "Content-Type: application/x-www-form-urlencoded\r\n\r\n" +
                             big);
  EXPECT_EQ(received[1], "GET / HTTP/1.1\r\n" + host + "Content-Length: 0\r\n\r\n");
}

TEST_F(WebRequestTest, EndsOnceWhenAbortedAndWithTheRun) {
  WebServer server({{"/silent", "silent"}});
  const Ref<WebRequest> aborted = WebRequest::Send({.address = server.Address("/silent")});
  world_.Frame(1);
  aborted->Abort();
  aborted->Abort();
  EXPECT_EQ(aborted->Error(), "aborted");
  const Ref<WebRequest> left = WebRequest::Send({.address = server.Address("/silent")});
  world_.Frame(1);
  ResetRun();
  EXPECT_FALSE(RequestsUnderWay());
}

TEST_F(WebRequestTest, ASilentNameServerHoldsUpNeitherFramesNorTheEnd) {
  using Clock = std::chrono::steady_clock;
  const Clock::time_point begin = Clock::now();
  SetRequestLimits({.connectMs = 50});
  const Ref<WebRequest> request = WebRequest::Send({.address = "http://silent.example/"});
  Finish();
  EXPECT_EQ(request->Error(), curl_easy_strerror(CURLE_OPERATION_TIMEDOUT));
  WebRequest::Send({.address = "http://silent.example/"});
  world_.Frame(1);
  ResetRun();
  EXPECT_LT(Clock::now() - begin, std::chrono::seconds(2));
}

TEST_F(WebRequestTest, ReadsFilesApart) {
  const std::string path = testing::TempDir() + "velvet file.txt";
  WriteFile(path, "text");
  EXPECT_EQ(WebRequest::ReadFile("file://" + path)->Body(), "text");
  EXPECT_EQ(WebRequest::ReadFile(path)->Error(), "");
  std::filesystem::remove(path);
  const Ref<WebRequest> missing = WebRequest::ReadFile(path);
  EXPECT_TRUE(missing->Done());
  EXPECT_NE(missing->Error(), "");
}

TEST(TcpClient, SendsOrSaysWhyNot) {
  WebServer server;
  {
    TcpClient client(500);
    EXPECT_THROW(client.Send("x"), SocketError);
    EXPECT_THROW(client.Connect("localhost", 80), SocketError);
    client.Connect("127.0.0.1", server.Port());
    EXPECT_EQ(client.Send("+log|hello\r\n\r\n"), 14u);
    EXPECT_TRUE(client.IsConnected());
  }
  while (server.Received().empty()) std::this_thread::yield();
  EXPECT_EQ(server.Received()[0], "+log|hello\r\n\r\n");
  const int closed = WebServer().Port();
  EXPECT_THROW(TcpClient(500).Connect("127.0.0.1", closed), SocketError);
}

}  // namespace
