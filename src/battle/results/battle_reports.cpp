// What the server is told of a battle's end, and what is made of its answer.
#include "battle/battle_control.h"
#include "battle/elite_waves.h"
#include "battle/load_data_battle.h"
#include "battle/results/battle_stats_slot.h"
#include "battle/results/report_fields.h"
#include "battle/results/win_answer.h"
#include "chat/chat.h"
#include "engine/text.h"
#include "heroes/skin_progress.h"
#include "labyrinth/enemy.h"
#include "labyrinth/labyrinth.h"
#include "labyrinth/tile_map_grid.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/error_list.h"
#include "net/send_data.h"
#include "net/server_urls.h"
#include "player/player_state.h"
#include "quests/quest_numbers.h"
#include "story/story.h"

OPERATIONS(SendData, Reconnect, ExitToMainMenu)

namespace {

// Handed to ask() as limit_seconds for a victory. A defeat's report names no limit of its own.
constexpr double report_limit = 5;  // seconds

// Friends read of it in the chat, if the player likes.
void announce(Form& form) {
    if (Chat::CH && Chat::CH->outcome_campaign) form.add("ChatNotif", 1);
}

Form tell_of_victory() {
    // The common report for each type that report_of doesn't single out. DeadHeroes is the number
    // of the player's own fallen.
    Form form = session_form("m_BattleWin", {{"DeadHeroes", Battle_Control::BC->Count_Dead_Player}});
    if (LoadData_Battle::battle_type == campaign_battle) announce(form);
    add_fighters(form);
    return form;
}

// Not before he has seen what he has won, and a new level stands before that.
Task<> point_to_map(Battle_Control& battle) {
    // Only a reward that is shown and still fading in holds the hand back. With no reward shown,
    // the loop ends at once and the exit is pointed to without a wait.
    const auto waits = [](const Ref<Node>& reward) { return reward->shown() && reward->opacity < 1; };
    while (std::ranges::any_of(battle.Reward_Win, waits)) co_await next_frame();
    battle.Tutorial_Show_Click_ExitBattle->show();
}

// New players are led back to the map after their first victories.
void lead_on() {
    Battle_Control& battle = *Battle_Control::BC;
    constexpr int after_victories[] = {5, 10, 16, 23, 28, 32};
    const int step = Story::TutorialStep;
    // Finds the first value greater than the present step: 5 leads to 10, 7 also to 10, and 1 to
    // 5. From 32 on there is no greater value, and a step below 1 is left alone, so in both cases
    // nothing changes.
    const auto next = std::ranges::upper_bound(after_victories, step);
    if (step < 1 || next == std::end(after_victories)) return;
    Story::TutorialStep = *next;  // shown on the map, behind the story
    for (auto& hand : {battle.Tutorial_Show_Click_AutoBattle, battle.Tutorial_Show_Click_Speed}) hand->hide();
    // The restart button goes gray and deaf before the hand appears, so that a new player doesn't
    // fight again instead of following it to the exit.
    battle.Button_RestartWin->takes_touches = false;
    battle.Button_RestartWin->picture = battle.Button_gray;
    battle.start(point_to_map(battle));
}

void take_victory(const std::string& answer) {
    count_skin_wins(heroes_on_field());
    if (LoadData_Battle::battle_type == campaign_battle) ++Battle_Control::QuestBattleCampaignWin;
    if (LoadData_Battle::battle_type == arena_battle) {
        show_arena_outcome(answer);
    } else {
        show_outcome(answer);
    }
    show_won_items(answer);
    show_won_artefact(answer);
    // Comes last because point_to_map waits only for rewards that are already shown. Called
    // earlier, it could find none and point to the exit too soon.
    lead_on();
}

SentHeroes heroes_of_all_waves() {
    const Game_Control& menu = *Game_Control::GC;
    SentHeroes heroes;
    // Type and grade are read by the same index, so elite_grade must be at least as long as
    // elite_type. The order in the list becomes the number in the field's name.
    for (std::size_t place = 0; place < menu.elite_type.size(); ++place)
        heroes.push_back({menu.elite_type[place], menu.elite_grade[place]});
    return heroes;
}

Form tell_of_elite_victory() {
    const auto waves = elite_waves();
    // Sends the fewest losses of each wave, which WinElite keeps in best, and not those of the
    // last try: a wave won with 2 fallen and then with 1 is reported as 1.
    Form form =
        session_form("m_BattleWin", {{"DeadHeroesElite_1", waves[0].best}, {"DeadHeroesElite_2", waves[1].best}});
    announce(form);
    // The third wave is read only if the level has one. With two waves the field is still sent,
    // but empty.
    form.add("DeadHeroesElite_3", wave_count() == 3 ? std::to_string(waves[2].best) : "");
    add_heroes(form, heroes_of_all_waves());
    return form;
}

void take_elite_victory(const std::string& answer) {
    count_skin_wins(heroes_of_all_waves());
    ++Battle_Control::QuestBattleCampaignWin;
    // WinElite asks for this report only when no wave is left, so the whole level can be shown as
    // won here.
    Battle_Control::BC->show_level_won();
    show_elite_outcome(answer);
    show_won_items(answer);
}

// He stands in the middle of the back. What he has suffered is what counts.
Form tell_of_damage_to_boss() {
    // Index 4 is the fifth place. If nobody stands there the damage is 0, and the report is sent
    // all the same.
    const Fighter boss = Battle_Control::BC->All_Enemy_Slots[4];
    const Decimal damage = boss ? boss->StatSlot->getdamage : 0;
    Form form = session_form("m_BattleWinGlobalBoss", {{"damage_value", to_text(damage)}});
    add_heroes(form, heroes_on_field());
    return form;
}

void take_place_against_boss(const std::string& answer) {
    count_skin_wins(heroes_on_field());
    show_boss_place(answer);
    show_victory();
}

Form tell_of_labyrinth_victory() {
    // SelectedEnemy must be set by now, as it is read without a check.
    const Enemy& beaten = *Enemy::SelectedEnemy;
    Form form = session_form("m_BattleWinLabNew")
                    .add("SelectedMap", Labyrinth::SelectedMap)
                    .add("SelectedLevel", Labyrinth::SelectedLevel)
                    .add("EnemyId", beaten.id)
                    .add("Boss", int(beaten.is_boss));
    add_heroes(form, heroes_on_field());
    return form;
}

void take_labyrinth_victory(const std::string& answer) {
    // Without this mark in the answer the labyrinth isn't drawn anew and no level counts for the
    // achievement. The outcome, the items and the beaten tile follow in either case.
    if (const auto progress = before_last(answer, mark::boxed_dot)) {
        Labyrinth::Lab->NewLabVisual(std::string(*progress));
        Game_Control::GC->QuestCheckAchievement(achievement::labyrinth_levels, 1);
        Game_Control::GC->QuestCheckAchievementSort();
    }
    show_labyrinth_outcome(answer);
    show_won_items(answer);
    TileMapGrid::TMG->beat_selected();
}

// The two halves of one exchange: tell builds the form before the request, take shows what came
// back. They are chosen together so that an answer is read by the partner of the form that asked
// for it.
struct VictoryReport {
    Form (*tell)();
    void (*take)(const std::string& answer);
};

VictoryReport report_of(int battle_type) {
    if (battle_type == elite_battle) return {tell_of_elite_victory, take_elite_victory};
    if (battle_type == labyrinth_battle) return {tell_of_labyrinth_victory, take_labyrinth_victory};
    if (battle_type == boss_battle) return {tell_of_damage_to_boss, take_place_against_boss};
    // Campaign, arena, dungeon and trial battles end up here; take_victory tells the arena from
    // the others.
    return {tell_of_victory, take_victory};
}

}  // namespace

void SendData::M_Battle_Win() {
    // A generated battle skips the request and therefore never sets victory_unreported or opens
    // the reconnect panel.
    if (LoadData_Battle::battle_type == generated_battle) {
        start(BattleWinGeneratorRoutine());
    } else {
        start(report_victory());
    }
}

// Nobody but this device knows of a generated battle.
Task<> SendData::BattleWinGeneratorRoutine() {
    co_await next_frame();
    Control_Panel::is_anim = false;
    LoadData_Battle::LB->win_check = true;
    show_victory();
}

Task<> SendData::report_victory() {
    Battle_Control& battle = *Battle_Control::BC;
    // While this is set, ExitBattle, Restart and the wave buttons do nothing. It stays set when
    // the report fails, so the player can't leave by them with a victory that the server hasn't
    // taken.
    battle.victory_unreported = true;
    // Held until the coroutine ends, on each of its ways out.
    const Blocked waiting(battle.Result_waits);
    const VictoryReport report = report_of(LoadData_Battle::battle_type);
    const Reply reply =
        co_await ask(ServerUrls::StatSetUrl, report.tell(), {.limit_seconds = report_limit, .changes = false});
    // Reconnect sets this before it reports again. It must be cleared before the panel opens, or
    // the next press on its button would be ignored.
    Control_Panel::is_anim = false;
    if (reply.is_unsaved()) ErrorList::CheckError(reply.text);
    // No text or an unsaved battle means that the victory has to be told again, so the button is
    // made ready and the routine ends with victory_unreported still set.
    if (reply.text.empty() || reply.is_unsaved()) {
        battle.Button_Reconnect->interactable = true;
        battle.Panel_Reconnect->show();
        battle.Panel_Reconnect->play("open_panel");
        co_return;
    }
    battle.Panel_Reconnect->hide();
    battle.victory_unreported = false;
    LoadData_Battle::LB->win_check = true;
    // Any other error is an answer too: it is shown, the ways on are free again, and take is left
    // out because there is no outcome to read.
    if (reply.is_error()) co_return ErrorList::CheckError(reply.text);
    report.take(reply.text);
}

void SendData::Reconnect() {
    if (Control_Panel::ignores_presses()) return;
    Battle_Control::BC->Button_Reconnect->interactable = false;
    // M_Battle_Win builds the whole report anew from the field, which is still there because
    // leaving and restarting were held back. The button stays off until a further failure turns it
    // on.
    Control_Panel::is_anim = true;  // until there is an answer
    M_Battle_Win();
}

void SendData::ExitToMainMenu() {
    LoadData_Battle::battle_type = 0;
    CurrentScene = login_scene;
    load_scene("Login");
}

void SendData::M_Battle_Lose() { start(report_defeat()); }

Task<> SendData::report_defeat() {
    Battle_Control& battle = *Battle_Control::BC;
    // Read once, before the wait: outside the arena the player may leave meanwhile, and
    // leave_field sets battle_type to 0.
    const bool in_arena = LoadData_Battle::battle_type == arena_battle;
    const Blocked waiting(in_arena ? battle.Result_waits : Ref<Node>());  // elsewhere the ways on are open already
    Form form = session_form("m_BattleLose");
    add_fighters(form);
    // Only the arena settles a defeat: elsewhere a lost answer leaves nothing to look up.
    const Reply reply = co_await post_quietly(ServerUrls::StatSetUrl, form, {.changes = in_arena});
    // A failed request is passed on as an empty answer, so the arena shows an outcome in that case
    // as well.
    if (in_arena) show_arena_outcome(reply ? reply.text : "");
}
