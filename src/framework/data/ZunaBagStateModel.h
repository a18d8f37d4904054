#pragma once

// A saved record with a bag of small values, told apart by their keys. Every change is saved at once.
//
//   record->SetData("CurrentGuideIndex", 2);

#include "data/models/StateModel.h"
#include "framework/data/ZunaSavedBag.h"

namespace Brisel {

template <class T>  // T keeps the bag in `SaveStr`
class ZunaBagStateModel : public Quillo::StateModel<T> {
 public:
  // A key holds a truth value, a number or a text; one that is missing reads as false, 0 or an empty text.
  const Engine::JsonNode& JsData() const { return m_JsData.Node(); }
  void SetData(const std::string& key, bool value) { SetInBag(key, value); }
  void SetData(const std::string& key, int value) { SetInBag(key, value); }
  void SetData(const std::string& key, float value) { SetInBag(key, double{value}); }
  void SetData(const std::string& key, const std::string& value) { SetInBag(key, value); }
  void SetData(const std::string& key, const char* value) { SetInBag(key, value); }
  bool GetBool(const std::string& key) const { return m_JsData.GetBool(key); }
  int GetInt(const std::string& key) const { return m_JsData.GetInt(key); }
  float GetFloat(const std::string& key) const { return m_JsData.GetFloat(key); }
  std::string GetString(const std::string& key) const { return m_JsData.GetString(key); }
  bool HasKey(const std::string& key) const { return m_JsData.Has(key); }

  void StateSave() {
    this->_data->SaveStr = m_JsData.Text();
    this->Save();
  }

 protected:
  // The server may have brought another record: what was read from the old one goes.
  void OnLoaded() override { m_JsData.Read(this->_data->SaveStr); }

  template <class Field>
  void Store(Field& field, Field value) {
    field = std::move(value);
    this->Save();
  }

 private:
  void SetInBag(const std::string& key, Engine::JsonNode value) {
    m_JsData.Set(key, std::move(value));
    StateSave();
  }

  ZunaSavedBag m_JsData;
};

}  // namespace Brisel
