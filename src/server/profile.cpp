// The player himself: start values, timers, energy, the day, his name and looks, and whom he blocks.
#include "campaign/frames_of_campaign.h"
#include "heroes/hero_records.h"
#include "heroes/unit.h"
#include "labyrinth/levels.h"
#include "server/market.h"
#include "server/people.h"

namespace practice {

namespace {

// The length of the row of zeros that day_state sends: its array is value-initialised there, so
// each entry is 0.
constexpr int labyrinth_zones = 52;

// The values carry no names, so their order is the format: a new one in the middle would shift
// those behind it. The last column is a constant 0.
std::string hero_row(const Hero& hero) {
    return join(hero.id, hero.type, hero.grade, hero.level, hero.exp, hero.gold, hero.skin, hero.hp, hero.damage,
                hero.defense, hero.speed, hero.accuracy, 0);
}

// Gathers the account into one answer: a long row of single values first, then the heroes, the
// campaign's stars, the items and three formations, told apart by the mark before each part. The
// energy is restored first, because the row reads both the energy and the seconds since energy_at.
std::string start_values(Account& account, const Fields& fields) {
    restore_energy(account, fields.now);
    const std::string& mail = fields.player->mail;
    // Without a guild the coins are sent as an empty text, not left out, so that the values after
    // them keep their positions.
    const Membership& membership = account.town.membership;
    // A fourth count is read as well, but it stands at the very end of the row, away from the
    // other three.
    const auto& refreshes = account.shop.refreshes;
    const std::string profile =
        join(account.id, account.name, account.level, account.exp, account.gold, account.crystals, account.energy,
             account.max_energy, account.hero_places, account.avatar, !mail.empty(), fields.now - account.energy_at,
             account.arena.points, account.slogan, membership.guild, account.name_changed, account.frame, refreshes[0],
             refreshes[1], refreshes[2], 0, account.hearts, account.hearts_today, account.free_summon,
             boost_left(account, fields.now), mail, account.tutorial_step, level_reached(account.campaign),
             account.shop.first_gift, membership.guild ? join(membership.coins) : "", account.feedback_given,
             expedition_values(membership, fields.now), level_reached(account.elite_campaign),
             account.labyrinth.reputation, refreshes[3]);
    return profile + "‗" + join_rows(account.heroes, hero_row) + "┬!" + campaign_stars(account.campaign) + "‖" +
           item_list(account) + "⌓" + join(formation(account, "campaign").heroes) + "⁐" +
           join(formation(account, "arena_defense").heroes) + "⊡" + join(formation(account, "arena_attack").heroes);
}

// The short form of what start_values tells about energy. Restoring has to come before the join,
// so that the energy and the time since energy_at go by the time of this request.
std::string energy(Account& account, const Fields& fields) {
    restore_energy(account, fields.now);
    return join(account.energy, fields.now - account.energy_at, boost_left(account, fields.now));
}

// The part after "┬" makes the game reset its day, so it is sent once for each change.
std::string day_state(Account& account, const Fields& fields) {
    // With 100 as the saved day and a request on day 102, two days have passed. Both numbers are
    // taken before begin_day moves the saved day on.
    const int64_t today = day_number(fields.now), passed = today - account.day;
    // The first value is the time left of today in seconds: 3600 seconds after its start it is
    // 86400 - 3600 = 82800.
    const std::string day = "‖" + join((today + 1) * seconds_a_day - fields.now, weekday(today), passed);
    // On the same day, or when the clock has gone back, the account stays as it is and the answer
    // ends here.
    if (passed <= 0) return day;
    // This sets the saved day to today, so the next request of the day takes the short way out
    // above. It has to run before the offers and the arena's crystals are read, since it renews
    // both.
    begin_day(account, fields.now);
    std::vector<std::string> offers;
    for (const SkinOffer& offer : account.skin_offers) offers.push_back(join(offer.type, offer.grade, offer.number));
    return day + "—┬" +
           join(account.arena.place_crystals, 0, 0, first_in_arena(account), std::array<int, labyrinth_zones>{},
                offers);
}

// Timers and tries of several modes that the main screen shows as buttons and red points.
std::string timers(Account& account, const Fields& fields) {
    Dungeon& dungeon = account.dungeon;
    // Stands in a statement of its own because the join below also reads the lamps, and C++ leaves
    // open in which order the arguments of a call are evaluated.
    const int64_t next_lamp = restore_lamps(account, fields.now);
    const Boss& boss = account.boss;
    const Labyrinth& labyrinth = account.labyrinth;
    return join(idle_time(dungeon, fields.now), dungeon.idle_length, dungeon.lamps, next_lamp, dungeon.lamps_bought,
                labyrinth.map_changed, labyrinth.changes, boss.tries, boss.reward_taken, boss.chat_frame_won,
                boss.damage_before, boss.tries_bought, labyrinth.rune_ready, labyrinth.rune_taken, labyrinth.best_zone,
                0, account.town.post.inviter, account.shop.daily_keys, account.shop.daily_keys_taken);
}

// The first change is free, later ones cost 500 crystals. The text is checked before the payment,
// so a refused name costs nothing.
std::string change_name(Account& account, const Fields& fields) {
    constexpr int price = 500;
    const std::string name = fields.player_text("NamePost");
    // The size counts bytes, not letters: in UTF-8 a letter outside ASCII takes two or more of
    // them.
    if (name.size() < 4 || name.size() > 60) throw text_not_allowed;
    // Throws when the crystals don't suffice, and then neither the name nor the mark of a change
    // has been touched.
    if (account.name_changed) spend_crystals(account, price);
    account.name_changed = true;
    return account.name = name;
}

std::string change_slogan(Account& account, const Fields& fields) {
    return account.slogan = fields.player_text("newSlogan");
}

// A picture for every form that the roster holds: its code, and whether such a hero is gold.
std::map<std::string, bool> avatar_codes(const Account& account) {
    std::map<std::string, bool> codes;
    // Heroes with the same type and avatar grade share one code. A new entry starts as false and
    // |= adds to it, so one gold hero among them is enough: a plain and a gold one under "3_5"
    // give true, which avatars sends as "3_5_1".
    for (const Hero& hero : account.heroes)
        codes[std::to_string(hero.type) + "_" + std::to_string(avatar_grade(hero.grade))] |= hero.gold;
    return codes;
}

// The ending "_1" or "_0" is added just for this answer. The keys of the map don't have it, and
// choose_avatar expects a code without it.
std::string avatars(Account& account, const Fields&) {
    constexpr int not_read = 0;
    return join_rows(avatar_codes(account),
                     [](const auto& avatar) { return avatar.first + (avatar.second ? "_1" : "_0"); }) +
           "‗" + join(not_read, first_in_arena(account), first_against_boss(account));
}

std::string form_picture(int type, int grade) { return hero_record(type).forms.at(form_index(grade)); }

// Whatever isn't a key of the player's own map is refused before it is parsed, so the numbers are
// known to be there. For "12_3" the first stoi stops at the underscore and gives 12, the second
// reads the 3 behind it.
std::string choose_avatar(Account& account, const Fields& fields) {
    const std::string code = fields.text("codeAvatar");
    if (!avatar_codes(account).contains(code)) throw not_possible;
    return account.avatar = form_picture(std::stoi(code), std::stoi(code.substr(code.find('_') + 1)));
}

// The name that was sent is never taken apart. Instead the picture's name is built for the skins
// one after another and compared, so a name that fits no owned skin ends in the refusal.
std::string choose_skin_avatar(Account& account, const Fields& fields) {
    for (const Skin& skin : account.skins) {
        // States count from 0 and pictures from 1: state 0 belongs to "_skin_1".
        const std::string picture = form_picture(skin.type, skin.set) + "_skin_" + std::to_string(skin.state + 1);
        if (is_owned(skin) && picture == fields.text("nameAvatar")) return account.avatar = picture;
    }
    throw not_possible;
}

// Who the first is gets worked out from the account at this moment, so the answer can change from
// day to day. begin_day takes the frame away again from a player who has lost it.
bool is_frame_of_the_first(const Account& account, int frame) {
    return std::ranges::any_of(frames_of_the_first, [&](const FrameOfTheFirst& one) {
        return one.number == frame && one.owner(account) == account.id;
    });
}

// The two frames lie at opposite ends of one scale, and the limit itself counts as reached at both
// ends.
bool earned_by_reputation(int frame, int reputation) {
    return (frame == 9 && reputation >= reputation_for_a_frame) ||
           (frame == 10 && reputation <= -reputation_for_a_frame);
}

// Here level is the one that the player has reached; a frame is earned as soon as its own level is
// among those.
bool earned_in_campaign(int frame, int level) {
    return std::ranges::any_of(frames_of_campaign,
                               [&](const FrameOfCampaign& one) { return one.number == frame && level >= one.level; });
}

// The first is everybody's. Others are earned by campaign levels, VIP levels, invitations and reputation, or belong to
// whoever is the first.
std::string choose_frame(Account& account, const Fields& fields) {
    constexpr int first = 1, of_invitations = 12;
    // From the frame to the VIP level that it needs: VIP level 12 opens frames 6 and 7, but not 8.
    // The lookup with at() below must stay behind contains(), since at() throws for a frame that
    // isn't here.
    static const std::map<int, int> by_vip = {{6, 5}, {7, 10}, {8, 15}};
    const int frame = fields.number("numberFrame");
    // One fulfilled condition is enough: the refusal comes only if every single way to the frame
    // fails.
    if (frame != first && !earned_in_campaign(frame, level_reached(account.campaign)) &&
        !(by_vip.contains(frame) && vip_level(account) >= by_vip.at(frame)) &&
        !earned_by_reputation(frame, account.labyrinth.reputation) &&
        !(frame == of_invitations && has_final_reward(account, 1)) && !is_frame_of_the_first(account, frame))
        throw not_possible;
    account.frame = frame;
    return "1";
}

// The first is everybody's. A VIP level, the world boss and invitations earn one each.
std::string choose_chat_frame(Account& account, const Fields& fields) {
    constexpr int first = 1, of_vip = 2, of_the_boss = 3, of_invitations = 4, needed_vip_level = 14;
    const int frame = fields.number("numberFrame");
    // Each frame has a single way to it, so a number outside 1 to 4 matches nothing and is
    // refused.
    const bool earned = frame == first || (frame == of_vip && vip_level(account) >= needed_vip_level) ||
                        (frame == of_the_boss && account.boss.chat_frame_won) ||
                        (frame == of_invitations && has_final_reward(account, 2));
    if (!earned) throw not_possible;
    // Kept with the talks, apart from account.frame, so the two frames can be chosen
    // independently.
    account.town.talks.frame = frame;
    return "1";
}

// The rows show the persons as the account has them saved; nobody is looked up anew here.
std::string blocked_players(Account& account, const Fields&) {
    return join_rows(account.blocked, [](const Person& person) {
        return join(person.id, person.name, person.level, person.avatar, person.server, person.frame,
                    person.reputation);
    });
}

}  // namespace

// Leaves out items with a count of 0. Such entries do occur: paying with the last bottle leaves a
// 0 behind, and reading a missing name with [] creates one, as drink_energy can do.
std::string item_list(const Account& account) {
    std::vector<std::string> items;
    for (const auto& [name, count] : account.items)
        if (count) items.push_back(join(name, count));
    return join(items);
}

// The functions above are in an unnamed namespace and can't be called by name from other files, so
// an operation is reached through its row here: script, operation, function.
static const SessionOperations profile_operations = {
    {"stat_get.php", "m_get_start_value_0437", start_values},
    {"stat_get.php", "m_GetEnergy", energy},
    {"newday2.php", "", day_state},
    {"stat_get.php", "m_check_timeDungAfk_0433", timers},
    {"stat_set.php", "m_ChangeName", change_name},
    {"stat_set.php", "m_set_slogan", change_slogan},
    {"stat_set.php", "m_ChangeAvatar", choose_avatar},
    {"stat_set.php", "m_ChangeAvatarSkin", choose_skin_avatar},
    {"stat_set.php", "m_ChangeAvatarFrame", choose_frame},
    {"stat_set.php", "m_ChangeChatFrame", choose_chat_frame},
    {"stat_get.php", "m_load_avatars", avatars},
    {"stat_get.php", "m_loadBlockPlayers", blocked_players},
};

}  // namespace practice
