/*
 * Declares the service that shows a message box described by GeneralDialogData and answers the
 * modal handle it is shown under.
 */
#pragma once

#include "kernel/app/IService.h"

namespace Quillo {

class IModalHandle;
struct GeneralDialogData;

// The ready-made message box.
class IGeneralDialogService : public virtual IService {
 public:
  // The handle can be null: NullGeneralDialogService shows nothing and returns none.
  virtual Engine::Ref<IModalHandle> Show(const GeneralDialogData& data, bool isOverriding, bool isCloseOnOutSideTap,
                                         bool stacking) = 0;
};

}  // namespace Quillo
