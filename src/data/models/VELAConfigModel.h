/*
 * Describes the config table that lists which implementation belongs to which interface. The model
 * only hands out the list and binds nothing itself.
 */
#pragma once

#include "data/models/ConfigModel.h"

namespace Quillo {

// Which implementation the game's context puts behind an interface.
struct BindingData {
  std::string Bind;
  std::string To;
  std::vector<std::string> Options;

  std::string ToString() const;
  void Fields(Engine::Archive& fields) { fields("Bind", Bind)("To", To)("Options", Options); }
};

struct VELAConfigData : IConfigData {
  std::string id;
  // One row carries many bindings, so the id names the list and not a single binding.
  std::vector<BindingData> bindings;

  std::string GetTableName() const override { return "vela_config"; }
  std::string GetId() const override { return id; }
  std::string ToLogString() const override;
  void Fields(Engine::Archive& fields) { fields("id", id)("bindings", bindings); }
};

class VELAConfigModel : public ConfigModel<VELAConfigData> {
 public:
  // Returns a copy, so changes to it do not reach the row.
  std::vector<BindingData> GetBindings() const;
};

}  // namespace Quillo
