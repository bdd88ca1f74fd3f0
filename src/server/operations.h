// The practice server's operations: what each request does to an account and what it answers. A new operation is a
// function and a row in the table of its feature.
#pragma once

#include <filesystem>

#include "quests/quest_numbers.h"
#include "server/people.h"
#include "server/practice_server.h"

namespace practice {

// Thrown by an operation that refuses: the text is the answer, and nothing has changed.
struct Refusal {
    const char* answer;
};
inline constexpr Refusal session_taken_over{"Error: 001"}, unknown_login{"Error: 002"}, too_expensive{"Error: 003"},
    text_not_allowed{"Error: 008"}, not_possible{"Error: 009"}, roster_full{"Error: 060"},
    account_blocked{"Error: 1001"}, too_little_energy{"Error 112"}, no_tries_left{"Error: 10007"},
    unknown_code{"Error: unknown_code"}, cannot_save{"Error: cannot_save"};

// The form of one request, with what else an operation may look at.
struct Fields {
    std::map<std::string, std::string> form;
    int server = 0;   // the numbered server that was asked
    int64_t now = 0;  // seconds since 1970
    std::array<int, 3> newest_client{};
    Beginning beginning = {};
    std::filesystem::path voices = {};  // the folder of spoken messages
    World* world = nullptr;
    Player* player = nullptr;  // whose session it is

    bool has(const std::string& name) const { return form.contains(name); }
    std::string text(const std::string& name) const;
    int number(const std::string& name) const;               // refuses what is no number
    std::string player_text(const std::string& name) const;  // refuses what is too long or would break an answer
};

template <class State>
struct Operation {
    std::string_view endpoint, name;
    std::string (*run)(State&, const Fields&);
};
template <class State>
using Operations = std::vector<Operation<State>>;

// Within a session. Each feature adds its own:
//     static const SessionOperations trial_operations = {{"stat_set.php", "m_LaunchBattleTrial", launch_trial}};
struct SessionOperations {
    SessionOperations(std::initializer_list<Operation<Account>> rows);
};
const Operations<Account>& session_operations();  // of all features
// Without a session: before one is open, and what concerns more than one player or server. These see the whole world.
struct WorldOperations {
    WorldOperations(std::initializer_list<Operation<World>> rows);
};

// What a client has posted.
std::map<std::string, std::string> read_form(std::string_view body);

// What the operation of that name answers; none when there is no such operation. A refusal is thrown, and may leave the
// world half changed.
std::optional<std::string> run_operation(World& world, std::string_view endpoint, Fields& fields);

// After the clock was put back, what was kept before would lie in the future: it has happened just now instead, and
// nobody waits longer than he would from now on.
void correct_times(World& world, int64_t now);

// Whether a text would part an answer's fields, or be taken for an error.
bool breaks_answer(std::string_view text);

// Joins fields with "—". Lists are taken apart, truth is 1 or 0, and a text that holds fields already goes in as it is.
template <class... Values>
std::string join(const Values&... values) {
    std::string line;
    const char* mark = "";
    const auto add = [&]<class Value>(const auto& self, const Value& value) -> void {
        if constexpr (std::is_convertible_v<Value, std::string_view>) {
            line.append(mark).append(value);
            mark = "—";
        } else if constexpr (std::is_integral_v<Value>) {
            self(self, std::to_string(value));
        } else {
            for (const auto& part : value) self(self, part);
        }
    };
    (add(add, values), ...);
    return line;
}

// The fields of every record of a list, one record after the other.
template <class List, class Row>
std::string join_rows(const List& list, Row row) {
    std::vector<std::string> rows;
    for (const auto& record : list) rows.push_back(row(record));
    return join(rows);
}

template <class T>
std::vector<T> padded(std::vector<T> list, size_t size) {
    list.resize(size);
    return list;
}

// --- Rules that several features share ---

// The player's own hero or artefact of that identifier; refuses when the list has none.
template <class List>
auto& find_own(List& list, int id) {
    const auto own = std::ranges::find_if(list, [&](const auto& one) { return one.id == id; });
    if (own == list.end()) throw not_possible;
    return *own;
}

// Of a player, on whatever server; none for somebody made up.
auto find_account(auto& world, int id) -> decltype(world.players[0].accounts.data()) {
    for (auto& player : world.players)
        for (auto& account : player.accounts)
            if (account.id == id) return &account;
    return nullptr;
}

Player& token_owner(World& world, const Fields& fields);
// The account on the server that was asked; refuses when another session has taken over.
Account& session_account(World& world, Fields& fields);
// For what is asked without a session: the token owner's account on the server that the form names.
Account& asking_account(World& world, const Fields& fields);

// Takes the price out of a purse, or refuses.
void pay(int& purse, int64_t price);
void spend_crystals(Account& account, int64_t price);  // counted for an achievement
// Into a purse, or whatever else the player gets more of: one that is full stays full.
void earn(int& purse, int count);

// By its code. Of a hero the count tells whether he is a gold one. Answers what the player has got.
std::string give_reward(Account& account, int code, int count);
// Somebody new with so many stars; he waits in the bag.
HeroCard& find_somebody(Account& account, int stars, bool gold);

// What the player does counts for a quest of the day and of the week, or for an achievement.
void count_quest(Account& account, quest::Number what, int done);
void count_achievement(Account& account, achievement::Number what, int done);

// The tutorial's step, at which the next start goes on: from each of these pairs' first on, it becomes the second. Who
// is past that stays there.
void lead_on(Account& account, std::initializer_list<std::array<int, 2>> steps);

int dice(int from, int to);  // both can come up
void seed_dice(unsigned seed);
template <class T>
const T& any_of(const std::vector<T>& all) {
    return all.at(dice(0, int(all.size()) - 1));
}

constexpr int hero_types = 66;

struct LeaderDesign;
const LeaderDesign& leader_design();  // a mistake in data/server/leaders.json throws with its place
// Anyone whose type has a skill as a leader; with one star nobody can use it yet.
std::vector<Leader> leaders_with(int stars);

struct LetterDesign;
const LetterDesign& letter_design();  // a mistake in data/server/letters.json throws with its place

void add_letter(Account& account, int64_t now, const std::string& theme, int crystals = 0);

// The player has come to that level. Who gets far by himself can't be invited any more.
void close_invitation(Account& account);
void let_invited_players_play(Account& account);            // for a day
std::string invitation_code(int id);                        // by which others tell that this player has invited them
bool has_final_reward(const Account& account, int number);  // a frame for three invited players, and one for six

constexpr int seconds_a_day = 86400;
inline int64_t day_number(int64_t now) { return now / seconds_a_day; }
inline int weekday(int64_t day) { return int((day + 3) % 7) + 1; }  // Monday is 1

// A new day: daily quests, gifts and tries begin anew.
void begin_day(Account& account, int64_t now);

// Energy comes back by itself, a point every five minutes, or every four with an advertisement's boost.
void restore_energy(Account& account, int64_t now);
int boost_left(const Account& account, int64_t now);  // in seconds

std::string artefact_row(const Artefact& artefact);
Artefact take_from_bag(Account& account, int id);  // for good; refuses a worn one
// The player's items, in pairs of name and count.
std::string item_list(const Account& account);

int deepest_row(const Dungeon& dungeon);
void dig_shaft(Account& account, int depth);             // from the way in straight down, with a lamp on each step
int64_t idle_time(const Dungeon& dungeon, int64_t now);  // seconds for which it has earned
// Makes a lamp an hour up to ten, sooner with a guild skill, and tells the seconds gathered for the next one.
int64_t restore_lamps(Account& account, int64_t now);

// Of the guild, as the start values tell them.
std::string expedition_values(const Membership& membership, int64_t now);

// The experience with which a hero reaches a level.
int experience_for(const Hero& hero, int level);
// A hero begins with what his type has.
void give_basic_stats(Hero& hero);
Hero& find_hero(Account& account, int id);
int free_id(const Account& account);  // for a new hero, in the roster or in the bag
int avatar_grade(int grade);          // heroes with more than five stars have the avatar of five
// None of the player's heroes has this avatar yet, or none in gold.
bool brings_avatar(const Account& account, const Hero& newcomer);
// He is gone: others may take his places in the formations, and his artefacts lie in the bag.
void retire(Account& account, int id);
// An evolved hero has a new identifier; his places and his artefacts go with him.
void rename_hero(Account& account, int id, int new_id);

bool is_owned(const Skin& skin);  // or only begun

constexpr int last_arena_place = people;  // where everybody begins, with his first defence
int crystals_for_place(int place);        // each day
constexpr int points_of_place(int place) { return 40 * (last_arena_place - place); }  // of those who were made up

Formation& formation(Account& account, const std::string& mode);
// Takes over the formation that a request carries.
void save_formation(Account& account, const std::string& mode, const Fields& fields);

// The level that the player has come to, counted on through all difficulties.
int level_reached(const std::array<std::string, 5>& campaign);
int total_stars(const std::array<std::string, 5>& campaign);
// As if the player had won so many and no more. He needs no tutorial then.
void win_levels(Account& account, int levels);
// Five fields for each level: its stars on each difficulty.
std::string campaign_stars(const std::array<std::string, 5>& campaign);

}  // namespace practice
