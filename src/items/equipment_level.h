// The level that an artefact is told to have: it grows with the campaign levels that the player has won. The practice
// server counts alike.
#pragma once

constexpr int equipment_level(int levels_won) { return (levels_won - 1) / 6 + 1; }
