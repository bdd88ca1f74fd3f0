// The pages of the VIP window, and what its two buttons ask the server for.
#include "engine/numbers.h"
#include "engine/words.h"
#include "heroes/roster.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/request.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "player/energy_control.h"
#include "settings/composed_texts.h"
#include "shop/iap_control.h"
#include "shop/offer.h"
#include "shop/vip_levels.h"

OPERATIONS(IAP_Control, NextVIP, PrevVIP, M_GetGiftVIP, M_GetGiftVIPPoints)

void IAP_Control::count_vip_level() {
    CurrentVipLevel = vip_level_of(CurrentVipPoints);
    // The highest level has no entry after it to read, so a number out of reach stands in for the
    // next threshold.
    NextVipPoints = CurrentVipLevel == highest_vip_level ? 99999999 : vip_rules().VipPointsNeed[CurrentVipLevel + 1];
}

// Keeps the old level until the new one is counted, since the limits grow by the difference. The
// displays come last, when points, level and limits agree, and the final call also hands the new
// level's bonuses to the rest of the game.
void IAP_Control::add_vip_points(int points) {
    const int before = CurrentVipLevel;
    CurrentVipPoints = sum(CurrentVipPoints, points);
    count_vip_level();
    // If a privilege gave 10 before and gives 25 now, this is 15; if the level stayed the same, it
    // is 0 and the limits don't move.
    const auto gained = [&](Privilege what) { return vip_value(what, CurrentVipLevel) - vip_value(what, before); };
    Game_Control::Max_Unit = sum(Game_Control::Max_Unit, gained(Privilege::hero_places));
    EnergyControl::Max_Energy = sum(EnergyControl::Max_Energy, gained(Privilege::energy));
    show_roster_size();
    EnergyControl::EC->show_energy(EnergyControl::Cur_Energy);
    show_vip_level();
    ShowVIP_privilege(true);
}

void IAP_Control::show_vip_level() {
    const bool highest = CurrentVipLevel == highest_vip_level;
    const std::string points = std::to_string(CurrentVipPoints);
    Text_vip_points->text = Text_vip_points_root->text =
        highest ? points : points + "/" + std::to_string(NextVipPoints);
    Text_nextVipNeedPoints->text = highest
                                       ? localized("MaxVipLevel")
                                       : localized("vip_privileges_info", difference(NextVipPoints, CurrentVipPoints));
    // The share of all points needed from zero, not from where the present level began: 150 points
    // towards 300 fill half the bar. Without the cast, whole-number division would leave it empty
    // until the threshold.
    for (auto& bar : {Slider_vip, Slider_vip_root})
        bar->slider->set(highest ? 1 : float(CurrentVipPoints) / NextVipPoints);
    Text_current_vip->text = Text_current_vip_root->text = std::to_string(CurrentVipLevel);
}

void IAP_Control::show_vip_arrows() {
    // Pages run from 1 to the highest level; level 0 has none.
    Prev_vip->show(selectedWindowVip > 1);
    Next_vip->show(selectedWindowVip < highest_vip_level);
}

namespace {

IAP_Control& vip() { return *IAP_Control::IAPC; }

// The day's free points: until they are taken, red points lead to them.
void show_daily_points() {
    const IAP_Control& window = vip();
    const bool waiting = !window.already_freeVipToday;
    // The button's own state tells what was shown last. If it already fits, the red points and the
    // text are left alone.
    if (waiting == window.Button_GetFreeVipPoints->takes_touches) return;
    enable(window.Button_GetFreeVipPoints, waiting);
    for (auto& point : {window.Red_Point_VIP_Daily, window.Red_Point_FreeVipRoot, window.Red_Point_FreeVipRoot2})
        point->show(waiting);
    if (waiting) window.Text_GetFreeVipPoints->text = localized("DailyBonus");
}

void show_offers(int level) {
    const IAP_Control& window = vip();
    // The gift and the two packs follow the same rule, so each is put down as a flag, a button and
    // a mark. The flags are kept by level - 1, which is why the page must be at least 1.
    const struct {
        bool received;
        Ref<Node> button, mark;
    } offers[] = {{window.already_get_vip_gift[level - 1], window.Button_GetGift, window.Icon_Already_Received_Gift},
                  {window.already_get_vip_purchase_1[level - 1], window.Button_Purchase_VIP_1,
                   window.Icon_Already_Received_VIP_1},
                  {window.already_get_vip_purchase_2[level - 1], window.Button_Purchase_VIP_2,
                   window.Icon_Already_Received_VIP_2}};
    // The page may be ahead of the player. Its offers are then shown, but their buttons stay
    // disabled.
    const bool reached = window.CurrentVipLevel >= level;
    for (auto& [received, button, mark] : offers) {
        button->show(!received);
        mark->show(received);
        enable(button, reached);
    }
    window.Red_Point_VIP_Gift->show(reached);
    show_goods(window.Vip_gift, vip_rules().gifts[level - 1]);
    // Products are named by level: page 3 offers vip_summon_3 and vip_resources_3.
    window.Vip_pack_1->show_product("vip_summon_" + std::to_string(level));
    window.Vip_pack_2->show_product("vip_resources_" + std::to_string(level));
}

void show_privileges(int level) {
    constexpr Colour of_new{0, 1, 0}, of_improved{1, 0.92156863f, 0.015686275f};
    const IAP_Control& window = vip();
    const std::vector<PrivilegeRow> rows = privileges_at(level);
    for (std::size_t i = 0; i < window.vip_bonus.size(); ++i) {
        const PrivilegeRow row = at(rows, i);
        // The scene has a fixed number of lines and levels differ in how many they fill; those
        // left over are hidden and get no text.
        window.vip_bonus[i]->show(i < rows.size());
        at(window.vip_bonus_line, i)->show(row.change != PrivilegeRow::kept);
        if (i >= rows.size()) continue;
        at(window.Text_vip_bonus, i)->text = localized("Text_Bonus_Vip_" + std::to_string(row.privilege), row.value);
        // Only new and improved rows need a picture and a colour. privileges_at puts them first,
        // where the scene has marks for them.
        if (row.change == PrivilegeRow::kept) continue;
        const bool is_new = row.change == PrivilegeRow::added;
        const Ref<Node> mark = at(window.vip_bonus_plus, i);
        mark->picture = is_new ? window.plus : window.up;
        mark->colour = at(window.vip_bonus_circle, i)->colour = is_new ? of_new : of_improved;
    }
}

// Moves the shown page by one either way and stops at both ends. The player's level stays as it
// was, so the bonuses needn't be applied again, hence false.
void turn_page(int by) {
    const int page = vip().selectedWindowVip + by;
    if (Control_Panel::ignores_presses() || page < 1 || page > highest_vip_level) return;
    vip().selectedWindowVip = page;
    vip().show_vip_arrows();
    vip().ShowVIP_privilege(false);
}

// Of the level whose page is shown.
Form vip_form(const char* method) { return session_form(method).add("VipValueGift", vip().selectedWindowVip); }

Task<> take_gift() {
    // Lives until the task ends, and so covers the request as well as the short wait after it.
    const Blocked blocked;
    const Reply reply = co_await post(ServerUrls::StatGetUrl, vip_form("m_GetVipGift"), {.changes = true});
    if (reply) {
        vip().VisualGetRewardVip(reply.text, 0);
        // The page is read again after the answer, so it must still be the one that was asked for;
        // turn_page refuses to move while presses are ignored. With the flag set, the next line
        // replaces the button by the mark. Without a reply nothing changes.
        vip().already_get_vip_gift[vip().selectedWindowVip - 1] = true;
        vip().ShowVIP_privilege(false);
    }
    co_await seconds(0.2);
}

void add_daily_points(const std::string& answer) {
    IAP_Control& window = vip();
    Game_Control& menu = *Game_Control::GC;
    int gained = 0;
    // Two numbers are expected: the points gained now and the free points collected so far. An
    // answer that can't be read leaves before the day is marked as done or points are added.
    if (!take_fields(split(answer, mark::dash), {{0, gained}, {1, window.currentFreePointVip}})) return;
    // Must come before add_vip_points, which redraws the window: show_daily_points reads this flag
    // there, and would otherwise still offer the points.
    menu.showTimerNewDay = menu.showTimerVipFreePoints = window.already_freeVipToday = true;
    // Free points have a limit over all days. Once the collected sum reaches it, the button goes
    // away altogether.
    if (window.currentFreePointVip >= vip_rules().all_daily_points) window.Button_GetFreeVipPoints->hide();
    window.add_vip_points(gained);
}

Task<> take_daily_points() {
    const Blocked blocked;
    const Reply reply = co_await post(ServerUrls::StatGetUrl, vip_form("m_GetFreeVipPoints"), {.changes = true});
    if (reply) add_daily_points(reply.text);
    co_await seconds(0.2);
}

}  // namespace

// Redraws the page of selectedWindowVip, which may differ from the player's level. Pass true when
// that level may have changed or the texts must be written anew, so that the bonuses are applied
// as well; false is enough when only the page or its gift has changed.
void IAP_Control::ShowVIP_privilege(bool checkBonusVip) {
    show_daily_points();
    Text_level_vip->text = localized("vip_privileges", selectedWindowVip);
    show_offers(selectedWindowVip);
    show_privileges(selectedWindowVip);
    if (checkBonusVip) BonusVipActivate();
}

// Puts down a function that writes the level and its page anew. It passes true because
// BonusVipActivate writes texts, too, such as the one about energy. The window is looked up when
// the function runs, not when it is put down.
ENGINE_AT_START(composed_texts().push_back([] {
    vip().show_vip_level();
    vip().ShowVIP_privilege(true);
});)

void IAP_Control::NextVIP() { turn_page(1); }
void IAP_Control::PrevVIP() { turn_page(-1); }

void IAP_Control::M_GetGiftVIP() {
    if (!Control_Panel::ignores_presses()) start(take_gift());
}
void IAP_Control::M_GetGiftVIPPoints() {
    if (!Control_Panel::ignores_presses()) start(take_daily_points());
}
