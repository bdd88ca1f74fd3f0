// What leaders do when a wave or a round begins: most of them give an effect to fighters of their side, and are a row.
#pragma once

#include "skills/common_deeds.h"
#include "skills/leaders/leader_of.h"

// Where who gets something stands: in places that the leader's first values name, or always in the same ones.
struct Places {
    int named = 0;
    unsigned fixed = 0;  // bit k: place k
    bool hold(const Unit_Battle& unit, const Battle_Leader& leader) const;
};
constexpr Places named(int values) { return {.named = values}; }
constexpr Places places(auto... places) { return {.fixed = (0u | ... | (1u << places))}; }
constexpr Places in_front = places(0, 1, 2), behind = places(3, 4, 5), anywhere = places(0, 1, 2, 3, 4, 5);

enum class Chosen { all, one, as_many_as_value_1, each_by_chance_of_value_1 };

struct LeaderGift {
    int least_grade, most_grade;
    Places places;
    int blessing;
    std::vector<int> values = {};  // which of the leader's values are those of the blessing
    Chosen chosen = Chosen::all;   // of those who stand there
};
constexpr int any_lower = std::numeric_limits<int>::min(), any_higher = std::numeric_limits<int>::max();

struct LeaderSkill {
    std::vector<LeaderGift> gifts;  // the first that fits the grade
    bool for_every_type = false;    // whomever the leader leaves out otherwise
};

extern const std::unordered_map<int, LeaderSkill> wave_gifts, round_gifts;  // by the leader's type

// What no row can say.
struct LeaderCall {
    Ref<Battle_Leader> leader;
    bool is_player;  // his side
    std::vector<Fighter>& own_side() const;
    std::vector<Fighter>& other_side() const;
};
Task<> cast(LeaderCall call);
Task<> lower_special_stats(LeaderCall call);  // at a wave
Task<> wound_enemies(LeaderCall call);        // at a round
