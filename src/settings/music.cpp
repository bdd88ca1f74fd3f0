#include "settings/music.h"

#include "engine/platform.h"
#include "settings/device_locale.h"

void Music::wake() {
    auto& settings = platform.settings;
    _Music = settings.get("Music", true);
    _Sound = settings.get("Sound", true);
    _Dialogue = settings.get("Dialogue", device_locale().language == "ru");  // the voices speak Russian
}

MEMBERS(Music, Music_list, enable_audio, disable_audio)
