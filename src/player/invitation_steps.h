// How far an invited player has to come for each of the five rewards that his progress brings.
#pragma once

#include <array>

constexpr int last_level_of_invitation = 25;  // whoever has come to it can't be invited any more

using InvitationSteps = std::array<int, 5>;

inline constexpr InvitationSteps steps_of_friends{50, 100, 200, 300, 400};
// The player's own levels, all difficulties counted on.
inline constexpr InvitationSteps own_steps[] = {{10, 75, 140, 200, 269}, {325, 375, 430, 485, 537}};

constexpr bool has_reached(const InvitationSteps& steps, int place, int progress) {
    return place >= 0 && place < int(steps.size()) && progress >= steps[place];
}
