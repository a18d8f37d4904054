/*
 * Sorts each element by its type and adds it to the model that keeps that kind: currency,
 * inventory or progress. Items take one more step, because the item config can show that an item
 * is really money. Wire has to run before Execute, since the models it fills are used without a
 * null check.
 */
#include "services/CollectGameElementsCommand.h"

#include "data/models/CurrencyStateModel.h"
#include "data/models/InventoryStateModel.h"
#include "data/models/ItemConfigModel.h"
#include "data/models/ProgressStateModel.h"

namespace Quillo {

void CollectGameElementsCommand::Wire(Engine::Injector& from) {
  GameCommand::Wire(from);
  from.Into(currencyStateModel, inventoryStateModel, itemConfigModel, progressStateModel);
}

void CollectGameElementsCommand::Execute(const std::vector<GameElementData>& gameElements) {
  logger->Log(Tag, "Execute");
  for (const GameElementData& element : gameElements) {
    logger->Log(Tag, "<color=green>Collecting game element :</color> " + element.ToString());
    Collect(element);
  }
}

void CollectGameElementsCommand::Collect(const GameElementData& element) {
  // A type without a case here changes nothing.
  switch (element.type) {
    case GameElementType::Currency:
      currencyStateModel->IncreaseCurrency(element);
      return;
    case GameElementType::Item:
      return CollectItem(element);
    case GameElementType::State:
      progressStateModel->IncreaseProgress(element);
  }
}

// An item that stands for money is turned into it.
void CollectGameElementsCommand::CollectItem(const GameElementData& element) {
  const auto item = itemConfigModel->GetItem(element.key);
  // The null test comes first because a key may be missing from the config; such an element goes
  // to the inventory as it is.
  if (item && item->itemType == ItemType::Currency)
    currencyStateModel->IncreaseCurrency(ItemConfigModel::ToGameElement(*item));
  else
    inventoryStateModel->IncreaseQuantity(element);
}

}  // namespace Quillo
