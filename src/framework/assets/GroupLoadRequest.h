#pragma once

#include <vector>

#include "framework/assets/LoadRequest.h"

namespace Brisel {

// Loads one thing after another. What fails leaves a line in its error, and the next one is loaded all the same.
class GroupLoadRequest : public LoadRequest {
 public:
  using Provider = std::function<Engine::Ref<LoadRequest>()>;  // none when there is nothing to load

  explicit GroupLoadRequest(std::vector<Provider> providers);

  // One request for each item of a list.
  template <class T, class Provide>
  static Engine::Ref<GroupLoadRequest> Of(const std::vector<T>& items, Provide provide) {
    std::vector<Provider> providers;
    for (const T& item : items) providers.push_back([=] { return Engine::Ref<LoadRequest>(provide(item)); });
    return Engine::Make<GroupLoadRequest>(std::move(providers));
  }

  float RequestProgress() const override;
  bool LoadTick() override;
  bool LoadFinish() override;
  void Abort() override;

 private:
  void ProvideNextRequest();

  std::vector<Provider> m_Providers;
  int m_Index = -1;
  Engine::Ref<LoadRequest> m_Current;
};

}  // namespace Brisel
