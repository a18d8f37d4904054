#include "framework/data/ZunaSavedBag.h"

#include "engine/device/Console.h"

namespace Brisel {

void ZunaSavedBag::Read(const std::string& text) {
  node_ = nullptr;
  try {
    node_ = Engine::JsonNode::Parse(text);
  } catch (const std::exception& error) {
    Engine::LogError("the saved values can not be read and start anew: " + std::string(error.what()));
  }
}

std::string ZunaSavedBag::GetString(const std::string& key) const { return Has(key) ? node_[key].ToText() : ""; }

}  // namespace Brisel
