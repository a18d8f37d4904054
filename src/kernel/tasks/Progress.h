#pragma once

#include "kernel/tasks/ITask.h"

namespace Quillo {

// Lets an operation of the engine that knows how far it is, a scene load or a request, stand where progress is asked
// for.
class Progress {
 public:
  template <class Operation>
  static Engine::Ref<IProgress> FromAsyncOperation(const Engine::Ref<Operation>& operation) {
    return Engine::Make<AsyncOperationProgress<Operation>>(operation);
  }

 private:
  template <class Operation>
  struct AsyncOperationProgress : Engine::Shared, IProgress {
    explicit AsyncOperationProgress(const Engine::Ref<Operation>& operation) : operation(operation) {}
    float Progress() const override { return operation->Progress(); }
    Engine::Ref<Operation> operation;
  };
};

}  // namespace Quillo
