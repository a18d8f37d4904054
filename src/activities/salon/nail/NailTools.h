#pragma once

// The tools of the nail salon, one for each kind of thing, and the eraser.

#include <set>

#include "activities/salon/nail/NailItemButton.h"

namespace Game {

// What is dropped on a finger. The thing itself is the tool; it lies beside the player's finger, who sees where it
// goes.
class NailDropButton : public NailItemButton {
 public:
  void Fields(Engine::Archive& fields) override;

 protected:
  void Init() override;
  void OnItemDragStart() override;
  void OnItemDragMove() override;
  void OnItemDragEnd() override;

  virtual void PutOn(int finger) = 0;
  void DropOn(const Engine::Ref<NailItemTag>& place);

  Place m_IconPos;  // where the thing is while a finger carries it

 private:
  Icon m_Icon;
};

class NailShapeButton : public NailDropButton {
  void PutOn(int finger) override;
};
class NailPatternButton : public NailDropButton {
  void PutOn(int finger) override;
};
class NailRhinestoneButton : public NailDropButton {
  void PutOn(int finger) override;
};
// Who lets a ring go further up her finger sees it slide down to its place.
class NailRingButton : public NailDropButton {
 public:
  void OnQbDragEnd(Engine::PointerData eventData) override;

 private:
  void PutOn(int finger) override;
};

class NailAccessoryButton : public NailItemButton {
 public:
  void Fields(Engine::Archive& fields) override;

 protected:
  void Init() override;
  void OnItemDragMove() override;

 private:
  Icon m_Icon;
};

// A polish or a sticker. Out of its bottle comes a brush, whose tip paints.
class NailPolishButton : public NailItemButton {
 public:
  void Fields(Engine::Archive& fields) override;

 protected:
  void Init() override;
  void OnItemDragStart() override;
  void OnItemDragMove() override;
  void OnItemDragEnd() override;

 private:
  void HoldTool(bool held);

  Icon m_Icon, m_Tool;
  Place m_PaintTrans;
  Place m_DragPos, m_DefaultPos;  // of what holds the tool
  std::set<int> m_Painted;        // fingers, since it was taken
};

// At the end of every list. It takes off what the list puts on.
class NailClearButton : public NailItemButton {
 public:
  void Fields(Engine::Archive& fields) override;

 protected:
  void OnItemDragStart() override;
  void OnItemDragMove() override;
  void OnItemDragEnd() override;

 private:
  void TakeOff(int finger);

  Place m_Icon, m_PaintTrans, m_DragPos, m_DefaultPos;
};

}  // namespace Game
