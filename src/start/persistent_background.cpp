/*
 * Keeps one music node alive through scene changes. The first to wake becomes PB, and a later one
 * destroys its own node while PB is set. DestroySelf ends it, with a fade of one second if music
 * was on at waking, else at once.
 */
#include "start/persistent_background.h"

#include "engine/platform.h"

void PersistentBackground::wake() {
    if (PB) return node()->destroy();
    PB = this;
    keep_through_scenes(node());
    music_on = platform.settings.get("Music", true);
    if (!node()->sound) return;
    node()->sound->loop = true;
    if (music_on) {
        node()->sound->play();
    } else {
        node()->sound->stop();
    }
}

void PersistentBackground::DestroySelf() {
    if (!PB) return;
    if (PB->music_on) {
        PB->start(PB->fade_out());
    } else {
        PB->node()->destroy();
    }
    // Cleared while the fade still runs, so a second call does nothing and a new node can take the
    // place.
    PB = nullptr;
}

Task<> PersistentBackground::fade_out() {
    constexpr float duration = 1;
    if (node()->sound) {
        const float volume = node()->sound->volume();
        for (float time = 0; time < duration;) {
            time += game_clock.delta;
            // Falls evenly from the present volume: 0.8 is down to 0.6 after a quarter of a
            // second.
            node()->sound->set_volume(volume * (1 - time / duration));
            co_await next_frame();
        }
        node()->sound->stop();
    }
    node()->destroy();
}
