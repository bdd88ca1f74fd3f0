#include "heroes/hero_growth.h"

static constexpr int last_levels[most_stars] = {20, 40, 60, 80, 100, 100, 100, 100, 100, 100, 300};

int last_level(int stars) { return last_levels[std::clamp(stars, 1, most_stars) - 1]; }

StarsAndLevel stars_and_level(int strength) {
    int stars = 1;
    while (stars < most_stars && strength > last_level(stars)) strength -= last_level(stars++);
    return {stars, std::min(strength, last_level(stars))};
}

// Health, damage, defence and speed gain this share of themselves with each star, all but speed also with each level.
static MainStats growth(int star) {
    if (star < 6) return {0.043f, 0.033f, 0.033f, 0.033f};
    return {0.0165f, 0.0165f, 0.0165f, 0.0165f};
}

MainStats grown(const MainStats& basic, int stars, int level) {
    enum { health, damage, defence, speed };
    MainStats first{};         // what the star began with; the first began with nothing
    MainStats gained = basic;  // since then

    level = std::clamp(level, 1, most_levels);
    for (int star = 1;; ++star) {
        const int steps = (star == stars ? level : last_level(star)) - 1;
        const MainStats share = growth(star);
        const MainStats& base = star == 1 ? basic : first;
        // Defence alone always grows by its basic value.
        const float more[] = {base[health] * share[health], base[damage] * share[damage],
                              basic[defence] * share[defence]};
        for (int step = 0; step < steps; ++step)
            for (int stat : {health, damage, defence}) gained[stat] += more[stat];
        gained[speed] += 2.0f * float(steps);

        if (star == stars) break;
        const MainStats next = growth(star + 1);
        for (int stat : {health, damage, defence}) {
            first[stat] = (gained[stat] + gained[stat] * next[stat]) + first[stat];
            gained[stat] = 0;
        }
        gained[speed] = std::floor(gained[speed] + gained[speed] * next[speed]);
    }
    for (int stat : {health, damage, defence}) gained[stat] = first[stat] + gained[stat];
    return gained;
}
