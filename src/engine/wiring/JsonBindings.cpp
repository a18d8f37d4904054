#include "engine/wiring/JsonBindings.h"

#include <algorithm>
#include <memory>
#include <string>
#include <vector>

#include "engine/values/Json.h"
#include "engine/values/Types.h"
#include "engine/wiring/Context.h"

namespace Engine {
namespace {

struct BindingText {
  std::string bind, to;
  std::vector<std::string> options;

  void Fields(Archive& fields) { fields("Bind", bind)("To", to)("Options", options); }
  bool Has(const char* option) const { return std::ranges::find(options, option) != options.end(); }
};

std::vector<BindingText> Read(std::string_view text) {
  std::vector<BindingText> bindings;
  try {
    FromJson(text, bindings);
  } catch (const std::exception& error) {
    throw BindingError(std::string("the bindings do not read: ") + error.what());
  }
  return bindings;
}

const Type& Registered(const std::string& name, const char* key) {
  if (const Type* type = AllTypes().Find(name)) return *type;
  throw BindingError("there is no type \"" + name + "\" for \"" + key + "\"");
}

// Makes one to see whether it fits, before anything is bound: a wrong line must not stand in the way of what would be
// bound without it.
void Check(const Type& key, const Type& made) {
  Binding().To(made);
  const std::unique_ptr<Shared> trial(made.make());
  if (!key.fits(*trial)) throw BindingError(made.name + " is no " + key.name);
}

void Bind(Context& context, const BindingText& text) {
  if (text.bind.empty()) throw BindingError("a binding has no \"Bind\"");
  const Type& key = Registered(text.bind, "Bind");
  const Type& made = text.to.empty() ? key : Registered(text.to, "To");
  Check(key, made);
  if (text.Has("Weak") && context.Binds(key)) return;

  auto binding = context.Bind(key);
  binding.To(made);
  if (!text.Has("ToSingleton")) binding.NewEachTime();
  if (text.Has("CrossContext")) binding.CrossContext();
  if (text.Has("Weak")) binding.Weak();
}

}  // namespace

void BindFromJson(Context& context, std::string_view text) {
  for (const BindingText& binding : Read(text)) Bind(context, binding);
}

}  // namespace Engine
