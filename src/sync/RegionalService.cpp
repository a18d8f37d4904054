#include "sync/RegionalService.h"

#include "engine/device/Logger.h"
#include "engine/values/Json.h"
#include "engine/wiring/Injector.h"
#include "kernel/util/StringExtensions.h"
#include "kernel/wiring/IRoutineRunner.h"
#include "sync/ConnectionHandler.h"
#include "sync/ISO3166.h"

namespace Quillo {
namespace {

constexpr const char* Tag = "RegionalService";
constexpr std::size_t MostLetters = 12;

struct CountryAnswer {
  std::string country;
  void Fields(Engine::Archive& fields) { fields("country", country); }
};

std::string CountryIn(const std::string& text) {
  CountryAnswer answer;
  try {
    Engine::FromJson(text, answer);
  } catch (const std::exception&) {
    return "";
  }
  return answer.country;
}

}  // namespace

void RegionalService::Wire(Engine::Injector& from) { from.Into(connectionHandler, routineRunner, logger); }

RegionalService::TextPromise RegionalService::GetCountryCode() {
  if (_countryCode.empty()) return RefreshCountryCode();
  const TextPromise known = Engine::Make<Engine::Promise<std::string>>();
  known->Resolve(_countryCode);
  return known;
}

RegionalService::TextPromise RegionalService::RefreshCountryCode() {
  const TextPromise promise = Engine::Make<Engine::Promise<std::string>>();
  const Engine::Ref<RegionalService> self(this);
  const auto answer = [self, promise](RequestResult result, const std::string& text) {
    const std::string country = result == RequestResult::Ok ? CountryIn(text) : "";
    if (country.empty()) return promise->Fail(text);
    self->_countryCode = country;
    promise->Resolve(country);
  };
  routineRunner->StartCoroutine(connectionHandler->SendRequest(ConnectionHandler::RequestType::GetCountry, answer));
  return promise;
}

RegionalService::TextPromise RegionalService::GetCountryName(bool limitedLength) {
  const TextPromise name = Engine::Make<Engine::Promise<std::string>>();
  const auto tell = [this, name, limitedLength](const std::string& code) {
    const ISO3166Country* country = ISO3166::FromAlpha2(code);
    const std::string text = country ? country->Name : code;
    logger->Log(Tag, "Code :" + text);
    name->Resolve(limitedLength ? StringExtensions::SSubstring(text, MostLetters) : text);
  };
  GetCountryCode()->Then(this, tell).Catch(this, [name](const std::string& error) { name->Fail(error); });
  return name;
}

}  // namespace Quillo
