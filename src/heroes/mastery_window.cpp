// The window of a mastery place. Eyes of the type's class raise its level, and draw another bonus for it.
#include "engine/words.h"
#include "heroes/hero_classes.h"
#include "heroes/mastery_control.h"
#include "heroes/unit.h"
#include "items/item_list.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/error_list.h"
#include "net/request.h"
#include "net/server_urls.h"
#include "net/take_fields.h"

namespace {

// One eye pays for a draw, whatever the place's level. CheckStatusMasteryRoot shows this price and
// ChangeMasteryRequest takes it, so both must go on using the one constant.
constexpr int price_of_a_draw = 1;

// Classes count from 1 and the table from 0, so class 3 reads entry 2. A class without eyes gives
// null, and callers test for it before they touch the item.
const ItemKind* eyes_of(int hero_class) {
    const char* eyes = at(class_eyes, hero_class - 1);
    return eyes ? item_kind(eyes) : nullptr;
}

// Brings the bag in line after the server has accepted a request. It goes by the type that was
// asked for and not by the selected hero, who may be another by then. The count stops at 0: with 3
// eyes and a price of 5, 0 is stored.
void pay_eyes(const Mastery_Unit& type, int price) {
    const ItemKind* eyes = eyes_of(type.Class_int);
    if (!eyes) return;
    set_owned(eyes->name, std::max(0, eyes->counter(*Inventory::Inv) - price));
}

void show_bonus(Mastery_Control& window, const Slot_Mastery& place, const Unit& hero) {
    const bool drawn = place.bonus_mastery != 0, own_colour = place.color_mastery == hero.Class_int;
    window.Mastery_bonus_icon->show(drawn);
    // The texts of an empty place are set first, so a place without a bonus can return early and
    // shows nothing of the place that was open before.
    window.Text_current_bonus_root->text = localized("mastery_no_bonus");
    window.Text_mastery_bonus_color->text.clear();
    if (!drawn) return;
    window.MasteryBonusLoad(mastery_of(hero), place.number, place.bonus_mastery, place.tier, false, place.color_mastery,
                            false);
    window.Text_mastery_bonus_color->text =
        localized(own_colour ? "mastery_power_info_active" : "mastery_power_info_inactive");
    window.Text_mastery_bonus_color->colour = own_colour ? window.color_alpha_1 : window.color_alpha_0;
}

ENGINE_AT_START({
    panel_preparations()["Panel_Mastery"] = [](Control_Panel& button) {
        return Ref<Slot_Mastery>(button.node()->get<Slot_Mastery>())->OpenPanelMastery();
    };
})

// What a request works on, whoever is selected when its answer comes.
struct ChosenPlace {
    // These initialisers run when the object is made, so a request must make it before its first
    // co_await. A hero and a place have to be selected by then, as both are dereferenced here
    // without a test.
    int hero_type = Unit::SelectedUnit->Type, number = Mastery_Control::SelectedSlotMastery->number;
    Ref<Mastery_Unit> type = mastery_of(*Unit::SelectedUnit);

    Form form(const char* method) const { return session_form(method).add("TypeUnit", hero_type).add("Slot", number); }
    // Two steps lead to the value: the row for this place names a member of Mastery_Unit, and that
    // member is then read in the type. For place 3 and &MasteryPlace::level, row 2 tells which int
    // holds the level. It comes back as a reference, so that requests can write through it.
    int& operator[](int Mastery_Unit::*MasteryPlace::*value) const {
        return (*type).*(mastery_places.at(number - 1).*value);
    }
};

struct Drawn {
    int colour = 0, tier = 0, bonus = 0;
};

// The answer holds colour, tier and bonus in this order. Fields 3, 7 and 2 are taken as they are,
// while a colour of 7 or a tier of 0 makes the whole answer count as none, so no half of a draw is
// ever stored.
std::optional<Drawn> read_drawn(const std::string& answer) {
    constexpr auto within = [](int value, int most) { return value >= 1 && value <= most; };
    Drawn drawn;
    if (!take_fields(split(answer, mark::dash), {{0, drawn.colour}, {1, drawn.tier}, {2, drawn.bonus}})) return {};
    if (!within(drawn.colour, 6) || !within(drawn.tier, 10) || !within(drawn.bonus, 10)) return {};
    return drawn;
}

}  // namespace

// Without a price the step is complete: the button is off, the label says Max and the owned count
// is hidden. With a price of 5 and 12 eyes the two labels read 5 and /12. The green is set last,
// after mark_price has had the same label.
void NextStep::show(std::optional<int> price, int owned) const {
    constexpr Colour green{0, 1, 0};
    const bool affordable = Game_Control::GC->mark_price(need, price.value_or(0), owned);
    enable(button, price && affordable);
    need->text = price ? std::to_string(*price) : localized("Max");
    have->text = price ? "/" + std::to_string(owned) : "";
    have->show(price.has_value());
    if (!price) need->colour = green;
}

bool Slot_Mastery::OpenPanelMastery() {
    // Set before the check, because show_selected_place and ChosenPlace find the place through it.
    // A refused place therefore stays selected, too.
    Mastery_Control::SelectedSlotMastery = this;
    if (mastery_of(*Unit::SelectedUnit)->Sun_Level_Max < sun_need()) {
        ErrorList::CheckError("Error: sun_need");
        // Written after CheckError, so that the text with the needed sun is the one that stays.
        ErrorList::ErList->Text_error->text = localized("text_error_sun_need", sun_need());
        return false;
    }
    Mastery_Control::MC->show_selected_place();
    return true;
}

// Level and bonus are read from the place on the panel and not from the type's record. That is why
// both requests call show_mastery before they come here.
void Mastery_Control::show_selected_place() {
    const Slot_Mastery& place = *SelectedSlotMastery;
    const Unit& hero = *Unit::SelectedUnit;
    Mastery_color_icon_root->picture = place.Mastery_color_icon->picture;
    Mastery_bonus_icon_root->picture = place.Mastery_bonus_icon->picture;
    Mastery_tier_icon_root->fill = place.Mastery_tier_icon->fill;
    Mastery_tier_level_root->fill = at(FillCircle, place.level);
    if (const ItemKind* eyes = eyes_of(hero.Class_int))
        Icon_Mastery_color_upgrade->picture = Icon_Mastery_color_change->picture =
            Game_Control::GC->icon_items[eyes->picture];
    Mastery_bonus_icon->picture = at(Image_color, hero.Class_int);
    Text_classMastery_root->text = "(" + localized("class_name_evol_" + std::to_string(hero.Type)) + ")";
    CheckStatusMasteryRoot();
    show_bonus(*this, place, hero);
}

void Mastery_Control::CheckStatusMasteryRoot() {
    const ItemKind* kind = eyes_of(Unit::SelectedUnit->Class_int);
    const int eyes = kind ? kind->counter(*Inventory::Inv) : 0;
    const int level = SelectedSlotMastery->level;
    // The level is also the index of the next price, so the table's length is the highest level.
    // If it held ten prices, level 9 would read the last one and level 10 would be complete; the
    // choice below then leaves the table alone.
    const bool begun = level != 0, complete = level >= std::ssize(CostUpgradeMastery);
    NextStep{Text_Need_UpgradeMastery, Text_Have_UpgradeMastery, Button_Upgrade_Mastery}.show(
        complete ? std::nullopt : std::optional(at(CostUpgradeMastery, level)), eyes);
    NextStep{Text_Need_ChangeMastery, Text_Have_ChangeMastery, Button_Change_Mastery}.show(price_of_a_draw, eyes);
    // Until there is something to draw for, the other stands alone in the middle.
    constexpr float aside = 210, height = -193;
    Mastery_change_panel->show(begun);
    Mastery_change_panel->position = {aside, height};
    // At level 0 the upgrade stands at x 0; from level 1 on it moves to -210, opposite the draw at
    // 210.
    Mastery_upgrade_panel->position = {begun ? -aside : 0, height};
}

// The reply only says whether the upgrade was accepted; the new level and the eyes left are worked
// out here. A failed reply leaves both as they were.
Task<> Mastery_Control::UpgradeMasteryRequest() {
    const ChosenPlace place;
    Blocked blocked;
    const Reply reply = co_await post(ServerUrls::StatSetUrl, place.form("m_Upgrade_mastery"));
    if (!reply) co_return;
    int& level = place[&MasteryPlace::level];
    // Paid before the level rises, because the price belongs to the level that is left: going from
    // 2 to 3 costs entry 2. The level is a reference into the type, so raising it first would take
    // the price of the step after.
    pay_eyes(*place.type, at(CostUpgradeMastery, level));
    ++level;
    // The values went to the type asked for, but the screen shows whoever is selected now.
    show_mastery(*Unit::SelectedUnit);
    show_selected_place();
}

Task<> Mastery_Control::ChangeMasteryRequest() {
    const ChosenPlace place;
    Blocked blocked;
    const Reply reply = co_await post(ServerUrls::StatSetUrl, place.form("m_Change_mastery"));
    const auto drawn = reply ? read_drawn(reply.text) : std::nullopt;
    // An answer that can't be read ends here like a failed one: the old bonus stays and no eye is
    // taken.
    if (!drawn) co_return;
    place[&MasteryPlace::colour] = drawn->colour;
    place[&MasteryPlace::tier] = drawn->tier;
    place[&MasteryPlace::bonus] = drawn->bonus;
    pay_eyes(*place.type, price_of_a_draw);
    MasteryBonusLoad(place.type, place.number, drawn->bonus, drawn->tier, false, drawn->colour, true);
    show_mastery(*Unit::SelectedUnit);
    show_selected_place();
}
