// Both sides are built: leaders strengthen them, they enter the field one by one, and the first round begins.
#include "battle/battle_buttons.h"
#include "battle/battle_control.h"
#include "battle/battle_leader.h"
#include "battle/load_data_battle.h"
#include "battle/strikes.h"
#include "campaign/campaing_level.h"
#include "engine/platform.h"
#include "heroes/leader_values.h"
#include "labyrinth/tile_map_grid.h"
#include "settings/music.h"
#include "skills/passive_control.h"
#include "story/story.h"

static bool is_deserted(const std::array<Fighter, 6>& side) {
    return std::ranges::none_of(side, [](const Fighter& unit) { return bool(unit); });
}

void Battle_Control::step() {
    if (Music_Down) Music::fade_out(Mus->Menu_Music_source);
    // The flag is taken and cleared in one go, so the sides are strengthened once; a second pass
    // would raise the already raised stats again.
    if (std::exchange(Ready_for_Battle_units, false)) {
        if (is_deserted(All_Player_Slots) || is_deserted(All_Enemy_Slots)) return leave_field();  // it would never end
        strengthen_sides();
        Unit_Battle::Block_Click = true;
        start(EnableAnimator());
    }
    count_arena_time();
    time_press();
}

// Raises a side by its leader's bonus, which counts only while his gold frame is shown. With a
// bonus of 15, 130 damage become floor(130 * 115 / 100) = 149. The Basic values get the raised
// numbers too, and current health is set to the new maximum.
static void strengthen(const std::array<Fighter, 6>& side, const Ref<Battle_Leader>& leader) {
    if (!leader || !leader->GoldRamka->shown()) return;
    const int percent = 100 + gold_bonus(leader->Stars);
    const auto raised = [&](const Decimal& stat) { return floor(stat * percent / 100); };
    for (const auto& unit : side) {
        if (!unit) continue;
        unit->Max_HP = unit->Cur_HP = unit->Basic_HP = raised(unit->Max_HP);
        unit->Damage = unit->Basic_Damage = raised(unit->Damage);
        unit->Defense = unit->Basic_Defense = raised(unit->Defense);
        unit->Speed = unit->Basic_Speed = raised(unit->Speed);
    }
}

// The leaders' bonus must come first, since it fills Cur_HP to the maximum. Only then is the share
// taken: with a slider at 0.5 a hero of 200 health starts with 100, while his Max_HP stays 200.
void Battle_Control::strengthen_sides() {
    strengthen(All_Player_Slots, LoadData_Battle::LB->Leader_Left);
    strengthen(All_Enemy_Slots, LoadData_Battle::LB->Leader_Right);
    const bool in_labyrinth = LoadData_Battle::battle_type == labyrinth_battle;
    for (int slot = 0; slot < 6; ++slot) {
        const Fighter& unit = All_Player_Slots[slot];
        if (!unit) continue;
        // What the run through the labyrinth has left him.
        const float share = in_labyrinth ? at(TileMapGrid::TMG->units_preview, slot)->Slider_Hp->slider->value() : 1;
        unit->Cur_HP = round_away(unit->Cur_HP * Decimal(share));
        for (const auto& layer : {unit->HP_Slider_Image, unit->HP_Slider_GetDamage, unit->HP_Slider_GetHeal})
            layer->fill = share;
    }
}

void Battle_Control::count_arena_time() {
    if (!timer_arena_activated) return;
    // Unscaled time keeps the arena clock independent of the chosen battle speed.
    timer_arena -= game_clock.unscaled_delta;
    const int left = std::max(0, static_cast<int>(timer_arena));
    // 125.9 seconds are cut to 125 and shown as 2:05; a single digit gets a leading zero.
    const std::string digits = std::to_string(left % 60);
    Text_Timer_Arena->text = std::to_string(left / 60) + (digits.size() < 2 ? ":0" : ":") + digits;
    if (timer_arena > 0) return;
    // Cleared so that the next frame doesn't finish the battle a second time.
    timer_arena_activated = false;
    FinishBattle(false);
}

void Battle_Control::show_buttons() {
    if (LoadData_Battle::battle_type == generated_battle) {
        Button_Auto->show();
        Button_Speed->show();
        Image_Gen_activated->show(gen_repeat);
        return;
    }
    const int step = Story::TutorialStep;
    if (step >= 7 && step <= 9 && !platform.settings.has(auto_battle_key())) Tutorial_Show_Click_AutoBattle->show();
    if (step >= 13 && step <= 15 && !platform.settings.has(battle_speed_key())) Tutorial_Show_Click_Speed->show();

    // New players get them one after the other.
    const int difficulty = Campaing_Level::CurrentDifficult, level = Campaing_Level::CL->lastLevel;
    if (difficulty > 1 || (difficulty == 1 && level > 2)) return;
    // On difficulty 1, level 0 shows neither button, level 1 only auto battle and level 2 both.
    // Below difficulty 1 both are shown; beyond level 2 the return above leaves them as they are.
    const bool knows_auto = difficulty < 1 || level > 0, knows_speed = difficulty < 1 || level > 1;
    Button_Auto->show(knows_auto);
    if (!knows_auto) anim_visual_auto->hide();
    Button_Speed->show(knows_speed);
    anim_visual_speed->show(knows_speed);
}

// Refills side but only appends to all, so the caller has to clear all once before listing both
// sides.
static void list_side(const std::array<Fighter, 6>& slots, std::vector<Fighter>& side, std::vector<Fighter>& all) {
    side.clear();
    std::ranges::copy_if(slots, std::back_inserter(side), [](const Fighter& unit) { return bool(unit); });
    all.insert(all.end(), side.begin(), side.end());
}

// Opens the controls, builds the turn order, then lets the player's units, the enemies and last
// the bosses enter before StartWave is started. The battle can be left during the waits in
// between, which is why EndBattle is asked again after them.
Task<> Battle_Control::EnableAnimator() {
    _EventSystem->show();
    BlockLoadClick->hide();
    ChangeSpeedBatle(0);
    show_buttons();
    const bool by_themselves = platform.settings.get(auto_battle_key(), false);
    if (by_themselves) {
        Image_Auto_activated->show();
        anim_visual_auto->show();
    }
    open_controls(true);

    All_Units_Battle.clear();
    // Taken from Player_Slot_Anim, because the order of this list is the order in which the loop
    // below lets the units enter.
    list_side(Player_Slot_Anim, All_Player, All_Units_Battle);
    list_side(All_Enemy_Slots, All_Enemy, All_Units_Battle);
    SortSpeed();
    for (const Fighter& unit : All_Units_Battle) find_ways_to_strike(*unit);
    co_await seconds(0.1f);
    if (by_themselves) EnableAutoBattle();

    std::vector<Fighter> bosses;
    // Both loops run over copies: each entrance waits, and a change to All_Player or All_Enemy
    // meanwhile could make the iterators invalid.
    for (const Fighter& unit : std::vector(All_Player)) co_await enter(unit);
    for (const Fighter& unit : std::vector(All_Enemy)) {
        if (unit->is_boss) {
            bosses.push_back(unit);
        } else {
            co_await enter(unit);
        }
    }
    if (!bosses.empty() && !EndBattle) {
        co_await seconds(0.3f);
        Passive_Control::PC->call_later<&Passive_Control::ShakeCamTime>(0.3f);
        for (const Fighter& boss : bosses) co_await enter(boss);
    }
    if (!EndBattle) show_leaders();
    co_await seconds(0.4f);
    if (EndBattle) co_return;
    if (!bosses.empty()) return_to_row(*bosses.front());  // he has entered over the others
    start(StartWave());
}

// Unless the battle has been left meanwhile.
Task<> Battle_Control::enter(Fighter unit) {
    if (EndBattle) co_return;
    Node& slot = *unit->node()->parent();
    // Last among its siblings, the slot is drawn over the units that entered earlier.
    slot.set_sibling_index(std::numeric_limits<int>::max());
    slot.show();
    unit->node()->show();
    unit->node()->animator->on = true;
    // The animations count places from 1: the player's unit in place 4 plays a_Unit_Load_L5.
    unit->node()->animator->play((unit->is_player ? "a_Unit_Load_L" : "a_Unit_Load_R") +
                                 std::to_string(unit->slot_position + 1));
    if (unit->is_boss) start(ShowBossEntrance(unit));
    // This wait alone spaces the entrances. The health bar is started, not awaited, and follows
    // 0.13 seconds later, when the next unit may already be coming in.
    co_await seconds(0.12f);
    start(ShowHealthBarDelayed(unit));
}

Task<> Battle_Control::ShowBossEntrance(Fighter boss) {
    co_await seconds(0.1f);
    // Two bosses enter 0.12 seconds apart, so the second takes the other source if the first still
    // sounds.
    Music::play_sound(BossShowAudio1->sound->playing ? BossShowAudio2 : BossShowAudio1);
    co_await seconds(0.1f);
    if (boss) boss->Effect_Boss->show();
}

Task<> Battle_Control::ShowHealthBarDelayed(Fighter unit) {
    co_await seconds(0.13f);
    if (unit) unit->HP_Bar->show();
}

void Battle_Control::show_leaders() {
    const auto show = [](const Ref<Battle_Leader>& leader, const std::vector<Fighter>& side) {
        if (!leader || leader->Type == 0) return;
        leader->node()->show();
        const auto own = std::ranges::find_if(side, [&](const Fighter& unit) { return unit->Type == leader->Type; });
        // Set even when no unit of the leader's type fights on his side; it is then empty and no
        // link is shown.
        leader->targetUnit = own == side.end() ? Fighter() : *own;
        if (leader->targetUnit) leader->targetUnit->Leader_Connect->show();
    };
    show(LoadData_Battle::LB->Leader_Left, All_Player);
    show(LoadData_Battle::LB->Leader_Right, All_Enemy);
}
