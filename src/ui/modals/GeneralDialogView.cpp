/*
 * Fills a message box template from its data. SetData keeps the data and rebuilds texts, image and
 * buttons from it, so a second call replaces what the first one laid out. WhenCreated has to run
 * before that, because it finds the text lines. A tapped button dispatches its answer and then
 * closes the popup through the AppModalView.
 */
#include "ui/modals/GeneralDialogView.h"

#include "engine/canvas/Button.h"
#include "engine/canvas/Text.h"
#include "engine/values/Localization.h"
#include "engine/world/Transform.h"
#include "engine/world/World.h"
#include "kernel/app/GameApplication.h"
#include "kernel/logging/CoreLogger.h"
#include "kernel/services/IAssetManager.h"
#include "kernel/services/IResourceLibrary.h"
#include "ui/modals/AppModalView.h"

namespace Quillo {

using Engine::GameObject;
using Engine::Ref;
using Engine::Text;

namespace {

// They are there until the frame ends, so they leave the layout first.
void DestroyChildren(const GameObject& object) {
  const auto& children = object.GetTransform().Children();
  // Walking from the end keeps the remaining indexes valid even if a child leaves the list. Three
  // children give 2, 1, 0; with none the test fails at once, so the wrapped unsigned index is
  // never used.
  for (std::size_t i = children.size(); i-- > 0;) {
    children[i]->Object().SetActive(false);
    children[i]->Object().Destroy();
  }
}

void ShowText(const Ref<GameObject>& container, const Ref<Text>& line, const std::string& text) {
  // An empty text hides the whole container and leaves the line's old text in place, unseen.
  container->SetActive(!text.empty());
  if (!text.empty()) line->SetText(Engine::Localization::Text(text));
}

}  // namespace

void GeneralDialogView::WhenCreated() {
  BaseModalView::WhenCreated();
  // Inactive children are searched too, so a line that starts switched off is still found.
  _titleTxt = titleContainer->GetBelow<Text>(Engine::Include::Inactive);
  _messageTxt = messageContainer->GetBelow<Text>(Engine::Include::Inactive);
}

void GeneralDialogView::SetData(const GeneralDialogData& data) {
  _data = data;
  InitFromData();
}

void GeneralDialogView::InitFromData() {
  closeBtn->SetActive(_data.hasCloseButton);
  ShowText(titleContainer, _titleTxt, _data.title);
  ShowText(messageContainer, _messageTxt, _data.message);
  if (_data.imagePrefabPath.empty())
    imageContainer->SetActive(false);
  else
    InsertImage(_data.imagePrefabPath);

  // Buttons of earlier data go first; otherwise a second SetData would add its buttons to them.
  DestroyChildren(*buttonsLayeout);
  buttonsContainer->SetActive(!_data.buttons.empty());
  for (const auto& button : _data.buttons) AddButton(button);
}

void GeneralDialogView::InsertImage(const std::string& path) {
  const auto library = GameApplication::Instance()->GetAssetManager().As<IResourceLibrary>();
  const auto image = library->GetResource<GameObject>(path);
  // Decided before the early return, so a path that yields no prefab hides the container instead
  // of leaving an old image or an empty frame on show.
  imageContainer->SetActive(bool(image));
  if (!image) return CoreLogger::LogWarning("GeneralDialogController", "InsertImage prefab{0} not found", path);
  DestroyChildren(*imageContainer);
  Engine::Instantiate(image, &imageContainer->GetTransform());
}

void GeneralDialogView::AddButton(const Ref<BasicDialogButtonData>& buttonData) {
  const Ref<GameObject> button = Engine::Instantiate(buttonPrefab, &buttonsLayeout->GetTransform());
  if (const auto caption = button->GetBelow<Text>()) caption->SetText(Engine::Localization::Text(buttonData->caption));
  button->Get<Engine::Button>()->onClick.Add(this, [this, buttonData] {
    // A tap while the popup is opening or open counts. The first one closes it, which leaves the
    // state at Closing or Closed, so a quick second tap on this or another button dispatches
    // nothing.
    const AppModalView::States state = _appModalView->State();
    if (state == AppModalView::States::Closing || state == AppModalView::States::Closed)
      return;  // one answer is enough
    buttonData->Dispatch();
    Close();
  });
}

void GeneralDialogView::Close() { _appModalView->Close(); }

// This view does not register for the key, since its subscribe overrides are empty. A direct call
// closes it even while its object is inactive, unlike the base's version.
bool GeneralDialogView::HandleBackButtonPress() {
  Close();
  return true;
}

void GeneralDialogView::Fields(Engine::Archive& fields) {
  BaseModalView::Fields(fields);
  fields("closeBtn", closeBtn)("titleContainer", titleContainer)("messageContainer", messageContainer);
  fields("imageContainer", imageContainer)("buttonsContainer", buttonsContainer)("buttonsLayeout", buttonsLayeout);
  fields("buttonPrefab", buttonPrefab);
}

}  // namespace Quillo
