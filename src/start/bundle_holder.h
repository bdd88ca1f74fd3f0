// The downloaded pictures and sounds, for the whole run. Without them the game goes on without pictures.
#pragma once

#include "engine/bundle.h"
#include "engine/picture.h"

struct BundleHolder {
    static inline Bundle LoadedBundle;  // empty until loaded

    // Lets the drawing and the sounds find what it holds; once, at the program's start.
    static void connect();
};

// None when the bundle lacks it: "b_" and the like begin names that are made of the server's words.
Picture bundle_picture(const std::string& name);
