// The cards that show what a quest gives.
#include "engine/numbers.h"
#include "engine/text.h"
#include "heroes/hero_look.h"
#include "items/goods.h"
#include "items/item_list.h"
#include "menu/game_control.h"
#include "net/load_data.h"

namespace {

void show_good(Item& card, const Good& good, std::string_view count) {
    constexpr int any_eye = 20, picture_of_any_eye = 19;
    const auto& menu = *Game_Control::GC;
    const ItemKind* kind = item_kind(good.item);  // none of gold and crystals, which have the first pictures
    const bool eye = good.code == any_eye, ingot = good.item == "Ingot";
    card.Id = eye ? "Eye_random" : good.item;
    card.Text_Count->text = count;
    card.is_art = card.is_hero = false;
    card.is_consumable = true;
    card.Sprite_Item->picture = menu.icon_items[eye ? picture_of_any_eye : kind ? kind->picture : good.code - 1];
    card.Sprite_Item->position = {};
    card.Sprite_Item->resize(ingot ? Vec2{90, 100} : Vec2{95, 95});
    card.Sprite_Item->show();
    card.Gold_ramka->hide();
    card.Unit_GO->hide();
    card.node()->picture = menu.frame2;
}

// Its own picture gives way to the hero's.
void begin_hero(Item& card) {
    card.Text_Count->text.clear();
    card.is_art = card.is_consumable = false;
    card.is_hero = true;
    card.Sprite_Item->hide();
    card.Unit_GO->show();
    card.node()->picture = Game_Control::GC->Sprite_Empty;
}

// Type, grade and "1" for a gold one, with "/" between them.
void show_hero(Item& card, std::string_view hero) {
    const Fields fields = split(hero, "/");
    const auto type = read_int(at(fields, 0)), grade = read_int(at(fields, 1));
    if (!type || !grade) return;
    begin_hero(card);
    card.Id = "Unit";
    card.hero_star = grade_band(*grade);
    card.is_goldUnit = at(fields, 2) == "1";
    dress(card_of(card), *type, *grade, card.is_goldUnit);
    card.NameUnit = form_name(*type, *grade);
}

// Any hero of that many stars.
void show_random_hero(Item& card, int stars, bool gold) {
    const auto& menu = *Game_Control::GC;
    begin_hero(card);
    card.Id = "rand_unit";
    card.NameUnit = "rand_unit" + std::to_string(stars);
    card.Text_Name_Artefact->text.clear();
    card.Class_icon->picture = menu.Sprite_Empty;
    card.ImageUnit->picture = menu.starEmpty5;
    card.is_goldUnit = gold;
    card.Gold_ramka->show(gold);
    card.RamkaEllipse->picture = gold ? menu.Gold_unit_sprite : menu.NotGold_unit_sprite;
    card.hero_star = stars;
    card.GradeEllipse->colour = menu.grade_colour(stars);
    card.BackEllipse->colour = menu.grade_back_colour(stars);
}

}  // namespace

void LoadData::FillQuestRewardSlot(Ref<Item> slot, int code, std::string_view count) {
    if (!slot) return;
    slot->node()->show();
    constexpr int last_good = 37;
    if (const Good* good = code <= last_good ? good_of_code(code) : nullptr) {
        show_good(*slot, *good, count);
    } else if (code == hero_reward) {
        show_hero(*slot, count);
    } else if (const int stars = stars_of_reward(code)) {
        show_random_hero(*slot, stars, count == "1");
    }
}
