#include "heroes/hero_refunds.h"

#include "heroes/unit.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "menu/int_to_text.h"

namespace {

// Whoever still has few stars can go, if he isn't locked.
void offer_dismissal(const Unit& hero, const Game_Control& menu) {
    struct Refund {
        const char *crystals, *souls;
    };
    constexpr Refund refunds[2][2] = {{{"5", "10"}, {"10", "20"}}, {{"15", "25"}, {"20", "50"}}};
    const bool young = hero.Star <= 2, possible = young && !hero.isBlock;
    enable(menu.Button_dismissHero, possible);
    menu.Text_YouGet_1->show(possible);
    menu.Text_dismissRequest->show(!young && !hero.isBlock);
    menu.Text_dismissRequest2->show(hero.isBlock);
    if (!possible || hero.Star < 1) return;
    const Refund& refund = refunds[hero.Star - 1][hero.isGold];
    menu.Text_Count_YouGet_1_crystal->text = refund.crystals;
    menu.Text_Count_YouGet_1_soul->text = refund.souls;
}

// His levels become experience again.
void offer_reset(const Unit& hero, const Game_Control& menu) {
    constexpr int prices[] = {0, 0, 20, 50, 100, 300, 500, 600, 700, 800, 900};
    const int price = at(prices, hero.Star);
    menu.Text_cost_resetHero->text = std::to_string(price);
    const bool affordable = menu.mark_price(menu.Text_cost_resetHero, price, Game_Control::Crystals);
    enable(menu.Button_resetHero, affordable && hero.Level > 1);
    menu.Text_YouGet_2->show(!affordable || hero.Level > 1);
    menu.Text_Count_YouGet_2->text = IntToText::CheckNumber(hero.Exp);
}

void show_souls(Item& souls, int count, bool gold) {
    const Game_Control& menu = *Game_Control::GC;
    souls.is_goldUnit = gold;
    souls.Gold_ramka->show(gold);
    souls.RamkaEllipse->picture = gold ? menu.Gold_unit_sprite : menu.NotGold_unit_sprite;
    if (!count) return;
    souls.Count = count;
    souls.Text_Count->text = std::to_string(count);
}

// His red stars become lost souls again, some of them of his class.
void offer_rollback(const Unit& hero, const Game_Control& menu) {
    constexpr int price = 1000, first_red = 6;
    constexpr int souls[] = {2, 8, 32, 56, 80};
    constexpr const char* souls_of_class[] = {"ls_w", "ls_a", "ls_d", "ls_p", "ls_s", "ls_m"};
    menu.Text_cost_OtkatHero->text = std::to_string(price);
    const bool affordable = menu.mark_price(menu.Text_cost_OtkatHero, price, Game_Control::Crystals);
    const bool red = hero.Star >= first_red, possible = red && !hero.isBlock;
    enable(menu.Button_OtkatHero, possible && affordable);
    menu.Text_YouGet_3->show(possible);
    menu.Text_dismissRequest3->show(red && hero.isBlock);
    menu.Text_dismissRequest4->show(!red);
    if (!possible) return;
    for (auto& card : {menu.YouGetOtkat_Item_1, menu.YouGetOtkat_Item_2})
        show_souls(*card, at(souls, hero.Star - first_red), hero.isGold);
    Item& own = *menu.YouGetOtkat_Item_1;
    own.Class_icon->show();
    own.Class_icon->picture = menu.Class_Units_Image_small[hero.Class_int - 1];
    if (const char* id = at(souls_of_class, hero.Class_int - 1)) own.Id = id;
}

[[maybe_unused]] const auto& refunds = panel_preparations()["Panel_Info_DeleteUnit"] = [](Control_Panel&) {
    for (auto offer : {offer_dismissal, offer_reset, offer_rollback}) offer(*Unit::SelectedUnit, *Game_Control::GC);
    return true;
};

}  // namespace
