#pragma once

namespace Quillo {

// Names the kernel's components for scenes and templates.
void RegisterKernel();

}  // namespace Quillo
