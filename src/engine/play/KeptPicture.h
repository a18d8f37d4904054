#pragma once

// The script line `expect picture NAME`: the screen still looks as in tests/play/pictures/NAME.png, a small picture
// that somebody has looked at. `expect picture NAME 560 500 300` holds only a part against it, 300 wide around that
// place.
//
//   VELVET_NEW_PICTURES=1 tools/plays build/plays/new      keeps all of them anew

namespace Engine {

void RegisterKeptPictures();

}  // namespace Engine
