#pragma once

// A context knows what stands behind each key that can be injected, and makes it when somebody first needs it:
//
//   Bind<ServerTime>().CrossContext();
//   Bind<IStoreManager, StoreManager>().To<StoreManager>();  // one instance under two keys
//   Bind<IPopupHandle>().To<PopupHandle>().NewEachTime();
//   Bind<SceneModule>(moduleId).ToValue(module);             // several of one type, told apart by a name

#include <initializer_list>
#include <stdexcept>
#include <vector>

#include "engine/wiring/Injector.h"

namespace Engine {

struct InjectionError : std::runtime_error {
  using std::runtime_error::runtime_error;
};
struct BindingError : std::runtime_error {
  using std::runtime_error::runtime_error;
};

struct Type;

struct Binding : Shared {
  static Shared* Nothing() { throw BindingError("a binding was made without saying what stands behind it"); }

  // For classes known only at run time. Throws when no object can be made of it.
  void To(const Type& type);

  Context* context = nullptr;   // makes and fills the instance, whoever asks for it
  Shared* (*make)() = Nothing;  // none for a value
  Ref<Shared> instance;
  bool newEachTime = false;
  bool crossContext = false;
  bool weak = false;
};

// Says more about a binding. Without that, all who ask in one context get the same instance.
template <class... Keys>
class BindingOf {
 public:
  explicit BindingOf(Ref<Binding> binding) : binding_(std::move(binding)) {}

  template <class T>
  BindingOf& To() {
    static_assert((std::derived_from<T, Keys> && ...));
    binding_->make = []() -> Shared* { return new T; };
    return *this;
  }
  BindingOf& To(const Type& type) {
    binding_->To(type);
    return *this;
  }
  template <class T>
  BindingOf& ToValue(const T& value) {  // a Ref or a pointer
    static_assert((std::convertible_to<T, Ref<Keys>> && ...));
    binding_->make = nullptr;
    binding_->instance = Ref(value).template As<Shared>();
    return *this;
  }
  BindingOf& NewEachTime() {
    binding_->newEachTime = true;
    return *this;
  }
  BindingOf& CrossContext() {
    binding_->crossContext = true;
    return *this;
  }
  BindingOf& Weak() {  // a later one takes its place
    binding_->weak = true;
    return *this;
  }

 private:
  Ref<Binding> binding_;
};

class Context : public Shared {
 public:
  // The contexts of a run see each other's cross-context bindings: the later ones join the first.
  explicit Context(const Ref<Context>& first = First());

  // None before there is one and when it has ended.
  static Ref<Context> First();

  // Empties the injected members of all that it filled, since services hold each other in cycles.
  ~Context() override;

  // A single key stands for itself, unless the binding says otherwise.
  template <class... Keys>
  BindingOf<Keys...> Bind(const Name& name = Unnamed) {
    BindingOf<Keys...> binding(Add({&typeid(Keys)...}, name));
    if constexpr (sizeof...(Keys) == 1 && (std::is_default_constructible_v<Keys> && ...))
      binding.template To<Keys...>();
    return binding;
  }

  BindingOf<> Bind(const Type& key, const Name& name = Unnamed);

  // Takes the place of a cross-context binding, if there is one. Who holds the old instance keeps it.
  template <class... Keys>
  BindingOf<Keys...> Rebind() {
    (RemoveCrossContext(typeid(Keys)), ...);
    return Bind<Keys...>();
  }

  template <class Key>
  void Unbind(const Name& name = Unnamed) {
    Remove(typeid(Key), name);
  }
  template <class Key>
  bool Binds(const Name& name = Unnamed) const {
    return Find(typeid(Key), name) != nullptr;
  }
  bool Binds(const Type& key, const Name& name = Unnamed) const;

  // None, with a line in the log, when nothing is bound.
  template <class Key>
  Ref<Key> GetInstance(const Name& name = Unnamed) {
    return Get(typeid(Key), name).template As<Key>();
  }

  // A new object, wired and set up.
  template <class T>
  Ref<T> Make() {
    const Ref<T> made = New<T>();
    Complete(*made);
    return made;
  }

  // Wires an object that somebody else made: a view at its creation.
  void Fill(Shared& object);

 private:
  friend Injector;

  Ref<Binding> Add(std::initializer_list<const std::type_info*> keys, const Name& name);
  void Remove(const std::type_info& key, const Name& name);
  void RemoveCrossContext(const std::type_info& key);
  Ref<Binding> Find(const std::type_info& key, const Name& name) const;
  Ref<Shared> Get(const std::type_info& key, const Name& name);
  Ref<Shared> InstanceOf(Binding& binding);
  void Complete(Shared& object);

  Ref<struct BindingTable> table_;
  std::vector<Watch> filled_;
};

}  // namespace Engine
