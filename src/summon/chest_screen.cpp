// A chest opens, and its heroes appear one after the other. Then the player can open another one like it, or leave.
#include "heroes/hero_look.h"
#include "heroes/roster.h"
#include "heroes/unit.h"
#include "items/inventory.h"
#include "menu/game_control.h"
#include "settings/music.h"
#include "summon/chest_keys.h"
#include "summon/chest_open_anim.h"
#include "summon/unit_summon_link.h"

OPERATIONS(Summon_Unit, ReturnToSummonWindow)
OPERATIONS(Unit_Summon_Link, ShowSummonUnitsButtons)
OPERATIONS(ChestOpen_anim, ChangeImage, ShowHero)

void Unit_Summon_Link::deal(const RosterHero& hero) {
    dress({.picture = Image_sprite,
           .ring = GradeEllipse,
           .ring_back = BackEllipse,
           .frame = RamkaEllipse,
           .gold_frame = Gold_ramka,
           .class_icon = Icon_class,
           .stars = Stars_icon},
          hero.type, hero.grade, hero.gold);
    // Both lights are set on each deal, so a card used before drops the light of its last hero.
    BackLightGreen->show(star_count(hero.grade) == 2);
    BackLightBlue->show(star_count(hero.grade) == 3);
}

// Heroes for whom there is no card are in the roster all the same.
void Summon_Unit::deal(const std::vector<RosterHero>& heroes) {
    // The last chest may have held more heroes, so all cards are hidden before the new ones are
    // dealt.
    for (auto& card : Unit_Summon_Chest) card->node()->hide();
    const std::size_t count = std::min(heroes.size(), Unit_Summon_Chest.size());
    for (std::size_t i = 0; i < count; ++i) Unit_Summon_Chest[i]->deal(heroes[i]);
    // ChangeImage and ShowHero go by this number when they pick cards, so it is cut to the cards
    // that exist, and a chest has to be dealt before it opens.
    ChestOpen_anim::CountSummon = int(count);
}

// The rows follow the chest numbers 0 bronze, 1 silver and 2 gold, so CurrentBox can be used as
// the index.
static std::array<ChestButtons, 3> again_buttons(const Summon_Unit& screen) {
    return {{{screen.Button_Again_Summon_bronze_x1, screen.Button_Again_Summon_bronze_x10},
             {screen.Button_Again_Summon_silver_x1, screen.Button_Again_Summon_silver_x10},
             {screen.Button_Again_Summon_gold_x1, screen.Button_Again_Summon_gold_x10}}};
}

// Coming from the summon panel, the chest is first seen closed and its clip opens it. When the
// player opens another one, that panel is already hidden, so the chest skips the closed stage and
// goes straight to ChangeImage.
void Summon_Unit::ShowChestOpenAnimation() {
    Button_Close_summon_anim->hide();
    Key_left->hide();
    for (auto& buttons : again_buttons(*this)) buttons.one->hide(), buttons.ten->hide();
    if (!Panel_Summon->shown()) return ChestOpen_anim::COA->ChangeImage();
    Panel_Summon->hide();
    Panel_Summon_Unit_Anim->show();
    ChestOpen_anim::COA->stand_closed();
}

void ChestOpen_anim::stand_closed() {
    Mask_Light->hide();
    node()->picture = BoxClose[CurrentBox];
    node()->play("podium_chest");
}

void ChestOpen_anim::ChangeImage() {
    Mask_Light->show();
    Mask_Light->picture = Box_Mask[CurrentBox];
    node()->picture = BoxOpen[CurrentBox];
    node()->play("chest_opens");
    Music::play_sound(node());
    // The cards are shown at zero size, so they stay unseen until ShowHero plays a clip on each.
    for (int i = 0; i < CountSummon; ++i) {
        Node& card = *Summon_Unit::SU->Unit_Summon_Chest[i]->node();
        card.scale = {};
        card.show();
    }
    Units_summon_anim->play(CountSummon == 1 ? "Chest_open_x1" : "Chest_open_x10");
}

void ChestOpen_anim::ShowHero(int number) {
    // Numbers count from 1, and those past the last hero are ignored. With 7 heroes, number 7 gets
    // the clip for the last one and 8 to 10 do nothing.
    if (number > CountSummon) return;
    Node& card = *at(Summon_Unit::SU->Unit_Summon_Chest, number - 1)->node();
    card.play(number == CountSummon ? "last_hero_appears" : "hero_appears");
    Music::play_sound(&card);
}

void Summon_Unit::ShowButtonCloseAnim() {
    Button_Close_summon_anim->show();
    const int chest = ChestOpen_anim::CurrentBox;
    const ChestButtons buttons = at(again_buttons(*this), chest);
    buttons.one->show();
    buttons.ten->show();
    // The keys are counted again here, so the buttons for another chest match what is left after
    // this one.
    buttons.wake_by_keys(chest);
    Key_left->show();
    Key_left->picture = Game_Control::GC->Keys[chest];
    Text_keys_left->text = std::to_string(at(Inventory::Inv->Keys, chest));
}

void Summon_Unit::ReturnToSummonWindow() {
    Panel_Summon->show();
    Panel_Summon_Unit_Anim->hide();
}
