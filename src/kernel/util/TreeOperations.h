#pragma once

// Small operations on whole trees of scene objects, depth first and in the order of the children.

#include <functional>
#include <string>
#include <vector>

#include "engine/world/Transform.h"

namespace Quillo {

struct SkeletonUtils {
  // A line for each object, indented: to see the bones of a model.
  static std::string PrintSkeleton(const Engine::Transform& root) { return PrintSkeleton("", root); }
  static std::string PrintSkeleton(const std::string& indent, const Engine::Transform& root);
};

struct TreeOperations {
  static Engine::Ref<Engine::Transform> Clone(const Engine::Ref<Engine::Transform>& t, bool keepName);
};

struct TreeUtils {
  using Path = std::vector<Engine::Transform*>;

  // The way around a tree: each object before and after every one of its children.
  static Path GetEulerianPath(Engine::Transform& root);
  static void EulerTour(Path& path, Engine::Transform& node);
};

struct TreeVisitor {
  // What lies below an object is left out when the visitor answers false for it.
  static void Visit(Engine::Transform& node, const std::function<bool(Engine::Transform&)>& visitor);
};

}  // namespace Quillo
