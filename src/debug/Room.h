#pragma once

namespace Quillo {

// The debug panel with its test suites. Players never see it.
void RegisterDebug();

}  // namespace Quillo
