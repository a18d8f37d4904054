#pragma once

// Asks the player's age: a wheel of numbers to drag, tap or move by two arrows. Until one is chosen, a
// line stands in the middle and there is no way on but back.

#include "engine/values/Vector.h"
#include "framework/popups/ZunaGenericPopupBase.h"

namespace Engine {
class PointerEvent;
class RectTransform;
}  // namespace Engine

namespace Game {

class GameAgeGateDragView;

class GameAgeGateManagerView : public Brisel::ZunaGenericPopupBase {
 public:
  int CurAge() const { return curAge; }  // in the middle; -1 for none yet

  void OnRegister() override;
  void ShowPopup() override;
  void OnButtonClickWithButtonName(const std::string& buttonName) override;
  bool OnBackButtonPress() override;
  void EachFrame() override;
  void Fields(Engine::Archive& fields) override;

 private:
  using Item = Engine::Ref<GameAgeGateDragView>;
  using Finger = Engine::Ref<Engine::PointerEvent>;

  void InitAgeItems();
  void AddItem(int age, int first);
  void ListenTo(const Item& item);
  void MoveItems(float way);
  void Wrap(const Item& item) const;
  void UpdateCurAge();
  void KeepAge();

  void OnItemClick(Engine::Ref<Engine::GameObject> item);
  void OnItemsBeginDrag(Finger finger);
  void OnItemsDrag(Finger finger);
  void OnItemsEndDrag(Finger finger);
  void SettleFrom(float height, float speed);

  int minAge = 0;
  int maxAge = 99;
  int curAge = 1;
  float itemSizeY = 60;
  Engine::Color fromColor = {1, 1, 1, 0.5f};  // away from the middle
  Engine::Color toColor = {1, 1, 1, 1};       // in it
  float clickScrollSpeed = 15;
  float dragScrollSpeed = 15;
  float dragFactor = 10;
  Engine::Ref<Engine::RectTransform> scrollRect;    // where the items lie
  Engine::Ref<Engine::GameObject> ageItem;          // the template of one
  Engine::Ref<Engine::GameObject> disableOkButton;  // covers the button until there is an age
  Item imageBgUI;                                   // between the items

  std::vector<Item> ageGateItemList;
  float limitPosY = 0;
  float totalLengthY = 0;
  float m_ToGo = 0;  // until the wheel rests
  float m_Speed = 0;
  float recrodPos = 0;
  float dragEndSpeed = 0;
};

}  // namespace Game
