#include "engine/wiring/Context.h"

#include <algorithm>
#include <map>
#include <typeindex>

#include "engine/device/Console.h"
#include "engine/values/Types.h"

namespace Engine {

const Name Unnamed;

using Bindings = std::vector<Ref<Binding>>;

// Shared by all contexts of a run. Under one key each of them may have a binding of its own.
struct BindingTable {
  std::map<std::pair<std::type_index, std::string>, Bindings> bindings;
};

namespace {

std::string KeyText(const std::type_info& key, const Name& name) {
  return name.Text().empty() ? ClassName(key) : ClassName(key) + " " + name.Text();
}

// Lets the instances go only when the list is whole again: their destructors may look something up.
template <class Condition>
void RemoveIf(Bindings& bindings, Condition ends) {
  const Bindings before = bindings;
  std::erase_if(bindings, [&](const Ref<Binding>& binding) { return ends(*binding); });
}

Watch firstContext;

}  // namespace

void Binding::To(const Type& type) {
  if (!type.make || type.isComponent) throw BindingError("nothing can be made of " + type.name);
  make = type.make;
}

Context::Context(const Ref<Context>& first) : table_(first ? first->table_ : Engine::Make<BindingTable>()) {
  if (!firstContext.Get()) firstContext = Watch(*this);
}

Ref<Context> Context::First() { return static_cast<Context*>(firstContext.Get()); }

Context::~Context() {
  Injector emptying(nullptr, *this);
  for (std::size_t i = 0; i < filled_.size(); ++i) {
    const Ref<Shared> object = filled_[i].Get();
    if (!object) continue;
    try {
      object->Wire(emptying);
    } catch (...) {
      LogCaught(object.Get());  // it used a member that is empty by now
    }
  }
  for (auto& [key, bindings] : table_->bindings)
    RemoveIf(bindings, [this](const Binding& binding) { return binding.context == this; });
}

void Context::Fill(Shared& object) {
  if (filled_.size() == filled_.capacity())  // before the list grows
    std::erase_if(filled_, [](const Watch& filled) { return !filled.Get(); });
  filled_.emplace_back(object);
  Injector filling(this, object);
  object.Wire(filling);
}

void Context::Complete(Shared& object) {
  Fill(object);
  object.SetUp();
}

Ref<Binding> Context::Add(std::initializer_list<const std::type_info*> keys, const Name& name) {
  for (const std::type_info* key : keys)
    if (const Ref<Binding> other = Find(*key, name); other && other->context == this) {
      if (!other->weak) throw BindingError(KeyText(*key, name) + " is already bound in this context");
      Remove(*key, name);
    }

  const auto binding = Engine::Make<Binding>();
  binding->context = this;
  for (const std::type_info* key : keys) table_->bindings[{*key, name.Text()}].push_back(binding);
  return binding;
}

BindingOf<> Context::Bind(const Type& key, const Name& name) { return BindingOf<>(Add({key.info}, name)); }

bool Context::Binds(const Type& key, const Name& name) const { return Find(*key.info, name) != nullptr; }

void Context::Remove(const std::type_info& key, const Name& name) {
  RemoveIf(table_->bindings[{key, name.Text()}], [this](const Binding& binding) { return binding.context == this; });
}

void Context::RemoveCrossContext(const std::type_info& key) {
  RemoveIf(table_->bindings[{key, ""}], [](const Binding& binding) { return binding.crossContext; });
}

Ref<Binding> Context::Find(const std::type_info& key, const Name& name) const {
  Ref<Binding> crossContext;
  for (const Ref<Binding>& binding : table_->bindings[{key, name.Text()}]) {
    if (binding->context == this) return binding;
    if (binding->crossContext) crossContext = binding;
  }
  return crossContext;
}

Ref<Shared> Context::Get(const std::type_info& key, const Name& name) {
  if (const Ref<Binding> binding = Find(key, name)) return binding->context->InstanceOf(*binding);
  LogError("nothing is bound to " + KeyText(key, name));
  return nullptr;
}

Ref<Shared> Context::InstanceOf(Binding& binding) {
  if (!binding.make || binding.instance) return binding.instance;
  const Ref<Shared> made = binding.make();
  made->BelongToRefs();
  if (!binding.newEachTime) binding.instance = made;  // before it is filled, since services hold each other in cycles
  try {
    Complete(*made);
  } catch (...) {
    binding.instance = nullptr;
    throw;
  }
  return made;
}

Ref<Shared> Injector::Find(const std::type_info& key, const Name& name) {
  if (!context_) return nullptr;
  if (const Ref<Binding> binding = context_->Find(key, name)) return binding->context->InstanceOf(*binding);
  throw InjectionError(ClassName(typeid(object_)) + " needs " + KeyText(key, name) + ", which is not bound");
}

}  // namespace Engine
