// Lets armies of chance fight each other and prints who wins how often: the types of heroes, their forms, and leaders.
//
//     bench/balance/run [BATTLES] [STARS]
//
// All have the same stars and their highest level; three who strike from afar stand behind three who don't. Beside
// random companions a type that is as good as the others wins half of its battles. A draw counts half.
#include "common.h"

#include <iomanip>
#include <iostream>

#include "battle/battlefield.h"
#include "engine/words.h"
#include "heroes/hero_growth.h"
#include "heroes/hero_records.h"
#include "heroes/leader_values.h"
#include "heroes/unit.h"

namespace {

const auto& one_of(const auto& list) { return list[random_int(0, static_cast<int>(std::size(list)))]; }

// --- Who fights ---

int random_grade(int type, int stars) {
    const HeroRecord& record = hero_record(type);
    std::vector<int> grades;
    for (int grade = 0; grade <= 11; ++grade)
        if (star_count(grade) == stars && !record.forms[form_index(grade)].empty()) grades.push_back(grade);
    return one_of(grades);
}

FighterRecord fighter(int type, int stars) {
    const HeroRecord& record = hero_record(type);
    FighterRecord made{.type = type, .grade = random_grade(type, stars), .stars = stars, .level = last_level(stars)};
    const MainStats basic{float(record.health), float(record.damage), float(record.defence), float(record.speed)};
    const MainStats stats = grown(basic, stars, made.level);
    for (std::size_t i = 0; i < stats.size(); ++i) made.main[i] = floor(Decimal(stats[i]));
    made.rates = {float(record.accuracy), 0, base_crit_chance, base_crit_damage};
    made.passives = passives_of(type, made.grade, stars);
    return made;
}

// Takes them in turn, so that each type fights as often as the others.
class Reserve {
public:
    explicit Reserve(bool from_afar) : from_afar_(from_afar) {}
    int next() {
        if (waiting_.empty()) {
            for (const auto& [type, _] : hero_records())
                if (is_hero(type) && strikes_from_afar(type) == from_afar_) waiting_.push_back(type);
            shuffle(waiting_);
        }
        const int type = waiting_.back();
        waiting_.pop_back();
        return type;
    }

private:
    bool from_afar_;
    std::vector<int> waiting_;
};

std::array<FighterRecord, 6> army(Reserve& front, Reserve& back, int stars) {
    std::array<FighterRecord, 6> fighters;
    for (int place = 0; place < 6; ++place) fighters[place] = fighter((place < 3 ? front : back).next(), stars);
    return fighters;
}

LeaderRecord random_leader(int stars) {
    if (stars < 2) return {};
    std::vector<int> types = {0};  // one in so many has none: what a leader is worth shows beside him
    for (const auto& [type, _] : leader_values()) types.push_back(type);
    const int type = one_of(types);
    return {.type = type, .grade = type ? random_grade(type, stars) : 0};
}

// --- The table ---

struct Share {
    double won = 0;
    int battles = 0;
    void add(double result) { won += result, ++battles; }
    double percent() const { return 100 * won / battles; }
};

// A form of a type; none is the type as a whole.
struct Kind {
    int type = 0, form = -1;
    auto operator<=>(const Kind&) const = default;
    std::string name() const {
        if (!type) return "nobody";
        return localized(form < 0 ? "class_name_evol_" + std::to_string(type)
                                  : "name_" + hero_record(type).forms[form]);
    }
};

void print(const std::string& title, const std::map<Kind, Share>& shares) {
    std::vector<std::pair<Kind, Share>> rows(shares.begin(), shares.end());
    std::ranges::sort(rows, {}, [](const auto& row) { return row.second.percent(); });
    std::cout << "\n" << title << "\n" << std::fixed << std::setprecision(1);
    for (const auto& [kind, share] : rows)
        std::cout << std::setw(4) << kind.type << std::setw(7) << share.percent() << " %  " << kind.name() << " ("
                  << hero_record(kind.type).hero_class.name << ", " << share.battles << ")\n";
}

void fight_it_out(int battles, int stars) {
    std::map<Kind, Share> heroes, forms, leaders;
    const auto add = [&](const FighterRecord& hero, double won) {
        heroes[{hero.type}].add(won);
        forms[{hero.type, form_index(hero.grade)}].add(won);
    };
    Reserve front(false), back(true);
    Share in_time;  // before the player's usual battle would be lost
    for (int number = 0; number < battles; ++number) {
        const Sides sides{
            army(front, back, stars), army(front, back, stars), {random_leader(stars), random_leader(stars)}};
        constexpr int most_rounds = 100;  // the usual number leaves many battles undecided
        const auto [result, rounds] = Battlefield().fight_out(sides, most_rounds);
        in_time.add(rounds < 21);
        for (const FighterRecord& hero : sides.players) add(hero, result);
        for (const FighterRecord& hero : sides.enemies) add(hero, 1 - result);
        leaders[{sides.leaders[0].type}].add(result);
        leaders[{sides.leaders[1].type}].add(1 - result);
    }
    std::cout << "\n" << in_time.percent() << " % of the battles end within 20 rounds\n";
    const std::string with_stars = " with " + std::to_string(stars) + " stars";
    print("Heroes" + with_stars, heroes);
    print("Their forms", forms);
    if (stars > 1) print("Leaders" + with_stars, leaders);
}

}  // namespace

int main(int count, char** arguments) {
    const int battles = count > 1 ? std::atoi(arguments[1]) : 1000;
    seed_random(1);
    for (int stars = 1; stars <= 5; ++stars)
        if (count < 3 || stars == std::atoi(arguments[2])) fight_it_out(battles, stars);
}
