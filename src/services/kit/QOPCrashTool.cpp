#include "services/kit/QOPCrashTool.h"

#include "engine/device/Console.h"
#include "services/kit/KitService.h"

namespace Quillo {
namespace {

constexpr KitService service("getCrashTool", "QOPCrashTool::AndroidImpl: failed to get Crash Tool native instance.",
                             &IncludedServices::crashTool);

}  // namespace

void QOPCrashTool::AddBreadCrumb(const std::string& crumb) {
  if (service.IsLeftOut()) return Engine::Log("QOPCrashTool::AddBreadCrumb: " + crumb);
  service.Call("addBreadCrumb", {crumb});
}

}  // namespace Quillo
