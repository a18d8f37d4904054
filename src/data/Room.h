#pragma once

namespace Quillo {

class BaseContext;

// Names the data room's components for scenes and templates.
void RegisterData();
void BindData(BaseContext& context);

}  // namespace Quillo
