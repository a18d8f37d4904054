#pragma once

#include <functional>

#include "framework/buttons/ZunaUINormalButton.h"

namespace Brisel {

// A button that stands for a value. The class derived from it names itself, so that the action gets the button whole:
//
//   class FloorButton : public ZunaUIDataButton<FloorButton, std::int32_t> {};
template <class Button, class Data>
class ZunaUIDataButton : public ZunaUINormalButton {
 public:
  std::function<void(const Engine::Ref<Button>&)> OnClickAction;  // may be none; the last to hear of a click

  const Data& ButtonData() const { return m_Data; }
  void SetButtonData(Data data) { m_Data = std::move(data); }

  void OnClick() override {
    ZunaUINormalButton::OnClick();
    if (OnClickAction) OnClickAction(static_cast<Button*>(this));
  }
  void Fields(Engine::Archive& fields) override {
    ZunaUINormalButton::Fields(fields);
    fields("m_Data", m_Data);
  }

 protected:
  Data m_Data = Data();
};

}  // namespace Brisel
