#pragma once

#include "framework/util/QbTransformExtensions.h"

namespace Brisel {

// The same, and layers: which cameras see a whole subtree.
class ZunaTransformExtensions : public QbTransformExtensions {
 public:
  static void SetChildLayer(const Trans& target, int layer);  // of all below it
  static void SetSelfAndChildLayer(const Trans& target, int layer);
};

}  // namespace Brisel
