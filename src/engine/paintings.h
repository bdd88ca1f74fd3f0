// The bundle's paintings, unpacked and cut where they are needed first: by those who paint beside the game's own
// thread.
#pragma once

#include <future>
#include <memory>

#include "engine/things.h"

// Of none when it can't be read. Not valid: there is no such painting.
using Painting = std::shared_future<std::shared_ptr<SDL_Surface>>;

// For the game's own thread. With a cut it is a thing, else left whole.
Painting find_painting(const std::string& name, const std::optional<Cut>& cut);
