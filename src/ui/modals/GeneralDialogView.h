#pragma once

#include "kernel/services/GeneralDialogData.h"
#include "ui/modals/AppModalHandle.h"
#include "ui/modals/BaseModalView.h"

namespace Engine {
class Text;
}

namespace Quillo {

// Lays a message box out: what it has nothing for is left out as a whole. The back key does not close it.
class GeneralDialogView : public BaseModalView, public IModalDataReceiver<GeneralDialogData> {
 public:
  void SetData(const GeneralDialogData& data) override;
  void Close();
  void OnCloseClick() { Close(); }

  void SubscribeToBackButtonEvent() override {}
  void UnSubscribeFromBackButtonEvent() override {}
  bool HandleBackButtonPress() override;

  void WhenCreated() override;
  void Fields(Engine::Archive& fields) override;

 private:
  using Object = Engine::Ref<Engine::GameObject>;

  void InitFromData();
  void InsertImage(const std::string& path);
  void AddButton(const Engine::Ref<BasicDialogButtonData>& buttonData);

  // Parts of the template.
  Object closeBtn;
  Object titleContainer;
  Object messageContainer;
  Object imageContainer;
  Object buttonsContainer;
  Object buttonsLayeout;
  Object buttonPrefab;

  GeneralDialogData _data;
  Engine::Ref<Engine::Text> _titleTxt;
  Engine::Ref<Engine::Text> _messageTxt;
};

}  // namespace Quillo
