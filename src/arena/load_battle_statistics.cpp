// Who did what in a past arena battle: the heroes of both sides, with bars that compare them.
#include "arena/history_arena.h"
#include "battle/battle_leader.h"
#include "heroes/hero_look.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "player/player_rows.h"

OPERATIONS(LoadData, M_LoadBattleStats)

namespace {

struct PastFighter {
    int type = 0;  // 0 is an empty place
    int grade = 0, stars = 0;
    bool gold = false;
    Decimal damage, taken, healed;  // of heroes only
};

struct Statistics {
    std::array<PastFighter, 2> leaders;  // attacker, defender
    std::array<PastFighter, 12> heroes;  // six of each
};

// False when a number is missing.
bool read_fighter(const Fields& fields, int first, PastFighter& fighter) {
    // A type that is empty or 0 leaves the fighter at its defaults, and its other fields go
    // unread, so blanks after it don't spoil the whole answer.
    if (fields[first].empty() || fields[first] == "0") return true;
    return take_fields(
        fields,
        {{first, fighter.type}, {first + 1, fighter.grade}, {first + 2, fighter.stars}, {first + 3, fighter.gold}});
}

// None when a number is missing.
std::optional<Statistics> read_statistics(const std::string& answer) {
    constexpr int leader_fields = 4, hero_fields = 7;
    Statistics all;
    const Fields fields = split(answer, mark::dash);
    // Two leaders of 4 fields and twelve heroes of 7 make 92 fields. This check must come first,
    // since the code below indexes the fields without looking at their number; more than 92 are
    // let through and ignored.
    if (fields.size() < all.leaders.size() * leader_fields + all.heroes.size() * hero_fields) return {};
    int first = 0;
    for (PastFighter& leader : all.leaders) {
        if (!read_fighter(fields, first, leader)) return {};
        first += leader_fields;
    }
    // Heroes start at field 8 and the defender's six at field 50, because first runs on from the
    // leaders.
    for (PastFighter& hero : all.heroes) {
        if (!read_fighter(fields, first, hero)) return {};
        // The three figures are asked for only when the place is filled, so blanks in an empty one
        // do no harm.
        if (hero.type &&
            !take_fields(fields, {{first + 4, hero.damage}, {first + 5, hero.taken}, {first + 6, hero.healed}}))
            return {};
        first += hero_fields;
    }
    return all;
}

void show_leader(const PastFighter& leader, Ref<Battle_Leader> view) {
    view->node()->show(leader.type != 0);
    if (!leader.type) return;
    view->Type = leader.type;
    view->Grade = leader.grade;
    view->Stars = leader.stars;
    dress(card_of(*view), leader.type, leader.grade, leader.gold);
    // This comes after dress, so a colour that dress gives the ellipse reaches the particles as
    // well.
    view->ParticleForLeader->particles->colour = view->BackEllipse->colour;
}

void show_hero(const PastFighter& hero, Ref<BattleStatsSlot> view) {
    view->node()->show(hero.type != 0);
    if (!hero.type) return;
    // Only filled places join the list, which show_statistics clears before the first hero and
    // compares after the last.
    HistoryArena::HA->AllSlotsStat.push_back(view);
    view->Type = hero.type;
    view->Grade = hero.grade;
    view->Stars = hero.stars;
    view->damage = hero.damage;
    view->getdamage = hero.taken;
    view->heal = hero.healed;
    dress(card_of(*view), hero.type, hero.grade, hero.gold);
}

void show_result(const HistoryArena& panel, const Player_Arena& battle) {
    const auto& menu = *Game_Control::GC;
    const Picture side = battle.icon_history_result->picture;
    // A row with neither icon has no known side, so the two texts keep what they had.
    if (side != menu.icon_attack && side != menu.icon_armor) return;
    const bool player_won = battle.Text_History_result->colour == victory_colour;
    // The row tells how the player fared, the panel how each side did, with the attacker on the
    // left. If he defended and lost, false == false gives a win for the attacker.
    const bool attacker_won = player_won == (side == menu.icon_attack);
    show_arena_result(panel.Text_History_result_Left, true, attacker_won);
    show_arena_result(panel.Text_History_result_Right, false, !attacker_won);
}

void show_statistics(const Statistics& all, const Player_Arena& battle) {
    HistoryArena& panel = *HistoryArena::HA;
    panel.AllSlotsStat.clear();
    show_leader(all.leaders[0], panel.Leader_stat_l);
    show_leader(all.leaders[1], panel.Leader_stat_r);
    for (int place = 0; place < 6; ++place) show_hero(all.heroes[place], panel.Slots_Units_Left[place]);
    for (int place = 0; place < 6; ++place) show_hero(all.heroes[6 + place], panel.Slots_Units_Right[place]);
    panel.compare();
    show_result(panel, battle);
}

}  // namespace

Task<> LoadData::LoadBattleStats(int value) {
    const Ref<Player_Arena> battle = at(Game_Control::GC->Enemy_history, value);
    if (!battle) co_return;
    Blocked blocked;
    const Ref<Node> panel = HistoryArena::HA->Alpha_Panel_Stats_Battle;
    // Hidden before the wait, so a failed or unreadable answer leaves the panel closed instead of
    // showing an earlier battle.
    panel->hide();
    const Reply reply =
        co_await post(ServerUrls::StatGetUrl, session_form("m_loadStatBattle").add("timeBattle", battle->timeRecord));
    if (!reply) co_return;
    const auto statistics = read_statistics(reply.text);
    if (!statistics) co_return;
    show_statistics(*statistics, *battle);
    panel->opacity = 0;
    panel->show();
    panel->play();
}
