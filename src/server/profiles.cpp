// Other players as the player looks at them: found by their number, by their profile, and on the champions' boards.
#include "server/profiles.h"

#include "arena/champion_order.h"
#include "engine/numbers.h"
#include "server/battle.h"
#include "server/guilds.h"

namespace practice {

namespace {

// Sets a failed search apart from the other refusals of this file, which throw not_possible.
constexpr Refusal nobody_found{"Error: 678"};

// Finds made-up players only, since the number is turned into a rank. 5007 gives rank 7; a text
// that is no number becomes 0, which has no rank either and ends in the refusal.
std::string search_player(World& world, const Fields& fields) {
    const Account& account = asking_account(world, fields);
    const int rank = rank_of(read_int(fields.text("searchID")).value_or(0));
    if (!rank) throw nobody_found;
    const Person person = neighbour(account, rank);
    const auto guild = guild_with(world, person.id);
    return join(relation_to(account, person.id), person.id, person.server, person.name, person.level, person.avatar,
                person.frame, guild ? guild->name : "", person.reputation);
}

// What a profile tells, beside the relation.
struct Profile {
    // A whole account even for somebody made up, so that look_at_player can treat him like one
    // with a saved game.
    Account game;
    Progress progress{};
    int points = 0;
    std::string place = "";  // in the arena
};

// Foreigners have no place in this arena: for a rank above people the points stay 0 and the place
// stays empty.
Profile profile_of_rival(const Account& account, int rank) {
    Profile profile{game_of(rank), progress_of(rival(rank), account.town.friends.days)};
    if (rank > people) return profile;
    // If the player holds place 10, rank 9 keeps place 9 and rank 10 moves to 11. Without a place
    // of his own (0) nobody has to move.
    const int own = account.arena.place, place = own && rank >= own ? rank + 1 : rank;  // the player stands between
    profile.points = std::max(0, points_of_place(place));
    profile.place = std::to_string(place);
    return profile;
}

// Tries three sources in turn: the made-up players, whose numbers form a fixed range, then the
// saved accounts, then the lists of the player who asks. The last one throws if it doesn't know
// the number either.
Profile find_profile(const World& world, const Account& account, int id) {
    if (const int rank = rank_of(id)) return profile_of_rival(account, rank);
    if (const Account* game = find_account(world, id)) {
        const Arena& arena = game->arena;
        // The account is copied into the profile, so that work on the profile leaves the saved
        // game alone. Place 0 becomes an empty text, as for foreigners.
        return {*game, progress_of(*game), arena.points, arena.place ? std::to_string(arena.place) : ""};
    }
    const Person& person = listed_person(account, id);
    return {game_of(person), progress_of(person, account.town.friends.days)};
}

// With no hero in the defence even the mark "‖" is left out, so the answer then has no team part
// at all.
std::string team_row(Account& game) {
    const auto& team = formation(game, "arena_defense").heroes;
    if (!std::ranges::any_of(team, std::identity())) return "";
    return "‖" + join_rows(team, [&](int id) {
               // An empty place is sent as a hero of level 0 instead of being skipped, so the
               // others keep their positions.
               const Hero hero = id ? find_hero(game, id) : Hero{.level = 0};
               return join(hero.type, hero.grade, hero.level, hero.gold, hero.skin);
           });
}

std::string look_at_player(World& world, const Fields& fields) {
    const Account& account = asking_account(world, fields);
    const int id = fields.number("player_add_id");
    Profile profile = find_profile(world, account, id);
    Account& game = profile.game;
    // The names are bound by position and have to follow the order in which progress_of fills the
    // array. In the answer elite stands elsewhere, behind the guild.
    const auto [campaign, elite, dungeon, artefacts, heroes, gems, labyrinth] = profile.progress;
    const Leader leader = formation(game, "arena_defense").leaders[0];
    // Without a guild its name is sent as "0" here, while search_player sends an empty text.
    const auto guild = guild_with(world, id);
    return join(relation_to(account, id)) + team_row(game) + "‗" +
           join(profile.points, defence_power(game), game.slogan, profile.place, campaign, dungeon, artefacts, heroes,
                gems, guild ? guild->name : "0", guild ? guild->flag : 0, guild ? guild->emblem : 0, elite, leader.type,
                leader.grade, leader.gold, labyrinth);
}

struct Champion {
    Person person;
    Progress progress{};
    // Rankings count from 1 and the array from 0: ranking 3 reads progress[2], the deepest row of
    // the dungeon.
    std::string row(int ranking) const {
        return join(person.id, person.name, person.level, person.avatar, progress[ranking - 1], person.frame,
                    person.reputation, person.server);
    }
};

std::string champions(Account& account, const Fields& fields) {
    constexpr size_t shown = 50;
    const int ranking = fields.number("typeLeader");
    // Has to come before any use of the number, because ranking - 1 is an index.
    if (ranking < 1 || ranking > rankings) throw not_possible;
    // The player goes in first, which lets him win ties: max_element gives the first of equal
    // ones, and the stable sort keeps their order.
    std::vector<Champion> all = {{person_of(account), progress_of(account)}};
    for (int rank = 1; rank <= (fields.text("global") == "1" ? people + foreigners : people); ++rank) {
        const Person person = neighbour(account, rank);
        all.push_back({person, progress_of(person, account.town.friends.days)});
    }

    // Makes a projection for one ranking. The inner function copies the number, since the
    // parameter is gone by the time it is called.
    const auto value = [&](int of) { return [=](const Champion& one) { return one.progress[of - 1]; }; };
    std::vector<std::string> first_places;
    // Needs the list in its first order, so it stays before the sort; otherwise ties would be
    // decided by the chosen ranking.
    for (const int other : other_rankings(ranking))
        first_places.push_back(std::ranges::max_element(all, {}, value(other))->row(other));
    std::ranges::stable_sort(all, std::greater(), value(ranking));
    // Looked up before the list is cut to 50: as the 60th he is at index 59, and his place is
    // still told although his row isn't shown.
    const auto own = std::ranges::find(all, account.id, [](const Champion& one) { return one.person.id; });
    const std::string place = join(own - all.begin() + 1, own->progress[ranking - 1]);
    all.resize(std::min(all.size(), shown));
    return place + "⌓" + join(first_places) + "⁐" +
           join_rows(all, [&](const Champion& one) { return one.row(ranking); });
}

}  // namespace

// The first list that knows the number decides. The result refers into the account, so it must not
// be used after that list has changed.
const Person& listed_person(const Account& account, int id) {
    for (const Talk& talk : account.town.talks.open)
        if (talk.with.id == id) return talk.with;
    for (const Person& person : account.blocked)
        if (person.id == id) return person;
    for (const Invited& invited : account.invited)
        if (invited.person.id == id) return invited.person;
    for (const ArenaBattle& battle : account.arena.history)
        if (battle.rival.id == id) return battle.rival;
    throw not_possible;
}

Person neighbour(const Account& account, int rank) {
    constexpr int servers = 3;
    Person person = rival(rank);
    // Foreigners come from the next server in the circle of three: 1 gives 2, 2 gives 3, and 3
    // gives 1.
    person.server = rank > people ? account.server % servers + 1 : account.server;
    // Replaces the frame that rival gave him. If he is the first in several things, the last entry
    // of the list wins.
    for (auto [frame, owner] : frames_of_the_first)
        if (owner(account) == person.id) person.frame = frame;
    return person;
}

// These two get the whole world, because they also look into guilds and, for a profile, other
// saved accounts. The champions need no more than the player's account.
static const WorldOperations profile_operations_of_all = {
    {"stat_get.php", "m_friendsearchID_New", search_player},
    {"stat_get.php", "m_get_another_player_0433", look_at_player},
};
static const SessionOperations champion_operations = {{"stat_get.php", "m_getLeaders_0436", champions}};

}  // namespace practice
