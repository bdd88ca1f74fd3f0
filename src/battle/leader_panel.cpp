// A long press on a leader tells what he gives his side, as one on a fighter does.
#include "battle/battle_control.h"
#include "battle/battle_leader.h"
#include "battle/load_data_battle.h"
#include "engine/words.h"
#include "generator/control_heroes.h"
#include "heroes/leader_skill.h"
#include "heroes/leader_values.h"
#include "heroes/unit.h"
#include "menu/game_control.h"

OPERATIONS(Battle_Control, Start_Close_Leader_Info)

// Leaders' cards stand on other screens too.
bool Battle_Leader::stands_on_field() const {
    // LB stays empty until a battle's loader has woken, so the check comes first and cards
    // elsewhere simply answer false. The leaders in the statistics do not count either, only the
    // two behind the sides.
    const auto& field = LoadData_Battle::LB;
    return field && (field->Leader_Left == this || field->Leader_Right == this);
}

bool Battle_Leader::pressed(const Touch&) {
    if (!stands_on_field()) return false;
    Event_Point_Down();
    return true;
}

bool Battle_Leader::tapped(const Touch&) {
    if (!stands_on_field()) return false;
    ShowInfoLeader();
    return true;
}

// The press only notes the leader and begins the hold; the panel opens in ShowInfoLeader. While a
// leader is in the frame, a press closes the panel instead of choosing another. The fighter's
// selection is emptied so that the two are not selected together.
void Battle_Leader::Event_Point_Down() {
    Battle_Control& battle = *Battle_Control::BC;
    Unit_Battle::_lock_click_effect = true;
    if (!battle.answers_presses()) return;
    if (battle.leader_in_frame) return battle.Start_Close_Leader_Info();
    Unit_Battle::SelectedUnitInfo = {};
    SelectedLeaderInfo = this;
    battle.begin_hold(node());
}

void Battle_Leader::ShowInfoLeader() {
    Battle_Control& battle = *Battle_Control::BC;
    battle.activateTimerShowInfo = false;
    // The exchange uses the flag up, so one hold opens the panel at most once. With a leader
    // already in the frame the flag is not even read.
    if (battle.leader_in_frame || !std::exchange(battle.blockAttackInfo, false)) return;
    Unit_Battle::SelectedUnitInfo = {};
    SelectedLeaderInfo = battle.leader_in_frame = this;
    battle.Ramka_Leader_Image->position = {is_left_leader ? 400.f : -400.f, 0};
    // Filled before show(), so that the panel does not appear with the previous leader's text.
    ShowLeaderInfoPanel();
    battle.Panel_Leader_Info->show();
    node()->set_parent(battle.Ramka_Leader_Info, true);
    battle.BlackPanel_Leader_Info->play("an_Battle_Info_Unit_On");
}

void Battle_Leader::ShowLeaderInfoPanel() {
    const Battle_Control& battle = *Battle_Control::BC;
    const bool gold = GoldRamka->shown();
    battle.Text_bonus_gold_leader_info->colour = gold ? battle.White_Alpha_Color : battle.color_soon_text;
    if (const int bonus = gold_bonus(Stars))
        battle.Text_bonus_gold_leader_info->text = localized("leader_info_battle_1", bonus);

    // A fighter with 3 stars or none at all brings up the text for no hero; from 4 stars on he is
    // previewed.
    const bool fights = targetUnit && targetUnit->Star > 3;
    battle.Unit_leader_preview->node()->show(fights);
    battle.Text_leader_preview_Hero->show(fights);
    battle.Text_leader_preview_noHero->show(!fights);
    if (fights) {
        const Unit& preview = *battle.Unit_leader_preview;
        preview.Image_sprite->picture = targetUnit->Unit_Image->picture;
        preview.Class_icon->picture = targetUnit->Class_Image->picture;
        preview.Text_Level->text = targetUnit->Text_Level->text;
        preview.BackEllipse->colour = targetUnit->BackEllipse->colour;
        preview.GradeEllipse->colour = targetUnit->GradeEllipse->colour;
        preview.RamkaEllipse->picture = targetUnit->RamkaEllipse->picture;
    }

    const bool generated = LoadData_Battle::battle_type == generated_battle;
    const ToldSkill skill = tell_skill(evolution_of(Type), Type, Grade, Stars);
    battle.ramka_skill_leader_battle->show(skill.ready);
    battle.ramka_skill_leader_battle->picture = skill.picture;
    battle.Text_leader_preview_skill->text = skill.text + skill.left_out;
    // Generic, as the two controls are different types with the same two colour members. Only the
    // chosen one is dereferenced below.
    const auto colour_from = [&](const auto& look) {
        return skill.ready ? look.selectUnit_color_normal : look.color_soon_text;
    };
    battle.Text_leader_preview_skill->colour =
        generated ? colour_from(*Control_Heroes::CH) : colour_from(*Game_Control::GC);
}

// leader_in_frame stays set during the delay, so no other leader can move into the frame before
// this one has left it.
void Battle_Control::Start_Close_Leader_Info() {
    BlackPanel_Leader_Info->play("an_Battle_Info_Unit_Off");
    call_later<&Battle_Control::Close_Leader_Info>(0.1);
}

void Battle_Control::Close_Leader_Info() {
    Panel_Leader_Info->hide();
    // Emptied at once, so a second closing, from another press within the delay, finds nobody and
    // moves nothing.
    const Ref<Battle_Leader> leader = std::exchange(leader_in_frame, {});
    if (!leader) return;
    leader->node()->set_parent(Canvas_Units, true);
    // Set after the move, because the index counts among the children of the new parent.
    leader->node()->set_sibling_index(2);
}
