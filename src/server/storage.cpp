/*
 * Keeps the server's whole state in one JSON file and builds what new accounts begin with from the
 * designer's files. The FIELDS lines give each record its conversion to and from JSON; load_world
 * and save_world use it for the state, and new_account for the designer's account. The two sources
 * are treated differently: a state file that can't be read is set aside and the world begins anew,
 * while a mistake in a design file throws. Passwords of the designer's logins enter the state only
 * as hashes, made and compared by the functions at the end.
 */
#include "server/storage.h"

#include <crypt.h>
#include <sys/random.h>

#include <iostream>
#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "engine/json.h"
#include "engine/type.h"
#include "server/operations.h"

namespace practice {

using nlohmann::json;

// All members of a record, in any order. It doesn't compile when one is missing: that would be lost at the next start.
// What the file lacks stays as it is in a new record.
#define FIELDS(Record, ...)                                      \
    static void to_json(json& written, const Record& record) {   \
        [[maybe_unused]] const auto& [__VA_ARGS__] = record;     \
        ENGINE_EACH(WRITE_FIELD, record, __VA_ARGS__)            \
    }                                                            \
    static void from_json(const json& written, Record& record) { \
        record = {};                                             \
        ENGINE_EACH(READ_FIELD, record, __VA_ARGS__)             \
    }
// The member's own name is the key in the file, so renaming a member loses its saved value unless
// the file is changed too.
#define WRITE_FIELD(record, name) written[#name] = record.name;
// Only a missing key keeps the default. A value of the wrong type throws, and load_world then
// treats the whole file as unreadable.
#define READ_FIELD(record, name) record.name = written.value(#name, record.name);
FIELDS(Hero, id, type, grade, level, exp, gold, skin, hp, damage, defense, speed, accuracy)
FIELDS(HeroCard, id, type, grade, gold)
FIELDS(Leader, type, grade, gold)
FIELDS(Formation, heroes, leaders)
FIELDS(Artefact, id, set, type, rarity, wearer, class_bonus, upgrade, bonuses, value, root_level)
FIELDS(SpecialArtefact, id, type, level, wearer)
FIELDS(Mastery, type, sun, sun_max, nodes)
FIELDS(Skin, type, set, state, progress)
FIELDS(SkinOffer, type, grade, number, sold)
FIELDS(Quest, progress, target, reward, count, taken)
FIELDS(Goal, target, rewards)
FIELDS(Achievement, progress, target, rewards, next)
FIELDS(Letter, time, read, received, theme, gift, crystals)
FIELDS(Person, id, name, level, avatar, server, frame, reputation)
FIELDS(Invited, person, seconds_away, progress)
FIELDS(ArenaBattle, attacked, won, rival, time, place_before, place_after, statistics)
FIELDS(Arena, opponents, points, rank, rank_crystals, place, place_crystals, tries, rank_bonuses, rank_taken, history)
FIELDS(Cell, column, depth, zone, cleared, lit, enemy, enemy_grade, wall, power)
FIELDS(Dungeon, cells, idle_since, idle_length, lamps, lamps_bought, lamp_at)
FIELDS(Boss, tries, tries_bought, damage, all_damage, damage_before, reward_taken, chat_frame_won)
FIELDS(Labyrinth, reputation, changes, best_zone, zones, blessings, place, entries, levels, map_changed, rune_ready,
       rune_taken)
FIELDS(Pass, owned, taken)
FIELDS(Shop, crystal_packs, basic_card_days, premium_card_days, first_gift, crystal_ads, no_ads, campaign_1, campaign_2,
       dungeon_1, dungeon_2, daily_keys, daily_keys_taken, ad_rewards, refreshes)
FIELDS(Vip, points, free_points, free_taken, gifts, offers_1, offers_2)
FIELDS(GiftTrack, day, taken)
FIELDS(Battle, mode, level, difficulty, trial, rival, column, depth, begun, answer, location, enemies, boss_beaten,
       answers)
FIELDS(Friends, friends, asking, asked, hearts_sent, hearts_taken, days)
FIELDS(Membership, guild, coins, counted, expeditions, running, back_at, next_expeditions_at)
FIELDS(Talk, with, seen)
FIELDS(Talks, open, greeted, frame)
FIELDS(Post, codes, inviter, rewards_of_invitations)
FIELDS(Market, sold, vip_level, entered, beginner_packs)
FIELDS(Advertisements, faster_energy_until)
FIELDS(Town, friends, membership, talks, post, market, advertisements)
FIELDS(Account, server, id, level, exp, gold, crystals, hero_places, frame, name, avatar, slogan, name_changed,
       feedback_given, free_summon, energy, max_energy, hearts, hearts_today, tutorial_step, energy_at, last_login, day,
       items, heroes, hero_cards, leaders, formations, artefacts, special_artefacts, mastery, skins, skin_offers,
       artefact_collection, hero_collection, gem_collection, campaign, elite_campaign, star_rewards, elite_star_rewards,
       star_rewards_done, elite_star_rewards_done, daily_quests, weekly_quests, achievements, summon_gifts,
       summon_cycles, week_gift, daily_gift, letters, blocked, invited, town, own_skills, free_skill_taken, arena,
       dungeon, boss, labyrinth, shop, vip, battle, trial_tries, last_gone_hero)
FIELDS(Player, token, session, mail, password_hash, reset_code, blocked, accounts)
FIELDS(GuildMember, id, rank, earned)
FIELDS(GuildEvent, time, kind, about)
FIELDS(Guild, id, name, coins, skills, info, flag, emblem, needed_level, language, level, exp, members, history,
       newcomer_at)
FIELDS(Message, id, time, writer, frame, guild, to, text, answered, voice_path, voice_seconds)
FIELDS(World, last_id, players, guilds, chat)
#undef FIELDS
#undef WRITE_FIELD
#undef READ_FIELD

namespace {

// A name that no record knows is a slip of the pen, which would otherwise just have no effect.
void refuse_unknown_names(const json& written, const json& known, const std::string& place) {
    // Compares what was written with the record that was read from it, turned back into JSON,
    // which has every name that record knows. For an array, items() gives the index as the name,
    // hence stoul. A slip deep inside is told with its path, such as (/account/heroes/0/lvl).
    for (const auto& [name, value] : written.items()) {
        if (written.is_object() && !known.contains(name))
            throw std::runtime_error("(" + place + "/" + name + ") unknown name");
        if (value.is_structured())
            refuse_unknown_names(value, written.is_object() ? known[name] : known[std::stoul(name)],
                                 place + "/" + name);
    }
}

void read_design(const std::string& name, const std::function<void(const json&)>& take) {
    read_json(game_folder() / "data/server" / name, take);
}

// This one file has both the logins and the account to which they lead.
constexpr const char* rich = "rich";

void read_account(const std::string& name, const std::function<void(const json&)>& take) {
    read_design("accounts/" + name + ".json", take);
}

// Passwords by mail address.
std::map<std::string, std::string> logins_of_the_rich() {
    std::map<std::string, std::string> logins;
    read_account(rich, [&](const json& file) { file.at("logins").get_to(logins); });
    return logins;
}

// Only the designer's logins exist at first, each as a player with a fresh token. Their list of
// accounts is still empty here.
World first_world() {
    World world;
    for (const auto& [mail, password] : logins_of_the_rich()) {
        Player& player = world.players.emplace_back();
        player.token = random_text();
        player.mail = mail;
        player.password_hash = hash_password(password);
    }
    return world;
}

// The designer writes the type and the level alone.
void complete(Hero& hero) {
    give_basic_stats(hero);
    // Experience is a total, so a hero written with level 30 alone would otherwise have to earn
    // all of it before level 31. A higher figure in the file stays.
    hero.exp = std::max(hero.exp, experience_for(hero, hero.level));
}

// Takes the reason from errno, so it must come straight after the call that may have failed. A
// null pointer counts as failure too.
void check(bool done, const char* what) {
    if (!done) throw std::system_error(errno, std::generic_category(), what);
}

}  // namespace

void check_texts(const std::filesystem::path& folder) {
    for (const auto& file : std::filesystem::recursive_directory_iterator(folder)) {
        if (file.path().extension() != ".json") continue;
        read_json(file, [](const json& design) {
            // Flattening puts each value next to its full path, such as /a/b, so one loop reaches
            // texts at any depth and has the place for the message. It needs a name of its own,
            // because items() refers to it throughout the loop.
            const json values = design.flatten();
            for (const auto& [place, value] : values.items())
                if (value.is_string() && breaks_answer(value.get_ref<const std::string&>()))
                    throw std::runtime_error("(" + place + ") no answer can hold this text");
        });
    }
}

World load_world(const std::string& file) {
    remove_leftovers(file);
    // No file means a first start, not a mistake.
    if (!std::filesystem::exists(file)) return first_world();
    try {
        return read_json(file).get<World>();
    } catch (const std::exception&) {
        // The old file has to be out of the way before the world begins anew, or the next save
        // would replace it. If it can't be moved, the start fails and the file stays where it is.
        const std::string aside = set_aside(file);
        if (aside.empty()) throw std::runtime_error(file + ": can neither be read nor moved away");
        std::cerr << file << " can't be read. It is kept as " << aside << ", and everybody begins anew.\n";
        return first_world();
    }
}

// The text is finished before the disk is touched: dump() throws on a string that isn't UTF-8, and
// the old file then stays as it was.
void save_world(const World& world, const std::string& file) { save_file(file, json(world).dump()); }

void save_file(const std::filesystem::path& file, std::string_view bytes) {
    const std::error_code error = replace_file(file, bytes);
    if (!error) return;
    // The system's reason goes to the log; the caller gets only cannot_save.
    std::cerr << "practice server: " << file << ": " << error.message() << '\n';
    throw cannot_save;
}

std::string account_of(const std::string& mail, const std::string& otherwise) {
    // Reads the logins from their file at each call.
    return logins_of_the_rich().contains(mail) ? rich : otherwise;
}

// Reads the designer's account, completes it and then gives it what belongs to this player alone:
// server, id, name and times. A mistake in the file throws, and no account comes back.
Account new_account(int server, int id, int64_t now, const std::string& name) {
    Account account;
    read_account(name, [&](const json& file) {
        file.at("account").get_to(account);
        // Reading passes over names it doesn't know, so they are looked for afterwards, against
        // the account that came of it.
        refuse_unknown_names(file.at("account"), account, "/account");
        for (std::size_t i = 0; i < account.heroes.size(); ++i) {
            try {
                complete(account.heroes[i]);
            } catch (const std::exception& mistake) {
                // complete knows nothing of the hero's place in the list, so it is added to the
                // message here.
                throw std::runtime_error("(/account/heroes/" + std::to_string(i) + ") " + mistake.what());
            }
        }
        dig_shaft(account, file.value("shaft", 0));
    });
    account.server = server;
    account.id = id;
    // The id sets apart names that all come from the same file: "Hero" with id 12 becomes
    // "Hero12".
    account.name += std::to_string(id);
    account.day = day_number(now);
    account.energy_at = now;
    // The file gives times as seconds before the account begins.
    account.dungeon.idle_since = now - account.dungeon.idle_since;
    // These two begin now, whatever the file says.
    account.dungeon.lamp_at = account.town.market.entered = now;
    // With now at 10000, a letter written as 3600 gets the time 6400.
    for (Letter& letter : account.letters) letter.time = now - letter.time;
    for (ArenaBattle& battle : account.arena.history) battle.time = now - battle.time;
    // Worked out from the place, so a figure in the file has no effect.
    account.arena.place_crystals = crystals_for_place(account.arena.place);
    return account;
}

const std::vector<int>& table(const std::string& name) {
    // All tables are read at the first call and kept, so the references handed out stay valid. If
    // reading throws, the next call tries again.
    static const auto tables = [] {
        std::map<std::string, std::vector<int>> read;
        read_design("tables.json", [&](const json& file) {
            // A table missing from the file throws, and so does one in the file that isn't named
            // here: a new table needs both.
            for (const char* needed : {"mastery_costs", "mastery_tiers", "star_rewards", "elite_star_rewards",
                                       "idle_rates", "daily_gifts", "disassembly", "summoning", "invitation_gifts"})
                file.at(needed).get_to(read[needed]);
            refuse_unknown_names(file, read, "");
        });
        return read;
    }();
    return tables.at(name);
}

std::string random_text() {
    std::array<unsigned char, 16> bytes;
    // getentropy takes the bytes from the system's own random source and returns 0 when it has
    // filled them all.
    check(getentropy(bytes.data(), bytes.size()) == 0, "random numbers");
    std::string text;
    // Each byte makes two digits, the upper half first: 167 is 10 * 16 + 7, so "a7". The 16 bytes
    // give 32 characters.
    for (const unsigned char byte : bytes) text += {"0123456789abcdef"[byte / 16], "0123456789abcdef"[byte % 16]};
    return text;
}

std::string hash_password(const std::string& password) {
    std::array<char, CRYPT_GENSALT_OUTPUT_SIZE> salt;
    // "$y$" chooses yescrypt, 0 its default cost, and the null pointer lets the library fetch
    // random bytes for the salt. The same password therefore gets a different hash each time.
    check(crypt_gensalt_rn("$y$", 0, nullptr, 0, salt.data(), salt.size()), "password");
    crypt_data work{};
    // The result points into work, so it must be copied into the returned string before work goes
    // out of scope.
    const char* hash = crypt_rn(password.c_str(), salt.data(), &work, sizeof work);
    check(hash, "password");
    return hash;
}

bool is_password(const std::string& password, const std::string& hash) {
    crypt_data work{};
    // The stored hash begins with its method, cost and salt, so it serves as the setting for
    // hashing the password again; equal results mean the same password. A hash that the library
    // can't use gives null, and the answer is no.
    const char* again = crypt_rn(password.c_str(), hash.c_str(), &work, sizeof work);
    return again && again == hash;
}

}  // namespace practice
