// Sends what the player has said to the channel that is open.
#pragma once

#include "chat/wav_encoder.h"
#include "engine/task.h"

AudioClip NormalizeClip(AudioClip clip, float target);  // as loud as can be, unless it is silent
Task<> UploadVoice(AudioClip recorded);
