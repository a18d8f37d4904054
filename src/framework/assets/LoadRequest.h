#pragma once

// Something that is loaded over frames: a place, an asset bundle, one asset, or several of these. Whoever wants it
// steps it once a frame until it answers false, itself or with `Run`.

#include <functional>
#include <string>

#include "engine/routine/Routine.h"
#include "engine/wiring/Event.h"

namespace Brisel {

class LoadRequest : public Engine::Shared {
 public:
  bool MoveNext();  // whether it goes on
  static Engine::Routine Run(Engine::Ref<LoadRequest> request);

  bool IsDone() const { return m_IsDone; }
  float Progress() const { return m_IsDone ? 1 : RequestProgress(); }  // 0 to 1
  const std::string& Error() const { return m_Error; }
  bool HasError() const { return !m_Error.empty(); }

  // Calls a method or a closure of the owner with the request when it is done; at once when it is so already.
  template <class Owner, class Callback>
  void AddCompleted(Owner* owner, Callback callback) {
    if (!m_IsDone) return void(m_Completed.Add(owner, callback));
    Engine::Event<Engine::Ref<LoadRequest>> late;
    late.Add(owner, callback);
    late.Raise(this);
  }
  template <class Owner, class Callback>
  void RemoveCompleted(Owner* owner, Callback callback) {
    m_Completed.Remove(owner, callback);
  }

  virtual float RequestProgress() const = 0;
  virtual bool LoadTick() = 0;    // one step of the work: whether it is over
  virtual bool LoadFinish() = 0;  // takes the result: whether there is one
  virtual void Abort() {}         // nobody is called any more

 protected:
  std::string m_Error;

 private:
  bool m_IsDone = false;
  Engine::Event<Engine::Ref<LoadRequest>> m_Completed;
};

}  // namespace Brisel
