/*
 * Keeps a place and its displacement apart, so that both can still be read after the move; the sum
 * is formed on request.
 */
#pragma once

#include "engine/values/Vector.h"

namespace Quillo {

// A place and how far it was moved.
class TranslatedPosition {
 public:
  TranslatedPosition(const Engine::Vector3& position, const Engine::Vector3& translation)
      : position_(position), translation_(translation) {}

  const Engine::Vector3& Position() const { return position_; }
  const Engine::Vector3& Translation() const { return translation_; }
  // A position of (1, 2, 0) moved by (0, 3, 0) gives (1, 5, 0).
  Engine::Vector3 FinalPosition() const { return position_ + translation_; }

 private:
  Engine::Vector3 position_;
  Engine::Vector3 translation_;
};

}  // namespace Quillo
