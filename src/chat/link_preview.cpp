/*
 * Shows a card for the hero or leader named in a news text. A tap on the link hands the NamedHero
 * to OpenChatLinkPreview, which fills the common part, then either the leader's skill or the
 * hero's stats and passives, and opens the panel last. The stats are worked out on ChatUnit, a
 * unit that serves only as a place for the numbers.
 */
#include "chat/link_preview.h"

#include "chat/chat.h"
#include "engine/touch.h"
#include "engine/words.h"
#include "engine/written_text.h"
#include "heroes/evolution/evolution_info_tree.h"
#include "heroes/hero_look.h"
#include "heroes/hero_records.h"
#include "heroes/hero_stat_calculator.h"
#include "heroes/leader_skill.h"
#include "heroes/unit.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "menu/int_to_text.h"
#include "settings/music.h"

bool ChatClickItem::tapped(const Touch& touch) {
    // Type 0 names nobody, and a tap beside the link isn't meant for it; in both cases false
    // leaves the tap unhandled.
    if (!hero.Type || link_at(*node(), touch.place).empty()) return false;
    Chat::CH->OpenChatLinkPreview(hero);
    return true;
}

void LinkPreview::OpenChatLinkPreview(const NamedHero& hero) {
    const Game_Control& menu = *Game_Control::GC;
    Text_Name_Unit_Chat->text = localized("name_" + form_name(hero.Type, hero.Grade));
    Full_Image_Unit_Chat->picture = picture_of("", hero.Type, hero.Grade);
    // Grades up to 8 get one colour, and from 9 on the other.
    grade_back_chat->colour = hero.Grade < 9 ? menu.color_4grade_back : menu.color_5grade_back;
    // Class numbers begin at 1 and the pictures at 0, so class 1 takes picture 0.
    Icon_Class_chat_Info->picture = menu.Class_Units_Image[hero_record(hero.Type).hero_class.number - 1];
    info_right_chat_leader->show(hero.is_leader);
    info_right_chat_hero->show(!hero.is_leader);
    Star_Chat_info->hide();
    if (hero.is_leader) {
        tell_of_leader(hero);
    } else {
        tell_of_hero(hero);
    }
    Music::play_sound(menu.Sound_Click);
    Panel_Preview->OpenPanel();
}

void LinkPreview::tell_of_leader(const NamedHero& leader) {
    const Game_Control& menu = *Game_Control::GC;
    constexpr int any_that_has_one = 2;  // stars
    const ToldSkill skill =
        tell_skill(at(menu.AllUnits_Evol, leader.Type), leader.Type, leader.Grade, any_that_has_one);
    Text_level_skill_chat->text = skill.text;
    // A skill that isn't ready still shows its text, in another colour and without its picture.
    Text_level_skill_chat->colour = skill.ready ? menu.selectUnit_color_normal : menu.color_soon_text;
    ramka_skill_leader_chat->show(skill.ready);
    ramka_skill_leader_chat->picture = skill.picture;
    Text_passive_leader_name_chat->text = skill.name;
}

void LinkPreview::tell_of_hero(const NamedHero& hero) {
    const Game_Control& menu = *Game_Control::GC;
    const Ref<EvolutionInfoTree> type = at(menu.AllUnits_Evol, hero.Type);
    if (!type) return;
    Unit& shown = *ChatUnit;
    shown.Star = star_count(hero.Grade);
    Star_Chat_info->show(shown.Star > 5);
    Star_Chat_info->picture = menu.Star_unit[shown.Star - 6];
    shown.HP_Basic = type->basic_hp;
    shown.Damage_Basic = type->basic_damage;
    shown.Defense_Basic = type->basic_defense;
    shown.Speed_Basic = type->basic_speed;
    GetPassivePreview(at(type->Passive, form_index(hero.Grade)));

    // The calculator is given no unit, so ChatUnit stands in as the selected one during the call,
    // with its stars and basic values already set. Afterwards the former selection must come back,
    // or other screens would go on with the preview's unit.
    const Ref<Unit> selected = std::exchange(Unit::SelectedUnit, ChatUnit);
    HeroStatCalculator::Calculate_Max_Stats(shown.Star, false, true, 0, false, 1);
    Unit::SelectedUnit = selected;
    Text_Max_Chat_HP->text = IntToText::CheckNumber(shown.HP);
    Text_Max_Chat_Damage->text = IntToText::CheckNumber(shown.Damage);
    Text_Max_Chat_Defense->text = IntToText::CheckNumber(shown.Defense);
    Text_Max_Chat_Speed->text = IntToText::CheckNumber(shown.Speed);
}
