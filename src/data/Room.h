#pragma once

namespace Quillo {

// Names the data room's components for scenes and templates.
void RegisterData();

}  // namespace Quillo
