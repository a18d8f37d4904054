/*
 * Shows no message box: Show ignores its arguments and returns null, so callers must check the
 * handle before using it.
 */
#pragma once

#include "kernel/app/NullService.h"
#include "kernel/services/IGeneralDialogService.h"

namespace Quillo {

class NullGeneralDialogService : public NullService, public IGeneralDialogService {
 public:
  Engine::Ref<IModalHandle> Show(const GeneralDialogData&, bool, bool, bool) override { return nullptr; }
};

}  // namespace Quillo
