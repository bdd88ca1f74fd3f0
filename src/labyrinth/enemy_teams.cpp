#include "engine/random.h"
#include "heroes/hero_look.h"
#include "heroes/hero_records.h"
#include "labyrinth/enemy.h"
#include "labyrinth/labyrinth.h"
#include "labyrinth/levels.h"

namespace {

// Other types stand in front than behind. One of the three kinds in front never takes a place that is drawn again.
int draw_type(int place, bool again) {
    constexpr int in_front = 3, first_types[] = {1, 45, 56}, types_of_a_kind = 11;
    if (place >= in_front) return random_int(12, 45);
    const int kind = random_int(0, 3);
    const int first = first_types[again && kind == 1 ? 2 : kind];
    return random_int(first, first + types_of_a_kind);
}

}  // namespace

int any_grade(int type, int stars) {
    constexpr int turns = 6;  // there are one, two or three such forms, each as likely as the others
    return grade_with(type, stars, random_int(0, turns));
}

void Enemy::gather_team() {
    id = random_int(1, std::numeric_limits<int>::max() - 1);
    const auto [stars, hero_level] = enemies_of_level[Labyrinth::SelectedLevel - 1];
    team = {};
    for (int place = 0; place < std::ssize(team); ++place) {
        int type = draw_type(place, false);
        while (std::ranges::find(team, type, &EnemyRecord::type) != team.end()) type = draw_type(place, true);
        team[place] = enemy_hero(type, any_grade(type, stars), hero_level);
    }
    const EnemyRecord& seen = team[random_int(0, 6)];  // of the whole team
    Portrait->picture = picture_of("d_", seen.type, seen.grade);
}
