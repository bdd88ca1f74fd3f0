// Lets new players climb the campaign, and prints by evening how far they have come and what lies unused; then, how
// many levels they have won when a trial's stages open and when they are as strong as who waits there.
//
//     bench/balance/run climb [EVENINGS] [PLAYERS]
//
// Both tables show the medians of all players. Each has his own luck, which is the same in every run.
#include "common.h"

#include <sys/mman.h>
#include <sys/wait.h>

#include <iomanip>
#include <iostream>
#include <limits>

#include "campaign/campaign_map.h"
#include "fork_copy.h"
#include "server/battle.h"
#include "server/climber.h"

namespace {

constexpr int battles_an_evening = 60, players_at_once = 3, trial_stages = 12;

// What is told of an evening. A halt is counted in battles, strength in levels gained over all stars.
constexpr std::string_view figures[] = {"levels won", "battles",  "% lost", "longest halt", "strength", "heroes",
                                        "gold",       "crystals", "souls",  "bottles",      "energy"};
constexpr int not_yet = std::numeric_limits<int>::max();
struct Evening {
    std::array<int, std::size(figures)> told;
    std::array<int, trial_stages> stages;  // levels won when he became strong enough for each, or not_yet
};

class Climb {
public:
    explicit Climb(int seed) : player_(seed) { stages_.fill(not_yet); }

    Evening play_evening() {
        int battles = 0, lost = 0, longest_halt = 0;
        for (; battles < battles_an_evening && player_.levels_won() < levels_of_a_map; ++battles) {
            const int next = player_.levels_won() + 1;
            const auto won = player_.fight(replays_ ? earlier_level() : next);
            if (!won) break;
            lost += !*won;
            longest_halt = std::max(longest_halt, ++halt_);
            go_on(next, *won);
            player_.grow();
            look_at_trials();
        }
        const Evening told = tell(battles, lost, longest_halt);
        player_.begin_day();
        player_.grow();
        return told;
    }

private:
    // A tenth of the way back, where he wins with ease. Twelve in turn together bring some of everything.
    int earlier_level() { return std::max(1, player_.levels_won() * 9 / 10 - replays_done_++ % 12); }

    // Whom a level has beaten twice, he grows by five earlier ones before he tries again.
    void go_on(int next, bool won) {
        if (replays_ > 0) {
            --replays_;
        } else if (player_.levels_won() == next) {
            halt_ = defeats_ = 0;
        } else if (!won && ++defeats_ % 2 == 0) {
            replays_ = 5;
        }
    }

    int strength() const {
        const Climber::Heroes team = player_.team();
        int strength = 0;
        for (const practice::Hero& hero : team) {
            strength += hero.level;
            for (int stars = 1; stars < star_count(hero.grade); ++stars) strength += last_level(stars);
        }
        return strength / int(team.size());
    }

    void look_at_trials() {
        const int reached = strength();
        for (int stage = 1; stage <= trial_stages; ++stage)
            if (reached >= practice::amount_at(practice::battle_design().trial_strength, stage))
                stages_[stage - 1] = std::min(stages_[stage - 1], player_.levels_won());
    }

    Evening tell(int battles, int lost, int longest_halt) {
        practice::Account& account = player_.account;
        constexpr int energy_of_a_bottle = 50;
        return {{player_.levels_won(), battles, 100 * lost / std::max(battles, 1), longest_halt, strength(),
                 int(account.heroes.size()), account.gold, account.crystals, account.items["Soul"],
                 account.items["Exp_h"], account.energy + energy_of_a_bottle * account.items["En_b"]},
                stages_};
    }

    Climber player_;
    int halt_ = 0, defeats_ = 0;  // battles and defeats since he came to the next level
    int replays_ = 0, replays_done_ = 0;
    std::array<int, trial_stages> stages_;
};

// Everybody plays in a process of his own. None when one has failed.
std::optional<std::vector<std::vector<Evening>>> play(int evenings, int players) {
    const std::size_t size = sizeof(Evening) * evenings * players;
    void* shared = mmap(nullptr, size, PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    if (shared == MAP_FAILED) return {};
    auto* told = static_cast<Evening*>(shared);  // an evening's players side by side

    bool sound = true;
    const auto wait_for_one = [&] {
        int status = 0;
        const bool somebody = wait(&status) > 0;
        sound &= !somebody || status == 0;
        return somebody;
    };
    for (int player = 0; player < players; ++player) {
        if (player >= players_at_once) wait_for_one();
        if (fork_copy()) continue;
        Climb climb(player + 1);
        for (int evening = 0; evening < evenings; ++evening) told[evening * players + player] = climb.play_evening();
        _exit(0);
    }
    while (wait_for_one()) {}
    if (!sound) return {};

    std::vector<std::vector<Evening>> all;
    for (int evening = 0; evening < evenings; ++evening)
        all.emplace_back(told + evening * players, told + (evening + 1) * players);
    return all;
}

int median(const std::vector<Evening>& players, auto numbers, std::size_t place) {
    std::vector<int> values;
    for (const Evening& evening : players) values.push_back((evening.*numbers)[place]);
    std::ranges::sort(values);
    return values[values.size() / 2];
}

void print_evenings(const std::vector<std::vector<Evening>>& all) {
    std::cout << "evening";
    for (const std::string_view figure : figures) std::cout << "  " << figure;
    for (std::size_t evening = 0; evening < all.size(); ++evening) {
        std::cout << "\n" << std::setw(7) << evening + 1;
        for (std::size_t i = 0; i < std::size(figures); ++i)
            std::cout << std::setw(2 + int(figures[i].size())) << median(all[evening], &Evening::told, i);
    }
    std::cout << "\n";
}

void print_trials(const std::vector<Evening>& players) {
    std::cout << "\ntrial stage  opens after  strong enough after\n";
    for (int stage = 1; stage <= trial_stages; ++stage) {
        const int levels = median(players, &Evening::stages, stage - 1);
        std::cout << std::setw(11) << stage << std::setw(13)
                  << practice::amount_at(practice::battle_design().trial_needs, stage) << std::setw(21)
                  << (levels == not_yet ? "-" : std::to_string(levels)) << "\n";
    }
}

}  // namespace

int main(int count, char** arguments) {
    const int evenings = count > 1 ? std::atoi(arguments[1]) : 25, players = count > 2 ? std::atoi(arguments[2]) : 5;
    if (evenings < 1 || players < 1) return 1;
    const auto all = play(evenings, players);
    if (!all) return 1;

    print_evenings(*all);
    print_trials(all->back());
}
