// Lets new players climb the campaign, and prints by evening how far they have come and what lies unused.
//
//     bench/balance/run climb [EVENINGS] [PLAYERS]
//
// The table shows the medians of all players. Each has his own luck, which is the same in every run.
#include "common.h"

#include <sys/mman.h>
#include <sys/wait.h>

#include <iomanip>
#include <iostream>

#include "campaign/campaign_map.h"
#include "fork_copy.h"
#include "server/climber.h"

namespace {

constexpr int battles_an_evening = 60, players_at_once = 3;

// What is told of an evening. A halt is counted in battles, strength in levels gained over all stars.
constexpr std::string_view figures[] = {"levels won", "battles",  "% lost", "longest halt", "strength", "heroes",
                                        "gold",       "crystals", "souls",  "bottles",      "energy"};
using Evening = std::array<int, std::size(figures)>;

class Climb {
public:
    explicit Climb(int seed) : player_(seed) {}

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

    Evening tell(int battles, int lost, int longest_halt) {
        practice::Account& account = player_.account;
        const Climber::Heroes team = player_.team();
        int strength = 0;
        for (const practice::Hero& hero : team) {
            strength += hero.level;
            for (int stars = 1; stars < star_count(hero.grade); ++stars) strength += last_level(stars);
        }
        constexpr int energy_of_a_bottle = 50;
        return {player_.levels_won(),
                battles,
                100 * lost / std::max(battles, 1),
                longest_halt,
                strength / int(team.size()),
                int(account.heroes.size()),
                account.gold,
                account.crystals,
                account.items["Soul"],
                account.items["Exp_h"],
                account.energy + energy_of_a_bottle * account.items["En_b"]};
    }

    Climber player_;
    int halt_ = 0, defeats_ = 0;  // battles and defeats since he came to the next level
    int replays_ = 0, replays_done_ = 0;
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

int median(const std::vector<Evening>& players, std::size_t figure) {
    std::vector<int> values;
    for (const Evening& told : players) values.push_back(told[figure]);
    std::ranges::sort(values);
    return values[values.size() / 2];
}

}  // namespace

int main(int count, char** arguments) {
    const int evenings = count > 1 ? std::atoi(arguments[1]) : 25, players = count > 2 ? std::atoi(arguments[2]) : 5;
    if (evenings < 1 || players < 1) return 1;
    const auto all = play(evenings, players);
    if (!all) return 1;

    std::cout << "evening";
    for (const std::string_view figure : figures) std::cout << "  " << figure;
    for (int evening = 0; evening < evenings; ++evening) {
        std::cout << "\n" << std::setw(7) << evening + 1;
        for (std::size_t i = 0; i < std::size(figures); ++i)
            std::cout << std::setw(2 + int(figures[i].size())) << median((*all)[evening], i);
    }
    std::cout << "\n";
}
