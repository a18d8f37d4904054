#pragma once

#include <string>

namespace Engine {
class GameObject;
}

namespace Brisel {

// Shows the text or the picture of a key on an interface element. A text without a key takes what it shows as its key.
void Localize(const Engine::GameObject& element, std::string& key, bool resetImageSize);

}  // namespace Brisel
