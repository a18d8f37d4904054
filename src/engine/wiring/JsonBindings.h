#pragma once

// Bindings that come as data: [{"Bind": "Quillo.IBannerAds", "To": "Quillo.NexaBanners", "Options": ["ToSingleton"]}].
// Only registered classes can be named.

#include <string_view>

namespace Engine {

class Context;

// Options: "ToSingleton" makes one instance for all, "CrossContext" shows it to the other contexts, "Weak" gives way to
// any other binding. Throws a BindingError that names what is wrong; the bindings before it stay.
void BindFromJson(Context& context, std::string_view text);

}  // namespace Engine
