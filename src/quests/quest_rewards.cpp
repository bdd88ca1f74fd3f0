// The cards that show what a quest gives.
#include "engine/numbers.h"
#include "engine/text.h"
#include "heroes/hero_look.h"
#include "items/item.h"
#include "menu/game_control.h"
#include "net/load_data.h"

namespace {

struct Good {
    int code;
    const char* id;
    int picture;  // in icon_items
};

constexpr Good goods[] = {
    {1, "gold", 0},      {2, "crys", 1},      {3, "Key1", 2},      {4, "Key2", 3},         {5, "Key3", 4},
    {6, "Auto", 5},      {7, "Exp_h", 6},     {8, "En_b", 7},      {9, "Soul", 8},         {11, "Ingot", 10},
    {17, "MineG", 11},   {18, "MineE", 12},   {19, "Sun", 18},     {20, "Eye_random", 19}, {26, "Contr", 26},
    {27, "Contr_G", 27}, {28, "Sym_1", 28},   {29, "Sym_1_g", 29}, {30, "Sym_2", 30},      {31, "Sym_2_g", 31},
    {32, "Sym_3", 32},   {33, "Sym_3_g", 33}, {34, "Sym_4", 34},   {35, "Sym_4_g", 35},    {36, "Sym_5", 36},
    {37, "Sym_5_g", 37},
};

void show_good(Item& card, const Good& good, std::string_view count) {
    const auto& menu = *Game_Control::GC;
    const bool ingot = good.id == std::string_view("Ingot");
    card.Id = good.id;
    card.Text_Count->text = count;
    card.is_art = card.is_hero = false;
    card.is_consumable = true;
    card.Sprite_Item->picture = menu.icon_items[good.picture];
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
    dress(card_of(card), *type, *grade, at(fields, 2) == "1");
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
    const auto good = std::ranges::find(goods, code, &Good::code);
    if (good != std::end(goods)) {
        show_good(*slot, *good, count);
    } else if (code == hero_reward) {
        show_hero(*slot, count);
    } else if (code >= 12 && code <= 16) {
        show_random_hero(*slot, code - 11, count == "1");
    }
}
