#pragma once

#include <string>

#include "engine/values/JsonNode.h"

namespace Brisel {

// Small values under keys, which a record keeps as one text of JSON. What is not there reads as false, 0 or an empty
// text.
class ZunaSavedBag {
 public:
  const Engine::JsonNode& Node() const { return node_; }
  void Read(const std::string& text);  // one that is no JSON counts as empty, with a line in the log
  std::string Text() const { return node_.ToJson(); }

  bool Has(const std::string& key) const { return node_.Has(key); }
  bool GetBool(const std::string& key) const { return node_[key].AsTruth(); }
  int GetInt(const std::string& key) const { return static_cast<int>(node_[key].AsWhole()); }
  float GetFloat(const std::string& key) const { return static_cast<float>(node_[key].AsReal()); }
  std::string GetString(const std::string& key) const;
  void Set(const std::string& key, Engine::JsonNode value) { node_[key] = std::move(value); }

 private:
  Engine::JsonNode node_;
};

}  // namespace Brisel
