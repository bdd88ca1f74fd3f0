// Hears what the player says.
#pragma once

#include <memory>
#include <vector>

class Microphone {
public:
    virtual ~Microphone() = default;
    virtual bool start(int rate) = 0;       // false: there is none
    virtual std::vector<float> stop() = 0;  // all since the start, from -1 to 1
};

std::unique_ptr<Microphone> open_microphone();
// Hears somebody hum, by the game's clock.
std::unique_ptr<Microphone> stand_in_microphone();

extern std::unique_ptr<Microphone> microphone;  // never none; the stand-in until the program opens another
