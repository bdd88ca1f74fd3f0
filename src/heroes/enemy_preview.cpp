// Shows an enemy before the battle: the card that was tapped stands in a slot of the line-up.
#include "engine/numbers.h"
#include "engine/words.h"
#include "formations/slot.h"
#include "heroes/hero_look.h"
#include "heroes/hero_records.h"
#include "labyrinth/tile_map_grid.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "menu/int_to_text.h"
#include "net/load_data.h"
#include "start/bundle_holder.h"

namespace {

// The parts of the preview panel that both screens fill; preview_of relies on this order of the
// fields.
struct Preview {
    Ref<Node> name, class_icon, picture, ring_back, stars, hp, damage, defense, speed;
};

// The main menu and the labyrinth have the same parts.
template <class Screen>
Preview preview_of(const Screen& screen) {
    // The values go in by position, so their order must match the fields of Preview: a swapped
    // pair would compile and show one stat in the place of another.
    return {
        screen.Text_Name_Unit_EnemyPreview,  screen.Icon_Class_EnemyPreview,       screen.Full_Image_Unit_EnemyPreview,
        screen.grade_back_EnemyPreview,      screen.Star_UnitEnemyPreview,         screen.Text_Max_EnemyPreview_HP,
        screen.Text_Max_EnemyPreview_Damage, screen.Text_Max_EnemyPreview_Defense, screen.Text_Max_EnemyPreview_Speed};
}

// The bonus is a percentage on top of the stat: 200 with a bonus of 25 is shown as 250.
std::string raised(int stat, int bonus) {
    return IntToText::CheckNumber(to_int(cut(static_cast<float>(stat) * (1 + static_cast<float>(bonus) / 100))));
}

// The slot has the small portrait: "b_" and the name of the large one.
Picture full_picture(const Unit& enemy) {
    // Cutting two characters turns "b_x" into "x", the name of the large picture. The unit's node
    // needs a Slot, and a slot without a portrait gives an empty picture.
    const Picture portrait = Ref<Slot>(enemy.node()->get<Slot>())->Image_sprite->picture;
    return portrait ? bundle_picture(portrait.name().substr(2)) : Picture();
}

// A form without a name leaves the old text standing, but the picture is replaced all the same.
void show_hero(const Unit& enemy, const Preview& preview) {
    const std::string name = form_name(enemy.Type, enemy.Grade);
    if (!name.empty()) preview.name->text = localized("name_" + name);
    preview.picture->picture = full_picture(enemy);
}

// The class icon, ring colour and stars come from the main menu's lists even when the panel
// belongs to the labyrinth.
void show_rank(const Unit& enemy, const Preview& preview) {
    const Game_Control& menu = *Game_Control::GC;
    preview.picture->scale.x = -1;  // he looks to the left, as he will in the battle
    preview.class_icon->picture = menu.Class_Units_Image[enemy.Class_int - 1];
    // Outside 1 to 10 the ring and the stars are left alone; OpenEnemyPreview deals with 11 stars
    // itself, after this call.
    if (enemy.Star < 1 || enemy.Star > 10) return;
    preview.ring_back->colour = menu.grade_back_colour(enemy.Star);
    show_stars(preview.stars, enemy.Star, menu.Star_unit[enemy.Star - 6]);
}

// The panel opens through the Control_Panel on the enemy's own node; without one the preview is
// filled but not opened from here.
void open_panel(const Unit& enemy) {
    if (auto* opener = enemy.node()->get<Control_Panel>()) opener->OpenPanel();
}

}  // namespace

// Fills the main menu's panel from the unit's present stats, so these must be calculated before
// the card is tapped. Creatures take their name and picture straight from their type number,
// heroes from their form and the portrait in their slot.
void Unit::OpenEnemyPreview() {
    const Game_Control& menu = *Game_Control::GC;
    const Preview preview = preview_of(menu);
    const bool creature = Type >= first_creature;
    menu.Panel_PreviewAlpha->opacity = 0;  // fades in with the passives
    selected_unit_preview = this;
    if (creature) {
        const std::string name = "Neutral_" + std::to_string(Type);
        preview.name->text = localized("name_" + name);
        preview.picture->picture = bundle_picture(name);
    } else {
        show_hero(*this, preview);
    }
    show_rank(*this, preview);
    // Must follow show_rank, which returns before it touches the ring or stars of such a unit and
    // would leave those of the enemy shown before.
    if (Star == 11) {
        preview.ring_back->colour = menu.color_10grade_back;
        preview.stars->hide();
    }
    // The class frame is hidden only for a unit whose slot shows the boss sign; a unit without a
    // slot keeps the frame.
    const Slot* slot = node()->get<Slot>();
    menu.Ramka_class_EnemyPreview->show(!slot || !slot->Boss_info->shown());

    preview.hp->text = raised(HP, bonus_hp);
    preview.damage->text = raised(Damage, bonus_damage);
    preview.defense->text = raised(Defense, bonus_defense);
    // Speed has no bonus percentage, so it is shown as it is.
    preview.speed->text = IntToText::CheckNumber(Speed);
    open_panel(*this);
    LoadData::LD->GetPassivePreview(passives_of(Type, Grade, Star));
}

// Enemies of the labyrinth are heroes without extra stats.
void Unit::OpenEnemyLabPreview() {
    // Uses the labyrinth's own panel, and its own request for the passives, so that the main
    // menu's preview stays untouched.
    const Preview preview = preview_of(*TileMapGrid::TMG);
    selected_unit_preview = this;
    show_hero(*this, preview);
    show_rank(*this, preview);
    preview.hp->text = IntToText::CheckNumber(HP);
    preview.damage->text = IntToText::CheckNumber(Damage);
    preview.defense->text = IntToText::CheckNumber(Defense);
    preview.speed->text = IntToText::CheckNumber(Speed);
    LoadData::LD->GetPassivePreviewLab(passives_of(Type, Grade, Star));
    open_panel(*this);
}
