// Avatar frames that the campaign earns.
#pragma once

struct FrameOfCampaign {
    int level;   // the newest open one, counted on through all difficulties
    int number;  // of the frame, from 1 on
};
// Each is for a finished difficulty. The last one has always come a level early, and nobody is to lose it.
inline constexpr FrameOfCampaign frames_of_campaign[] = {{269, 2}, {537, 3}, {805, 4}, {1072, 11}};
