// What a tap on a leader's card does: it opens his panel, or gives him to the formation that is being set up.
#include "heroes/leader.h"

#include "engine/words.h"
#include "formations/formations.h"
#include "heroes/hero_look.h"
#include "heroes/leader_skill.h"
#include "heroes/leader_values.h"
#include "menu/control_panel.h"

OPERATIONS(Leader, OpenPanelUnit, ClearLeaderInBattlePreview)
OPERATIONS(Control_Panel, Back_From_Info_Leader)

namespace {

void show_portrait(const Leader& leader, const Game_Control& menu) {
    // Picture and name both go by type and grade, so they follow the form that the leader has now.
    menu.Full_Image_Leader->picture = picture_of("", leader.Type, leader.Grade);
    menu.Text_Name_Leader->text = localized("name_" + form_name(leader.Type, leader.Grade));
    // Both icons take the same picture. Classes count from 1 and pictures from 0, so class 3 takes
    // picture 2, and a card whose Class_int is still 0 must not get here.
    menu.Icon_Class_Unit_Leader->picture = menu.Icon_Class_Fusion_Info->picture =
        menu.Class_Units_Image[leader.Class_int - 1];
    menu.grade_back_text_name_leader->colour = menu.grade_colour(leader.Stars);
    menu.GoldCircleLeader->show(leader.is_Gold);
}

void show_deeds(const Leader& leader, const Game_Control& menu) {
    // A bonus that the leader lacks is told all the same, only in the colour of things to come.
    const auto colour = [&](bool works) { return works ? menu.selectUnit_color_normal : menu.color_soon_text; };
    // Three stars give 15 percent. The number is shown for leaders who aren't gold too, as what
    // gold would bring.
    menu.Text_leader_panel_info_1->text = localized("leader_info_battle_1", gold_bonus(leader.Stars));
    menu.Text_leader_panel_info_1->colour = colour(leader.is_Gold);

    // Without a working skill, text holds the reason and the other parts are empty, which is why
    // the frame is shown only when the skill is ready.
    const ToldSkill skill = tell_skill(at(menu.AllUnits_Evol, leader.Type), leader.Type, leader.Grade, leader.Stars);
    menu.Text_leader_panel_info_2->text = skill.text + skill.left_out;
    menu.Text_leader_panel_info_2->colour = colour(skill.ready);
    menu.ramka_skill_leader_root->show(skill.ready);
    menu.ramka_skill_leader_root->picture = skill.picture;
    menu.Text_passive_leader_name_root->text = skill.name;

    menu.Text_leader_panel_info_3->text =
        localized("leader_info_preview_copy", localized("class_name_evol_" + std::to_string(leader.Type)));
}

void open_panel(Leader& leader, Game_Control& menu) {
    // The selection is set before the panel is filled and isn't cleared on closing, so it then
    // still names the last leader shown.
    Leader::SelectedLeader = &leader;
    Leader::SelectedLeaderType = leader.Type;
    menu.SwitchInfoLeaders(1);
    menu.Panel_Info_Leader->show();
    menu.Panel_Info_Leader->position = {};
    // The list is switched off while the panel is open. Back_From_Info_Leader switches it on
    // again, so the two must stay a pair.
    menu.Canvas_Leader->canvas_on = false;
    show_portrait(leader, menu);
    show_deeds(leader, menu);
}

}  // namespace

void Leader::OpenPanelUnit() {
    // Comes before the sound, so an ignored press is silent.
    if (Control_Panel::ignores_presses()) return;
    Game_Control& menu = *Game_Control::GC;
    menu.Sound_Click->sound->play();
    // While a formation is being set up, the tap only chooses the leader: his panel stays shut and
    // the selection is unchanged.
    if (current_formation()) return choose_leader(this);
    open_panel(*this, menu);
}

// Takes the leader out of the formation that is being set up.
void Leader::ClearLeaderInBattlePreview() { choose_leader({}); }

void Control_Panel::Back_From_Info_Leader() {
    const Game_Control& menu = *Game_Control::GC;
    menu.Panel_Info_Leader->hide();
    // The evolution at the left goes too, or it would be left standing over the list.
    menu.Panel_evolution_left->hide();
    menu.Canvas_Leader->canvas_on = true;
}
