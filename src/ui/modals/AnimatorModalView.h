#pragma once

#include <string>

#include "ui/modals/AppModalView.h"

namespace Engine {
class Animator;
}

namespace Quillo {

// A popup whose animator opens and closes it. Its clips call the two Complete methods at their ends.
class AnimatorModalView : public AppModalView {
 public:
  using AppModalView::Close;
  using AppModalView::Open;
  void Open(const std::string& trigger);
  void Close(const std::string& trigger);

  void OnOpen() override;
  void OnClose() override;
  void OnOpenAnimationComplete() { AppModalView::OnOpenComplete(); }
  void OnCloseAnimationComplete() { AppModalView::OnCloseComplete(); }

  void WhenCreated() override;
  void WhenEnabled() override;
  void Fields(Engine::Archive& fields) override;

 private:
  Engine::Ref<Engine::Animator> _animator;
  std::string _openTrigger = "open";
  std::string _closeTrigger = "close";
};

}  // namespace Quillo
