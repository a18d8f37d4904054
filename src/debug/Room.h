#pragma once

namespace Quillo {

class BaseContext;

// The debug panel with its test suites. Players never see it.
void RegisterDebug();
void BindDebug(BaseContext& context);

}  // namespace Quillo
