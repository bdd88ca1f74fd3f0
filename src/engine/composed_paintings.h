// Paintings as the bundle has them: a picture, or what puts one together from parts of others, a line for each, back to
// front: "portraits_monsters_falcon cut=... at=25,30,60 turn=30 pair". "at" is where the part's middle comes and how
// wide it gets, in percent of the whole; a "pair" stands on the other side, too.
#pragma once

#include <functional>
#include <string>

#include "engine/surface.h"

// Unpacks it in any thread, and gives none when it can't be read. Empty: there is no such painting.
std::function<Surface()> read_painting(const std::string& name);
