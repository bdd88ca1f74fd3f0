// The chat's music makes room for voices.
#pragma once

void FadeChatMusicTo(float targetVolume, float duration);  // also while the game rests
