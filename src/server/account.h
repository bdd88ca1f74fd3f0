// What the practice server keeps of its players: plain records, written to its file as they stand. Everything in here
// has a namespace of its own, because the game has a Leader, a Quest and a Labyrinth too.
#pragma once

#include "guild/guild_rules.h"

namespace practice {

struct Hero {
    int id = 0, type = 0, grade = 0, level = 1, exp = 0;
    bool gold = false;
    int skin = 0, hp = 0, damage = 0, defense = 0, speed = 0, accuracy = 0;
    bool operator==(const Hero&) const = default;
};

// A hero that waits in the bag for a place in the roster.
struct HeroCard {
    int id = 0, type = 0, grade = 0;
    bool gold = false;
    bool operator==(const HeroCard&) const = default;
};

struct Leader {
    int type = 0, grade = 0;
    bool gold = false;
    bool operator==(const Leader&) const = default;
};

// Who stands where in one battle mode: hero identifiers by place, 0 for nobody.
struct Formation {
    std::vector<int> heroes;
    std::vector<Leader> leaders;
    bool operator==(const Formation&) const = default;
};

struct Artefact {
    int id = 0, set = 1, type = 1, rarity = 1, wearer = 0, class_bonus = 0, upgrade = 0;
    std::vector<std::array<int, 2>> bonuses;  // kind and value, open at upgrades 4, 8, 12, 16 and 20
    double value = 0;
    int root_level = 0;
    bool operator==(const Artefact&) const = default;
};

struct SpecialArtefact {
    int id = 0, type = 1, level = 1, wearer = 0;
    bool operator==(const SpecialArtefact&) const = default;
};

struct Mastery {
    int type = 1, sun = 0, sun_max = 0;
    std::vector<std::array<int, 4>> nodes;  // colour, tier, kind of bonus, level
    bool operator==(const Mastery&) const = default;
};

struct Skin {
    int type = 0, set = 6, state = 0, progress = 0;
    bool operator==(const Skin&) const = default;
};

struct SkinOffer {
    int type = 0, grade = 0, number = 0;
    bool sold = false;
    bool operator==(const SkinOffer&) const = default;
};

struct Quest {
    int progress = 0, target = 1, reward = 0, count = 0;
    bool taken = false;
    bool operator==(const Quest&) const = default;
};

using GoalReward = std::vector<int>;  // code and count; or that of a given hero, his type, his grade and 1 for gold

struct Goal {
    int target = 1;
    std::vector<GoalReward> rewards;
    bool operator==(const Goal&) const = default;
};

// The goals behind this one are twice as far each, unless the next ones are given.
struct Achievement {
    int progress = 0, target = 1;
    std::vector<GoalReward> rewards;
    std::vector<Goal> next = {};
    bool operator==(const Achievement&) const = default;
};

// What it says and brings is told by its theme in data/server/letters.json.
struct Letter {
    int64_t time = 0;  // also its identifier: no two letters share a second
    bool read = false, received = false;
    std::string theme;
    bool gift = false;
    int crystals = 0;  // a gift of its own, in place of the theme's
    bool operator==(const Letter&) const = default;
};

struct Person {
    int id = 0;
    std::string name;
    int level = 1;
    std::string avatar;
    int server = 1, frame = 1, reputation = 0;
    bool operator==(const Person&) const = default;
};

struct Invited {
    Person person;
    int seconds_away = 0, progress = 0;
    bool operator==(const Invited&) const = default;
};

struct ArenaBattle {
    bool attacked = false, won = false;
    Person rival;
    int64_t time = 0;  // also its identifier
    int place_before = 0, place_after = 0;
    std::string statistics;  // who fought and what he did, as answers tell it
    bool operator==(const ArenaBattle&) const = default;
};

struct Arena {
    std::vector<int> opponents;  // the places that can be attacked now
    int points = 0, rank = 0, rank_crystals = 0, place = 0, place_crystals = 0, tries = 0;
    std::array<int, 4> rank_bonuses{};  // percent of health, damage, armour and speed
    bool rank_taken = false;
    std::vector<ArenaBattle> history;  // the newest first
    bool operator==(const Arena&) const = default;
};

struct Cell {
    int column = 0, depth = 0, zone = 1;
    bool cleared = false, lit = false;
    int enemy = 0, enemy_grade = 0, wall = 0, power = 0;
    bool operator==(const Cell&) const = default;
};

struct Dungeon {
    std::vector<Cell> cells;
    int64_t idle_since = 0;
    int idle_length = 0, lamps = 0, lamps_bought = 0;
    int64_t lamp_at = 0;  // since when the next lamp is made
    bool operator==(const Dungeon&) const = default;
};

struct Boss {
    int tries = 3, tries_bought = 0;
    int64_t damage = 0, all_damage = 0;  // of the best battle today, and of all
    int64_t damage_before = 0;           // yesterday, which is rewarded today
    bool reward_taken = false, chat_frame_won = false;
    bool operator==(const Boss&) const = default;
};

struct Labyrinth {
    int reputation = 0;
    int changes = 0;             // moves to another location today
    int best_zone = 0;           // all upgrades of zones
    std::vector<int> zones;      // their levels
    std::vector<int> blessings;  // of each zone today; curses are below 0
    int place = 0;               // where the player stands; 0 is the last open location
    int entries = 3;             // left today
    std::vector<int> levels{0};  // the hardest one won in each open location
    bool map_changed = false;    // today's blessing or curse is chosen
    bool rune_ready = false, rune_taken = false;
    bool operator==(const Labyrinth&) const = default;
};

// A progress pass of the shop and the steps whose reward was taken.
struct Pass {
    bool owned = false;
    std::vector<int> taken;
    bool operator==(const Pass&) const = default;
};

struct Shop {
    std::array<int, 6> crystal_packs{};
    int basic_card_days = 0, premium_card_days = 0, first_gift = 0, crystal_ads = 0;
    bool no_ads = false;
    Pass campaign_1, campaign_2, dungeon_1, dungeon_2;
    std::array<bool, 2> daily_keys{}, daily_keys_taken{};  // silver and gold ones, bought for good
    std::array<int, 4> ad_rewards{}, refreshes{};
    bool operator==(const Shop&) const = default;
};

struct Vip {
    int points = 0, free_points = 0;
    bool free_taken = false;
    std::array<int, 15> gifts{}, offers_1{}, offers_2{};
    bool operator==(const Vip&) const = default;
};

// A track of daily gifts: the day reached, and whether its gift was taken.
struct GiftTrack {
    int day = 1;
    bool taken = false;
    bool operator==(const GiftTrack&) const = default;
};

// The battle that was launched last. Its answer is kept, so that a report sent again pays nothing more.
struct Battle {
    std::string mode;
    int level = 0, difficulty = 0;
    int trial = 0, rival = 0;   // the rival's place in the arena
    int column = 0, depth = 0;  // in the dungeon
    bool begun = false;         // the game knows who fights
    std::string answer;
    // A run through the labyrinth has many battles: their answers, by enemy.
    int location = 0, enemies = 0;
    bool boss_beaten = false;
    std::map<std::string, std::string> answers;
    bool operator==(const Battle&) const = default;
};

struct Friends {
    std::vector<int> friends, asking;            // by identifier: asking are those who want to be one
    std::map<int, int64_t> asked;                // whom the player has asked, and when
    std::vector<int> hearts_sent, hearts_taken;  // today
    int days = 0;                                // that all people have climbed since the player came
    bool operator==(const Friends&) const = default;
};

// In a guild of the world.
struct Membership {
    int guild = 0;                      // its identifier, 0 for none
    int coins = 0;                      // the player's own
    bool counted = false;               // as an achievement
    std::vector<int> expeditions = {};  // in minutes, 0 for those that are over; none while a new member waits
    int running = 0;                    // its place among them, from 1
    int64_t back_at = 0, next_expeditions_at = 0;
    bool operator==(const Membership&) const = default;
};

// A private chat.
struct Talk {
    Person with;
    int seen = 0;  // the last message that the player has read
    bool operator==(const Talk&) const = default;
};

struct Talks {
    std::vector<Talk> open;
    bool greeted = false;  // somebody has begun the first one
    int frame = 1;         // around what the player writes
    bool operator==(const Talks&) const = default;
};

struct Post {
    std::vector<std::string> codes = {};            // redeemed
    std::string inviter = {};                       // his identifier; "0": nobody can be any more
    std::array<bool, 42> rewards_of_invitations{};  // taken, as answers tell them
    bool operator==(const Post&) const = default;
};

struct Market {
    std::vector<int> sold;  // of today's goods: a hundred for each tab, and the slot
    int vip_level = 0;      // that these goods are for
    int64_t entered = 0;    // the offers for beginners are there for some days from then on
    std::array<int, 6> beginner_packs{};
    bool operator==(const Market&) const = default;
};

struct Advertisements {
    int64_t faster_energy_until = 0;
    bool operator==(const Advertisements&) const = default;
};

// Other people and the market.
struct Town {
    Friends friends;
    Membership membership;
    Talks talks;
    Post post;
    Market market;
    Advertisements advertisements;
    bool operator==(const Town&) const = default;
};

// One player's game on one of the numbered servers.
struct Account {
    int server = 0, id = 0, level = 1, exp = 0, gold = 0, crystals = 0, hero_places = 0, frame = 1;
    std::string name, avatar, slogan;
    bool name_changed = false, feedback_given = false, free_summon = false;
    int energy = 0, max_energy = 0, hearts = 0, hearts_today = 0, tutorial_step = 0;
    int64_t energy_at = 0, last_login = 0, day = 0;
    std::map<std::string, int> items;
    std::vector<Hero> heroes;
    std::vector<HeroCard> hero_cards;
    int last_gone_hero = 0;  // the highest identifier: none comes again, since devices remember locked heroes by it
    std::vector<Leader> leaders;
    std::map<std::string, Formation> formations;
    std::vector<Artefact> artefacts;
    std::vector<SpecialArtefact> special_artefacts;
    std::vector<Mastery> mastery;
    std::vector<Skin> skins;
    std::array<SkinOffer, 3> skin_offers;
    std::vector<std::array<int, 4>> artefact_collection;  // rarity, upgrade, set, type
    std::vector<std::array<int, 3>> hero_collection;      // 1 for gold, index in the book, level
    std::vector<int> gem_collection;
    std::array<std::string, 5> campaign, elite_campaign;  // by difficulty: the stars of each level won, a digit each
    std::array<bool, 3> star_rewards{}, elite_star_rewards{};  // taken, of the three that are offered now
    int star_rewards_done = 0, elite_star_rewards_done = 0;    // those before them
    std::vector<Quest> daily_quests, weekly_quests;
    std::vector<Achievement> achievements;
    std::array<int, 5> summon_gifts{};
    int summon_cycles = 0;
    GiftTrack week_gift, daily_gift;
    std::vector<Letter> letters;
    std::vector<Person> blocked;
    std::vector<Invited> invited;
    Town town;
    std::array<int, 24> own_skills{};
    bool free_skill_taken = false;
    Arena arena;
    Dungeon dungeon;
    Boss boss;
    Labyrinth labyrinth;
    Shop shop;
    Vip vip;
    Battle battle;
    std::array<int, 7> trial_tries{};  // used today
    bool operator==(const Account&) const = default;
};

// Who may play: the secrets of a player, and his game on each server that he has entered.
struct Player {
    std::string token, session, mail, password_hash, reset_code;
    bool blocked = false;
    std::vector<Account> accounts;
    bool operator==(const Player&) const = default;
};

struct GuildMember {
    int id = 0;  // a player's or a made-up one's
    int rank = plain_member;
    int earned = 0;  // coins that his expeditions have brought
    bool operator==(const GuildMember&) const = default;
};

struct GuildEvent {
    int64_t time = 0;
    int kind = 0;
    std::string about;
    bool operator==(const GuildEvent&) const = default;
};

struct Guild {
    int id = 0;
    std::string name;
    int coins = 0;
    std::array<int, 24> skills{};
    std::string info;
    int flag = 0, emblem = 0, needed_level = 0, language = 0;
    int level = 1, exp = 0;
    std::vector<GuildMember> members;
    std::vector<GuildEvent> history;  // the newest first
    int64_t newcomer_at = 0;          // when the next one may join
    bool operator==(const Guild&) const = default;
};

// Said to everybody, unless it names a guild or a player. News of achievements have no writer.
struct Message {
    int id = 0;  // they grow through all channels
    int64_t time = 0;
    Person writer = {};
    int frame = 1;  // around the text
    int guild = 0, to = 0;
    std::string text = {}, answered = {};  // and the name of whom it answers
    std::string voice_path = {};           // of a spoken one
    int voice_seconds = 0;
    bool operator==(const Message&) const = default;
};

struct World {
    int last_id = 1000;
    std::vector<Player> players;
    std::vector<Guild> guilds;
    std::vector<Message> chat;
    bool operator==(const World&) const = default;
};

}  // namespace practice
