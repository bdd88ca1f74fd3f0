// The music of the loading screens. It plays on from scene to scene until the main screen is ready.
#pragma once

#include "engine/engine.h"

class PersistentBackground : public Component {
public:
    static inline Ref<PersistentBackground> PB;

    bool music_on = false;

    static void DestroySelf();

protected:
    void wake() override;

private:
    Task<> fade_out();
};
